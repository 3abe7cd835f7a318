/*
 * Offers a mail to the support and the way to deleting the account. Writing leaves the popup open.
 * The other two ways close it and open the next popup from the close callback, so that one follows
 * the other.
 */
#include "menu/popups/SupportPopup.h"

#include "backend/account/UserController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/log/SupportMail.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/popups/PopupPlace.h"

void SupportPopup::OnSupportClicked()
{
    SupportMail::Send(*ControllerManager::Instance->SupportLogController, "Tovaro Support");
}

void SupportPopup::OnDeleteAccountClicked()
{
    // The callback captures nothing from this popup, so it does not depend on the popup still
    // being there. Nickname and pet are read at that moment, for the popup that asks about the
    // deletion.
    ClosePopup(false, []
    {
        const auto& controllers = *ControllerManager::Instance;
        SwitchAccountPopupArgs args;
        args.Nickname = controllers.UserController->GetNickname();
        args.PetDTO = controllers.UserController->GetEquippedPet();
        controllers.PopupController->ShowDeleteAccountPopup(std::move(args));
    });
}

void SupportPopup::OnCloseButtonClicked()
{
    // With empty arguments the settings have neither a home nor a replay callback, so they open in
    // their short form, without those two buttons.
    ClosePopup(false, [] { ControllerManager::Instance->PopupController->ShowSettingsPopup({}); });
}

const Template SupportPopupTemplate{"SupportPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(780, 517, 226));
    const auto popup = panel.Add<SupportPopup>();
    panel.Ribbon("Support");
    panel.Button(ui::Top(96, 668, 161), "button_purple", {"Write to Us", "sign_mail"},
                 [popup] { popup->OnSupportClicked(); });
    panel.Button(ui::Top(305, 668, 134), "button_red", {"Delete Account", "menu/sign_bin"},
                 [popup] { popup->OnDeleteAccountClicked(); });
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
