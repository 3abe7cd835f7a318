#pragma once
#include "foundation/ui/screens/Page.h"

// Prepares the player for an ad in the middle of a game. The game closes it when the ad opens.
class AdBreakPage : public Page
{
public:
    void ArrangePage(const PageArgs& args) override
    {
        _onInterstitialClosed = args.As<AdBreakPageArgs>().OnInterstitialClosed;
    }

private:
    Callback<> _onInterstitialClosed; // for whoever needs it: the game has callbacks of its own
};

extern const Template AdBreakPageTemplate;
