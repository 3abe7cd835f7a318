#include "lobby/hud/LobbyGameplayUI.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PopupController.h"
#include "lobby/hud/LobbyChatMessageUI.h"

void LobbyGameplayUI::ArrangeAppropriateUI()
{
    for (const auto& button : {_homeButton, _settingButton, _gamesButton, _inventoryButton})
        SetStatus(button, false, false);
    ShowInGameUI();
}

// The settings stay hidden.
void LobbyGameplayUI::ShowInGameUI()
{
    _lobbyChatMessageUI->SetChatInputFieldInteractableStatus(true);
    for (const auto& button : {_homeButton, _gamesButton, _inventoryButton})
        SetStatus(button, true, true);
}

void LobbyGameplayUI::HideInGameUI()
{
    _lobbyChatMessageUI->SetChatInputFieldInteractableStatus(false);
    for (const auto& button : {_homeButton, _settingButton, _gamesButton, _inventoryButton})
        button->SetInteractable(false);
}

void LobbyGameplayUI::OnSettingsButtonClicked()
{
    if (!_lobbyChatMessageUI->IsChatInputActive)
        ControllerManager::Instance->PopupController->ShowSettingsPopup({});
}

void LobbyGameplayUI::SetStatus(const Ref<Button>& button, bool isShown, bool isInteractable)
{
    button->Object().SetActive(isShown);
    button->SetInteractable(isInteractable);
}
