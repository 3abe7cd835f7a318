#include "minigames/solitaire/settings/MinigameSolitaireSettingsUI.h"

#include "app/config/SettingsController.h"
#include "backend/account/UserController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/log/SupportMail.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/solitaire/settings/MinigameSolitaireStatsUI.h"

void MinigameSolitaireSettingsUI::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _settingsController = ControllerManager::Instance->SettingsController;
    _supportLogController = ControllerManager::Instance->SupportLogController;
}

void MinigameSolitaireSettingsUI::ShowUI()
{
    if (_minigameSolitaireSceneController->IsWinPending())
        return;
    _minigameSolitaireSceneController->HideBanner();
    Object().SetActive(true);
    FitFrame(_optionsRectTransform, 0.85f);
    ShowOptions();
    PopIn();
}

void MinigameSolitaireSettingsUI::HideUI()
{
    Close();
    _minigameSolitaireSceneController->ShowBanner();
    _minigameSolitaireSceneController->UpdateGameSettings();
}

void MinigameSolitaireSettingsUI::ShowOptions()
{
    const bool isMuted = _settingsController->IsAudioMuted();
    _soundImage->SetSprite(isMuted ? _soundOffSprite : _soundOnSprite);
    _soundSwitchButton->SetOn(!isMuted, false);
    _dealThreeCardsSwitchButton->SetOn(_userController->GetIsDealThreeCardsActive(), false);
    _showThreeWasteCardsSwitchButton->SetOn(_userController->GetIsShowThreeWasteCardsActive(), false);
    _leftHandedModeSwitchButton->SetOn(_userController->GetIsLeftHandedModeActive(), false);
}

void MinigameSolitaireSettingsUI::OnBackButtonClicked()
{
    HideUI();
}

void MinigameSolitaireSettingsUI::OnSoundSwitchClicked()
{
    _settingsController->MuteAudio();
    ShowOptions();
}

void MinigameSolitaireSettingsUI::OnDealThreeCardsSwitchClicked()
{
    _userController->SetIsDealThreeCardsActive(!_userController->GetIsDealThreeCardsActive());
    ShowOptions();
}

void MinigameSolitaireSettingsUI::OnShowThreeWasteCardsSwitchClicked()
{
    _userController->SetIsShowThreeWasteCardsActive(!_userController->GetIsShowThreeWasteCardsActive());
    ShowOptions();
}

void MinigameSolitaireSettingsUI::OnLeftHandedModeSwitchClicked()
{
    _userController->SetIsLeftHandedModeActive(!_userController->GetIsLeftHandedModeActive());
    ShowOptions();
}

void MinigameSolitaireSettingsUI::OnSupportButtonClicked()
{
    SupportMail::Send(*_supportLogController, "Tovaro Support");
}

void MinigameSolitaireSettingsUI::OnMyStatsButtonClicked()
{
    _minigameSolitaireStatsUI->ShowUI();
}
