/*
 * Checks three small widgets through what a player would see or do: a floating count, a clock hand
 * and an input field. The tests move time on by hand, in single frames or longer stretches, and
 * then look at the screen, an angle or an event counter.
 */
#include "engine/core/Time.h"
#include "engine/pool/ObjectPool.h"
#include "engine/testing/UiFixture.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/widgets/ClockWithAnimationUI.h"
#include "foundation/ui/widgets/RotateCountText.h"
#include "foundation/ui/widgets/SubmitInputField.h"

namespace
{
class WidgetsTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        _canvas = ui::Canvas(Scenes::Root(), "Canvas", Scenes::Root().AddChild("Camera").Add<Camera>());
    }

    // Whether a clock that starts at this moment turns after so many more seconds.
    bool Turns(double start, double later)
    {
        // One long frame brings the time to exactly start, so start must lie after Now(); the
        // calls below use rising times for that reason.
        Frame(start - Now());
        const auto hand = ui::Box(_canvas, ui::Centre());
        hand->Object().Add<ClockWithAnimationUI>()->_clockHand = hand;
        Advance(later);
        return hand->Object().LocalAngles().z != 0;
    }

    Ref<Canvas> _canvas;
};
} // namespace

TEST_F(WidgetsTest, ACountRestsWithTheGameAndGoesBackToThePool)
{
    const auto count = ObjectPool::Take<RotateCountText>(RotateCountTextTemplate, Scenes::Root());
    count->Init(12, {1, 2});
    EXPECT_TRUE(Sees("+12"));
    // The count appears half a unit above the given place, at 2 + 0.5.
    EXPECT_NEAR(count->Object().Position().y, 2.5f, 0.001f);
    // Two seconds would outlast the count, which is gone after 1.6 at normal speed, so its life
    // has to follow the scaled time.
    Time::SetScale(0);
    Advance(2);
    EXPECT_TRUE(Sees("+12"));
    Time::SetScale(1);
    Advance(1.6);
    EXPECT_FALSE(Sees("+12"));
}

TEST_F(WidgetsTest, AClockWaitsForItsMoment)
{
    EXPECT_TRUE(Turns(10.1, 0.1));
    // From 20.7 the hand is still at rest at 21.1, while the same fraction of a second has turned
    // by 31.3.
    EXPECT_FALSE(Turns(20.7, 0.4));
    EXPECT_TRUE(Turns(30.7, 0.6));
}

TEST_F(WidgetsTest, AFieldTellsWhenItsKeyboardIsDone)
{
    int doneCount = 0;
    const auto field = ui::Area(_canvas).InputField(ui::Centre(600), "Write");
    field->Object().Add<SubmitInputField>()->OnKeyboardDoneEvent.Subscribe([&] { ++doneCount; });
    Frame();
    Tap(field);
    Type("hi");
    // Typing alone raises no event; the Return key raises exactly one.
    EXPECT_EQ(doneCount, 0);
    PressKey("Return");
    EXPECT_EQ(doneCount, 1);
}
