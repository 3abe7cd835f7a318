/*
 * Measures the frame rate in repeated tests and lowers the performance level by one whenever the
 * average is too low. OnUpdate gathers the frames all the time, while the routine resets the
 * counters, waits and has Judge compare the average. The tests end once the level is Low.
 */
#include "app/measuring/PerformanceController.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"

namespace
{
constexpr const char* StoredLevel = "UserPerformanceLevel";
constexpr float SecondsBeforeTests = 5;
constexpr float SecondsOfTest = 10;
constexpr float CriticalFps = 24;

const char* NameOf(PerformanceLevel level)
{
    constexpr const char* names[] = {"Low", "Medium", "High"};
    return names[static_cast<int>(level)];
}

// The average has to be above this to keep the level.
float NeededFps(PerformanceLevel level)
{
    // For High an average of exactly 40 isn't enough. Low is never judged, as the test loop ends
    // there.
    return level == PerformanceLevel::High ? 40 : 20;
}

PerformanceLevel ReadLevel()
{
    const int level = Preferences::GetInt(StoredLevel, static_cast<int>(PerformanceLevel::High));
    // Keeps a stored number outside 0 to 2 from becoming a level that NameOf would look up beyond
    // its table.
    return static_cast<PerformanceLevel>(std::clamp(level, 0, 2));
}
} // namespace

void PerformanceController::OnStart()
{
    ResetCounters();
    CurrentPerformanceLevel = ReadLevel();
    StartRoutine(TestPerformance());
    _logController.Log(KivoLogLevels::Warning,
                       Format("CurrentPerformanceLevel -> {0}", NameOf(CurrentPerformanceLevel)));
}

void PerformanceController::ResetCounters()
{
    AvarageFPS = 0;
    CriticalFpsCount = 0;
    _fpsCount = 0;
}

void PerformanceController::OnUpdate()
{
    if (Time::UnscaledDelta() <= 0 || Time::HasRested())
        return;
    const float fps = std::nearbyint(1 / Time::UnscaledDelta());
    // A running mean over frames: after one frame at 60, a frame at 30 gives (60 * 1 + 30) / 2 =
    // 45.
    AvarageFPS = (AvarageFPS * _fpsCount + fps) / (_fpsCount + 1);
    ++_fpsCount;
    if (fps <= CriticalFps)
        ++CriticalFpsCount;
}

Routine PerformanceController::TestPerformance()
{
    co_await Seconds(SecondsBeforeTests);
    while (CurrentPerformanceLevel != PerformanceLevel::Low)
    {
        // Drops the frames gathered during the first wait or the last test.
        ResetCounters();
        co_await Seconds(SecondsOfTest);
        Judge();
    }
}

void PerformanceController::Judge()
{
    if (_fpsCount == 0) // nothing has moved
        return;
    const bool isFastEnough = AvarageFPS > NeededFps(CurrentPerformanceLevel);
    // Can't fall below Low, because Judge runs only while the level is higher.
    if (!isFastEnough)
        CurrentPerformanceLevel = static_cast<PerformanceLevel>(static_cast<int>(CurrentPerformanceLevel) - 1);
    Preferences::SetInt(StoredLevel, static_cast<int>(CurrentPerformanceLevel));
    if (!isFastEnough)
        OnPerformanceLevelUpdated.Raise(CurrentPerformanceLevel);
}
