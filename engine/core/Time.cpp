#include "engine/core/Time.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <optional>
#include <utility>

namespace
{
constexpr double FrameAfterPause = 1.0 / 60;

struct Clocks
{
    float delta = 0;
    float unscaledDelta = 0;
    float lastUnscaledDelta = 0;
    double now = 0;
    double unscaledNow = 0;
    double sinceStart = 0;
    int64_t frame = 0;
    float scale = 1;
    bool hasRested = false;
    bool hasPaused = false; // what has passed since the last frame doesn't count
};
Clocks clocks;

std::optional<double> setUtc;
std::optional<int> setUtcOffset;
} // namespace

float Time::Delta() { return clocks.delta; }
float Time::UnscaledDelta() { return clocks.unscaledDelta; }
float Time::LongerDelta() { return std::max(clocks.unscaledDelta, clocks.lastUnscaledDelta); }
double Time::Now() { return clocks.now; }
double Time::UnscaledNow() { return clocks.unscaledNow; }
double Time::SinceStart() { return clocks.sinceStart; }
int64_t Time::Frame() { return clocks.frame; }
bool Time::HasRested() { return clocks.hasRested; }

float Time::Scale() { return clocks.scale; }
void Time::SetScale(float scale) { clocks.scale = std::max(scale, 0.0f); }

void Time::Reset() { clocks = {}; }

void Time::BeginFrame(double realSecondsSinceStart)
{
    double passed = std::max(realSecondsSinceStart - clocks.sinceStart, 0.0);
    if (std::exchange(clocks.hasPaused, false))
        passed = FrameAfterPause;
    clocks.sinceStart = std::max(realSecondsSinceStart, clocks.sinceStart);

    clocks.lastUnscaledDelta = clocks.unscaledDelta;
    clocks.unscaledDelta = std::min(static_cast<float>(passed), LongestFrame);
    clocks.delta = std::min(clocks.unscaledDelta * clocks.scale, LongestFrame);
    clocks.unscaledNow += clocks.unscaledDelta;
    clocks.now += clocks.delta;
    ++clocks.frame;
}

void Time::ComeBack(double realSecondsSinceStart)
{
    clocks.sinceStart = std::max(realSecondsSinceStart, clocks.sinceStart);
    clocks.hasPaused = true;
}

void Time::LeaveOutThisFrame()
{
    clocks.hasPaused = true;
}

void Time::SetHasRested(bool hasRested)
{
    clocks.hasRested = hasRested;
}

double DeviceClock::UtcSeconds()
{
    if (setUtc)
        return *setUtc;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

int DeviceClock::UtcOffsetSecondsAt(double utcSeconds)
{
    if (setUtcOffset)
        return *setUtcOffset;
    const auto seconds = static_cast<std::time_t>(utcSeconds);
    std::tm local{};
    tzset(); // or a running game never hears that the device has come into another zone
    localtime_r(&seconds, &local);
    return static_cast<int>(local.tm_gmtoff);
}

void DeviceClock::Set(double utcSeconds) { setUtc = utcSeconds; }
void DeviceClock::Advance(double seconds) { setUtc = UtcSeconds() + seconds; }
void DeviceClock::SetUtcOffset(int seconds) { setUtcOffset = seconds; }

void DeviceClock::UseSystem()
{
    setUtc.reset();
    setUtcOffset.reset();
}
