/*
 * Checks that a pooled particle effect goes back to the pool by itself once its playing time is
 * over. The tests play it, let time pass, and look at whether the object is still active.
 */
#include "foundation/view/ParticleSpawner.h"

#include "engine/pool/ObjectPool.h"
#include "engine/testing/EngineFixture.h"

namespace
{
const Template Sparks{"SpawnerTestSparks",
                      [](SceneObject& parent)
                      {
                          SceneObject& object = parent.AddChild("Sparks");
                          const auto spawner = object.Add<ParticleSpawner>();
                          spawner->ParticleSystem = object.Add<ParticleEffect>();
                          // Particles live for 3 seconds, longer than the playing time of 1, so a
                          // count of zero after the return means that they were cleared and did
                          // not simply die.
                          spawner->ParticleSystem->Settings = {.Burst = 5, .Life = 3};
                          return spawner;
                      }};

class ParticleSpawnerTest : public EngineFixture
{
protected:
    Ref<ParticleSpawner> Take() { return ObjectPool::Take<ParticleSpawner>(Sparks, Scenes::Root()); }
};
} // namespace

TEST_F(ParticleSpawnerTest, GoesBackAfterTheLastCallsTime)
{
    const auto sparks = Take();
    sparks->PlayParticle(1);
    Advance(0.6);
    EXPECT_EQ(sparks->ParticleSystem->ParticleCount(), 5);
    // The second call at 0.6 moves the end from 1.0 to 1.6: still active at 1.5, back in the pool
    // at 1.7.
    sparks->PlayParticle(1);
    Advance(0.9);
    EXPECT_TRUE(sparks->Object().IsActive());
    Advance(0.2);
    EXPECT_FALSE(sparks->Object().IsActive());
    EXPECT_EQ(sparks->ParticleSystem->ParticleCount(), 0);
}

TEST_F(ParticleSpawnerTest, ALateTimerTakesNothingFromTheNextUser)
{
    const auto sparks = Take();
    sparks->PlayParticle(1);
    Advance(0.5);
    ObjectPool::Return(sparks->Object());
    // Stopping an object that has already gone back must do no harm.
    sparks->StopParticle();

    const auto again = Take();
    // The pool has to hand out the same object again, or the old timer could not touch the new
    // user. That timer would have run out at 1.0, and the check comes at 2.0, before the new end
    // at 2.5.
    ASSERT_EQ(again, sparks);
    again->PlayParticle(2);
    Advance(1.5);
    EXPECT_TRUE(again->Object().IsActive());
}
