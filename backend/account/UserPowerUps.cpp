#include "backend/account/UserController.h"

#include <algorithm>

#include "engine/core/Format.h"
#include "engine/data/Preferences.h"

namespace
{
constexpr const char* ToldEntry = "told_power_ups"; // in a request that hasn't been answered
constexpr int Up = 1;
constexpr int Down = -1;

int32_t& AmountOf(PowerUpData& entry)
{
    return entry.PowerUpAmount;
}

int32_t& AmountOf(PowerUpUsageData& entry)
{
    return entry.PowerUpUsageAmount;
}

template <class Entry>
auto Find(std::vector<Entry>& list, PowerUpTypes powerUpType)
{
    return std::find_if(list.begin(), list.end(), [=](const Entry& entry) { return entry.PowerUpType == powerUpType; });
}

template <class Entry>
int32_t& FindOrAddAmount(std::vector<Entry>& list, PowerUpTypes powerUpType, int firstAmount)
{
    const auto found = Find(list, powerUpType);
    return AmountOf(found != list.end() ? *found : list.emplace_back(Entry{powerUpType, firstAmount}));
}

// Answers whether it was missing.
template <class Entry>
bool AddIfMissing(std::vector<Entry>& list, const Entry& entry)
{
    const bool isMissing = Find(list, entry.PowerUpType) == list.end();
    if (isMissing)
        list.push_back(entry);
    return isMissing;
}
}

void UserController::SetDefaultPowerUps()
{
    SetPowerUps({{PowerUpTypes::Type1, GivenPowerUps}, {PowerUpTypes::Type2, GivenPowerUps}});
}

void UserController::SetDefaultPowerUpsChangeAmounts()
{
    SetPowerUpsChangeAmounts({{PowerUpTypes::Type1, 0}, {PowerUpTypes::Type2, 0}});
}

void UserController::SetDefaultPowerUpsUsageAmounts()
{
    SetPowerUpsUsageAmounts({{PowerUpTypes::Type1, 0}, {PowerUpTypes::Type2, 0}});
}

std::vector<PowerUpData> UserController::TellPowerUpsChanges()
{
    const auto changes = GetPowerUpsChangeAmounts();
    if (GetToldPowerUps() != ToldPowerUpData() || std::ranges::none_of(changes, &PowerUpData::PowerUpAmount))
        return {};
    ResetPowerUpsChangeAmounts();
    SetToldPowerUps({.Changes = changes});
    Preferences::Save(); // or a game that is killed now tells them again
    return changes;
}

int UserController::AskForPowerUp(PowerUpTypes powerUpType, int amount)
{
    const int day = GetClaimPowerUpNextResetTimestamp();
    auto told = GetToldPowerUps();
    auto gift = Find(told.Gift, powerUpType);
    if (gift == told.Gift.end() || gift->DayEnd != day)
        gift = told.Gift.insert(told.Gift.begin(), {powerUpType, amount, day});
    ++gift->Tries;
    SetToldPowerUps(told);
    Preferences::Save();
    return day;
}

ToldPowerUpData UserController::GetToldPowerUps() const
{
    ToldPowerUpData told;
    return FromJson(Preferences::GetText(ToldEntry), told) ? told : ToldPowerUpData();
}

void UserController::SetToldPowerUps(const ToldPowerUpData& told)
{
    if (told == ToldPowerUpData())
        Preferences::Delete(ToldEntry);
    else
        Preferences::SetText(ToldEntry, ToJson(told));
}

void UserController::OnPowerUpsChangesAnswered(const std::vector<PowerUpData>& toldChanges, ReturnCodes returnCode)
{
    const bool isBooked = returnCode == ReturnCodes::OK;
    if (!toldChanges.empty() && (isBooked || IsRefusal(returnCode)))
        EndTellingPowerUps(isBooked);
}

// What hasn't been booked waits to be told again.
void UserController::EndTellingPowerUps(bool isBooked)
{
    auto told = GetToldPowerUps();
    const auto changes = std::exchange(told.Changes, {});
    SetToldPowerUps(told);
    if (isBooked)
        return;
    for (const PowerUpData& change : changes)
    {
        auto& amount = FindOrAddAmount(_localUserData.PowerUpsChangeAmounts, change.PowerUpType, 0);
        amount = Sum(amount, change.PowerUpAmount);
    }
    SaveUserDataToLocal();
}

