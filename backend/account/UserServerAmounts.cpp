// An answer holds what the back end knew when it wrote it. What the player has earned, paid and achieved
// since then still waits here, and counts too.
#include <algorithm>

#include "backend/account/UserController.h"
#include "foundation/time/TimeController.h"
#include "foundation/util/CommonUtil.h"

namespace
{
constexpr int HalfDay = 12 * 60 * 60;
constexpr int Week = 7 * 24 * 60 * 60;
constexpr float CrystalsForEachStar = 1000;

int ChangeOf(CoinTransactionTypes type, int amount)
{
    return type == CoinTransactionTypes::Consume ? -amount : amount;
}

int AmountOf(const std::vector<PowerUpData>& powerUps, PowerUpTypes powerUpType)
{
    const auto found = std::ranges::find(powerUps, powerUpType, &PowerUpData::PowerUpType);
    return found == powerUps.end() ? 0 : found->PowerUpAmount;
}

bool HasPowerUpChanges(const LevelEndServerSyncItem& item)
{
    return std::ranges::any_of(item.ChangePowerUpsAmountsList, &PowerUpData::PowerUpAmount);
}
} // namespace

void UserController::WaitingChange::Add(int change)
{
    int& sum = change < 0 ? paid : earned;
    sum = Sum(sum, std::abs(change));
}

// The back end may have booked any part of it, when its answer to that was lost. So what the player sees stays as far
// as that can be.
int UserController::WaitingChange::On(int serverAmount, int shownAmount) const
{
    const int least = std::max(0, Difference(serverAmount, paid));
    const int most = Sum(serverAmount, earned);
    return std::clamp(shownAmount, least, std::max(least, most));
}

void UserController::TakeOverServerAmounts(const ServerAmounts& server)
{
    const int crystals = GetCrystal();
    const int collected = GetCollectedCrystalAmount();
    const int gold = GetGold();
    TakeOverServerAmountsSilently(server);

    const auto tell = [](Event<int, int>& updated, int before, int now)
    {
        if (now != before)
            updated.Raise(Difference(now, before), now);
    };
    tell(OnCrystalUpdated, crystals, GetCrystal());
    tell(OnCollectedCrystalUpdated, collected, GetCollectedCrystalAmount());
    tell(OnGoldUpdated, gold, GetGold());
}

void UserController::TakeOverServerAmountsSilently(const ServerAmounts& server)
{
    User& user = _localUserData;
    if (server.CollectCrystalNextResetTimestamp)
        user.CollectCrystalNextResetTimestamp = *server.CollectCrystalNextResetTimestamp;

    const WaitingCrystals waiting = GetWaitingCrystals(server.CollectedCrystals.value_or(0));
    if (server.Crystals)
        user.CrystalAmount = waiting.balance.On(*server.Crystals, Difference(user.CrystalAmount, server.PaidCrystals));
    if (server.CollectedCrystals)
        user.CollectedCrystalAmount = waiting.collected.On(*server.CollectedCrystals, user.CollectedCrystalAmount);
    if (server.Gold)
        user.GoldAmount = GetWaitingGold().On(*server.Gold, user.GoldAmount);
    if (server.PowerUps)
        SettleToldPowerUps(*server.PowerUps, server.CameWithPowerUpClaims);
    if (server.PowerUps)
        for (const auto& [type, amount] : *server.PowerUps)
            SetPowerUpAmount(type, GetWaitingPowerUps(type).On(amount, AmountOf(GetPowerUps(), type)));
    SaveUserDataToLocal();
}

int UserController::GetCollectCrystalLimit() const
{
    return CollectCrystalLimitWith(GetEquippedPetStar());
}

int UserController::CollectCrystalLimitWith(float petStar)
{
    return CommonUtil::RoundCrystalCountToInt(petStar * CrystalsForEachStar);
}

// The back end gives no more than the cap of the half day in which they were earned.
UserController::WaitingCrystals UserController::GetWaitingCrystals(int collected) const
{
    const int limit = GetCollectCrystalLimit();
    const int toLocalTime = Difference(_timeController->GetServerLocalTimestampInSeconds(),
                                       _timeController->GetClientUTCTimestampInSeconds());
    const int halfDayBegin = Difference(GetCollectCrystalNextResetTimestamp(), HalfDay);
    WaitingCrystals waiting;
    const auto earn = [&](int timestamp, int amount)
    {
        const bool isOfThisHalfDay = Sum(timestamp, toLocalTime) >= halfDayBegin;
        const int left = isOfThisHalfDay ? Difference(limit, Sum(collected, waiting.collected.earned)) : limit;
        const int earned = std::clamp(amount, 0, std::max(0, left));
        waiting.balance.Add(earned);
        if (isOfThisHalfDay)
            waiting.collected.Add(earned);
    };
    for (const auto& item : GetCrystalTransactionServerSyncItems())
        if (item.CrystalTransactionType == CoinTransactionTypes::Earn)
            earn(item.Timestamp, item.CrystalAmount);
        else
            waiting.balance.Add(-item.CrystalAmount);
    for (const auto& item : GetLevelEndServerSyncItems())
        earn(item.Timestamp, item.CrystalAmount);
    return waiting;
}

