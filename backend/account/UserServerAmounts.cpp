// An answer holds what the back end knew when it wrote it. What the player has earned, paid and achieved
// since then still waits here, and counts too.
#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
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

void UserController::TakeOverServerAmountsSilently(ServerAmounts server)
{
    User& user = _localUserData;
    // The device has slept since it was written: of this half day it knows nothing.
    const int halfDayEnd = server.CollectCrystalNextResetTimestamp.value_or(0);
    if (halfDayEnd > 0 && halfDayEnd <= _timeController->GetServerLocalTimestampInSeconds())
        server.CollectCrystalNextResetTimestamp = server.CollectedCrystals = {};

    if (server.CollectCrystalNextResetTimestamp)
        user.CollectCrystalNextResetTimestamp = *server.CollectCrystalNextResetTimestamp;

    const WaitingCrystals waiting = GetWaitingCrystals(server.CollectedCrystals.value_or(0));
    if (server.Crystals)
        user.CrystalAmount = waiting.balance.On(*server.Crystals, Difference(user.CrystalAmount, server.PaidCrystals));
    if (server.CollectedCrystals)
        user.CollectedCrystalAmount = waiting.collected.On(*server.CollectedCrystals, user.CollectedCrystalAmount);
    if (server.Gold)
        user.GoldAmount = GetWaitingGold().On(*server.Gold, user.GoldAmount);
    if (server.PowerUps && SettleToldPowerUps(*server.PowerUps, server.CameWithPowerUpClaims))
        for (const auto& [type, amount] : *server.PowerUps)
        {
            const int withChanges = Sum(amount, AmountOf(GetPowerUpsChangeAmounts(), type));
            SetPowerUpAmount(type, GetWaitingPowerUps(type).On(withChanges, AmountOf(GetPowerUps(), type)));
        }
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
    for (const auto& item : GetLevelEndServerSyncItems())
        waiting.Add(AmountOf(item.ChangePowerUpsAmountsList, powerUpType));
    return waiting;
}

// Finds out what has become of all that was told and asked for without an answer. False while that isn't clear: until
// then the player keeps what is shown.
bool UserController::SettleToldPowerUps(const std::vector<PowerUpDataDTO>& serverAmounts, bool knowsClaims)
{
    if (GetToldPowerUps() == ToldPowerUpData())
        return true;
    const bool mayBeAnswered = _networkController->HasRequestsInTurn();
    if (knowsClaims)
        SettleGiftsOfToday(mayBeAnswered);
    const auto told = GetToldPowerUps();
    // Level ends that still wait here may have been booked, too.
    if (mayBeAnswered || std::ranges::any_of(told.Gift, [this](const auto& gift) { return IsOfToday(gift); }) ||
        std::ranges::any_of(GetLevelEndServerSyncItems(), HasPowerUpChanges))
        return false;
    EndTellingPowerUps(AreBooked(told, serverAmounts));
    SetToldPowerUps({});
    return true;
}

// The day's claims tell which were given.
void UserController::SettleGiftsOfToday(bool mayBeAnswered)
{
    auto told = GetToldPowerUps();
    std::erase_if(told.Gift, [=, this](const AskedPowerUpData& gift)
    {
        if (!IsOfToday(gift))
            return false;
        const bool isGiven = GetPowerUpClaimCount(gift.PowerUpType) > 0;
        if (isGiven)
            IncreasePowerUpAmount(gift.PowerUpType, gift.PowerUpAmount);
        return isGiven || !mayBeAnswered;
    });
    SetToldPowerUps(told);
}

// Then these amounts lead to what the player sees, or to that and gifts whose day is over.
bool UserController::AreBooked(const ToldPowerUpData& told, const std::vector<PowerUpDataDTO>& serverAmounts) const
{
    return std::ranges::all_of(serverAmounts, [&](const PowerUpDataDTO& server)
    {
        const PowerUpTypes type = server.powerUpType;
        const int amount = Sum(server.powerUpAmount, AmountOf(GetPowerUpsChangeAmounts(), type));
        int unseen = Difference(amount, AmountOf(GetPowerUps(), type));
        for (const AskedPowerUpData& gift : told.Gift)
            if (gift.PowerUpType == type && unseen > 0)
                unseen -= gift.PowerUpAmount;
        return unseen == 0 || AmountOf(told.Changes, type) == 0;
    });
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
