#include "foundation/registry/ControllerManager.h"

#include "engine/testing/EngineFixture.h"

class TimeController : public Component
{
};

namespace
{
const SceneDefinition Start{"RegistryTestStart",
                            [](SceneObject& scene)
                            {
                                auto registry = scene.AddChild("Registry").Add<ControllerManager>();
                                registry->Add(&ControllerManager::TimeController);
                            }};
const SceneDefinition Menu{"RegistryTestMenu", [](SceneObject&) {}};

using ControllerManagerTest = EngineFixture;
} // namespace

TEST_F(ControllerManagerTest, OneRegistryStaysAcrossScenesUntilItIsDestroyed)
{
    int registries = 0;
    const auto counting = ControllerManager::OnInitialized.Subscribe([&] { ++registries; });

    Open("RegistryTestStart");
    const auto first = ControllerManager::Instance;
    ASSERT_TRUE(first);
    Open("RegistryTestMenu");
    EXPECT_TRUE(ControllerManager::Instance->TimeController);

    ExpectError("ControllerManager already exist!");
    Open("RegistryTestStart");
    EXPECT_EQ(ControllerManager::Instance, first);
    EXPECT_EQ(registries, 1);

    first->Object().Destroy();
    EXPECT_FALSE(ControllerManager::Instance);
    Open("RegistryTestStart");
    EXPECT_TRUE(ControllerManager::Instance);
    EXPECT_EQ(registries, 2);
    ControllerManager::OnInitialized.Clear();
}
