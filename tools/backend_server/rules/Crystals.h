#pragma once
#include "tools/backend_server/players/Player.h"
#include "tools/backend_server/players/ReturnCode.h"

// What every answer that tells of crystals holds.
struct CrystalBalance
{
    int32_t coinAmount = 0;
    int32_t collectedCoinAmount = 0; // towards the cap of the current half day
    int32_t collectCoinNextResetTimestamp = 0;

    explicit CrystalBalance(const Player& player);
    CrystalBalance() = default;

    RECORD_FIELDS(coinAmount, collectedCoinAmount, collectCoinNextResetTimestamp)
};

class Crystals
{
public:
    static int32_t CapOfHalfDay(const Player& player);

    // Played for at this time: cut to what the cap of that half day leaves, and then answers
    // CollectCrystalLimitReached.
    static ReturnCode Collect(Player& player, int32_t amount, int32_t timestamp);
    // Nothing is taken from a short balance: InsufficientCrystal.
    static ReturnCode Pay(Player& player, int32_t amount);
    // Bought, won or given: no cap.
    static void Give(Player& player, int32_t amount);
};
