#pragma once
#include <vector>

#include "foundation/ui/tutorial/TutorialController.h"
#include "menu/catalogue/GamesPageGameItemUI.h"
#include "menu/catalogue/GamesPageStoreItemUI.h"

class AnalyticsController;
class MinigameInfoController;
class SceneLoadingController;
class UserController;

// The page that shows the catalogue. It may lie on something that a finger pulls aside.
class GamesCatalogueOwner
{
public:
    virtual ~GamesCatalogueOwner() = default;
    virtual bool IsDragInProcess() const { return false; }
    virtual void SetDragActiveStatus(bool) {}
    virtual void OnGameOpening() {} // the catalogue takes no input any more
    virtual void OnMinigameSelected(MinigameTypes) = 0; // right before its scene opens
};

struct GamesTab
{
    Ref<Button> button;
    Ref<SceneObject> panel;

    void SetSelected(bool isSelected) const;
};

// The player's games, last played first, and all games to choose from. A long press lets the player remove some.
class GamesCatalogueUI : public Component
{
public:
    // Set by the template.
    GamesTab _myGamesTab;
    GamesTab _storeTab;
    Ref<UiGroup> _input;
    Ref<Image> _gameOpeningTransitionBackgroundImage; // grows over the screen when a game opens
    std::vector<Ref<TutorialController>> _tutorials;  // point at a game
    std::vector<Ref<GamesPageGameItemUI>> _gameItemUIList;
    std::vector<Ref<GamesPageStoreItemUI>> _storeItemUIList;
    Ref<SceneObject> _moreGamesGameItemUI;
    Ref<GamesCatalogueOwner> _owner;

    void Prepare();
    void ArrangeLists();
    void Leave(); // its page is no longer the open one

    void OnMyGamesTabClicked() { OpenMyGamesTab(); }
    void OnStoreTabClicked();
    void OnMyGamesPanelPointerDown();
    void OnMyGamesPanelPointerUp() { StopRemoveTimer(); }
    void OnGameItemUIPointerDown() { StartRemoveTimer(); }
    void OnGameItemUIPointerUp() { StopRemoveTimer(); }
    void OnGameItemButtonClicked(Ref<GamesPageGameItemUI> gameItemUI);
    void OnRemoveGameItemButtonClicked(Ref<GamesPageGameItemUI> gameItemUI);
    void OnStoreItemButtonClicked(Ref<GamesPageStoreItemUI> storeItemUI);

protected:
    void OnCreate() override;

private:
    void BeginWithTheFirstShownGame();
    void OpenMyGamesTab();
    Ref<GamesPageGameItemUI> FindGameItem(MinigameTypes minigameType) const;

    void StartRemoveTimer();
    void StopRemoveTimer();
    void OfferToRemoveGames();
    void StopRemovingGames();

    void AdvanceTutorial();
    void StartGameOpeningSequence(Ref<GamesPageGameItemUI> gameItemUI);
    void StartMinigame(MinigameTypes minigameType);

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    Ref<SceneLoadingController> _sceneLoadingController;
    Ref<MinigameInfoController> _minigameInfoController;
    bool _isRemoveGameItemsActive = false;
    RoutineHandle _removeTimer;
    Sequence _gameOpeningSequence;
};

extern const Template GamesCatalogueTemplate; // 1080 x 1920 units
