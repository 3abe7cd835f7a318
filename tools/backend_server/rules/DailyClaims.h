#pragma once
#include "tools/backend_server/players/Player.h"
#include "tools/backend_server/players/ReturnCode.h"

// What can be had once or a few times a day. The counts begin anew at the device's midnight.
class DailyClaims
{
public:
    static const DailyGiftUse& Gifts(Player& player);
    static const PowerUpClaims& PowerUps(Player& player);

    static ReturnCode ClaimGift(Player& player, int32_t dailyGiftType);
    static ReturnCode ClaimPowerUp(Player& player, int32_t powerUpType);
};
