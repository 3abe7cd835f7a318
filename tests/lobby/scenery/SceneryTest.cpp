#include "engine/render/SpriteView.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "lobby/scenery/Box2DBodyFadeController.h"
#include "lobby/scenery/Box2DBodyInteractionController.h"
#include "lobby/scenery/SceneryComponents.h"

namespace
{
const SceneDefinition TestScene{"SceneryTest", [](SceneObject& scene)
{
    scene.AddChild("Registry").Add<ControllerManager>()->Add(&ControllerManager::AudioController);
}};

class SceneryTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Open("SceneryTest");
    }
};
} // namespace

TEST_F(SceneryTest, TheSeaGrowsLouderTowardsTheShore)
{
    auto& sea = Scenes::Root().AddChild("Sea");
    sea.SetActive(false);
    const auto source = sea.Add<AudioSource>();
    source->Volume = 0.8f;
    const auto shore = sea.Add<BoxCollider>();
    shore->Size = {2, 2};
    const auto distance = sea.Add<ClosestPoint2DAudioController>();
    distance->_audioSource = source;
    distance->_audioSourceCollider = shore;
    distance->_listenerTransform = &Scenes::Root().AddChild("Listener");
    sea.SetActive(true);
    for (const auto& [x, volume] : {std::pair{0.0f, 0.8f}, {2.5f, 0.8f}, {7, 0.4f}, {13, 0}})
    {
        distance->_listenerTransform->SetPosition({x, 0, 0});
        Frame();
        EXPECT_FLOAT_EQ(source->Volume, volume) << x;
    }
}

TEST_F(SceneryTest, OnlyTheOwnPetIsHeardInThePlants)
{
    const auto plants = Scenes::Root().AddChild("Plants").Add<Box2DBodyInteractionController>();
    const auto player = Scenes::Root().AddChild("Grass").Add<ClipPlayer>();
    plants->HashCodeBox2DBodyInteractionDataDict["grass"] = {.SkeletonAnimations = {{player, "grass_01"}, {nullptr, ""}}};
    std::string heard;
    SoundSystem::ClipStarted().Subscribe(&*plants, [&](const AudioClip& clip) { heard += clip + " "; });
    plants->OnBodyInteract.Subscribe([&](const std::string& item) { heard += item + " "; });

    plants->Interact("grass", false);
    EXPECT_TRUE(player->IsPlaying());
    EXPECT_EQ(heard, "");
    plants->Interact("grass", true);
    plants->Interact("eventCrystalRushItem7", false);
    plants->Interact("eventCrystalRushItem7", true);
    EXPECT_EQ(heard, "bush_1 eventCrystalRushItem7 ");
}

TEST_F(SceneryTest, ABodyFadesWithAllItsPictures)
{
    const auto fades = Scenes::Root().AddChild("Fades").Add<Box2DBodyFadeController>();
    const auto one = Scenes::Root().AddChild("One").Add<SpriteView>();
    const auto other = Scenes::Root().AddChild("Other").Add<SpriteView>();
    fades->HashCodeBox2DBodyFadeDataDict["tree"] = {{one, nullptr, other}};
    fades->StartFadeOutSequence("nobody");
    fades->StartFadeOutSequence("tree");
    Advance(0.25);
    EXPECT_FLOAT_EQ(one->GetColor().a, 0.66f);
    EXPECT_FLOAT_EQ(other->GetColor().a, 0.66f);
    fades->StartFadeInSequence("tree");
    Advance(0.25);
    EXPECT_FLOAT_EQ(other->GetColor().a, 1);
}

TEST_F(SceneryTest, TheIndicatorPointsAtItsTargetAndIsNeverUpsideDown)
{
    auto& arrow = Scenes::Root().AddChild("Arrow");
    const auto indicator = arrow.Add<TargetIndicatorController>();
    indicator->_indicatorParent = &arrow;
    auto& tip = arrow.AddChild("Tip");
    tip.SetLocalPosition({1, 0, 0});
    auto& top = arrow.AddChild("Top");
    top.SetLocalPosition({0, 1, 0});
    auto& target = Scenes::Root().AddChild("Target");
    indicator->SetTargetTransform(&target);
    for (const Vector2 way : {Vector2(3, 4), {-3, 4}, {-3, -4}, {3, -4}, {0, 5}})
    {
        target.SetPosition(way);
        Frame();
        EXPECT_NEAR(Distance(tip.Position().XY(), way / 5), 0, 0.001f) << way.x << ", " << way.y;
        EXPECT_GE(top.Position().y, -0.001f);
    }
}
