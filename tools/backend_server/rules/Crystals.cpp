/*
 * Keeps a player's crystal balance and caps what play can earn in a local half day. Collect counts
 * the earned amount under the number of its half day and hands it to Give, which knows no cap
 * itself, while Pay takes crystals away.
 */
#include "tools/backend_server/rules/Crystals.h"

#include <algorithm>
#include <cmath>

#include "tools/backend_server/rules/Calendar.h"

namespace
{
int32_t CollectedIn(const Player& player, int halfDay)
{
    const auto found = player.collectedInHalfDay.find(std::to_string(halfDay));
    return found == player.collectedInHalfDay.end() ? 0 : found->second;
}
}

CrystalBalance::CrystalBalance(const Player& player)
    : coinAmount(player.crystals), collectedCoinAmount(CollectedIn(player, Calendar::HalfDayOf(Calendar::Now()))),
      collectCoinNextResetTimestamp(Calendar::NextHalfDay())
{
}

int32_t Crystals::CapOfHalfDay(const Player& player)
{
    const PetDTO* const pet = player.EquippedPet();
    // Exactly a half goes down.
    return pet ? static_cast<int32_t>(std::ceil(pet->star * 1000 - 0.5f)) : 1000;
}

ReturnCode Crystals::Collect(Player& player, int32_t amount, int32_t timestamp)
{
    const int halfDay = Calendar::HalfDayOf(timestamp);
    // Changing to a pet with fewer stars may put the cap below what was already collected, hence
    // the floor of 0. With a cap of 1,000 and 900 collected, 300 is cut to 100 and the limit is
    // reported.
    const int32_t left = std::max(CapOfHalfDay(player) - CollectedIn(player, halfDay), 0);
    const int32_t collected = std::clamp(amount, 0, left);
    if (collected > 0)
        player.collectedInHalfDay[std::to_string(halfDay)] += collected;
    Give(player, collected);
    return amount > left ? CollectCrystalLimitReached : Ok;
}

ReturnCode Crystals::Pay(Player& player, int32_t amount)
{
    // Subtracting a negative price would add crystals.
    if (amount < 0)
        return BadRequest;
    if (player.crystals < amount)
        return InsufficientCrystal;
    player.crystals -= amount;
    return Ok;
}

void Crystals::Give(Player& player, int32_t amount)
{
    player.crystals = Sum(player.crystals, amount);
}
