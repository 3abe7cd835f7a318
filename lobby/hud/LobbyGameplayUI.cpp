#include "lobby/hud/LobbyGameplayUI.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PopupController.h"
#include "lobby/hud/LobbyChatMessageUI.h"
#include "lobby/hud/LobbyCrystalBarUI.h"

void LobbyGameplayUI::ArrangeAppropriateUI()
{
    ResetLobbyCrystalBar();
    ResetGamesButton();
    SetSettingsButtonStatus(false);
    SetSettingsButtonInteractableStatus(false);
    ShowInGameUI();
}

void LobbyGameplayUI::ShowInGameUI()
{
    _lobbyChatMessageUI->SetChatInputFieldInteractableStatus(true);
    SetHomeButtonStatus(true);
    SetHomeButtonInteractableStatus(true);
    SetGamesButtonStatus(true);
    SetGamesButtonInteractableStatus(true);
    SetInventoryButtonStatus(true);
    SetInventoryButtonInteractableStatus(true);
}

void LobbyGameplayUI::HideInGameUI()
{
    _lobbyChatMessageUI->SetChatInputFieldInteractableStatus(false);
    SetHomeButtonInteractableStatus(false);
    SetSettingsButtonInteractableStatus(false);
    SetGamesButtonInteractableStatus(false);
    SetInventoryButtonInteractableStatus(false);
}

void LobbyGameplayUI::SetLobbyCrystalBarParent(Ref<SceneObject> parent)
{
    if (parent)
        _lobbyCrystalBarUI->Object().SetParent(*parent);
}

void LobbyGameplayUI::SetLobbyCrystalBarSiblingIndex(int index)
{
    _lobbyCrystalBarUI->Object().SetSiblingIndex(index);
}

void LobbyGameplayUI::ResetLobbyCrystalBar()
{
    SetLobbyCrystalBarParent(_topBarRectTransform);
    SetLobbyCrystalBarSiblingIndex(2);
}

void LobbyGameplayUI::SetGamesButtonParent(Ref<SceneObject> parent)
{
    if (parent)
        _gamesButton->Object().SetParent(*parent);
}

void LobbyGameplayUI::SetGamesButtonSiblingIndex(int index)
{
    _gamesButton->Object().SetSiblingIndex(index);
}

void LobbyGameplayUI::ResetGamesButton()
{
    SetGamesButtonParent(&Object());
    SetGamesButtonSiblingIndex(3);
}

void LobbyGameplayUI::OnSettingsButtonClicked()
{
    if (!_lobbyChatMessageUI->IsChatInputActive)
        ControllerManager::Instance->PopupController->ShowSettingsPopup({});
}