// Once it is given, no other try of that day has brought it. A try that had to wait may bring the next day's.
void UserController::OnPowerUpAnswered(PowerUpTypes powerUpType, int day, ReturnCodes returnCode)
{
    auto told = GetToldPowerUps();
    const auto isIt = [=](const auto& asked) { return asked.PowerUpType == powerUpType && asked.DayEnd == day; };
    const auto gift = std::ranges::find_if(told.Gift, isIt);
    const bool isGiven = returnCode == ReturnCodes::OK;
    if (gift == told.Gift.end() || (!isGiven && !IsRefusal(returnCode)))
        return;
    if (--gift->Tries <= 0 || (isGiven && IsOfToday(*gift)))
        told.Gift.erase(gift);
    SetToldPowerUps(told);
}

bool UserController::IsOfToday(const AskedPowerUpData& gift) const
{
    return gift.DayEnd == GetClaimPowerUpNextResetTimestamp();
}

void UserController::AddPowerUpToPowerUps(const PowerUpData& powerUp)
{
    if (AddIfMissing(_localUserData.PowerUps, powerUp))
        SaveUserDataToLocal();
}

void UserController::AddPowerUpChangeAmountToPowerUpsChangeAmounts(const PowerUpData& changeAmount)
{
    if (AddIfMissing(_localUserData.PowerUpsChangeAmounts, changeAmount))
        SaveUserDataToLocal();
}

void UserController::AddPowerUpUsageAmountToPowerUpsUsageAmounts(const PowerUpUsageData& usageAmount)
{
    if (AddIfMissing(_localUserData.PowerUpsUsageAmounts, usageAmount))
        SaveUserDataToLocal();
}

void UserController::SetPowerUpAmount(PowerUpTypes powerUpType, int amount)
{
    Store(FindOrAddAmount(_localUserData.PowerUps, powerUpType, GivenPowerUps), amount);
}

void UserController::IncreasePowerUpAmount(PowerUpTypes powerUpType, int amount)
{
    ChangeAmount(_localUserData.PowerUps, GivenPowerUps, powerUpType, amount, Up,
                 "Power Up Increased. Type: {0} - Increase Amount: {1}");
}

void UserController::DecreasePowerUpAmount(PowerUpTypes powerUpType, int amount)
{
    ChangeAmount(_localUserData.PowerUps, GivenPowerUps, powerUpType, amount, Down,
                 "Power Up Decreased. Type: {0} - Decrease Amount: {1}");
}

void UserController::IncreasePowerUpChangeAmount(PowerUpTypes powerUpType, int amount)
{
    ChangeAmount(_localUserData.PowerUpsChangeAmounts, 0, powerUpType, amount, Up,
                 "Power Up Change Amount Increased. Type: {0} - Increase Amount: {1}");
}

void UserController::DecreasePowerUpChangeAmount(PowerUpTypes powerUpType, int amount)
{
    ChangeAmount(_localUserData.PowerUpsChangeAmounts, 0, powerUpType, amount, Down,
                 "Power Up Change Amount Decreased. Type: {0} - Decrease Amount: {1}");
}

void UserController::IncreasePowerUpUsageAmount(PowerUpTypes powerUpType, int amount)
{
    ChangeAmount(_localUserData.PowerUpsUsageAmounts, 0, powerUpType, amount, Up, "");
}

void UserController::DecreasePowerUpUsageAmount(PowerUpTypes powerUpType, int amount)
{
    ChangeAmount(_localUserData.PowerUpsUsageAmounts, 0, powerUpType, amount, Down, "");
}

template <class Entry>
void UserController::ChangeAmount(std::vector<Entry>& list, int firstAmount, PowerUpTypes powerUpType, int amount,
                                  int direction, std::string_view logText)
{
    if (amount <= 0)
        return;
    if (!logText.empty())
        LogInfo(Format(logText, NameOf(powerUpType), amount));
    auto& entryAmount = FindOrAddAmount(list, powerUpType, firstAmount);
    Store(entryAmount, Sum(entryAmount, direction * amount));
}

int UserController::GetPowerUpUsageAmount(PowerUpTypes powerUpType) const
{
    for (const auto& entry : GetPowerUpsUsageAmounts())
        if (entry.PowerUpType == powerUpType)
            return entry.PowerUpUsageAmount;
    return 0;
}
