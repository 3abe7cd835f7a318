#pragma once
#include "engine/ui/Image.h"
#include "minigames/solitaire/screens/SolitaireScreen.h"

class MinigameSolitaireStatsUI;
class SettingsController;
class SupportLogController;
class UserController;

// Sound and the player's way to play. The running game follows when the screen closes.
class MinigameSolitaireSettingsUI : public SolitaireScreen
{
public:
    // Set by the template.
    Ref<UiRect> _optionsRectTransform;
    Ref<Image> _soundImage;
    Sprite _soundOnSprite;
    Sprite _soundOffSprite;
    Ref<Toggle> _soundSwitchButton;
    Ref<Toggle> _dealThreeCardsSwitchButton;
    Ref<Toggle> _showThreeWasteCardsSwitchButton;
    Ref<Toggle> _leftHandedModeSwitchButton;
    // Set by the scene.
    Ref<MinigameSolitaireStatsUI> _minigameSolitaireStatsUI;

    void ShowUI();
    void HideUI();

    void OnBackButtonClicked();
    void OnCloseButtonClicked() override { OnBackButtonClicked(); }
    void OnSoundSwitchClicked();
    void OnDealThreeCardsSwitchClicked();
    void OnShowThreeWasteCardsSwitchClicked();
    void OnLeftHandedModeSwitchClicked();
    void OnSupportButtonClicked();
    void OnMyStatsButtonClicked();

protected:
    void OnCreate() override;

private:
    void ShowOptions();

    Ref<UserController> _userController;
    Ref<SettingsController> _settingsController;
    Ref<SupportLogController> _supportLogController;
};

extern const Template MinigameSolitaireSettingsTemplate;
