/*
 * Checks particle effects by their number of particles and by their bounds after simulated time.
 * Add puts an effect with given settings on a new child object, and the tests then move the clock
 * with Frame and Advance. Counts that depend on a rate have a tolerance, since particles are
 * thrown out frame by frame.
 */
#include "engine/particles/ParticleEffect.h"

#include "engine/core/Time.h"
#include "engine/testing/EngineFixture.h"

namespace
{
class ParticleEffectTest : public EngineFixture
{
protected:
    Ref<ParticleEffect> Add(SceneObject& parent, ParticleSettings settings)
    {
        const auto effect = parent.AddChild("Effect").Add<ParticleEffect>();
        effect->Settings = settings;
        return effect;
    }
};
} // namespace

TEST_F(ParticleEffectTest, ThrowsOutABurstAndThenARate)
{
    const auto effect = Add(Scenes::Root(), {.Burst = 10, .Rate = 20, .Duration = 0.5f, .Life = 2});
    Frame();
    EXPECT_FALSE(effect->IsPlaying());
    effect->Play();
    EXPECT_EQ(effect->ParticleCount(), 10);
    Advance(1);
    // 10 at once and 20 a second for half a second make 20, and with a life of 2 none has died
    // yet.
    EXPECT_NEAR(effect->ParticleCount(), 20, 1);
    Advance(2);
    EXPECT_FALSE(effect->IsPlaying());
}

TEST_F(ParticleEffectTest, PlaysStopsAndClearsWithItsChildren)
{
    const auto effect = Add(Scenes::Root(), {.Burst = 1, .Life = 5});
    const auto child = Add(effect->Object(), {.Rate = 60, .IsLooping = true, .Life = 5});
    child->SetStartDelay(0.5f);

    effect->Play();
    Advance(0.4);
    EXPECT_EQ(effect->ParticleCount(), 1);
    EXPECT_EQ(child->ParticleCount(), 0);
    Advance(1.6);
    // The child waits 0.5 of the 2 seconds: 1.5 times 60 is 90, and all of them live for 5.
    EXPECT_NEAR(child->ParticleCount(), 90, 2);

    effect->Stop();
    const int flying = child->ParticleCount();
    Advance(0.5);
    // Stopping the parent ends the child's stream too, but what already flies goes on: the oldest
    // are only 2 seconds old.
    EXPECT_EQ(child->ParticleCount(), flying);
    effect->Clear();
    EXPECT_FALSE(effect->IsPlaying());
}

TEST_F(ParticleEffectTest, FliesByItsSettings)
{
    const auto effect = Add(Scenes::Root(), {.Burst = 1, .Direction = 0, .Spread = 0, .Speed = 2, .Gravity = 4, .Life = 9});
    // Without a size of its own the particle adds nothing to the bounds but its place.
    effect->Settings.Size = 0;
    effect->Play();
    Advance(1);
    const Rect place = effect->LocalBounds();
    // After one second: 2 to the right by speed, and half of 4 times 1 squared, so 2, down by
    // gravity.
    EXPECT_NEAR(place.max.x, 2, 0.05);
    EXPECT_NEAR(place.min.y, -2, 0.1);

    Time::SetScale(0);
    Advance(1);
    EXPECT_EQ(effect->LocalBounds(), place);
}

TEST_F(ParticleEffectTest, FillsABoxToItsEnds)
{
    const auto effect = Add(Scenes::Root(), {.Burst = 8, .Area = {1, 8}, .IsAreaBox = true, .Speed = 0, .Life = 9, .Size = 0});
    effect->Play();
    Frame();
    const Vector2 filled = effect->LocalBounds().Size();
    EXPECT_LE(filled.x, 1);
    EXPECT_LE(filled.y, 8);
    // Eight particles in a box 8 high have to spread over more than 6 of it; a clump would not
    // pass.
    EXPECT_GT(filled.y, 6);
}

TEST_F(ParticleEffectTest, LeavesATrail)
{
    const auto effect = Add(Scenes::Root(), {.Burst = 1, .Speed = 0, .Life = 9, .StaysBehind = true});
    effect->Object().SetPosition({5, 0});
    effect->Play();
    Frame();
    effect->Object().SetPosition({8, 4});
    effect->Object().SetAngles({0, 0, 90});
    Frame();
    // The particle was thrown out at {5, 0} and the object has since moved and turned, so the
    // local bounds must go through its present matrix to be compared with that place.
    const Vector2 place = effect->Object().WorldMatrix().Apply(effect->LocalBounds().Centre() * 2).XY();
    EXPECT_NEAR(Distance(place, {5, 0}), 0, 0.5f);
}
