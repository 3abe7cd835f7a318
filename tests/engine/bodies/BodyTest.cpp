#include "engine/bodies/Body.h"

#include <cmath>

#include "engine/bodies/Bodies.h"
#include "engine/bodies/ContactHandlers.h"
#include "engine/bodies/Hinge.h"
#include "engine/scene/SceneObject.h"
#include "engine/testing/EngineFixture.h"

namespace
{
// Writes down what it hears, and may do something about it.
class Listener : public Component, public ContactHandler, public TriggerHandler
{
public:
    std::string Heard;
    Callback<Collider&> Answer;

    void OnContactBegan(Collider& other) override { Note("+" + other.Object().Name(), other); }
    void OnContactEnded(Collider& other) override { Note("-" + other.Object().Name(), other); }
    void OnTriggerEntered(Collider& other) override { Note("in " + other.Object().Name(), other); }
    void OnTriggerLeft(Collider& other) override { Note("out " + other.Object().Name(), other); }

private:
    void Note(const std::string& what, Collider& other)
    {
        Heard += (Heard.empty() ? "" : ", ") + what;
        if (Answer)
            Answer(other);
    }
};

class BodyTest : public EngineFixture
{
protected:
    // A ball of radius 0.5 that falls.
    Ref<Body> AddBall(Vector2 place)
    {
        SceneObject& object = Scenes::Root().AddChild("ball");
        object.SetPosition(place);
        object.Add<CircleCollider>();
        return object.Add<Body>();
    }

    Ref<BoxCollider> AddBox(const std::string& name, Vector2 place, Vector2 size)
    {
        SceneObject& object = Scenes::Root().AddChild(name);
        object.SetPosition(place);
        object.Add<Body>()->Kind = BodyKind::Static;
        const auto box = object.Add<BoxCollider>();
        box->Size = size;
        return box;
    }

    Ref<Listener> Listen(const Ref<Body>& body) { return body->Object().Add<Listener>(); }
};

float Height(const Ref<Body>& body) { return body->Object().Position().y; }
} // namespace

TEST_F(BodyTest, FliesAsFastAtAnyFrameRate)
{
    for (const int framesPerSecond : {30, 50, 60, 120})
    {
        const auto ball = AddBall({});
        ball->GravityScale = 24;
        ball->Velocity = {28.6f, 71};
        for (int i = 0; i < framesPerSecond; ++i)
            Frame(1.0 / framesPerSecond);
        // One step may still be due.
        EXPECT_NEAR(ball->Object().Position().x, 28.6f, 0.6f) << framesPerSecond;
        EXPECT_NEAR(Height(ball), 71 - 24 * 9.81f / 2, 4) << framesPerSecond;
        ball->Object().Destroy();
    }
}

TEST_F(BodyTest, GlidesBetweenItsSteps)
{
    const auto ball = AddBall({});
    ball->GravityScale = 0;
    ball->Velocity = {30, 0};
    ball->Spin = 60;
    Frames(4);
    for (int i = 0; i < 30; ++i)
    {
        const float place = ball->Object().Position().x;
        const float turn = ball->Object().Angles().z;
        Frame();
        EXPECT_NEAR(ball->Object().Position().x - place, 0.5f, 0.001f);
        EXPECT_NEAR(ball->Object().Angles().z - turn, 1, 0.001f);
    }
}

TEST_F(BodyTest, WhatCodeMovesIsThereAtOnce)
{
    const auto ball = AddBall({});
    ball->Velocity = {30, 0};
    Frames(10);
    const float height = Height(ball);
    ball->Object().SetPosition({-100, height});
    Frame(0.001);
    EXPECT_NEAR(ball->Object().Position().x, -100, 0.05f);
    Frame(0.019);
    EXPECT_NEAR(ball->Object().Position().x, -99.4f, 0.6f);
    EXPECT_LT(Height(ball), height) << "it goes on falling meanwhile";
}

TEST_F(BodyTest, StepsSeeWhereItReallyIs)
{
    class Watcher : public Component
    {
    public:
        std::vector<float> Places;

    protected:
        void OnFixedUpdate() override { Places.push_back(Object().Position().x); }
    };
    const auto ball = AddBall({});
    ball->Velocity = {50, 0};
    const auto watcher = ball->Object().Add<Watcher>();
    Frames(20);
    for (std::size_t i = 1; i < watcher->Places.size(); ++i)
        EXPECT_NEAR(watcher->Places[i] - watcher->Places[i - 1], 1, 0.001f);
}

TEST_F(BodyTest, HoldsWhatItIsToldToHold)
{
    AddBox("wall", {3, 0.3f}, {1, 1});
    const auto ball = AddBall({});
    ball->HoldsY = ball->HoldsTurn = true;
    ball->Velocity = {10, 5};
    ball->TurnTo(-5);
    Advance(1);
    EXPECT_FLOAT_EQ(Height(ball), 0);
    EXPECT_NEAR(ball->Object().Angles().z, -5, 0.001f);
    EXPECT_LT(ball->Object().Position().x, 2.1f);

    ball->HoldsY = false;
    ball->HoldsX = true;
    const float place = ball->Object().Position().x;
    Advance(1);
    EXPECT_FLOAT_EQ(ball->Object().Position().x, place);
    EXPECT_LT(Height(ball), -4);
}

