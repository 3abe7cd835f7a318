#include "app/loading/SceneLoadingController.h"

#include "app/loading/SceneCover.h"
#include "backend/account/UserController.h"
#include "engine/core/Time.h"
#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
std::string story; // what has happened, in words

class TellingAnalytics : public AnalyticsController
{
public:
    void SendLobbySceneOpenedEvent() override { story += "lobby event "; }
    void SendMainMenuSceneOpenedEvent() override { story += "menu event "; }
};

// As the games do, it begins to listen when it starts.
class Game : public Component
{
protected:
    void OnStart() override
    {
        ControllerManager::Instance->SceneLoadingController->SceneChanged.Subscribe(
            this, [](const std::string&, const std::string&) { story += "game runs "; });
    }
};

const Template TestPopup{"LoadingTestPopup", [](SceneObject& parent)
{
    return ui::Panel(parent, ui::Centre(600, 600)).Add<Popup>();
}};

const SceneDefinition Start{"LoadingTestStart", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Object().Add<TellingAnalytics>();
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::PageController);
    registry->Add(&ControllerManager::PopupController)->_settingsPopup = TestPopup;
    ui::AddSceneCover(*registry->Add(&ControllerManager::SceneLoadingController));

    const auto canvas = ui::Canvas(scene, "Canvas", scene.AddChild("Camera").Add<Camera>());
    ui::Area(canvas).Button(ui::Centre(400, 150), "button_green", "Play", [] { story += "pressed "; });
}};
const SceneDefinition Second{"LoadingTestGame", [](SceneObject& scene) { scene.AddChild("Game").Add<Game>(); }};
const SceneDefinition Menu{"MenuScene", [](SceneObject&) {}};

class SceneLoadingControllerTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Open("LoadingTestStart");
        _loading = ControllerManager::Instance->SceneLoadingController;
        _loading->SceneChanging.Subscribe([](auto& from, auto& to) { story += from + " leaves for " + to + " "; });
        _loading->SceneChanged.Subscribe([](auto& from, auto& to) { story += to + " after " + from + " "; });
        story.clear();
    }

    std::string TakeStory() { return std::exchange(story, ""); }
    int ShownImage() const
    {
        for (int i = 0; i < static_cast<int>(_loading->_loadingImages.size()); ++i)
            if (_loading->_loadingImages[i]->Object().IsActive())
                return i;
        return -1;
    }

    Ref<SceneLoadingController> _loading;
};
} // namespace

TEST_F(SceneLoadingControllerTest, FadesAlsoWhileTheGameIsPaused)
{
    Time::SetScale(0);
    _loading->OpenScene("LoadingTestGame", true);
    EXPECT_EQ(TakeStory(), "LoadingTestStart leaves for LoadingTestGame ");
    EXPECT_EQ(Time::Scale(), 1);
    Time::SetScale(0); // Something on the way stops the game again.

    Advance(0.45);
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestStart");
    TapAt(Screen::Size() / 2);
    EXPECT_EQ(TakeStory(), "") << "the cover takes the touch";

    Advance(0.1);
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestGame");
    EXPECT_EQ(Time::Scale(), 1);
    Advance(0.4);
    EXPECT_EQ(TakeStory(), "");
    Advance(0.1);
    EXPECT_EQ(TakeStory(), "LoadingTestGame after LoadingTestStart game runs ");
    EXPECT_FALSE(_loading->_darkImage->Object().IsActive());
}

TEST_F(SceneLoadingControllerTest, WithoutACoverTheNewSceneStillHearsThatItRuns)
{
    ControllerManager::Instance->PopupController->ShowSettingsPopup({});
    ControllerManager::Instance->PopupController->ShowSettingsPopup({});
    _loading->OpenScene("LoadingTestGame", false);
    EXPECT_FALSE(ControllerManager::Instance->PopupController->IsPopupActive());
    TakeStory();
    Frame();
    EXPECT_EQ(TakeStory(), "LoadingTestGame after LoadingTestStart game runs ");
}

TEST_F(SceneLoadingControllerTest, OneChangeAtATime)
{
    _loading->OpenScene("LoadingTestGame", true);
    _loading->OpenScene("MenuScene", false);
    _loading->OpenSceneWithLoading("MenuScene");
    EXPECT_EQ(TakeStory(), "LoadingTestStart leaves for LoadingTestGame ");
    Advance(0.7);
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestGame");

    // The cover is going: that change ends now.
    _loading->OpenScene("MenuScene", true);
    EXPECT_EQ(TakeStory(), "LoadingTestGame after LoadingTestStart game runs "
                           "menu event LoadingTestGame leaves for MenuScene ");
    EXPECT_EQ(_loading->GetPreviousOpenSceneName(), "LoadingTestGame");
    EXPECT_GT(_loading->_darkImage->Alpha(), 0.1f) << "it goes on from there";
    Advance(1.1);
    EXPECT_EQ(TakeStory(), "MenuScene after LoadingTestGame ");
}

TEST_F(SceneLoadingControllerTest, AnUnknownSceneChangesNothing)
{
    ExpectError("There is no scene \"Nowhere\"");
    _loading->OpenScene("Nowhere", true);
    Advance(0.6);
    EXPECT_EQ(story, "");
    EXPECT_EQ(ControllerManager::Instance->UserController->GetLastOpenSceneName(), "");
    _loading->OpenScene("LoadingTestGame", false);
    Frame();
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestGame");
}

TEST_F(SceneLoadingControllerTest, ABrokenListenerHoldsNothingUp)
{
    ExpectError("broken");
    _loading->SceneChanging.Subscribe([](auto&, auto&) { throw std::runtime_error("broken"); });
    _loading->OpenScene("LoadingTestGame", false);
    Frame();
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestGame");
}

TEST_F(SceneLoadingControllerTest, APictureStaysLongEnoughToBeSeen)
{
    _loading->OpenSceneWithLoading("LoadingTestGame");
    Advance(0.2);
    Frame();
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestGame");
    Frame(0.1); // The load takes this long.
    Advance(0.45);
    EXPECT_EQ(_loading->_loadingScreen->Alpha, 1);
    Advance(0.1);
    EXPECT_LT(_loading->_loadingScreen->Alpha, 1);
    EXPECT_EQ(TakeStory(), "LoadingTestStart leaves for LoadingTestGame ");
    Advance(0.2);
    EXPECT_EQ(TakeStory(), "LoadingTestGame after LoadingTestStart game runs ");
    EXPECT_FALSE(_loading->_loadingScreen->Object().IsActive());
}

TEST_F(SceneLoadingControllerTest, NeverTheSamePictureTwiceInARow)
{
    int last = -1;
    for (int i = 0; i < 20; ++i)
    {
        _loading->OpenSceneWithLoading("MenuScene");
        EXPECT_NE(ShownImage(), last);
        last = ShownImage();
        Advance(1.1);
    }

    _loading->_loadingImages.resize(1);
    for (int i = 0; i < 2; ++i, Advance(1.1))
        _loading->OpenSceneWithLoading("MenuScene");
    _loading->_loadingImages.clear();
    _loading->OpenSceneWithLoading("LoadingTestGame");
    Advance(1.1);
    EXPECT_EQ(Scenes::ActiveName(), "LoadingTestGame");
}
