#pragma once
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/ui/Controls.h"

class AnalyticsController;
class PageController;
class PopupController;
class UserController;

// Changes scenes, behind a dark cover, behind a picture, or at once. While it does, requests for other
// scenes are ignored, until the cover begins to go.
class SceneLoadingController : public Component
{
public:
    // Set by the start-up scene, invisible: see SceneCover.h.
    Ref<Image> _darkImage;
    Ref<UiGroup> _loadingScreen;
    std::vector<Ref<Image>> _loadingImages; // at least two, or the same one shows every time

    // Seconds.
    float _fadeInSpeed = 0.5f;
    float _fadeOutSpeed = 0.5f;
    float _loadingImageFadeInDuration = 0.2f;
    float _loadingImageFadeIntervalDuration = 0.6f; // from the request of the load to the fade-out, at least
    float _loadingImageFadeOutDuration = 0.2f;

    Event<const std::string&, const std::string&> SceneChanging; // the open scene, the next one
    Event<const std::string&, const std::string&> SceneChanged;  // the last scene, the open one, which runs

    void OpenScene(const std::string& sceneName, bool openWithFadeAnim);
    void OpenSceneWithLoading(const std::string& sceneName);

    // The scene that was open when a change was last requested.
    const std::string& GetPreviousOpenSceneName() const { return _previousOpenSceneName; }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class Cover
    {
        None,
        Dark,
        Picture
    };
    enum class Stage
    {
        Idle,
        Covering, // and loading
        Uncovering
    };

    void OnRestarting();
    bool BeginChange(const std::string& sceneName, Cover cover);
    void TellAnalytics(const std::string& sceneName);
    void ShowOtherLoadingImage();
    void Fade(Tween fade, Callback<> onComplete);
    void LoadScene(const std::string& sceneName);
    void OnActiveSceneChanged(const std::string& previous, const std::string& current);
    Routine HideLoadingScreen();
    void FinishChange();

    Ref<UserController> _userController;
    Ref<PopupController> _popupController;
    Ref<PageController> _pageController;
    Ref<AnalyticsController> _analyticsController;

    Stage _stage = Stage::Idle;
    Cover _cover = Cover::None;
    Tween _fade;
    RoutineHandle _hidingLoadingScreen;
    int _currentLoadingImageIndex = -1;
    double _lastLoadNextSceneTime = 0; // real seconds since the app started
    std::string _previousOpenSceneName;
    std::string _lastScene;
    std::string _openScene;
};
