#pragma once
#include "menu/popups/AdBreakPopup.h"

// A rest in a game: go on, or home.
class PauseGamePopup : public AdBreakPopup
{
public:
    void ArrangePopup(const PopupArgs& args) override { _args = args.As<PausePopupArgs>(); }

    void OnHomeButtonClicked();
    void OnContinueButtonClicked();
    void OnCloseButtonClicked() override;

private:
    PausePopupArgs _args;
};

extern const Template PauseGamePopupTemplate;
