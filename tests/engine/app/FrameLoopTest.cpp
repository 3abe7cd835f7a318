/*
 * Pins down the order of work in a frame and how the clocks and timers count. Components and hooks
 * write to one shared journal, so callbacks, input, layout and drawing show up as a single
 * sequence. The tests move time with Frame, Advance and StayAway and compare the journal or the
 * clocks.
 */
#include "engine/app/FrameLoop.h"

#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "engine/tween/Tween.h"

namespace
{
std::string journal;

void Note(const std::string& what)
{
    journal += (journal.empty() ? "" : " ") + what;
}

class Witness : public Component
{
protected:
    void OnStart() override { Note("start"); }
    void OnFixedUpdate() override { Note("fixed"); }
    void OnUpdate() override
    {
        Note("update");
        After(0, [] { Note("routine"); });
    }
    void OnLateUpdate() override { Note("late"); }
    void OnDestroy() override { Note("destroy"); }
    void OnAppFocus(bool hasFocus) override { Note(hasFocus ? "focus" : "unfocus"); }
    void OnAppPause(bool isPaused) override { Note(isPaused ? "pause" : "resume"); }
};

class FrameLoopTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        // Cleared after the base setup, so a test starts with an empty journal whatever ran before
        // it.
        journal.clear();
    }

    FrameHooks Hooks() override
    {
        return {
            .readInput = [] { Note("input"); },
            .layOut = [] { Note("layout"); },
            .draw = [] { Note("draw"); },
            .cancelPointers = [] { Note("cancel"); },
        };
    }
};
} // namespace

TEST_F(FrameLoopTest, AFrameHasItsOrder)
{
    const auto witness = Scenes::Root().AddChild("witness").Add<Witness>();
    Frame(0.02);
    // The update has already asked for a routine after 0 seconds, but it runs no earlier than the
    // next frame.
    EXPECT_EQ(journal, "start focus fixed input update late layout draw");
    journal.clear();

    TweenFloat(nullptr, 0, 1, 10, [](float) {}).OnStart([] { Note("tween"); }).Start(&*witness);
    // Destroyed before its first frame, this one never notes a start or an update; its "destroy"
    // comes after the late updates.
    Scenes::Root().AddChild("short").Add<Witness>()->Object().Destroy();
    Frame(0.02);
    EXPECT_EQ(journal, "fixed input update routine tween late destroy layout draw");
}

TEST_F(FrameLoopTest, KnowsWhenTimeAloneMakesSomethingHappen)
{
    const auto witness = Scenes::Root().AddChild("door").Add<Component>();
    EXPECT_GT(FrameLoop::SecondsUntilTimer(), 1e9);
    // This wait hangs on a condition and not on time, so it doesn't count as a timer.
    witness->StartRoutine([]() -> Routine { co_await While([] { return true; }); }());
    EXPECT_GT(FrameLoop::SecondsUntilTimer(), 1e9);

    witness->After(6, [] {});
    Advance(1);
    // 6 - 1 leaves 5 seconds of game time. At scale 2 that is 2.5 real seconds, and the real timer
    // of 2 then comes first. At scale 0 the scaled timer stands still and only the real one
    // counts.
    EXPECT_NEAR(FrameLoop::SecondsUntilTimer(), 5, 0.001);
    Time::SetScale(2);
    EXPECT_NEAR(FrameLoop::SecondsUntilTimer(), 2.5, 0.001);
    witness->AfterReal(2, [] {});
    EXPECT_NEAR(FrameLoop::SecondsUntilTimer(), 2, 0.001);
    Time::SetScale(0);
    EXPECT_NEAR(FrameLoop::SecondsUntilTimer(), 2, 0.001);

    TweenFloat(nullptr, 0, 1, 10, [](float) {}).SetDelay(1).SetUnscaled().Start(&*witness);
    Frame(0.25);
    // The tween's delay has 1 - 0.25 = 0.75 seconds left, less than the 1.75 of the real timer.
    EXPECT_NEAR(FrameLoop::SecondsUntilTimer(), 0.75, 0.001);
    Advance(1);
    EXPECT_EQ(FrameLoop::SecondsUntilTimer(), 0) << "it moves";
    // Takes the tween past its 10 seconds, so it no longer asks for a frame at once.
    Advance(10);
    EXPECT_GT(FrameLoop::SecondsUntilTimer(), 0);
    witness->AfterFrame([] {});
    EXPECT_EQ(FrameLoop::SecondsUntilTimer(), 0);
}

TEST_F(FrameLoopTest, ClocksAreHeldToShortFrames)
{
    Frame(0.1);
    const double before = Time::UnscaledNow();
    Frame(60);
    // A frame of 60 seconds counts as 0.33 on this clock.
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 0.33f);
    Time::SetScale(4);
    Frame(0.2);
    // 0.2 * 4 would be 0.8, so the limit applies again after scaling.
    EXPECT_FLOAT_EQ(Time::Delta(), 0.33f) << "the scaled delta too";
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 0.2f);
    Time::SetScale(0);
    journal.clear();
    Scenes::Root().AddChild("witness").Add<Witness>();
    Frame(0.3);
    EXPECT_EQ(Time::Delta(), 0);
    EXPECT_EQ(journal, "start focus input update late layout draw") << "no fixed steps";
    // The limited frames add up to 0.33 + 0.2 + 0.3 = 0.83, while the time since start takes them
    // in full: 0.1 + 60 + 0.2 + 0.3 = 60.6.
    EXPECT_NEAR(Time::UnscaledNow() - before, 0.83, 1e-4);
    EXPECT_NEAR(Time::SinceStart(), 60.6, 1e-4);
}

TEST_F(FrameLoopTest, WhatANewSceneTakesToAppearIsNoGameTime)
{
    Scenes::Register("FrameLoopTestScene", [](SceneObject&) {});
    Open("FrameLoopTestScene");
    const double now = Time::UnscaledNow();
    Frame(0.3);
    // The first frame after opening a scene counts as one ordinary frame whatever it took; the one
    // after it counts in full.
    EXPECT_NEAR(Time::UnscaledNow() - now, FrameTime, 1e-4);
    Frame(0.3);
    EXPECT_NEAR(Time::UnscaledNow() - now, FrameTime + 0.3, 1e-4);
}

TEST_F(FrameLoopTest, GoingAwayCancelsPointersThenTellsThenSaves)
{
    struct Saver : Component
    {
        void OnAppPause(bool isPaused) override
        {
            Preferences::SetInt(isPaused ? "away" : "back", static_cast<int>(Time::SinceStart()));
        }
    };
    Scenes::Root().AddChild("witness").Add<Witness>();
    Scenes::Root().AddChild("saver").Add<Saver>();
    Frame();
    journal.clear();

    const double now = Time::UnscaledNow();
    StayAway(100);
    // Coming back mirrors going away: resume before focus, as unfocus came before pause.
    EXPECT_EQ(journal, "cancel unfocus pause resume focus");
    // The time since start must already include the 100 seconds when the resume handlers run.
    EXPECT_EQ(Preferences::GetInt("back") - Preferences::GetInt("away"), 100) << "handlers see how long it was";
    Frame();
    EXPECT_NEAR(Time::UnscaledNow() - now, FrameTime, 1e-4) << "the frames' clock doesn't count it";
}
