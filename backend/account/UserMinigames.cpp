#include "backend/account/UserController.h"

#include <algorithm>

#include "foundation/time/TimeController.h"

namespace
{
template <class List>
auto Find(List& installed, MinigameTypes minigameType)
{
    return std::ranges::find(installed, minigameType, &MinigameInstalledDTO::minigameType);
}
}

bool UserController::IsMinigameInstalled(MinigameTypes minigameType) const
{
    return Find(GetInstalledMinigames(), minigameType) != GetInstalledMinigames().end();
}

void UserController::AddMinigameToInstalledMinigames(MinigameTypes minigameType)
{
    if (IsMinigameInstalled(minigameType))
        return;
    _localUserData.InstalledMinigames.push_back({minigameType, _timeController->GetClientUTCTimestampInSeconds()});
    SaveUserDataToLocal();
}

void UserController::RemoveMinigameFromInstalledMinigames(MinigameTypes minigameType)
{
    auto& installed = _localUserData.InstalledMinigames;
    const auto found = Find(installed, minigameType);
    if (found == installed.end())
        return;
    installed.erase(found);
    SaveUserDataToLocal();
}

void UserController::UpdateInstalledMinigameLastPlayedTimestamp(MinigameTypes minigameType)
{
    auto& installed = _localUserData.InstalledMinigames;
    const auto found = Find(installed, minigameType);
    if (found == installed.end())
        return;
    found->lastPlayedTimestamp = _timeController->GetClientUTCTimestampInSeconds();
    std::rotate(found, found + 1, installed.end());
    SaveUserDataToLocal();
}

void UserController::AddPurchasedProductType(ProductTypes productType)
{
    auto& products = _localUserData.PurchasedProductTypes;
    if (std::find(products.begin(), products.end(), productType) != products.end())
        return;
    products.push_back(productType);
    SaveUserDataToLocal();
}
