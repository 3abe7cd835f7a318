#pragma once
#include "engine/canvas/UiGroup.h"
#include "engine/lists/ScrollView.h"
#include "engine/scene/UiRect.h"
#include "engine/scene/Template.h"
#include "foundation/registry/ControllerManager.h"
#include "menu/bars/MenuPages.h"

class MenuSceneController;
class MenuUI;

// A page of the menu's strip. It is there as long as the menu, also while another one is open.
class BaseMenuPage : public Component
{
public:
    void JoinMenu(MenuPages menuPage); // sets the following
    MenuPages MenuPage{};
    Ref<::MenuSceneController> MenuSceneController;
    Ref<::MenuUI> MenuUI;
    Ref<UiGroup> _canvasGroup; // takes no input while the page is busy
    Ref<UiRect> _rectTransform;

    virtual void PreparePage() = 0;   // once, when the menu opens
    virtual void RepreparePage() = 0; // when much may have changed
    virtual void ShowPage() = 0;      // it becomes the open page
    virtual void HidePage() = 0;
    virtual bool IsScrollRestricted() const { return !_canvasGroup->IsInteractable; } // the player has to stay

protected:
    void OnCreate() override; // a page that has its own calls this first

    bool IsPageClosed() const; // for late callbacks
    bool IsButtonClickable() const;
    void RestWhilePagesMove(const Ref<ScrollView>& list); // a list of this page

    Ref<UserController> _userController;
    Ref<PopupController> _popupController;
    Ref<PageController> _pageController;
    Ref<WarningController> _warningController;
    Ref<AudioController> _audioController;
    Ref<ConfigController> _configController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<FirebaseController> _firebaseController;
    Ref<AnalyticsController> _analyticsController;
    Ref<ServerSyncController> _serverSyncController;
    Ref<SessionDataController> _sessionDataController;
    Ref<SceneLoadingController> _sceneLoadingController;
    Ref<InformationTextController> _informationTextController;
};

// Makes an object of the strip a page: for the page's template.
template <class Page>
Ref<Page> AddMenuPage(SceneObject& object, MenuPages menuPage)
{
    const auto page = object.Add<Page>();
    page->JoinMenu(menuPage);
    return page;
}
