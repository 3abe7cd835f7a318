#include "menu/catalogue/GamesCatalogueUI.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/canvas/Canvas.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/frame/catalogue/MinigameInfoController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
constexpr Color TabSelectedBackgroundColor = Color::FromHex(0xE3E5F5);
constexpr Color TabSelectedTextColor = Color::FromHex(0x506A8D);
constexpr Color TabUnselectedBackgroundColor = Color::FromHex(0xD0D4E0);
constexpr Color TabUnselectedTextColor = Color::FromHex(0xABAEB8);
} // namespace

void GamesTab::SetSelected(bool isSelected) const
{
    constexpr float unselectedIsLower = 16;
    button->Face->SetColor(isSelected ? TabSelectedBackgroundColor : TabUnselectedBackgroundColor);
    button->Face->Object().Rectangle()->SetOffsets({}, {0, isSelected ? 0 : -unselectedIsLower});
    button->Label->SetColor(isSelected ? TabSelectedTextColor : TabUnselectedTextColor);
    panel->SetActive(isSelected);
}

void GamesCatalogueUI::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _analyticsController = controllers.AnalyticsController;
    _sceneLoadingController = controllers.SceneLoadingController;
    _minigameInfoController = controllers.MinigameInfoController;
}

void GamesCatalogueUI::Prepare()
{
    OpenMyGamesTab();
    if (_userController->GetShouldSeeGamesTutorial() && !_userController->GetIsGamesTutorialCompleted())
        BeginWithTheFirstShownGame();
    _userController->SetIsGamesTutorialCompleted(true);
    ArrangeLists();
}

void GamesCatalogueUI::BeginWithTheFirstShownGame()
{
    const MinigameTypes firstShown = _userController->GetFirstShowedMinigameType();
    if (NameOf(firstShown).empty())
        return;
    _userController->SetInstalledMinigames({});
    _userController->AddMinigameToInstalledMinigames(firstShown);
}

void GamesCatalogueUI::ArrangeLists()
{
    for (const auto& item : _gameItemUIList)
        item->Object().SetActive(false);
    auto installed = _userController->GetInstalledMinigames();
    std::ranges::stable_sort(installed, std::greater(), &MinigameInstalledDTO::lastPlayedTimestamp);
    for (std::size_t i = 0; i < installed.size(); ++i)
        if (const auto item = FindGameItem(installed[i].minigameType))
        {
            item->Object().SetActive(true);
            item->Object().SetSiblingIndex(static_cast<int>(i));
        }

    int number = 0;
    for (const auto& item : _storeItemUIList)
    {
        item->SetInstalled(_userController->IsMinigameInstalled(item->_minigameType));
        if (item->Object().IsActiveSelf())
            item->SetGameNumberText(++number);
    }
}

void GamesCatalogueUI::Leave()
{
    StopRemoveTimer();
    if (_isRemoveGameItemsActive)
        StopRemovingGames();
}

void GamesCatalogueUI::OnStoreTabClicked()
{
    StopRemoveTimer();
    StopRemovingGames();
    _myGamesTab.SetSelected(false);
    _storeTab.SetSelected(true);
}

void GamesCatalogueUI::OpenMyGamesTab()
{
    _storeTab.SetSelected(false);
    _myGamesTab.SetSelected(true);
}

void GamesCatalogueUI::OnMyGamesPanelPointerDown()
{
    if (_isRemoveGameItemsActive)
        StopRemovingGames();
    else
        StartRemoveTimer();
}

void GamesCatalogueUI::StartRemoveTimer()
{
    constexpr float removeGameItemsTimerDuration = 1;
    StopRemoveTimer();
    _removeTimer = After(removeGameItemsTimerDuration, [this] { OfferToRemoveGames(); });
}

void GamesCatalogueUI::StopRemoveTimer()
{
    _owner->SetDragActiveStatus(true);
    _removeTimer.Stop();
}

void GamesCatalogueUI::OfferToRemoveGames()
{
    if (_owner->IsDragInProcess())
        return;
    _owner->SetDragActiveStatus(false); // until the finger is lifted
    _isRemoveGameItemsActive = true;
    for (const auto& item : _gameItemUIList)
    {
        item->StartShowRemoveButtonSequence();
        item->StartShakeGameItemSequence();
    }
}

void GamesCatalogueUI::StopRemovingGames()
{
    _isRemoveGameItemsActive = false;
    for (const auto& item : _gameItemUIList)
    {
        item->StopShakeGameItemSequence();
        item->StartHideRemoveButtonSequence();
    }
}

