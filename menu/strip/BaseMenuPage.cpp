/*
 * Binds a page to the menu around it and gives it what its own code works with. AddMenuPage adds
 * the page to a scene object and calls JoinMenu, which finds the menu among the object's parents;
 * OnCreate fetches the shared controllers. The small checks below then combine the page's own
 * state with that of MenuUI.
 */
#include "menu/strip/BaseMenuPage.h"

#include "menu/strip/MenuSceneController.h"
#include "menu/strip/MenuUI.h"

void BaseMenuPage::JoinMenu(MenuPages menuPage)
{
    MenuPage = menuPage;
    // The leading :: is needed because the member of the same name hides the class inside this
    // scope.
    MenuSceneController = Object().FindInParents<::MenuSceneController>();
    MenuUI = Object().FindInParents<::MenuUI>();
    // Adds a new group at every call, so a page joins once.
    _canvasGroup = Object().Add<UiGroup>();
    _rectTransform = Object().Rectangle();
}

void BaseMenuPage::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _popupController = controllers.PopupController;
    _pageController = controllers.PageController;
    _warningController = controllers.WarningController;
    _audioController = controllers.AudioController;
    _configController = controllers.ConfigController;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _firebaseController = controllers.FirebaseController;
    _analyticsController = controllers.AnalyticsController;
    _serverSyncController = controllers.ServerSyncController;
    _sessionDataController = controllers.SessionDataController;
    _sceneLoadingController = controllers.SceneLoadingController;
    _informationTextController = controllers.InformationTextController;
}

bool BaseMenuPage::IsPageClosed() const
{
    // IsDestroyed comes first, so that a destroyed page is not asked for its object.
    return IsDestroyed() || !Object().IsActive();
}

bool BaseMenuPage::IsButtonClickable() const
{
    return _canvasGroup->IsInteractable && MenuUI->IsDragActive() && !MenuUI->IsDragInProcess();
}

void BaseMenuPage::RestWhilePagesMove(const Ref<ScrollView>& list)
{
    // Without the stop a list would go on gliding up or down while the strip moves sideways. The
    // end event also follows a mere tap and turns ScrollsY on regardless, so this suits lists that
    // normally scroll.
    MenuUI->OnScrollPageStart.Subscribe(&*list, [list]
    {
        list->ScrollsY = false;
        list->SetVelocity({});
    });
    MenuUI->OnScrollPageEnd.Subscribe(&*list, [list] { list->ScrollsY = true; });
}
