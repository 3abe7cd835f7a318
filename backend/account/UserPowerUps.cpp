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

std::vector<PowerUpData> UserController::TellPowerUpsChanges(std::vector<PowerUpData> gift)
{
    if (GetToldPowerUps())
        return {};
    const auto changes = GetPowerUpsChangeAmounts();
    if (gift.empty() && std::ranges::none_of(changes, &PowerUpData::PowerUpAmount))
        return changes;
    _isTellingPowerUps = true;
    Preferences::SetText(ToldEntry, ToJson(ToldPowerUpData{changes, std::move(gift), GetClaimPowerUpNextResetTimestamp()}));
    ResetPowerUpsChangeAmounts();
    Preferences::Save(); // or a game that is killed now tells them again
    return changes;
}

std::optional<ToldPowerUpData> UserController::GetToldPowerUps() const
{
    ToldPowerUpData told;
    const bool isThere = Preferences::Has(ToldEntry) && FromJson(Preferences::GetText(ToldEntry), told);
    return isThere ? std::optional(told) : std::nullopt;
}

void UserController::OnPowerUpsChangesBooked(const std::vector<PowerUpData>& toldChanges)
{
    if (const auto told = GetToldPowerUps(); told && told->Changes == toldChanges)
        EndTellingPowerUps(true);
}

void UserController::OnPowerUpsChangesRefused(const std::vector<PowerUpData>& toldChanges)
{
    if (const auto told = GetToldPowerUps(); told && told->Changes == toldChanges)
        EndTellingPowerUps(false);
}

// Then an earlier try on the same day, whose answer got lost, has given nothing.
void UserController::OnPowerUpGiven(PowerUpTypes powerUpType, const std::optional<PowerUpLimitDataDTO>& claims)
{
    const auto told = GetToldPowerUps();
    if (told && claims && told->GiftDayEnd == claims->claimPowerUpNextResetTimestamp &&
        std::ranges::find(told->Gift, powerUpType, &PowerUpData::PowerUpType) != told->Gift.end())
        EndTellingPowerUps(false);
}

void UserController::EndTellingPowerUps(bool isBooked)
{
    const auto told = GetToldPowerUps();
    _isTellingPowerUps = false;
    Preferences::Delete(ToldEntry);
    if (isBooked || !told)
        return;
    for (const PowerUpData& change : told->Changes)
    {
        auto& amount = FindOrAddAmount(_localUserData.PowerUpsChangeAmounts, change.PowerUpType, 0);
        amount = Sum(amount, change.PowerUpAmount);
    }
    SaveUserDataToLocal();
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
