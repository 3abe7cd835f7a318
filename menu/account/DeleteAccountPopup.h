#pragma once
#include "foundation/ui/screens/Popup.h"
#include "pets/widgets/PetCardUI.h"

// Deletes the player's account, after the second tap.
class DeleteAccountPopup : public Popup
{
public:
    // Set by the template.
    Ref<PetCardUI> _petCard;
    Ref<Button> _yesButton;
    Ref<SceneObject> _preloader;

    void ArrangePopup(const PopupArgs& args) override;
    void OnDeleteAccountButtonClicked();
    void OnCloseButtonClicked() override;

private:
    void SetWaiting(bool isWaiting);

    Callback<> _onClose;
};

extern const Template DeleteAccountPopupTemplate;