UserController::WaitingChange UserController::GetWaitingGold() const
{
    WaitingChange waiting;
    for (const auto& item : GetGoldTransactionServerSyncItems())
        waiting.Add(ChangeOf(item.GoldTransactionType, item.GoldAmount));
    return waiting;
}

UserController::WaitingChange UserController::GetWaitingPowerUps(PowerUpTypes powerUpType) const
{
    WaitingChange waiting;
    waiting.Add(AmountOf(GetPowerUpsChangeAmounts(), powerUpType));
    if (const auto told = GetToldPowerUps())
        waiting.Add(AmountOf(told->Changes, powerUpType));
    for (const auto& item : GetLevelEndServerSyncItems())
        waiting.Add(AmountOf(item.ChangePowerUpsAmountsList, powerUpType));
    return waiting;
}

// How far these amounts are from what the back end had before, with these changes and this gift.
int UserController::DistanceToBooked(const std::vector<PowerUpDataDTO>& serverAmounts,
                                     const std::vector<PowerUpData>& changes, const std::vector<PowerUpData>& gift) const
{
    int sum = 0;
    for (const auto& [type, amount] : serverAmounts)
    {
        const WaitingChange waiting = GetWaitingPowerUps(type);
        const int before = Difference(AmountOf(GetPowerUps(), type), Difference(waiting.earned, waiting.paid));
        const int booked = Sum(before, Sum(AmountOf(changes, type), AmountOf(gift, type)));
        sum = Sum(sum, std::abs(Difference(amount, booked)));
    }
    return sum;
}

// Has the back end what it had before, or that with the told changes and the gift? Nobody can tell while it may also
// have booked level ends that still wait here.
void UserController::SettleToldPowerUps(const std::vector<PowerUpDataDTO>& serverAmounts, bool knowsClaims)
{
    const auto told = GetToldPowerUps();
    if (!told || _isTellingPowerUps || std::ranges::any_of(GetLevelEndServerSyncItems(), HasPowerUpChanges))
        return;
    const int farFromSeenGift = DistanceToBooked(serverAmounts, told->Changes, {}); // an earlier answer may have shown it
    const int farFromNewGift = DistanceToBooked(serverAmounts, told->Changes, told->Gift);
    const int farFromBefore = DistanceToBooked(serverAmounts, {}, {});
    bool isBooked = std::min(farFromSeenGift, farFromNewGift) <= farFromBefore;
    // A gift may just make up for what was used. Then only the claims of its day tell.
    if (farFromNewGift == farFromBefore && farFromNewGift < farFromSeenGift)
    {
        if (!knowsClaims)
            return;
        if (told->GiftDayEnd == GetClaimPowerUpNextResetTimestamp())
            isBooked = GetPowerUpClaimCount(told->Gift.front().PowerUpType) > 0;
    }
    EndTellingPowerUps(isBooked);
    if (isBooked && farFromNewGift < farFromSeenGift)
        for (const auto& [type, amount] : told->Gift)
            IncreasePowerUpAmount(type, amount);
}

void UserController::AssignMiniGamesHighScoresToLocalUserData(const std::optional<MinigameHighScoresDTO>& allTime)
{
    if (allTime)
        allTime->CopyTo(_localUserData.MinigameHighScores);
    for (const auto& item : GetLevelEndServerSyncItems())
        _localUserData.MinigameHighScores.Raise(item.MinigameType, item.Score);
    SaveUserDataToLocal();
}

// The old week ends first, with the scores that the back end doesn't know.
void UserController::TakeOverWeek(const std::optional<MinigameHighScoresDTO>& bests,
                                  const std::optional<account::WeeklyMinigameLeaderboardDataDTO>& week)
{
    ResetWeeklyMinigameLeaderboardHighScoresIfNecessary();
    if (week)
        _localUserData.WeeklyMinigameLeaderboardData = week;
    if (bests)
        bests->CopyTo(_localUserData.WeeklyMinigameLeaderboardHighScores);

    const auto& current = GetWeeklyMinigameLeaderboardData();
    const int begin = current ? Difference(current->endTimestamp, Week) : 0;
    for (const auto& item : GetLevelEndServerSyncItems())
        if (item.Timestamp >= begin)
            _localUserData.WeeklyMinigameLeaderboardHighScores.Raise(item.MinigameType, item.WeeklyScore);
    SaveUserDataToLocal();
}
