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
    Ref<LobbyCrystalBarUI> _lobbyCrystalBarUI;
    Ref<LobbyChatMessageUI> _lobbyChatMessageUI;
    Ref<Button> _homeButton;
    Ref<Button> _settingButton;
    Ref<Button> _gamesButton;
    Ref<Button> _inventoryButton;

    void ArrangeAppropriateUI();
    void ShowInGameUI();
    void HideInGameUI();

    void OnAddButtonClicked() { _lobbySceneController->OpenShopPage(); }
    void OnHomeButtonClicked() { _lobbySceneController->ReturnHome(); }
    void OnSettingsButtonClicked();
    void OnEggButtonClicked() { _lobbySceneController->ShowBuyPetEggPage(); }
    void OnGamesButtonClicked() { _lobbySceneController->OpenGamesPage(); }
    void OnPetInventoryButtonClicked() { _lobbySceneController->ShowPetInventoryPage(); }

private:
    void SetStatus(const Ref<Button>& button, bool isShown, bool isInteractable);
};
