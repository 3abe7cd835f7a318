#pragma once
#include "foundation/ui/screens/Popup.h"

// Unused: gold is short, but there is more in the store.
class NoGoldWarningPopup : public Popup
{
public:
    void OnStoreButtonClicked();
    void OnCloseButtonClicked() override { ClosePopup(true, {}); }
};

extern const Template NoGoldWarningPopupTemplate;
