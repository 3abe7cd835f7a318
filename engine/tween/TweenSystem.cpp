/*
 * Moves the started tweens on by one frame at a time. Step gives each a span on the scaled or
 * unscaled clock, plays the moments inside these spans from one common queue, then brings each
 * tween to the end of its span and drops the finished ones. Callbacks may start tweens meanwhile;
 * these are appended to the list and wait for the next step. Entries are therefore found by index,
 * which stays valid while the list grows.
 */
#include "engine/tween/TweenSystem.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <queue>
#include <tuple>

#include "engine/core/Console.h"
#include "engine/core/Time.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "engine/tween/TweenState.h"

namespace
{
// Turns a frame's seconds into ticks and keeps the rest for the next frame.
class TickClock
{
public:
    Ticks Advance(float seconds)
    {
        // Two frames of 1.6 ticks give 2 and then 1: the first leaves a rest of -0.4, so the
        // second counts as 1.2.
        const double exact = seconds * 1e6 + _rest;
        const Ticks ticks = std::llround(exact);
        _rest = exact - static_cast<double>(ticks);
        return ticks;
    }

private:
    double _rest = 0;
};

struct RunningTween
{
    std::shared_ptr<TweenState> tween;
    Ticks stepBegin = 0;
    Ticks stepEnd = 0;

    // A tween that has entered a sequence counts as finished here, since the sequence drives it
    // from then on.
    bool IsFinished() const { return !tween->CanGoOn() || tween->IsInSequence(); }
    bool IsResting() const { return stepEnd == stepBegin; }
};

// Something that happens to a tween within the step.
struct Moment
{
    double time; // 0 to 1, since there are two clocks
    std::size_t index;

    bool operator>(const Moment& other) const
    {
        // At equal times the tween that started earlier goes first.
        return std::tie(time, index) > std::tie(other.time, other.index);
    }
};

std::vector<RunningTween> running; // in order of their start: of two on one value the later one wins
std::priority_queue<Moment, std::vector<Moment>, std::greater<>> moments;
TickClock scaledClock;
TickClock unscaledClock;
Subscription returnedToPool;

void QueueNextMoment(std::size_t index)
{
    const RunningTween& entry = running[index];
    // A moment exactly at the end of the step is left to FinishStep.
    if (entry.IsFinished() || entry.tween->NextMoment() >= entry.stepEnd)
        return;
    // In a step from 0 to 16000 a moment at 4000 is queued at 0.25. BeginStep keeps steps without
    // length away from this division.
    const auto since = static_cast<double>(entry.tween->NextMoment() - entry.stepBegin);
    moments.push({since / static_cast<double>(entry.stepEnd - entry.stepBegin), index});
}

void BeginStep(std::size_t index, Ticks scaled, Ticks unscaled)
{
    RunningTween& entry = running[index];
    // A new tween stands at -1, which must not cost it a tick of its first step.
    entry.stepBegin = std::max<Ticks>(entry.tween->Time(), 0);
    entry.stepEnd = entry.stepBegin + (entry.tween->isUnscaled ? unscaled : scaled);
    if (!entry.IsResting())
        QueueNextMoment(index);
}

void RunNextMoment()
{
    const std::size_t index = moments.top().index;
    moments.pop();
    // A callback of another tween may have ended it since it was queued.
    if (running[index].IsFinished())
        return;
    TweenState& tween = *running[index].tween;
    tween.PlayUntil(tween.NextMoment());
    QueueNextMoment(index);
}

void FinishStep(std::size_t index)
{
    // A tween whose clock stands still gets no onUpdate.
    if (running[index].IsFinished() || running[index].IsResting())
        return;
    TweenState& tween = *running[index].tween;
    // In order of start, so that the later tween writes a shared value last.
    tween.PlayUntil(running[index].stepEnd);
    tween.RunUpdates();
}

bool LetGo(const RunningTween& entry)
{
    if (!entry.IsFinished())
        return false;
    // One whose owner or target has gone hasn't ended by itself yet. One in a sequence keeps its
    // callbacks, as it will still be played.
    if (!entry.tween->IsInSequence())
    {
        entry.tween->End();
        entry.tween->ForgetCallbacks();
    }
    return true;
}
} // namespace

void TweenSystem::Reset()
{
    for (const auto& entry : running)
    {
        entry.tween->End();
        entry.tween->ForgetCallbacks();
    }
    running.clear();
    scaledClock = unscaledClock = {};

    returnedToPool.End();
    returnedToPool = World::ReturnedToPool().Subscribe([](SceneObject& object) { KillTweensInside(object); });
}

void TweenSystem::Step(float scaled, float unscaled)
{
    const Ticks scaledTicks = scaledClock.Advance(scaled);
    const Ticks unscaledTicks = unscaledClock.Advance(unscaled);

    // What starts during the step begins with the next one.
    const std::size_t count = running.size();
    for (std::size_t i = 0; i < count; ++i)
        BeginStep(i, scaledTicks, unscaledTicks);

    // On a long frame callbacks come in the order of their moments, also those of different tweens.
    while (!moments.empty())
        RunNextMoment();
    for (std::size_t i = 0; i < count; ++i)
        FinishStep(i);

    // Only after the loops, which rely on the indices.
    std::erase_if(running, LetGo);
}

double TweenSystem::SecondsUntilDue()
{
    double seconds = std::numeric_limits<double>::infinity();
    for (const auto& entry : running)
    {
        const float scale = entry.tween->isUnscaled ? 1 : Time::Scale();
        if (entry.IsFinished() || scale == 0)
            continue;
        const Ticks left = entry.tween->IsMoving() ? 0 : entry.tween->NextMoment() - entry.tween->Time();
        // 500000 ticks left at scale 2 are due in 0.25 real seconds. Without a tween that can go
        // on, the result stays infinite.
        seconds = std::min(seconds, static_cast<double>(left) / 1e6 / scale);
    }
    return seconds;
}

void TweenSystem::Start(std::shared_ptr<TweenState> tween, const Component* owner)
{
    if (tween->HasStarted() || tween->IsInSequence())
        return Console::Error("A tween starts only once, and one in a sequence with it" +
                              (owner ? ", in " + owner->Describe() : ""));
    if (!tween->CanGoOn())
        return;
    tween->SetOwner(owner);
    running.push_back({std::move(tween)});
}

void TweenSystem::VisitRunning(const std::function<void(TweenState&)>& visit)
{
    // The visitor must not start a tween: the list would grow under this loop.
    for (const auto& entry : running)
        if (!entry.IsFinished())
            entry.tween->Visit(visit);
}
