/*
 * Shows one popup for two cases, a paused game and a lost one, which differ in their texts and
 * sign but not in their handlers. Every way out first passes through an interstitial, and then
 * either calls the home callback or closes the popup with the caller's close callback.
 */
#include "menu/popups/PauseGamePopup.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "menu/popups/PopupPlace.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void PauseGamePopup::ArrangePopup(const PopupArgs& args)
{
    _args = args.As<PausePopupArgs>();
    // A paused game keeps the texts set by the template.
    if (!_args.IsGameLost)
        return;
    _titleText->SetText("Game Over");
    // The button keeps its handler, so a replay too arrives at the caller as OnPopupClose; the
    // caller must know which case it opened.
    _resumeButton->Label->SetText("Replay");
    _resumeButton->Sign->SetSprite("kit/sign_replay");
}

void PauseGamePopup::OnHomeButtonClicked()
{
    ControllerManager::Instance->AnalyticsController->SenButtonClicked("pause_home_button");
    // The callback is read from _args once the ad is over, so _args must stay unchanged until
    // then.
    GoOnAfterInterstitial("Pause", [this] { SafeInvoke(_args.OnHome); });
}

void PauseGamePopup::OnContinueButtonClicked()
{
    ControllerManager::Instance->AnalyticsController->SenButtonClicked("pause_continue_button");
    OnCloseButtonClicked();
}

void PauseGamePopup::OnCloseButtonClicked()
{
    GoOnAfterInterstitial("Pause", [this] { ClosePopup(true, _args.OnPopupClose); });
}

const Template PauseGamePopupTemplate{"PauseGamePopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(780, 517, 226));
    const auto popup = panel.Add<PauseGamePopup>();
    popup->_titleText = panel.Ribbon("Paused");
    popup->_resumeButton = panel.Button(ui::Top(96, 668, 161), "button_green", {"Continue", "sign_play"},
                                        [popup] { popup->OnContinueButtonClicked(); });
    panel.Button(ui::Top(305, 668, 134), "button_blue", {"Home", "sign_home"},
                 [popup] { popup->OnHomeButtonClicked(); });
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
