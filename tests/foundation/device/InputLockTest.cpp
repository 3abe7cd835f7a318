#include "foundation/device/InputLock.h"

#include "engine/testing/EngineFixture.h"

class InputLockTest : public EngineFixture
{
};

TEST_F(InputLockTest, IsFreeOnceNobodyHoldsIt)
{
    const auto one = Scenes::Root().AddChild("One").Add<Component>();
    const auto other = Scenes::Root().AddChild("Other").Add<Component>();
    InputLock lock;
    int lockings = 0;
    lock.Locked.Subscribe([&] { ++lockings; });

    lock.Release(one);
    lock.Hold(one);
    lock.Hold(one);
    lock.Hold(one, "shuffle");
    lock.Hold(other);
    lock.Release(one);
    EXPECT_TRUE(lock.IsLocked());
    lock.Release(one, "shuffle");
    EXPECT_TRUE(lock.IsLocked());
    EXPECT_EQ(lockings, 1);

    other->Object().SetActive(false);
    EXPECT_FALSE(lock.IsLocked());
    other->Object().SetActive(true);
    EXPECT_FALSE(lock.IsLocked());

    lock.Hold(one);
    one->Object().Destroy();
    EXPECT_FALSE(lock.IsLocked());
    EXPECT_EQ(lockings, 2);
}