void GamesCatalogueUI::OnRemoveGameItemButtonClicked(Ref<GamesPageGameItemUI> gameItemUI)
{
    if (gameItemUI->IsDownloading())
        return;
    _userController->RemoveMinigameFromInstalledMinigames(gameItemUI->_minigameType);
    ArrangeLists();
}

void GamesCatalogueUI::OnStoreItemButtonClicked(Ref<GamesPageStoreItemUI> storeItemUI)
{
    const auto gameItem = FindGameItem(storeItemUI->_minigameType);
    if (!gameItem)
        return;
    const bool isInstalled = _userController->IsMinigameInstalled(storeItemUI->_minigameType);
    if (!isInstalled)
    {
        _userController->AddMinigameToInstalledMinigames(storeItemUI->_minigameType);
        ArrangeLists();
    }
    OpenMyGamesTab();
    if (isInstalled)
        OnGameItemButtonClicked(gameItem);
    else
        gameItem->StartDownloadProgressSequence();
}

void GamesCatalogueUI::OnGameItemButtonClicked(Ref<GamesPageGameItemUI> gameItemUI)
{
    const MinigameTypes minigameType = gameItemUI->_minigameType;
    if (gameItemUI->IsShaking() || !_userController->IsMinigameInstalled(minigameType))
        return;
    _userController->SetLastPlayedMinigameType(minigameType);
    _userController->UpdateInstalledMinigameLastPlayedTimestamp(minigameType);
    AdvanceTutorial();
    _input->IsInteractable = false;
    _owner->OnGameOpening();
    StartGameOpeningSequence(gameItemUI);
}

void GamesCatalogueUI::AdvanceTutorial()
{
    const auto active =
        std::ranges::find_if(_tutorials, [](const auto& tutorial) { return tutorial->IsTutorialActive(); });
    if (active == _tutorials.end())
        return;
    (*active)->ProcessNextTutorialStep();
    _analyticsController->SendGamesTutorialCompletedEvent();
    _userController->SetIsGamesTutorialCompleted(true);
}

// The game's picture turns into a plain ground, from which the game's scene fades in.
void GamesCatalogueUI::StartGameOpeningSequence(Ref<GamesPageGameItemUI> gameItemUI)
{
    constexpr float targetScale = 3;
    constexpr float surplus = 0.15f;
    constexpr float scaleSeconds = 0.45f;
    constexpr float iconFadeSeconds = 0.15f;
    const auto ground = _gameOpeningTransitionBackgroundImage;
    Object().FindInChildren<GridLayout>()->LayOutNow(); // The tab may have opened just now.
    ground->Object().SetPosition(gameItemUI->_gameItemIconImage->Object().Position());
    gameItemUI->SetGameIconParent(ground->Object());
    ground->Object().SetActive(true);

    const Vector2 screen = Object().FindInParents<Canvas>()->RootSize();
    _gameOpeningSequence.Kill();
    _gameOpeningSequence = Sequence();
    _gameOpeningSequence
        .Append(FadeTo(Ref<Visual>(gameItemUI->_gameItemIconImage), 0, iconFadeSeconds).SetEase(Ease::OutQuint))
        .Insert(0, SizeTo(ground, screen / targetScale, scaleSeconds).SetEase(Ease::OutQuint))
        .Insert(0, ScaleTo(ground, targetScale + surplus, scaleSeconds).SetEase(Ease::OutQuint))
        .Insert(0, AnchoredMoveTo(ground, {}, scaleSeconds).SetEase(Ease::OutQuint))
        .OnComplete([this, type = gameItemUI->_minigameType] { StartMinigame(type); })
        .Start(this);
}

void GamesCatalogueUI::StartMinigame(MinigameTypes minigameType)
{
    _gameOpeningTransitionBackgroundImage->SetSprite({});
    _gameOpeningTransitionBackgroundImage->SetColor(TabSelectedBackgroundColor);
    const std::string scene = _minigameInfoController->GetAppropriateMinigameSceneName(minigameType);
    if (scene.empty())
        return;
    _owner->OnMinigameSelected(minigameType);
    _sceneLoadingController->OpenScene(scene, true);
}

Ref<GamesPageGameItemUI> GamesCatalogueUI::FindGameItem(MinigameTypes minigameType) const
{
    const auto found =
        std::ranges::find_if(_gameItemUIList, [=](const auto& item) { return item->_minigameType == minigameType; });
    return found == _gameItemUIList.end() ? nullptr : *found;
}
