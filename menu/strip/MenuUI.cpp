/*
 * Moves a strip of pages sideways and keeps the bars in step with it. Touches arrive from
 * MenuUIScroll, PageSwipe judges them, and the strip follows the finger until it is lifted; then
 * SetCurrentMenuPage hides the old page, shows the new one and lets a tween bring the strip to
 * rest. Buttons take the same way without a finger. The strip's position is written by the drag,
 * the tween and FollowCanvasWidth, so each of them has to mind a running tween. InitializeMenuUI
 * has to prepare the pages before one is opened.
 */
#include "menu/strip/MenuUI.h"

#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/render/Screen.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/strip/MenuUIScroll.h"
#include "minigames/frame/catalogue/MinigameInfoController.h"
#include "pets/offers/ExclamationMarkController.h"

namespace
{
constexpr float SnapSeconds = 0.8f;

float ScreenHeightInWidths()
{
    // A screen of 1080 by 1920 gives 1.78, the unit in which PageSwipe measures heights too.
    return static_cast<float>(Screen::Height()) / static_cast<float>(Screen::Width());
}
} // namespace

void MenuUI::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _popupController = controllers.PopupController;
    _minigameInfoController = controllers.MinigameInfoController;
    _sessionDataController = controllers.SessionDataController;
}

void MenuUI::OnStart()
{
    // Of the two places in each event only the second, in screen widths, is passed on, as
    // PageSwipe expects.
    _menuUIScroll->OnDragBegin.Subscribe(this, [this](Vector2, Vector2 place) { OnDragBegin(place); });
    _menuUIScroll->OnDrag.Subscribe(this, [this](Vector2, Vector2 place) { OnDrag(place); });
    _menuUIScroll->OnDragEnd.Subscribe(this, [this](Vector2, Vector2 place) { OnDragEnd(place); });
    _userController->OnCrystalUpdated.Subscribe(this, [this](int, int) { UpdateEggExclamationMarkStatus(); });
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &MenuUI::UpdateEggExclamationMarkStatus);
    ControllerManager::Instance->ExclamationMarkController->OnMinCrystalAmountChanged.Subscribe(
        this, &MenuUI::UpdateEggExclamationMarkStatus);
    // The snap comes before FollowCanvasWidth, which spares it on its first call because
    // _laidOutWidth is still 0. So the opening page also raises OnScrollPageSnap, although the
    // strip is put in place directly.
    SnapToCurrentPage();
    FollowCanvasWidth();
}

void MenuUI::OnUpdate()
{
    if (_laidOutWidth != PageWidth())
        FollowCanvasWidth();
    // With pages 1080 wide, a strip at -540 gives 0.5: the indicator stands halfway between page 0
    // and page 1, during drags as well as tweens.
    _bottomBar->PlaceIndicator(-_scrollRectTransform->AnchoredPosition().x / PageWidth());
}

void MenuUI::InitializeMenuUI(MinigameTypes minigameType)
{
    SetMenuCrystalBarUIStatus(false);
    SetMenuGoldBarUIStatus(false);
    SetEggButtonStatus(false);
    SetEggButtonInteractableStatus(false);
    SetMetaverseButtonStatus(false);
    SetMetaverseButtonInteractableStatus(false);

    MenuDailyLimitBarUI->SetProgressBarStatus(false);
    for (const auto& text : _minigameNameTexts)
        text->SetText(_minigameInfoController->GetAppropriateMinigameName(minigameType));
    _minigameIconImage->SetSprite(
        _minigameInfoController->GetAppropriateMinigameIcon(minigameType, MinigameIconResolutions::Res300x300));
    // Every page is prepared before OpenPage calls ShowPage on one of them.
    for (const auto& page : _menuPageList)
        page->PreparePage();
    _bottomBar->Prepare();
    SetBarsStatus(false);

    _menuUIScroll->SetEnabled(false);
    SetSelectMinigameButtonInteractableStatus(false);
    _isDragActive = true;
    // SetCurrentMenuPage would not do here: the page is already the current one, so it would only
    // snap and never show it.
    OpenPage(_currentMenuPage, false);
}

void MenuUI::ReinitializeMenuUI()
{
    for (const auto& page : _menuPageList)
        page->RepreparePage();
    _menuUIScroll->SetEnabled(false);
}

void MenuUI::SetCurrentMenuPage(MenuPages page)
{
    // The new page is stored before HidePage and ShowPage run, so both already see it in
    // CurrentMenuPage(). Choosing the open page again skips all this and only snaps, which brings
    // a strip that was pulled too little back to its place.
    if (std::exchange(_currentMenuPage, page) != page)
    {
        if (_currentBaseMenuPage)
            _currentBaseMenuPage->HidePage();
        OpenPage(page, true);
        _bottomBar->LayOut(page, SnapSeconds);
    }
    SnapToCurrentPage();
}

void MenuUI::OpenPage(MenuPages page, bool withAnim)
{
    _userController->SignInAtOnce(); // pets and ranks wait for it
    // Page numbers run from -2 to 2 and cannot index the list themselves, hence IndexOf.
    _currentBaseMenuPage = _menuPageList[IndexOf(page)];
    _currentBaseMenuPage->ShowPage();
    _bottomBar->Select(page, withAnim);
}

