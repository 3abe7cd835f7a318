#pragma once
#include "backend/messages/AccountMessages.h"
#include "foundation/ui/screens/Popup.h"
#include "foundation/ui/widgets/NameField.h"

// The player's name, as others see it. The back end has the last word on it.
class ChangeNicknamePopup : public Popup
{
public:
    // Set by the template.
    Ref<NameField> _nicknameField;
    Ref<SceneObject> _preloader;

    void ArrangePopup(const PopupArgs& args) override;
    void OnContinueButtonClicked();
    void OnNewName(const std::string& nickname);
    void OnCloseButtonClicked() override;

private:
    void OnAnswer(ReturnCodes returnCode);
    void SetWaiting(bool isWaiting);

    Callback<> _onClose;
};

extern const Template ChangeNicknamePopupTemplate;
