#pragma once
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/screens/ScreenController.h"
#include "foundation/ui/screens/Warning.h"

// Shows the game's warnings, one at a time, above everything else. They stay up across scene loads.
class WarningController : public ScreenController
{
public:
    // Set by the start-up scene.
    Template _noConnectionWarning;
    Template _maintenanceWarning;
    Template _updateWarning;
    Template _restartWarning;
    Template _bannedAccountWarning;

    WarningController() : ScreenController(GameLayers::Warnings) {}

    Event<>& OnWarningOpened = _opened;
    Event<>& OnWarningClosed = _closed;

    void ShowNoConnectionWarning(NoConnectionWarningArgs args) { Show("ShowNoConnectionWarning", _noConnectionWarning, std::move(args), true); }
    void ShowUpdateWarning(WarningArgs args) { Show("ShowUpdateWarning", _updateWarning, std::move(args), false); }
    void ShowRestartWarning(WarningArgs args) { Show("ShowRestartWarning", _restartWarning, std::move(args), false); }
    void ShowMaintenanceWarning(WarningArgs args) { Show("ShowMaintenanceWarning", _maintenanceWarning, std::move(args), false); }
    void ShowBannedAccountWarning(BannedAccountWarningArgs args) { Show("ShowBannedAccountWarning", _bannedAccountWarning, std::move(args), true); }

    // With no warning open it still runs the callback and raises OnWarningClosed.
    void CloseActiveWarning(bool closeDark, Callback<> onComplete = {}) { CloseActive(closeDark, onComplete); }
    void ClearWarningQueue() { ClearQueue(); }

    bool IsWarningActive() const { return static_cast<bool>(Active()); }
    Ref<Warning> GetCurrentActiveWarning() const { return Active().As<Warning>(); }

private:
    template <class Args>
    void Show(const char* logText, const Template& warning, Args args, bool showDark)
    {
        args.ShowDark = showDark;
        args.ShowWithoutScale = false;
        Request(logText, warning, std::move(args));
    }
};
