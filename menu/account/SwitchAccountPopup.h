#pragma once
#include "foundation/ui/screens/Popup.h"
#include "pets/widgets/PetCardUI.h"

// A sign-in has found an older account: the player chooses between the two. There is no other way out.
class SwitchAccountPopup : public Popup
{
public:
    // Set by the template.
    Ref<PetCardUI> _petCard;

    void ArrangePopup(const PopupArgs& args) override;
    void OnSwitchAccountButtonClicked();
    void OnNotSwitchAccountButtonClicked();

private:
    SwitchAccountPopupArgs _args;
};

extern const Template SwitchAccountPopupTemplate;
