#include "menu/account/ChangeNicknamePopup.h"

#include "app/warnings/BackEndUnavailable.h"
#include "backend/account/UserController.h"
#include "backend/accountdata/AccountDataController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"

void ChangeNicknamePopup::ArrangePopup(const PopupArgs& args)
{
    _onClose = args.OnPopupClose;
    const auto& controllers = *ControllerManager::Instance;
    _nicknameField->SetName(controllers.UserController->GetNickname());
    controllers.NetworkController->OnRequestsCancelled.Subscribe(this, [this] { SetWaiting(false); });
}

// Who likes the name goes on with it.
void ChangeNicknamePopup::OnContinueButtonClicked()
{
    if (!_nicknameField->HasNewName())
        return OnCloseButtonClicked();
    _nicknameField->Submit();
}

void ChangeNicknamePopup::OnNewName(const std::string& nickname)
{
    const auto& controllers = *ControllerManager::Instance;
    if (!controllers.NetworkController->IsNetworkConnectionAvailable())
        return ShowBackEndUnavailable();
    SetWaiting(true);
    controllers.AccountDataController->SetNickname(
        nickname, Guard(this, [this](ReturnCodes returnCode, const auto*) { OnAnswer(returnCode); }));
}

void ChangeNicknamePopup::OnAnswer(ReturnCodes returnCode)
{
    SetWaiting(false);
    if (returnCode == ReturnCodes::NicknameAlreadyExist)
        return _nicknameField->Refuse("Nickname Is Already Taken!");
    if (returnCode != ReturnCodes::OK)
        return _nicknameField->Refuse("Change Nickname Error!");
    ClosePopup(true, _onClose);
}

void ChangeNicknamePopup::SetWaiting(bool isWaiting)
{
    _preloader->SetActive(isWaiting);
    Object().Find<UiGroup>()->IsInteractable = !isWaiting;
}

void ChangeNicknamePopup::OnCloseButtonClicked()
{
    Object().Find<UiGroup>()->IsInteractable = false;
    ClosePopup(true, _onClose);
}

const Template ChangeNicknamePopupTemplate{"ChangeNicknamePopup", [](SceneObject& parent)
{
    constexpr int longestNickname = 16;
    const ui::Panel panel(parent, ui::At(0, 151, 860, 498)); // above the keyboard
    const auto popup = panel.Add<ChangeNicknamePopup>();
    panel.Ribbon("Your Name");
    panel.Image(ui::At(26, 469), "menu/pet_your_name");

    const auto field = panel.InputField(ui::Top(96, 764, 146), "Name", longestNickname);
    for (const auto& text : {field->Label, field->Placeholder})
    {
        text->Weight = FontWeight::ExtraBold;
        text->Size = 76;
        text->AlignX = Align::Centre;
    }
    popup->_nicknameField = field->Object().Add<NameField>();
    popup->_nicknameField->Field = field;
    popup->_nicknameField->IsSubmittedByButton = true;
    field->Submitted().Subscribe([popup](const std::string&) { popup->OnContinueButtonClicked(); });
    popup->_nicknameField->OnNewName = [popup](const std::string& name) { popup->OnNewName(name); };

    const auto button =
        panel.Button(ui::Top(270, 764, 147), "button_green", "Continue", [popup] { popup->OnContinueButtonClicked(); });
    button->ClickSound = "";
    popup->_preloader = ui::ButtonSpinner(button);
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
