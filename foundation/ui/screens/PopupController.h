#pragma once
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/screens/Popup.h"
#include "foundation/ui/screens/ScreenController.h"

// Shows the game's popups, one at a time, each on a dark backdrop.
class PopupController : public ScreenController
{
public:
    // Set by the start-up scene: each popup belongs to a part of the game that builds on this one.
    Template _rateUsPopup;
    Template _settingsPopup;
    Template _supportPopup;
    Template _crystalPopup;
    Template _revivePopup;
    Template _earnPowerUpPopup;
    Template _pauseGamePopup;
    Template _changeNicknamePopup;
    Template _switchAccountPopup;
    Template _deleteAccountPopup;
    Template _minigameResultPopup;
    Template _weeklyMinigameTournamentRewardPopup;
    Template _eggInfoPopup;

    PopupController() : ScreenController(GameLayers::Popups) {}

    Event<>& OnPopupOpened = _opened;
    Event<>& OnPopupClosed = _closed;

    void ShowRateUsPopup(RateUsPopupArgs args) { Show("ShowRateUsPopup", _rateUsPopup, std::move(args)); }
    void ShowSettingsPopup(SettingsPopupArgs args) { Show("ShowSettingsPopup", _settingsPopup, std::move(args)); }
    void ShowSupportPopup(PopupArgs args = {}) { Show("ShowSupportPopup", _supportPopup, std::move(args)); }
    void ShowCrystalPopup(CrystalPopupArgs args) { Show("ShowCrystalPopup", _crystalPopup, std::move(args)); }
    void ShowEarnPowerUpPopup(EarnPowerUpPopupArgs args) { Show("ShowEarnPowerUpPopup", _earnPowerUpPopup, std::move(args)); }
    void ShowPauseGamePopup(PausePopupArgs args) { Show("ShowPauseGamePopup", _pauseGamePopup, std::move(args)); }
    void ShowChangeNicknamePopup(ChangeNicknamePopupArgs args) { Show("ShowChangeNicknamePopup", _changeNicknamePopup, std::move(args)); }
    void ShowSwitchAccountPopup(SwitchAccountPopupArgs args) { Show("ShowSwitchAccountPopupPopup", _switchAccountPopup, std::move(args)); }
    void ShowDeleteAccountPopup(SwitchAccountPopupArgs args) { Show("ShowDeleteAccountPopup", _deleteAccountPopup, std::move(args)); }

    // Their records stand beside these popups: RevivePopupArgs and so on.
    template <std::derived_from<PopupArgs> Args>
    void ShowRevivePopup(Args args)
    {
        Show("ShowRevivePopup", _revivePopup, std::move(args));
    }
    template <std::derived_from<PopupArgs> Args>
    void ShowMinigameResultPopup(Args args)
    {
        Show("ShowMinigameResultPopup", _minigameResultPopup, std::move(args));
    }
    template <std::derived_from<PopupArgs> Args>
    void ShowWeeklyMinigameTournamentRewardPopup(Args args)
    {
        Show("ShowWeeklyMinigameTournamentRewardPopup", _weeklyMinigameTournamentRewardPopup, std::move(args));
    }
    template <std::derived_from<PopupArgs> Args>
    void ShowEggInfoPopup(Args args)
    {
        Show("ShowEggInfoPopup", _eggInfoPopup, std::move(args));
    }

    // With no popup open both still run the callback and raise OnPopupClosed.
    void CloseActivePopup(bool closeDark, Callback<> onComplete = {}) { CloseActive(closeDark, onComplete); }
    void CloseActivePopupImmediate(Callback<> onComplete = {}) { CloseActiveImmediate(onComplete); }
    void ClearPopupQueue() { ClearQueue(); }
    void SetDarkStatus(bool status) { SetDark(status); }

    bool IsPopupActive() const { return static_cast<bool>(Active()); }
    Ref<Popup> GetCurrentActivePopup() const { return Active().As<Popup>(); }

private:
    void OnShown(const ScreenArgs&) override;

    template <class Args>
    void Show(const char* logText, const Template& popup, Args args)
    {
        args.ShowDark = true;
        args.ShowWithoutScale = false;
        Request(logText, popup, std::move(args));
    }
};
