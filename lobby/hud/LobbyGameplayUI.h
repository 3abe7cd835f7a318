#pragma once
#include "engine/ui/Controls.h"

class LobbyChatMessageUI;
class LobbyCrystalBarUI;

// What the lobby's buttons lead to.
class LobbyActions
{
public:
    virtual ~LobbyActions() = default;
    virtual void OpenShopPage() = 0;
    virtual void ReturnHome() = 0;
    virtual void ShowBuyPetEggPage() = 0;
    virtual void OpenGamesPage() = 0;
    virtual void ShowPetInventoryPage() = 0;
};

// The lobby's buttons.
class LobbyGameplayUI : public Component
{
public:
    // Set by the scene.
    Ref<LobbyActions> _lobbySceneController;
    Ref<SceneObject> _topBarRectTransform; // holds the crystal counter
    Ref<LobbyCrystalBarUI> _lobbyCrystalBarUI;
    Ref<LobbyChatMessageUI> _lobbyChatMessageUI;
    Ref<Button> _homeButton;
    Ref<Button> _settingButton;
    Ref<Button> _gamesButton;
    Ref<Button> _inventoryButton;

    void ArrangeAppropriateUI();
    void ShowInGameUI(); // but for the settings
    void HideInGameUI();

    void SetHomeButtonStatus(bool isShown) { _homeButton->Object().SetActive(isShown); }
    void SetSettingsButtonStatus(bool isShown) { _settingButton->Object().SetActive(isShown); }
    void SetGamesButtonStatus(bool isShown) { _gamesButton->Object().SetActive(isShown); }
    void SetInventoryButtonStatus(bool isShown) { _inventoryButton->Object().SetActive(isShown); }
    void SetHomeButtonInteractableStatus(bool isInteractable) { _homeButton->SetInteractable(isInteractable); }
    void SetSettingsButtonInteractableStatus(bool isInteractable) { _settingButton->SetInteractable(isInteractable); }
    void SetGamesButtonInteractableStatus(bool isInteractable) { _gamesButton->SetInteractable(isInteractable); }
    void SetInventoryButtonInteractableStatus(bool isInteractable) { _inventoryButton->SetInteractable(isInteractable); }

    // The counter and the games button can be lent to others, such as a tutorial that darkens the rest.
    void SetLobbyCrystalBarParent(Ref<SceneObject> parent); // none: it stays
    void SetLobbyCrystalBarSiblingIndex(int index);
    void ResetLobbyCrystalBar();
    void SetGamesButtonParent(Ref<SceneObject> parent);
    void SetGamesButtonSiblingIndex(int index);
    void ResetGamesButton();

    void OnAddButtonClicked() { _lobbySceneController->OpenShopPage(); }
    void OnHomeButtonClicked() { _lobbySceneController->ReturnHome(); }
    void OnSettingsButtonClicked();
    void OnEggButtonClicked() { _lobbySceneController->ShowBuyPetEggPage(); }
    void OnGamesButtonClicked() { _lobbySceneController->OpenGamesPage(); }
    void OnPetInventoryButtonClicked() { _lobbySceneController->ShowPetInventoryPage(); }
};
