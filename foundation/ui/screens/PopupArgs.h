#pragma once
#include <string>

#include "foundation/types/MinigameTypes.h"
#include "foundation/ui/screens/ScreenArgs.h"

class MinigameGoldBarUI;
enum class PowerUpTypes : int;
struct PetDTO;

// What a popup is requested with and filled from. Whatever isn't set stays empty.
struct PopupArgs : ScreenArgs
{
    Callback<> OnPopupOpen;  // only some popups run it
    Callback<> OnPopupClose; // the popup hands it to ClosePopup

    Callback<> CloseAction() const override { return OnPopupClose; }
};

struct CrystalPopupArgs : PopupArgs
{
    int Score = 0;
    int CrystalCount = 0;
    bool IsFirstCrystalPopup = false;
    Callback<int> OnClaimX1;
    Callback<float, int, int> OnClaimX3;
};

struct EarnPowerUpPopupArgs : PopupArgs
{
    MinigameTypes MinigameType{};
    PowerUpTypes PowerUpType{};
    Ref<::MinigameGoldBarUI> MinigameGoldBarUI;
    Callback<> OnEarnPowerUpWithRewardedAd;
    Callback<> OnEarnPowerUpWithGold;
};

// Also for the popup that deletes the account, which shows only the pet.
struct SwitchAccountPopupArgs : PopupArgs
{
    std::string Nickname;
    std::shared_ptr<::PetDTO> PetDTO;
    Callback<> OnSwitchAccount;
    Callback<> OnNotSwitchAccount;
};

struct SettingsPopupArgs : PopupArgs
{
    Callback<> OnHome;
    Callback<> OnReplay;
};

struct PausePopupArgs : PopupArgs
{
    Callback<> OnHome;
    int CollectedStarCount = 0;
    bool IsGameLost = false; // instead of going on, the player begins anew
};

struct RateUsPopupArgs : PopupArgs
{
    Callback<> OnRateButtonClicked;
    Callback<> OnLaterButtonClicked;
};

struct ChangeNicknamePopupArgs : PopupArgs
{
};

// Unused: for popups that the game doesn't have yet.

struct GoldHelpPopupArgs : PopupArgs
{
    int GoldHelp = 0;
    Callback<> OnClaim;
};

struct InviteFriendsPopupArgs : PopupArgs
{
    Callback<> OnInviteFriends;
};

struct MessagePopupArgs : PopupArgs
{
    std::string Message;
};

struct PetInfoPopupArgs : PopupArgs
{
    std::shared_ptr<::PetDTO> PetDTO;
    Callback<> OnUsePetSuccessful;
    Callback<> OnUsePetFailed;
};

struct RestartPopupArgs : PopupArgs
{
};

struct PiggyBankPopupArgs : PopupArgs
{
    Callback<> OnPurchasePiggyBankStart;
    Callback<> OnPurchasePiggyBankSuccess;
};

struct PiggyBankCollectPopupArgs : PopupArgs
{
};

struct NoConnectionPopupArgs : PopupArgs
{
};
