#include "app/measuring/PerformanceController.h"
#include "app/measuring/PlayTimeController.h"
#include "backend/account/UserController.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

namespace
{
const SceneDefinition Scene{"MeasuringTest", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::TimeController);
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::PlayTimeController);
    registry->Add(&ControllerManager::PerformanceController);
}};

class MeasuringTest : public EngineFixture
{
protected:
    void Play(double seconds) { DeviceClock::Advance(seconds); }
    int TotalPlayTime() { return Find<UserController>()->GetTotalPlayTime(); }

    void RunAt(int framesPerSecond, int seconds)
    {
        for (int i = 0; i < framesPerSecond * seconds; ++i)
            Frame(1.0 / framesPerSecond);
    }
};
} // namespace

TEST_F(MeasuringTest, OnlyTimeInFrontIsPlayTime)
{
    Open("MeasuringTest");
    Play(90);
    StayAway(60);
    Play(30);
    FrameLoop::LoseFocus(); // an advertisement
    EXPECT_EQ(TotalPlayTime(), 120);
    Play(20);
    FrameLoop::EnterBackground(); // from within it
    EXPECT_EQ(TotalPlayTime(), 120);
    FrameLoop::EnterForeground(Now());

    Play(-5000); // The player sets the clock back.
    StayAway(1);
    EXPECT_EQ(TotalPlayTime(), 120);
}

TEST_F(MeasuringTest, ASlowDeviceFallsStepByStep)
{
    Open("MeasuringTest");
    const auto performance = Find<PerformanceController>();
    const auto stored = [] { return Preferences::GetInt("UserPerformanceLevel", -1); };
    RunAt(60, 15);
    EXPECT_EQ(stored(), 2);

    Frame(0); // counts for nothing
    RunAt(40, 10);
    EXPECT_EQ(stored(), 1) << "40 are not more than 40";
    RunAt(30, 10);
    EXPECT_EQ(stored(), 1);
    RunAt(20, 10);
    EXPECT_EQ(stored(), 0);
    EXPECT_EQ(performance->CurrentPerformanceLevel, PerformanceLevel::Low);
    EXPECT_EQ(performance->CriticalFpsCount, 200);
    RunAt(60, 30);
    EXPECT_EQ(stored(), 0);
}

TEST_F(MeasuringTest, AStillScreenIsNoSlowDevice)
{
    Open("MeasuringTest");
    RunAt(60, 15);
    Time::SetHasRested(true);
    RunAt(20, 30);
    EXPECT_EQ(Preferences::GetInt("UserPerformanceLevel"), 2);
}

TEST_F(MeasuringTest, AStoredLevelThatDoesNotExistIsTheNearest)
{
    Preferences::SetInt("UserPerformanceLevel", 7);
    Open("MeasuringTest");
    EXPECT_EQ(Find<PerformanceController>()->CurrentPerformanceLevel, PerformanceLevel::High);
}
