#pragma once
#include "menu/popups/AdBreakPopup.h"

// Sound and vibration, the support, and the ways out of a game. In the menu there is no game to leave.
class SettingsPopup : public AdBreakPopup
{
public:
    // Set by the template.
    Ref<Image> _muteImage;
    Ref<Image> _vibrationStatusImage;
    Ref<Toggle> _soundSwitchButton;
    Ref<Toggle> _vibrationSwitchButton;
    Ref<Button> _homeButton;
    Ref<Button> _replayButton;

    void ArrangePopup(const PopupArgs& args) override;

    void OnAudioClicked();
    void OnVibrationStatusChangeButtonClicked();
    void OnHomeButtonClicked();
    void OnReplayButtonClicked();
    void OnSupportClicked();
    void OnCloseButtonClicked() override;

private:
    void HideWaysOutOfTheGame();
    void ShowSoundStatus();
    void ShowVibrationStatus();

    SettingsPopupArgs _args;
};

extern const Template SettingsPopupTemplate;
