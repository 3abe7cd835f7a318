#include <gtest/gtest.h>

#include "engine/input/Input.h"

namespace
{
// The phases of a touch over the next frames, as letters: "BME".
std::string PhasesOf(int id, int frames)
{
    std::string phases;
    for (int i = 0; i < frames; ++i)
    {
        Input::BeginFrame();
        char phase = '-';
        for (const Touch& touch : Input::Touches())
            if (touch.id == id)
                phase = "BMSEC"[static_cast<int>(touch.phase)];
        phases += phase;
    }
    return phases;
}

class InputTest : public testing::Test
{
protected:
    void SetUp() override { Input::Reset(); }
};
} // namespace

TEST_F(InputTest, ShowsEveryPressAndReleaseOnAFrameOfItsOwn)
{
    Input::Press(0, {10, 10});
    Input::Move(0, {20, 10});
    Input::Move(0, {30, 10});
    Input::Release(0, {40, 10});
    Input::Press(0, {50, 50});
    Input::Press(7, {1, 1});

    Input::BeginFrame();
    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[0].position, Vector2(10, 10));

    Input::BeginFrame();
    EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Ended);
    EXPECT_EQ(Input::Touches()[0].delta, Vector2(30, 0));
    EXPECT_EQ(Input::Touches()[1].phase, TouchPhase::Stationary);

    EXPECT_EQ(PhasesOf(0, 2), "BS");
}

TEST_F(InputTest, CancelsWhatIsDownAndForgetsWhatIsToCome)
{
    Input::Press(0, {});
    Input::Press(1, {});
    Input::BeginFrame();
    Input::Release(1, {});
    Input::Press(2, {});
    Input::CancelTouches();
    Input::Release(0, {}); // The finger is lifted while the app is away.

    Input::BeginFrame();
    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Cancelled);
    EXPECT_EQ(Input::Touches()[1].phase, TouchPhase::Cancelled);
    EXPECT_EQ(PhasesOf(0, 2), "--");
}

TEST_F(InputTest, TellsKeysByNameAndRepeatsThemForTyping)
{
    Input::SetKey("Escape", true);
    Input::SetKey("Escape", false);
    Input::SetKey("Left", true);
    Input::SetKey("Left", true); // held: the keyboard repeats it
    Input::BeginFrame();
    EXPECT_TRUE(Input::WentDown("Back"));
    EXPECT_TRUE(Input::IsHeld("Left"));
    EXPECT_EQ(Input::Keystrokes().size(), 3u);

    Input::BeginFrame();
    EXPECT_FALSE(Input::WentDown("Back") || Input::IsHeld("Back") || Input::WentDown("Left"));
    EXPECT_TRUE(Input::IsHeld("Left"));
    EXPECT_TRUE(Input::Keystrokes().empty());
}
