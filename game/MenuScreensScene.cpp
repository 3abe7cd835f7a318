// For people who develop and test: a button for each screen of the economy and the account.
#include "backend/account/UserController.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"
#include "game/ScreenButtons.h"
#include "menu/popups/NoGoldWarningPopup.h"

namespace
{
// These three look up their controller at each call, so a button works with the one registered
// when it is pressed, not when the scene was built. ControllerManager's Instance has to be set by
// then.
PopupController& Popups() { return *ControllerManager::Instance->PopupController; }
PageController& Pages() { return *ControllerManager::Instance->PageController; }
UserController& Player() { return *ControllerManager::Instance->UserController; }

void ShowSettings(bool isInGame)
{
    // The two cases differ in these callbacks alone: in a game both are set, though they do
    // nothing, and in the menu both keep their defaults.
    SettingsPopupArgs args;
    if (isInGame)
        args.OnHome = args.OnReplay = [] {};
    Popups().ShowSettingsPopup(std::move(args));
}

void ShowCrystalReward(int crystals)
{
    CrystalPopupArgs args;
    // The score is a fixed sample; the caller chooses just the crystals.
    args.Score = 1234;
    args.CrystalCount = crystals;
    // The dark status is cleared here, on closing, because this caller supplies the close callback
    // itself.
    args.OnPopupClose = [] { Popups().SetDarkStatus(false); };
    Popups().ShowCrystalPopup(std::move(args));
}

void ShowEarnPowerUp(PowerUpTypes powerUpType)
{
    EarnPowerUpPopupArgs args;
    args.MinigameType = MinigameTypes::ZodOdoro;
    args.PowerUpType = powerUpType;
    Popups().ShowEarnPowerUpPopup(std::move(args));
}

// The game never shows it, so it takes another popup's place for a moment.
void ShowNoGold()
{
    // The exchange puts the other template in and hands back the usual one. Putting that back
    // straight after the call keeps the Support button as it was, and relies on ShowSupportPopup
    // reading the field before it returns.
    const Template usual = std::exchange(Popups()._supportPopup, NoGoldWarningPopupTemplate);
    Popups().ShowSupportPopup();
    Popups()._supportPopup = usual;
}

SwitchAccountPopupArgs AccountArgs()
{
    // Built anew at each press for both switching and deleting, so the pet is the one equipped at
    // that moment, while the nickname is a fixed sample.
    SwitchAccountPopupArgs args;
    args.Nickname = "Mochi";
    args.PetDTO = Player().GetEquippedPet();
    return args;
}

const SceneDefinition MenuScreensScene{"MenuScreensScene", [](SceneObject& scene)
{
    // Each row is a title followed by pairs of label and callback. The callbacks capture nothing,
    // so they hold no reference to this function's locals. Empty braces open a screen with its
    // default arguments.
    const ui::Area list = ui::ScreenButtonsList(scene);
    ui::ScreenButtonsRow(list, "Pages",
                         {{"Gold store", [] { Pages().ShowStoreGoldPage({}); }},
                          {"Crystal shop", [] { Pages().ShowShopPage({}); }},
                          {"Games", [] { Pages().ShowGamesPage({}); }}});
    ui::ScreenButtonsRow(list, "Settings",
                         {{"In a game", [] { ShowSettings(true); }},
                          {"In the menu", [] { ShowSettings(false); }},
                          {"Pause", [] { Popups().ShowPauseGamePopup({}); }},
                          {"Support", [] { Popups().ShowSupportPopup(); }}});
    ui::ScreenButtonsRow(list, "Rewards",
                         {{"25 crystals", [] { ShowCrystalReward(25); }},
                          {"33 crystals", [] { ShowCrystalReward(33); }},
                          {"Power-up 1", [] { ShowEarnPowerUp(PowerUpTypes::Type1); }},
                          {"Power-up 2", [] { ShowEarnPowerUp(PowerUpTypes::Type2); }}});
    ui::ScreenButtonsRow(
        list, "Account",
        {{"Nickname", [] { Popups().ShowChangeNicknamePopup({}); }},
         {"Switch", [] { Popups().ShowSwitchAccountPopup(AccountArgs()); }},
         {"Delete", [] { Popups().ShowDeleteAccountPopup(AccountArgs()); }},
         {"Banned", [] { ControllerManager::Instance->WarningController->ShowBannedAccountWarning({}); }}});
    ui::ScreenButtonsRow(list, "Others", {{"Rate us", [] { Popups().ShowRateUsPopup({}); }}, {"No gold", &ShowNoGold}});
    ui::ScreenButtonsRow(list, "Gold and crystals",
                         {{"None", [] { Player().SetGold(0), Player().SetCrystal(0); }},
                          {"500 gold", [] { Player().SetGold(500); }},
                          {"1000 crystals", [] { Player().SetCrystal(1000); }},
                          {"Day's limit", [] { Player().SetCollectedCrystalAmount(1000); }}});
}};
} // namespace
