#pragma once
#include "foundation/ui/screens/Popup.h"

// Gold is short: there is more in the store. No screen asks for it yet.
class NoGoldWarningPopup : public Popup
{
public:
    void OnStoreButtonClicked();
    void OnCloseButtonClicked() override { ClosePopup(true, {}); }
};

extern const Template NoGoldWarningPopupTemplate;
