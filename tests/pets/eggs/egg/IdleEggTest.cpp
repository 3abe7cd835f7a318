#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/eggs/egg/OpenEggAnimationController.h"

namespace
{
Clip Named(const std::string& name)
{
    return {{.Name = name, .Length = 0.5f}};
}

class IdleEggTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        SceneObject& object = Scenes::Root().AddChild("Egg");
        object.Add<ControllerManager>();
        _egg = object.Add<OpenEggAnimationController>();
        _egg->_eggSkeletonGraphic = object.Add<ClipPlayer>();
        Frame();
    }

    // What the egg plays in so many seconds.
    std::string Watch(double seconds)
    {
        std::string seen;
        bool wasPlaying = false;
        for (; seconds > 0; seconds -= FrameTime)
        {
            Frame();
            const bool isPlaying = _egg->_eggSkeletonGraphic->IsPlaying();
            if (isPlaying && !wasPlaying)
                seen += _egg->_eggSkeletonGraphic->Current()->Name;
            wasPlaying = isPlaying;
        }
        return seen;
    }

    Ref<OpenEggAnimationController> _egg;
};
} // namespace

TEST_F(IdleEggTest, NeverStirsTwiceInTheSameWay)
{
    _egg->_eggIdleAnimations = {Named("a"), Named("b"), Named("c")};
    _egg->StartIdleAnimationRoutine();
    const std::string seen = Watch(60);
    EXPECT_GE(seen.size(), 38u); // a stir and a pause take 1.5 s
    EXPECT_EQ(std::adjacent_find(seen.begin(), seen.end()), seen.end()) << seen;
}

TEST_F(IdleEggTest, RestsWhenItKnowsNoStir)
{
    _egg->StartIdleAnimationRoutine();
    EXPECT_EQ(Watch(5), "");
    _egg->_eggIdleAnimations = {Named("a")};
    _egg->StartIdleAnimationRoutine();
    EXPECT_EQ(Watch(3.3), "aa");
}

TEST_F(IdleEggTest, ATapEndsIt)
{
    _egg->_eggIdleAnimations = {Named("a")};
    _egg->StartIdleAnimationRoutine();
    Watch(0.3);
    _egg->OnEggButtonClicked();
    EXPECT_EQ(Watch(5), "");
}
