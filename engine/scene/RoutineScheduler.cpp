/*
 * Runs coroutines over several frames from one list sorted by id. Start adds a routine and resumes
 * it at once; each co_await copies its Wait into the promise, Resume stamps the clocks, and the
 * three Run functions later resume the entries whose wait is over. Stopping marks an entry and
 * frees its coroutine unless it is executing; a later RunFrame sweeps the entry out.
 */
#include "engine/scene/RoutineScheduler.h"

#include <algorithm>
#include <limits>
#include <memory>
#include <vector>

#include "engine/core/Console.h"
#include "engine/core/Time.h"

namespace
{
// So that half a second is thirty frames, however the sum of their deltas was rounded.
constexpr double ClockTolerance = 1e-5;

struct Running
{
    uint64_t id = 0;
    const Component* owner = nullptr;
    Routine::Frame frame;
    bool isExecuting = false;
    bool isStopped = false;

    // When its wait began.
    int64_t frameNumber = 0;
    int64_t fixedStep = 0;
    double now = 0;
    double unscaledNow = 0;
};

struct State
{
    std::vector<std::unique_ptr<Running>> routines; // by id, which is the order of their start
    uint64_t lastId = 0;
    int64_t fixedStep = 0;
};

State& TheState()
{
    static State& state = *new State; // Outlives every static object that still refers to it.
    return state;
}

// Stopped entries may still be listed, so a matching id is not enough. With ids 3 and 5, looking
// for 4 lands on 5 and gives null.
Running* Find(uint64_t id)
{
    const auto& routines = TheState().routines;
    const auto found = std::lower_bound(routines.begin(), routines.end(), id,
                                        [](const auto& routine, uint64_t id) { return routine->id < id; });
    const bool isFound = found != routines.end() && (*found)->id == id && !(*found)->isStopped;
    return isFound ? found->get() : nullptr;
}

// An executing frame must not be destroyed: then only the mark is set, and Resume or TestCondition
// calls this again afterwards. The pointer is emptied before destroy(), so a destructor in the
// routine that stops it again finds nothing to free.
void Stop(Running& routine)
{
    routine.isStopped = true;
    if (!routine.isExecuting && routine.frame)
        std::exchange(routine.frame, nullptr).destroy();
}

void BeginWait(Running& routine)
{
    routine.frameNumber = Time::Frame();
    routine.fixedStep = TheState().fixedStep;
    routine.now = Time::Now();
    routine.unscaledNow = Time::UnscaledNow();
}

const Component* resumedFor = nullptr; // for the console

void Resume(Running& routine)
{
    routine.isExecuting = true;
    // A routine can start another, which nests this call; the outer owner is put back afterwards.
    const Component* const outer = std::exchange(resumedFor, routine.owner);
    routine.frame.resume();
    resumedFor = outer;
    routine.isExecuting = false;

    if (routine.isStopped || routine.frame.done())
        Stop(routine);
    else
        BeginWait(routine);
}

bool TestCondition(Running& routine, const Wait& wait)
{
    bool isOver = false;
    // The closure lies in the routine's own frame. Counting the test as executing keeps that frame
    // alive if the condition stops its own routine.
    routine.isExecuting = true;
    try
    {
        isOver = wait.test(wait.closure);
    }
    catch (...)
    {
        Console::CurrentException(routine.owner->Describe());
        routine.isStopped = true;
    }
    routine.isExecuting = false;

    if (routine.isStopped)
        Stop(routine);
    return isOver && !routine.isStopped;
}

bool IsDue(Running& routine)
{
    // A wait tested here lasts until the next frame at least, even Seconds(0).
    if (routine.frameNumber >= Time::Frame())
        return false;

    const Wait& wait = routine.frame.promise().wait;
    switch (wait.kind)
    {
    case WaitKind::NextFrame:
        return true;
    case WaitKind::Seconds:
        // A wait of 0.5 begun at 10 is over once the clock reads 10.49999.
        return Time::Now() - routine.now >= wait.seconds - ClockTolerance;
    case WaitKind::RealSeconds:
        return Time::UnscaledNow() - routine.unscaledNow >= wait.seconds - ClockTolerance;
    case WaitKind::Condition:
        return TestCondition(routine, wait);
    default:
        return false;
    }
}

double SecondsUntilDue(const Running& routine)
{
    constexpr double never = std::numeric_limits<double>::infinity();
    const Wait& wait = routine.frame.promise().wait;
    switch (wait.kind)
    {
    case WaitKind::Seconds:
        // Scaled time left, turned into real time: a wait of 2 begun at 10 has 1 left at 11, which
        // takes 2 real seconds at scale 0.5.
        return Time::Scale() > 0 ? (routine.now + wait.seconds - Time::Now()) / Time::Scale() : never;
    case WaitKind::RealSeconds:
        return routine.unscaledNow + wait.seconds - Time::UnscaledNow();
    case WaitKind::Condition:
        return never;
    default:
        return 0;
    }
}

template <class Test>
void ResumeWhere(Test isDue)
{
    // What starts meanwhile waits for the next round.
    const auto& routines = TheState().routines;
    const std::size_t count = routines.size();
    // By index, since a resumed routine may start others and make the vector reallocate; the
    // entries themselves stay put behind their pointers.
    for (std::size_t i = 0; i < count; ++i)
    {
        Running& routine = *routines[i];
        if (!routine.isStopped && isDue(routine))
            Resume(routine);
    }
}
} // namespace

