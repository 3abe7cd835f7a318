#include <gtest/gtest.h>

#include "engine/input/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/SpriteView.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"

namespace
{
class ColliderTest : public testing::Test
{
protected:
    void SetUp() override
    {
        World::Reset();
        Scenes::Root().AddChild("Camera").Add<Camera>();
    }
    void TearDown() override { World::Reset(); }

    template <class T>
    Ref<T> Put(const std::string& name, Vector2 place, int layer = 0)
    {
        SceneObject& object = Scenes::Root().AddChild(name);
        object.SetPosition(place);
        object.SetLayer(layer);
        object.Add<SpriteView>();
        return object.Add<T>();
    }

    static std::string Names(const std::vector<Ref<Collider>>& colliders)
    {
        std::string names;
        for (const auto& collider : colliders)
            names += collider->Object().Name() + " ";
        return names;
    }
};
} // namespace

TEST_F(ColliderTest, AnswersInTheOrderInWhichThingsAreDrawn)
{
    const auto back = Put<BoxCollider>("back", {0, 0});
    const auto middle = Put<CircleCollider>("middle", {0.3f, 0}, 3);
    const auto front = Put<BoxCollider>("front", {0, 0.4f});
    EXPECT_EQ(Names(Colliders::AllAt({0, 0.1f})), "front middle back ");

    back->Object().Find<SpriteView>()->SetOrder(5);
    EXPECT_EQ(Names(Colliders::AllAt({0, 0.1f})), "back front middle ");
    EXPECT_EQ(Colliders::At({0, 0.1f}, 1 << 3), middle);

    back->SetEnabled(false);
    front->Object().Destroy();
    EXPECT_EQ(Names(Colliders::AllAt({0, 0.1f})), "middle ");
}

TEST_F(ColliderTest, ShapesFollowTheirObject)
{
    const auto box = Put<BoxCollider>("box", {10, 0});
    box->Size = {4, 1};
    box->Object().SetAngles({0, 0, 90});
    EXPECT_TRUE(Colliders::At({10, 1.9f}));
    EXPECT_FALSE(Colliders::At({11.9f, 0}));

    const auto circle = Put<CircleCollider>("circle", {0, 0});
    circle->Object().SetLocalScale(3);
    EXPECT_TRUE(Colliders::At({1.4f, 0}));
    EXPECT_FALSE(Colliders::At({1.4f, 1.4f}));

    circle->Object().SetLocalScale(0);
    EXPECT_FALSE(Colliders::At({0.2f, 0}));
    EXPECT_TRUE(Colliders::AlongRay({-5, 0}, {1, 0}, 8).empty());
}

TEST_F(ColliderTest, ARayFindsTheNearestFirst)
{
    Put<BoxCollider>("far", {6, 0});
    Put<CircleCollider>("near", {3, 0});
    Put<BoxCollider>("beside", {3, 2});
    Put<BoxCollider>("behind", {-2, 0});
    EXPECT_EQ(Names(Colliders::AlongRay({0, 0}, {1, 0}, 10)), "near far ");
    EXPECT_EQ(Names(Colliders::AlongRay({0, 0}, {1, 0}, 4)), "near ");
    EXPECT_EQ(Names(Colliders::AlongRay({6, 0}, {0, 0}, 100)), "far "); // only the point
}
