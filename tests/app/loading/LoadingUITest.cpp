#include "app/loading/SceneLoadingController.h"
#include "app/loading/Splash.h"
#include "engine/testing/UiFixture.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
const SceneDefinition Splash{"LoadingUITest", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->SceneLoadingController = scene.AddChild("Loading").Add<SceneLoadingController>();
    ui::Splash(scene);
}};

using LoadingUITest = UiFixture;
} // namespace

TEST_F(LoadingUITest, CreepsUntilTheNextSceneComes)
{
    Open("LoadingUITest");
    EXPECT_TRUE(Sees("LOADING."));
    Advance(0.5);
    EXPECT_TRUE(Sees("LOADING.."));
    Advance(0.5);
    EXPECT_TRUE(Sees("50%"));
    Advance(2);
    EXPECT_TRUE(Sees("75%"));
    Advance(40);
    EXPECT_TRUE(Sees("95%"));

    ControllerManager::Instance->SceneLoadingController->SceneChanging.Raise("", "");
    Advance(0.17);
    EXPECT_TRUE(Sees("100%"));
}
