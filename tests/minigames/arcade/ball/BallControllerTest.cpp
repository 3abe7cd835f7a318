#include "minigames/arcade/ball/BallController.h"

#include <cmath>

#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

class BallControllerTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Open("BouncingBallScene");
        const auto registry = Scenes::Root().AddChild("Registry").Add<ControllerManager>();
        registry->Add(&ControllerManager::AudioController);
        Frame();
        _ball = Find<BallController>();
        _body = _ball->Object().Find<Body>();
    }

    Ref<BallController> _ball;
    Ref<Body> _body;
};

TEST_F(BallControllerTest, ATapThrowsItAndItComesBackToRest)
{
    int returned = 0;
    _ball->OnBallReturned.Subscribe([&](BallController&) { ++returned; });
    TapAt(Screen::Size() * Vector2{0.8f, 0.7f});
    EXPECT_TRUE(_ball->IsMoving());
    EXPECT_NEAR(_body->Velocity.Length(), 13, 0.01f);
    for (int frame = 0; frame < 6000 && _ball->IsMoving(); ++frame)
        Frame();
    EXPECT_EQ(returned, 1);
    EXPECT_EQ(_body->Velocity, Vector2());
    Advance(1);
    EXPECT_NEAR(_ball->Object().Position().y, -4.458f, 1e-4f);
    EXPECT_EQ(returned, 1);
}

TEST_F(BallControllerTest, NeverFliesTooFlatOrTooSteep)
{
    while (const auto booster = Scenes::Root().FindChild("Booster"))
        booster->Destroy();
    Scenes::Root().FindChild("Bottom")->SetTag(""); // it goes on and on
    _ball->StartMovement({1, 0.01f});
    int bounces = 0;
    for (Vector2 before = _body->Velocity; bounces < 1000; Frame())
    {
        const Vector2 now = _body->Velocity;
        if (now == before)
            continue;
        ++bounces;
        before = now;
        ASSERT_NEAR(now.Length(), 13, 0.01f);
        ASSERT_GE(std::fabs(now.y), 1.399f) << "bounce " << bounces;
        ASSERT_GE(std::fabs(now.x), 0.149f) << "bounce " << bounces;
    }
}

TEST_F(BallControllerTest, FreesItselfWhenItIsStuck)
{
    ExpectError("Ball Stuck");
    _ball->StartMovement({0, 1});
    _body->Velocity = {};
    Advance(0.3);
    EXPECT_EQ(_body->Velocity, Vector2()) << "slow only once";
    Advance(0.2);
    EXPECT_NEAR(_body->Velocity.Length(), 13, 0.01f);
}