TEST_F(BodyTest, TellsWhatTouchesIt)
{
    AddBox("floor", {0, -3}, {10, 1});
    AddBox("strip", {0, -1}, {10, 0.2f})->IsTrigger = true;
    const auto ball = AddBall({});
    const auto listener = Listen(ball);
    Advance(1.5);
    EXPECT_EQ(listener->Heard, "in strip, out strip, +floor");
    EXPECT_NEAR(Height(ball), -2, 0.02f);

    ball->Velocity = {0, 3};
    Advance(0.1);
    EXPECT_EQ(listener->Heard, "in strip, out strip, +floor, -floor");
}

TEST_F(BodyTest, WhatHasGoneMeanwhileIsNotHeardOf)
{
    AddBox("one", {0, -2}, {10, 1})->IsTrigger = true;
    AddBox("two", {0, -2}, {10, 1})->IsTrigger = true;
    const auto listener = Listen(AddBall({}));
    listener->Answer = [](Collider& other)
    {
        for (const auto& object : Scenes::Root().Children())
            if (object->Name() != "ball" && object != Ref<SceneObject>(&other.Object()))
                object->SetActive(false);
        other.Object().Destroy();
    };
    Advance(1);
    EXPECT_TRUE(listener->Heard == "in one" || listener->Heard == "in two") << listener->Heard;
}

TEST_F(BodyTest, FallsWithoutSolidShapes)
{
    const auto ball = AddBall({});
    ball->Object().Find<Collider>()->IsTrigger = true;
    Advance(1);
    EXPECT_NEAR(Height(ball), -4.9f, 0.2f);
}

TEST_F(BodyTest, AShapeMayMoveOnToAnotherBody)
{
    const auto first = AddBox("first", {0, -2}, {1, 1});
    const auto second = AddBox("second", {5, -2}, {1, 1});
    SceneObject& coin = first->Object().AddChild("coin");
    coin.Add<CircleCollider>();
    Advance(0.1);
    coin.SetParent(second->Object(), false);
    Advance(0.1);
    first->Object().Destroy();
    Advance(0.1);
    EXPECT_TRUE(second);
}

TEST_F(BodyTest, LayersMeetAsTheTableSays)
{
    constexpr int Ghosts = 21;
    constexpr int Ground = 9;
    Bodies::LayerMeetsOnly(Ghosts, {Ground});
    AddBox("shelf", {0, -2}, {10, 1});
    AddBox("ground", {0, -6}, {10, 1})->Object().SetLayer(Ground);

    const auto ball = AddBall({});
    const auto listener = Listen(ball);
    Advance(1);
    EXPECT_EQ(listener->Heard, "+shelf");
    ball->Object().SetLayer(Ghosts);
    Advance(1);
    EXPECT_NEAR(Height(ball), -5, 0.02f);
    EXPECT_EQ(listener->Heard, "+shelf, -shelf, +ground");
}

TEST_F(BodyTest, ShapesFollowTheirObjects)
{
    AddBox("floor", {0, -3}, {10, 1});
    const auto ball = AddBall({0, -2});
    const auto listener = Listen(ball);
    Advance(0.5);
    ball->Object().SetLocalScale(1.4f);
    Advance(0.5);
    EXPECT_NEAR(Height(ball), -1.8f, 0.02f);
    EXPECT_EQ(listener->Heard, "+floor") << "it touches the floor all the time";

    // A part of a body moves from under the ball.
    Scenes::Root().FindChild("floor")->Find<BoxCollider>()->SetEnabled(false);
    Advance(0.5);
    EXPECT_LT(Height(ball), -2.5f);
}

TEST_F(BodyTest, AHingeHoldsTurnsAndStops)
{
    SceneObject& paddle = Scenes::Root().AddChild("paddle");
    paddle.SetPosition({-3, -4});
    paddle.Add<Body>();
    const auto box = paddle.Add<BoxCollider>();
    box->Size = {6, 0.34f};
    box->Offset = {3, 0};
    const auto hinge = paddle.Add<Hinge>();
    hinge->HasLimits = hinge->HasMotor = true;
    hinge->MaxTurn = 30;
    hinge->MotorSpeed = -500;
    const auto ball = AddBall({0, -3.3f});
    ball->IsBullet = true;

    Advance(0.5);
    EXPECT_NEAR(paddle.Angles().z, 0, 0.5f);
    hinge->MotorSpeed = 500;
    Advance(0.1);
    EXPECT_NEAR(paddle.Angles().z, 30, 0.5f);
    EXPECT_NEAR(Distance(paddle.Position(), {-3, -4}), 0, 0.01f);
    EXPECT_GT(ball->Velocity.y, 10) << "it is thrown, and not passed by";

    // Moved by code it turns about its new place.
    paddle.SetPosition({10, 0});
    Advance(0.5);
    EXPECT_NEAR(Distance(paddle.Position(), {10, 0}), 0, 0.01f);
}
