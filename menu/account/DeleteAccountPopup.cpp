#include "menu/account/DeleteAccountPopup.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"

void DeleteAccountPopup::ArrangePopup(const PopupArgs& args)
{
    _onClose = args.OnPopupClose;
    const auto& controllers = *ControllerManager::Instance;
    _petCard->Show(args.As<SwitchAccountPopupArgs>().PetDTO, controllers.UserController->GetNickname());
    controllers.NetworkController->OnRequestsCancelled.Subscribe(this, [this] { SetWaiting(false); });
}

void DeleteAccountPopup::OnDeleteAccountButtonClicked()
{
    if (_yesButton->Label->GetText() == "Yes")
        return _yesButton->Label->SetText("Sure?");
    SetWaiting(true);
    // Also when this popup has gone meanwhile: an account that is no more must not stay on the device.
    const auto onAnswer = [popup = Ref<DeleteAccountPopup>(this)](const DeleteUserAuthResponseDTO* answer)
    {
        if (answer && answer->returnCode == ReturnCodes::OK)
        {
            ControllerManager::Instance->UserController->ClearUser();
            return ControllerManager::Instance->RestartGame();
        }
        if (popup)
            popup->SetWaiting(false);
    };
    ControllerManager::Instance->NetworkController->DeleteUserAuthRequest(onAnswer);
}

void DeleteAccountPopup::SetWaiting(bool isWaiting)
{
    _preloader->SetActive(isWaiting);
    Object().Find<UiGroup>()->IsInteractable = !isWaiting;
}

void DeleteAccountPopup::OnCloseButtonClicked()
{
    ClosePopup(true, _onClose);
}

const Template DeleteAccountPopupTemplate{"DeleteAccountPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::At(0, -32, 860, 640));
    const auto popup = panel.Add<DeleteAccountPopup>();
    panel.Ribbon("Delete Account?")->Size = 72;
    popup->_petCard = ui::PetCard(panel, ui::Top(96, 764, 300));
    popup->_yesButton = panel.Button(ui::At(0, -173, 764, 137), "button_red", "Yes",
                                     [popup] { popup->OnDeleteAccountButtonClicked(); });
    popup->_preloader = ui::ButtonSpinner(popup->_yesButton);
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
