/*
 * Hands out daily gifts and power-ups, each kind with its own counter in the player's record. Two
 * tables tie a type number to its counter, through a member pointer, and to what it gives. A claim
 * first lets Gifts or PowerUps clear the counts of a past day, then looks up the type, checks the
 * counter, and only then raises it and gives.
 */
#include "tools/backend_server/rules/DailyClaims.h"

#include "tools/backend_server/rules/Calendar.h"
#include "tools/backend_server/rules/Crystals.h"

namespace
{
struct GiftKind
{
    int32_t type;
    int32_t DailyGiftUse::*useCount;
    int32_t timesADay;
    int32_t crystals;
};
constexpr GiftKind GiftKinds[] = {{10, &DailyGiftUse::oneTimeFreeUsageCount, 1, 100},
                                  {20, &DailyGiftUse::threeTimeWithAdUsageCount, 3, 150},
                                  {30, &DailyGiftUse::oneTimeWithAdUsageCount, 1, 300}};

struct PowerUpKind
{
    int32_t type;
    int32_t PowerUpClaims::*claimCount;
    int32_t amount;
};
constexpr PowerUpKind PowerUpKinds[] = {{1, &PowerUpClaims::type1ClaimCount, 2},
                                        {2, &PowerUpClaims::type2ClaimCount, 1}};
}

const DailyGiftUse& DailyClaims::Gifts(Player& player)
{
    // Both sides are local time. At the reset a new record replaces the old one, so the counts not
    // named here return to their defaults.
    if (player.dailyGifts.claimDailyGiftNextResetTimestamp <= Calendar::LocalNow())
        player.dailyGifts = {.claimDailyGiftNextResetTimestamp = Calendar::NextDay()};
    return player.dailyGifts;
}

const PowerUpClaims& DailyClaims::PowerUps(Player& player)
{
    if (player.powerUpClaims.claimPowerUpNextResetTimestamp <= Calendar::LocalNow())
        player.powerUpClaims = {.claimPowerUpNextResetTimestamp = Calendar::NextDay()};
    return player.powerUpClaims;
}

ReturnCode DailyClaims::ClaimGift(Player& player, int32_t dailyGiftType)
{
    Gifts(player);
    for (const GiftKind& gift : GiftKinds)
    {
        if (gift.type != dailyGiftType)
            continue;
        int32_t& useCount = player.dailyGifts.*gift.useCount;
        // Type 20 passes at counts 0, 1 and 2, for 150 crystals each; the fourth claim of a day is
        // refused.
        if (useCount >= gift.timesADay)
            return DailyGiftAlreadyClaimed;
        useCount++;
        Crystals::Give(player, gift.crystals);
        return Ok;
    }
    return BadRequest;
}

ReturnCode DailyClaims::ClaimPowerUp(Player& player, int32_t powerUpType)
{
    PowerUps(player);
    for (const PowerUpKind& powerUp : PowerUpKinds)
    {
        if (powerUp.type != powerUpType)
            continue;
        int32_t& claimCount = player.powerUpClaims.*powerUp.claimCount;
        if (claimCount >= 1)
            return PowerUpAlreadyClaimed;
        claimCount++;
        player.ChangePowerUps({{powerUp.type, powerUp.amount}});
        return Ok;
    }
    return BadRequest;
}
