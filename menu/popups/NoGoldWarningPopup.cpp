/*
 * Builds a small popup that tells the player gold is short and leads to the store.
 */
#include "menu/popups/NoGoldWarningPopup.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/popups/PopupPlace.h"

// Closes this popup before the store is asked for, so that the request does not come while the
// warning is still open.
void NoGoldWarningPopup::OnStoreButtonClicked()
{
    OnCloseButtonClicked();
    ControllerManager::Instance->PopupController->TriggerOpenStore();
}

// The paper's upper edge lies 238 above the middle of the screen and its lower edge 540 - 238 =
// 302 below.
const Template NoGoldWarningPopupTemplate{"NoGoldWarningPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(780, 540, 238));
    const auto popup = panel.Add<NoGoldWarningPopup>();
    panel.Ribbon("No Gold");
    panel.Inset(ui::Top(96, 668, 204));
    panel.Image(ui::OnPopup(-210, 200, 130, 130), "coin");
    panel.Label(ui::OnPopup(100, 199, 432, 150), TextStyle::Body, "Get more gold\nin the store!", 52)->AlignX =
        Align::Left;
    panel.Button(ui::Top(328, 668, 134), "button_orange", {"Store", "icon_store"},
                 [popup] { popup->OnStoreButtonClicked(); });
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
