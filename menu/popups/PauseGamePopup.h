#pragma once
#include "menu/popups/AdBreakPopup.h"

// A rest in a game, or the end of a small one: go on, or home.
class PauseGamePopup : public AdBreakPopup
{
public:
    // Set by the template.
    Ref<Text> _titleText;
    Ref<Button> _resumeButton;

    void ArrangePopup(const PopupArgs& args) override;

    void OnHomeButtonClicked();
    void OnContinueButtonClicked();
    void OnCloseButtonClicked() override;

private:
    PausePopupArgs _args;
};

extern const Template PauseGamePopupTemplate;