void MenuUI::SnapToCurrentPage()
{
    // An older tween would otherwise go on pulling the strip to its own target.
    _scrollPageTweener.Kill();
    // The strip moves against the page number: with a width of 1080, page 1 lies at -1080 and page
    // -2 at 2160.
    const float x = -static_cast<float>(_currentMenuPage) * PageWidth();
    _scrollPageTweener = AnchoredMoveXTo(_scrollRectTransform, x, SnapSeconds)
                             .SetEase(Ease::OutExpo)
                             .OnComplete([this] { OnScrollPageSnap.Raise(_currentMenuPage); })
                             .Start(this);
}

// All stands right at once when the window has another form.
void MenuUI::FollowCanvasWidth()
{
    // After a change of width a running tween would still head for a place reckoned with the old
    // one.
    if (_laidOutWidth > 0)
        _scrollPageTweener.Kill();
    _laidOutWidth = PageWidth();
    _scrollRectTransform->SetAnchoredPosition({-static_cast<float>(_currentMenuPage) * _laidOutWidth, 0});
    _bottomBar->LayOut(_currentMenuPage, 0);
}

void MenuUI::OnDragBegin(Vector2 place)
{
    _swipe.Begin(place, Time::SinceStart());
}

void MenuUI::OnDrag(Vector2 place)
{
    if (!IsDragPossible(place))
        return;
    // The exchange raises the start event once per drag, at the first move that really pulls the
    // pages.
    if (!std::exchange(_isDragInProcess, true))
        OnScrollPageStart.Raise();
    // The finger takes over from a snap that is still running; otherwise both would move the
    // strip.
    _scrollPageTweener.Kill();

    constexpr float smoothTime = 0.01f;
    const Vector2 strip = _scrollRectTransform->AnchoredPosition();
    // With a width of 1080, resistance begins past 2160 to either side: a pull of 0.1 screen
    // widths then aims 43 further instead of 108.
    const float resistance = std::fabs(strip.x) > 2 * PageWidth() ? 0.4f : 1; // beyond the outermost pages
    const Vector2 target = strip + Vector2{resistance * _swipe.Advance(place) * PageWidth(), 0};
    _scrollRectTransform->SetAnchoredPosition(
        SmoothDamp(strip, target, _dragReferenceVelocity, smoothTime, Time::Delta()));
}

void MenuUI::OnDragEnd(Vector2 place)
{
    if (IsDragPossible(place))
    {
        // TurnedPages needs the start of the swipe, so it is asked before End. The clamp keeps a
        // swipe outwards from the first or last page on that page, which then snaps back.
        const int page = static_cast<int>(_currentMenuPage) + _swipe.TurnedPages(place, Time::SinceStart());
        SetCurrentMenuPage(static_cast<MenuPages>(std::clamp(page, -2, 2)));
    }
    _swipe.End();
    _isDragInProcess = false;
    // Raised for every lifted finger, also when no OnScrollPageStart came before it.
    OnScrollPageEnd.Raise();
}

bool MenuUI::IsDragPossible(Vector2 place)
{
    // Follow has side effects and therefore runs first, outside the && chain: the direction of a
    // swipe is judged from its beginning even while the pages may not move.
    const bool pullsPages = _swipe.Follow(place, ScreenHeightInWidths());
    return pullsPages && _isDragActive && _currentBaseMenuPage && !_currentBaseMenuPage->IsScrollRestricted() &&
           !IsAnyScreenShown();
}

void MenuUI::OnBottomBarMenuButtonClicked(MenuPages page)
{
    // Before the first page is opened there is none to restrict the change, so a missing page
    // counts as free.
    if (_isDragActive && !(_currentBaseMenuPage && _currentBaseMenuPage->IsScrollRestricted()))
        SetCurrentMenuPage(page);
}

void MenuUI::OpenStore()
{
    if (AreButtonsActive())
        SetCurrentMenuPage(MenuPages::StoreMenu);
}

void MenuUI::OnSettingsButtonClicked()
{
    if (AreButtonsActive())
        _popupController->ShowSettingsPopup({});
}

void MenuUI::UpdateEggExclamationMarkStatus()
{
    // Reaching the minimum is enough: with a minimum of 100, 99 hides the mark and 100 shows it.
    // Hiding is unconditional, while showing still has to pass MayShowExclamationMarks.
    if (_userController->GetCrystal() < _userController->GetShowEggExclamationMarkMinCrystalAmount())
        HideEggExclamationMark(false);
    else
        ShowEggExclamationMark();
}

void MenuUI::ShowEggExclamationMark()
{
    if (MayShowExclamationMarks())
        _eggExclamationMark->Show();
}

bool MenuUI::MayShowExclamationMarks() const
{
    return _userController->GetSessionCount() > 1 || _sessionDataController->MenuTotalShowCount >= 2;
}

void MenuUI::SetMenuButtonsStatus(bool status)
{
    SetSelectMinigameButtonStatus(status);
    SetPlayButtonStatus(status);
    SetGoldAddButtonStatus(status);
    SetCrystalAddButtonStatus(status);
    SetSettingsButtonStatus(status);
    SetEggButtonStatus(status);
    SetMetaverseButtonStatus(status);
}

void MenuUI::SetMenuButtonsInteractableStatus(bool status)
{
    SetSelectMinigameButtonInteractableStatus(status);
    SetPlayButtonInteractableStatus(status);
    SetGoldAddButtonInteractableStatus(status);
    SetCrystalAddButtonInteractableStatus(status);
    SetSettingsButtonInteractableStatus(status);
    SetEggButtonInteractableStatus(status);
    SetMetaverseButtonInteractableStatus(status);
}

void MenuUI::SetBarsStatus(bool status)
{
    _topBarBackground->SetActive(status);
    _bottomBar->Object().SetActive(status);
}
