#pragma once
#include "foundation/types/MinigameTypes.h"
#include "foundation/types/PetEggTypes.h"
#include "foundation/ui/screens/ScreenArgs.h"

class MinigameGoldBarUI;
struct PetDTO;

// What a page is requested with and filled from. Whatever isn't set stays empty.
struct PageArgs : ScreenArgs
{
    Callback<> OnPageOpen;  // the controller runs it when the page is shown
    Callback<> OnPageClose; // the page hands it to ClosePage

    Callback<> CloseAction() const override { return OnPageClose; }
};

struct AdBreakPageArgs : PageArgs
{
    Callback<> OnInterstitialClosed;
};

struct BuyPetEggPageArgs : PageArgs
{
    Callback<> OnPurchaseSuccessful;
    Callback<> OnPurchaseFailed;
    Callback<> OnUsePetSuccessful;
    Callback<> OnUsePetFailed;
    Callback<> OnFreeEggClose;
};

// Unused: for a page that the game doesn't have.
struct CrystalProgressRewardPageArgs : PageArgs
{
    int CrystalCount = 0;
    Callback<int> OnClaimX1;
    Callback<float, int, int> OnClaimX3;
};

struct GamesPageArgs : PageArgs
{
    Callback<MinigameTypes> OnGameSelected;
};

// Unused: for LevelEndAnimationPage.
struct LevelEndAnimationPageArgs : PageArgs
{
};

struct MinigameResultPageArgs : PageArgs
{
    MinigameTypes MinigameType{};
    int CurrentScore = 0;
    bool IsAllTimeHighscorePassed = false;
};

struct OpenEggPageArgs : PageArgs
{
    PetEggTypes PetEggType{};
    std::shared_ptr<PetDTO> PetData;
    Callback<> OnUsePetSuccessful;
    Callback<> OnUsePetFailed;
};

struct PetInfoPageArgs : PageArgs
{
    Callback<> OnUsePetSuccessful;
    Callback<> OnUsePetFailed;
    std::shared_ptr<::PetDTO> PetDTO;
    int PetIndex = 0;
};

struct PetInventoryPageArgs : PageArgs
{
    int ShowPetIndex = -1; // -1: none
};

struct ShopPageArgs : PageArgs
{
};

struct StoreGoldPageArgs : PageArgs
{
    Ref<::MinigameGoldBarUI> MinigameGoldBarUI; // of the game that it was opened from
};