RoutineHandle RoutineScheduler::Start(const Component& owner, Routine routine)
{
    State& state = TheState();
    auto started = std::make_unique<Running>();
    // The first id is 1, so an empty handle with its 0 matches nothing.
    started->id = ++state.lastId;
    started->owner = &owner;
    started->frame = routine.Release();

    Running& running = *started;
    state.routines.push_back(std::move(started));
    // Runs up to the first wait before the caller gets its handle, so the routine may already have
    // ended by then.
    Resume(running);
    return RoutineHandle(running.id);
}

void RoutineScheduler::Stop(uint64_t id)
{
    if (Running* routine = Find(id))
        ::Stop(*routine);
}

void RoutineScheduler::StopAll(const Component& owner)
{
    const auto& routines = TheState().routines;
    // The size is read anew each time: destroying a frame runs destructors, and what they start
    // for this owner is stopped too.
    for (std::size_t i = 0; i < routines.size(); ++i)
        if (Running& routine = *routines[i]; routine.owner == &owner && !routine.isStopped)
            ::Stop(routine);
}

bool RoutineScheduler::IsRunning(uint64_t id)
{
    return Find(id) != nullptr;
}

void RoutineScheduler::RunFrame()
{
    std::erase_if(TheState().routines, [](const auto& routine) { return routine->isStopped && !routine->isExecuting; });
    ResumeWhere(IsDue);
}

void RoutineScheduler::RunFixedStep()
{
    // A routine that begins to wait during step 7 is stamped 7 and goes on in step 8.
    const int64_t step = ++TheState().fixedStep;
    ResumeWhere([step](const Running& routine)
                { return routine.frame.promise().wait.kind == WaitKind::FixedStep && routine.fixedStep < step; });
}

void RoutineScheduler::RunEndOfFrame()
{
    ResumeWhere([](const Running& routine) { return routine.frame.promise().wait.kind == WaitKind::EndOfFrame; });
}

double RoutineScheduler::SecondsUntilDue()
{
    double seconds = std::numeric_limits<double>::infinity();
    for (const auto& routine : TheState().routines)
        if (!routine->isStopped)
            seconds = std::min(seconds, ::SecondsUntilDue(*routine));
    return seconds;
}

void Wait::await_suspend(Routine::Frame frame) const noexcept
{
    frame.promise().wait = *this;
}

Routine::~Routine()
{
    if (_frame)
        _frame.destroy();
}

void Routine::promise_type::unhandled_exception()
{
    // Returning from here takes the routine to its final suspension, so Resume finds it done and
    // frees it.
    Console::CurrentException(resumedFor ? resumedFor->Describe() : "");
}

bool RoutineHandle::IsRunning() const
{
    return RoutineScheduler::IsRunning(_id);
}

void RoutineHandle::Stop()
{
    RoutineScheduler::Stop(_id);
}
