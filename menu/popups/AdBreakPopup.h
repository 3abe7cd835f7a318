#pragma once
#include "foundation/ui/screens/Popup.h"

// A popup whose buttons lead on through an ad.
class AdBreakPopup : public Popup
{
protected:
    // Until the ad has closed, or can't be shown, the popup takes no input, nor the back key. Then comes what
    // was chosen; the popup itself stays.
    void GoOnAfterInterstitial(const std::string& placement, Callback<> next);
};
