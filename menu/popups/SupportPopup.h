#pragma once
#include "foundation/ui/screens/Popup.h"

// Writes to the support, or leads on to deleting the account. Closed, it leads back to the settings.
class SupportPopup : public Popup
{
public:
    void OnSupportClicked();
    void OnDeleteAccountClicked();
    void OnCloseButtonClicked() override;
};

extern const Template SupportPopupTemplate;
