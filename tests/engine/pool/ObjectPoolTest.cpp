/*
 * Checks how the pool gives out, takes back and forgets copies of a template. Coin counts how
 * often it was created and enabled, so a copy given again shows one creation and several uses,
 * while a new one shows one of each. The tests take coins onto a table and compare references to
 * see whether two takes gave the same copy.
 */
#include "engine/pool/ObjectPool.h"

#include "engine/scene/World.h"
#include "engine/testing/EngineFixture.h"

namespace
{
class Coin : public Component
{
public:
    int Creations = 0;
    int Uses = 0;
    Vector3 PlaceWhenUsed;
    // Makes the coin return itself while a return is already switching it off, so the two calls
    // are nested.
    bool ReturnsItself = false;

protected:
    void OnCreate() override { ++Creations; }
    void OnEnable() override { ++Uses, PlaceWhenUsed = Object().Position(); }
    void OnDisable() override
    {
        if (ReturnsItself)
            ObjectPool::Return(Object());
    }
};

const Template CoinTemplate{"Coin",
                            [](SceneObject& parent)
                            {
                                SceneObject& coin = parent.AddChild("coin");
                                // Differs from the usual scale of 1, so a test can tell the
                                // template's scale from a plain reset.
                                coin.SetLocalScale(3);
                                return coin.Add<Coin>();
                            }};

class ObjectPoolTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        _table = &Scenes::Root().AddChild("table");
    }

    Ref<Coin> TakeCoin() { return ObjectPool::Take<Coin>(CoinTemplate, *_table); }

    Ref<SceneObject> _table;
};
} // namespace

TEST_F(ObjectPoolTest, ALateReturnTakesNothingFromTheNextOwner)
{
    // This keeps the very type that Take gives, which turns false once the copy is returned.
    // TakeCoin makes a plain Ref of it, which stays true while the copy lies in the pool.
    const auto first = ObjectPool::Take<Coin>(CoinTemplate, *_table);
    const auto below = ObjectPool::Take<Coin>(CoinTemplate, first->Object());
    ObjectPool::Return(first);
    EXPECT_FALSE(first);
    EXPECT_FALSE(below) << "it goes with what it lies on";

    const auto next = ObjectPool::Take<Coin>(CoinTemplate, *_table);
    const auto other = ObjectPool::Take<Coin>(CoinTemplate, *_table);
    EXPECT_EQ(_table->ChildCount(), 2);
    // Both handles are out of date by now. If their copies were given out again as next and other,
    // these calls must not take them away.
    ObjectPool::Return(first);
    ObjectPool::Return(below);
    EXPECT_TRUE(next && other);
    EXPECT_TRUE(next->Object().IsActive() && other->Object().IsActive());
}

TEST_F(ObjectPoolTest, GivesReturnedCopiesAgainAsIfNew)
{
    const auto coin = TakeCoin();
    coin->Object().SetLocalPosition({5, 5});
    coin->Object().SetLocalScale(1);
    coin->After(0, [] { FAIL() << "its routines end"; });
    bool isAnimationEnded = false;
    World::ReturnedToPool().Subscribe(&*coin, [&](SceneObject& object) { isAnimationEnded = &object == &coin->Object(); });

    ObjectPool::Return(coin->Object());
    EXPECT_TRUE(coin);
    EXPECT_FALSE(coin->Object().IsActive());
    EXPECT_TRUE(isAnimationEnded);
    EXPECT_EQ(_table->ChildCount(), 0);

    EXPECT_TRUE(TakeCoin() == coin);
    EXPECT_TRUE(coin->Object().Parent() == _table);
    EXPECT_EQ(coin->Object().LocalScale(), Vector3(3, 3, 3));
    EXPECT_EQ(coin->Object().LocalPosition(), Vector3());
    EXPECT_EQ(coin->Creations, 1);
    // Enabled a second time but not created again: the same copy came back, with its place and
    // scale as the template made them.
    EXPECT_EQ(coin->Uses, 2);
    // The only copy is in use, so the pool has to build another.
    EXPECT_FALSE(TakeCoin() == coin);
    // Gives the routine from before the return a chance to run, which would fail the test.
    Frames(2);
}

TEST_F(ObjectPoolTest, ASecondReturnDoesNothing)
{
    const auto coin = TakeCoin();
    coin->ReturnsItself = true;
    ObjectPool::Return(coin->Object());
    ObjectPool::Return(coin->Object());
    EXPECT_TRUE(TakeCoin() == coin);
    // Had the nested or the second return put the coin in twice, two owners would now share one
    // copy.
    EXPECT_FALSE(TakeCoin() == coin) << "it lay in the pool once";
}

TEST_F(ObjectPoolTest, ACopyIsInItsPlaceBeforeItComesToLife)
{
    // The first pass builds a copy and the second gets it back from the pool; both ways must set
    // place and angles before OnEnable runs.
    for (int pass = 0; pass < 2; ++pass)
    {
        SceneObject& object = ObjectPool::Take(CoinTemplate, *_table, {1, 2}, {0, 0, 90});
        EXPECT_EQ(object.Find<Coin>()->PlaceWhenUsed, Vector3(1, 2));
        EXPECT_EQ(object.LocalAngles().z, 90);
        ObjectPool::Return(object);
    }
}

TEST_F(ObjectPoolTest, DestroyedCopiesAndThoseOfAnEndedSceneAreNotGivenAgain)
{
    Scenes::Register("Next", [](SceneObject&) {});
    const auto first = TakeCoin();
    ObjectPool::Return(first->Object());
    // Destroyed while it lies in the pool, so the next take has to pass it over.
    first->Object().Destroy();
    const auto second = TakeCoin();
    EXPECT_FALSE(second == first);
    ObjectPool::Return(second->Object());

    Open("Next");
    EXPECT_FALSE(second);
    const auto third = ObjectPool::Take<Coin>(CoinTemplate, Scenes::Root());
    EXPECT_TRUE(third);
    // A single use shows that this is a new copy and not the second one from the ended scene.
    EXPECT_EQ(third->Uses, 1);
}

TEST_F(ObjectPoolTest, WarmCopiesSleepUntilTheyAreTaken)
{
    ObjectPool::Warm(CoinTemplate, 3);
    EXPECT_FALSE(FindActive<Coin>());
    const auto coin = TakeCoin();
    EXPECT_EQ(coin->Creations, 1);
    // The one use comes from the take; warming does not enable a copy.
    EXPECT_EQ(coin->Uses, 1);
}

TEST_F(ObjectPoolTest, WhatIsDrawnAheadIsThereForAFrameAndUnseen)
{
    ObjectPool::DrawAhead(CoinTemplate, *_table);
    // The copy is active, so it gets drawn, but its scale of 0 keeps it out of sight. The take
    // below has to find the template's scale again.
    EXPECT_EQ(FindActive<Coin>()->Object().LocalScale().x, 0);
    Frames(2);
    EXPECT_FALSE(FindActive<Coin>());
    const auto coin = TakeCoin();
    EXPECT_EQ(coin->Creations, 1);
    EXPECT_EQ(coin->Object().LocalScale().x, 3);
}

TEST_F(ObjectPoolTest, WhatCameFromNoPoolIsDestroyed)
{
    const auto coin = Build<Coin>(CoinTemplate, *_table);
    ObjectPool::Return(coin->Object());
    EXPECT_FALSE(coin);
    // An empty reference is accepted and does nothing.
    ObjectPool::Return(Ref<SceneObject>());
}
