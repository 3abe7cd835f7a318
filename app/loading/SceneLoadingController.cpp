/*
 * Takes each scene change through three stages. BeginChange checks the request and announces it, a
 * fade may cover the screen, and LoadScene clears popups and pages and starts the load. When the
 * new scene is active, the cover fades away and FinishChange returns to Idle and raises
 * SceneChanged. The stage decides whether a request is accepted, and the cover decides which way
 * the change ends: through a fade, a routine and a fade, or the next update.
 */
#include "app/loading/SceneLoadingController.h"

#include "backend/account/UserController.h"
#include "engine/core/Console.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "services/analytics/AnalyticsController.h"

void SceneLoadingController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _popupController = controllers.PopupController;
    _pageController = controllers.PageController;
    _analyticsController = controllers.AnalyticsController;
    ControllerManager::Instance->Restarting.Subscribe(this, &SceneLoadingController::OnRestarting);
}

// For all who save or stop something then, a restart is a change of scenes.
void SceneLoadingController::OnRestarting()
{
    // While Covering, BeginChange has already raised SceneChanging, and a second one would make
    // its listeners save or stop twice.
    if (_stage != Stage::Covering)
        SceneChanging.Raise(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
    Time::SetScale(1);
}

void SceneLoadingController::OpenScene(const std::string& sceneName, bool openWithFadeAnim)
{
    if (!BeginChange(sceneName, openWithFadeAnim ? Cover::Dark : Cover::None))
        return;
    if (!openWithFadeAnim)
        return LoadScene(sceneName);

    _darkImage->Object().SetActive(true);
    Fade(FadeTo(_darkImage, 1, _fadeInSpeed), [this, sceneName] { LoadScene(sceneName); });
}

void SceneLoadingController::OpenSceneWithLoading(const std::string& sceneName)
{
    if (!BeginChange(sceneName, Cover::Picture))
        return;

    ShowOtherLoadingImage();
    _loadingScreen->Object().SetActive(true);
    Fade(FadeTo(_loadingScreen, 1, _loadingImageFadeInDuration), [this, sceneName] { LoadScene(sceneName); });
}

// Also while the game is paused.
void SceneLoadingController::Fade(Tween fade, Callback<> onComplete)
{
    // The handle is kept so that FinishChange can end a fade before it is complete.
    _fade = fade.SetUnscaled().OnComplete(std::move(onComplete)).Start(this);
}

bool SceneLoadingController::BeginChange(const std::string& sceneName, Cover cover)
{
    // Checked before anything is touched, so an unknown name leaves a change that is under way as
    // it was.
    if (!Scenes::Exists(sceneName))
    {
        Console::Error(Format("There is no scene \"{0}\" to open", sceneName));
        return false;
    }
    // A request during the fade-out ends the former change at once, so its SceneChanged comes
    // before the SceneChanging of the new one.
    if (_stage == Stage::Uncovering)
        FinishChange();
    // Tested afresh, because a listener of the SceneChanged just raised may have opened a scene
    // itself.
    if (_stage != Stage::Idle)
    {
        Console::Warning(Format("\"{0}\" isn't opened: another scene is on its way", sceneName));
        return false;
    }

    _stage = Stage::Covering;
    _cover = cover;
    // A cover that was just going comes back from where it was; the other one begins anew.
    if (cover != Cover::Dark)
        _darkImage->SetAlpha(0);
    if (cover != Cover::Picture)
        _loadingScreen->Alpha = 0;
    _previousOpenSceneName = Scenes::ActiveName();
    _userController->SetLastOpenSceneName(sceneName);
    TellAnalytics(sceneName);
    // The stage is already Covering here, so a listener that asks for another scene is refused.
    SceneChanging.Raise(_previousOpenSceneName, sceneName);
    Time::SetScale(1);
    return true;
}

// Whatever it throws, the change goes on: the player would be stuck.
void SceneLoadingController::TellAnalytics(const std::string& sceneName)
{
    World::RunGuarded([&]
    {
        if (sceneName == GameConstants::TOKEN_SCENE_NAME_LOBBY)
            _analyticsController->SendLobbySceneOpenedEvent();
        else if (sceneName == GameConstants::TOKEN_SCENE_NAME_MENU)
            _analyticsController->SendMainMenuSceneOpenedEvent();
    }, this);
}

void SceneLoadingController::ShowOtherLoadingImage()
{
    const int count = static_cast<int>(_loadingImages.size());
    int next = Random::Range(0, count);
    // With three pictures and 1 shown last, it draws until 0 or 2 comes. A single picture passes
    // at once, as the loop would otherwise never end. The first time the last index is -1, so any
    // draw will do.
    while (next == _currentLoadingImageIndex && count > 1)
        next = Random::Range(0, count);
    _currentLoadingImageIndex = next;
    for (int i = 0; i < count; ++i)
        _loadingImages[i]->Object().SetActive(i == next);
}

void SceneLoadingController::LoadScene(const std::string& sceneName)
{
    // Reset again, since something may have changed the scale during the fade.
    Time::SetScale(1);
    _popupController->ClearPopupQueue();
    _popupController->CloseActivePopupImmediate();
    _pageController->ClearPageQueue();
    _pageController->CloseActivePageImmediate();

    _lastLoadNextSceneTime = Time::SinceStart();
    Preferences::Save();
    // Subscribed before the load starts, so that the change can't be missed, and only for this one
    // load: the handler unsubscribes first.
    Scenes::ActiveSceneChanged().Subscribe(this, &SceneLoadingController::OnActiveSceneChanged);
    Scenes::Load(sceneName);
}

void SceneLoadingController::OnActiveSceneChanged(const std::string& previous, const std::string& current)
{
    Scenes::ActiveSceneChanged().Unsubscribe(this);
    Time::SetScale(1);
    _lastScene = previous;
    _openScene = current;
    _stage = Stage::Uncovering;

    if (_cover == Cover::Dark)
        Fade(FadeTo(_darkImage, 0, _fadeOutSpeed), [this] { FinishChange(); });
    // With Cover::None neither branch runs, and OnUpdate finishes the change.
    if (_cover == Cover::Picture)
        _hidingLoadingScreen = StartRoutine(HideLoadingScreen());
}

Routine SceneLoadingController::HideLoadingScreen()
{
    // The time counts from the start of the load. At 0.6 seconds, a load of 0.2 leaves 0.4 to
    // wait, and one of 1 second leaves none.
    co_await Until([this]
                   { return Time::SinceStart() - _lastLoadNextSceneTime >= _loadingImageFadeIntervalDuration; });
    Fade(FadeTo(_loadingScreen, 0, _loadingImageFadeOutDuration), [this] { FinishChange(); });
}

void SceneLoadingController::OnUpdate()
{
    // By now the new scene has started and listens.
    if (_stage == Stage::Uncovering && _cover == Cover::None)
        FinishChange();
}

void SceneLoadingController::FinishChange()
{
    // Both are stopped first: a leftover fade or wait would otherwise call FinishChange in the
    // middle of the next change.
    _fade.Kill();
    _hidingLoadingScreen.Stop();
    _darkImage->Object().SetActive(false);
    _loadingScreen->Object().SetActive(false);
    // Idle has to come before the event, so that a listener may open the next scene from within
    // it.
    _stage = Stage::Idle;
    SceneChanged.Raise(_lastScene, _openScene);
}
