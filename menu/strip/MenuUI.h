#pragma once
#include <vector>

#include "economy/widgets/MenuCurrencyBars.h"
#include "economy/widgets/MenuDailyLimitBarUI.h"
#include "engine/canvas/Canvas.h"
#include "foundation/types/MinigameTypes.h"
#include "menu/bars/ExclamationMarkUI.h"
#include "menu/bars/MenuBottomBarUI.h"
#include "menu/strip/BaseMenuPage.h"
#include "menu/strip/MenuButtons.h"
#include "menu/strip/PageSwipe.h"

class MenuUIScroll;

// The menu's pages side by side on one strip, and the bars above and below that lead through them.
class MenuUI : public Component, public MenuButtons
{
public:
    // Set by the scene.
    std::vector<Ref<BaseMenuPage>> _menuPageList; // from left to right
    Ref<Canvas> _canvasRectTransform;
    Ref<UiRect> _scrollRectTransform;             // the strip
    Ref<MenuUIScroll> _menuUIScroll; // off in the game: its buttons turn the pages, no finger does
    Ref<MenuBottomBarUI> _bottomBar;
    Ref<SceneObject> _topBarBackground; // with its shadow
    Ref<ExclamationMarkUI> _storeButtonExclamationMark; // on the lower bar
    Ref<Button> _goldAddButton;
    Ref<Button> _crystalAddButton;
    Ref<Button> _settingsButton;
    Ref<::MenuGoldBarUI> MenuGoldBarUI;
    Ref<::MenuCrystalBarUI> MenuCrystalBarUI;
    Ref<::MenuDailyLimitBarUI> MenuDailyLimitBarUI;
    // On the main page.
    Ref<Image> _minigameIconImage;
    std::vector<Ref<Text>> _minigameNameTexts;
    Ref<ExclamationMarkUI> _eggExclamationMark;

    Event<> OnScrollPageStart; // a finger begins to pull the pages
    Event<> OnScrollPageEnd;   // a finger has been lifted
    Event<MenuPages> OnScrollPageSnap; // a page has come to rest

    void InitializeMenuUI(MinigameTypes minigameType); // the game that the menu shows
    void ReinitializeMenuUI();

    MenuPages CurrentMenuPage() const { return _currentMenuPage; }
    void SetCurrentMenuPage(MenuPages page);
    bool IsDragActive() const { return _isDragActive; } // pages may be changed, and their buttons work
    void SetDragActiveStatus(bool status) { _isDragActive = status; }
    bool IsDragInProcess() const { return _isDragInProcess; }
    Ref<Canvas> GetCanvasRect() const { return _canvasRectTransform; }

    void OnBottomBarMenuButtonClicked(MenuPages page);
    void OnGoldAddButtonClicked() { OpenStore(); }
    void OnCrystalAddButtonClicked() { OpenStore(); }
    void OnSettingsButtonClicked();

    void ShowEggExclamationMark();
    void HideEggExclamationMark(bool closeWithAnim) { _eggExclamationMark->Hide(closeWithAnim); }
    void UpdateEggExclamationMarkStatus();
    bool MayShowExclamationMarks() const; // not in a new player's first visit

    void SetMenuCrystalBarUIStatus(bool status) { MenuCrystalBarUI->SetStatus(status); }
    void SetMenuGoldBarUIStatus(bool status) { MenuGoldBarUI->SetStatus(status); }
    void SetGoldAddButtonStatus(bool status) { Show(_goldAddButton, status); }
    void SetCrystalAddButtonStatus(bool status) { Show(_crystalAddButton, status); }
    void SetSettingsButtonStatus(bool status) { Show(_settingsButton, status); }
    void SetMenuButtonsStatus(bool status);
    void SetGoldAddButtonInteractableStatus(bool status) { _goldAddButton->SetInteractable(status); }
    void SetCrystalAddButtonInteractableStatus(bool status) { _crystalAddButton->SetInteractable(status); }
    void SetSettingsButtonInteractableStatus(bool status) { _settingsButton->SetInteractable(status); }
    void SetMenuButtonsInteractableStatus(bool status);
    void SetBarsStatus(bool status); // the ground of the upper bar, and the whole lower one

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void OnDragBegin(Vector2 place);
    void OnDrag(Vector2 place);
    void OnDragEnd(Vector2 place);
    bool IsDragPossible(Vector2 place);
    bool AreButtonsActive() const { return _isDragActive && !_isDragInProcess; }
    void OpenStore();

    void OpenPage(MenuPages page, bool withAnim);
    void SnapToCurrentPage();
    void FollowCanvasWidth();
    float PageWidth() const { return _canvasRectTransform->RootSize().x; }

    Ref<UserController> _userController;
    Ref<PopupController> _popupController;
    Ref<MinigameInfoController> _minigameInfoController;
    Ref<SessionDataController> _sessionDataController;

    MenuPages _currentMenuPage = MenuPages::MainMenu;
    Ref<BaseMenuPage> _currentBaseMenuPage; // none until the first has been opened
    bool _isDragActive = false;
    bool _isDragInProcess = false;
    PageSwipe _swipe;
    Vector2 _dragReferenceVelocity;
    Tween _scrollPageTweener;
    float _laidOutWidth = 0;
};
