/*
 * Checks when coroutines started on a component go on, and what ends them. Worker's routines write
 * letters to its Log, and a Mark among their locals adds '~' when the routine's frame is freed, so
 * one string shows both progress and clean-up. The tests start a routine, step the frame loop by
 * hand and take the Log, which empties it for the next step. Ends come from handles, the owner,
 * conditions and exceptions.
 */
#include "engine/scene/Routine.h"

#include <stdexcept>

#include "engine/core/Time.h"
#include "engine/testing/EngineFixture.h"
#include "tests/engine/scene/Recorder.h"

namespace
{
class Worker : public Component
{
public:
    std::string Log;
    bool IsBlocked = true;
    RoutineHandle Inner;

    // Lives as a local of a routine, so its destructor runs when the routine finishes or is
    // stopped, whichever comes first.
    struct Mark
    {
        std::string& log;
        ~Mark() { log += '~'; }
    };

    // Leaves "ab~" if it runs to its end and "a~" if it is stopped while waiting.
    Routine WaitFor(Wait wait)
    {
        const Mark mark{Log};
        Log += 'a';
        co_await wait;
        Log += 'b';
    }

    Routine RepeatEvery(Wait wait)
    {
        for (;;)
        {
            co_await wait;
            Log += 'x';
        }
    }

    Routine WaitForInner()
    {
        co_await EndOf(Inner);
        Log += 'e';
    }

    // Needs IsBlocked to change twice: false lets it pass the first wait, true again the second.
    Routine WaitWhileBlocked()
    {
        co_await While([this] { return IsBlocked; });
        Log += 'w';
        co_await Until([this] { return IsBlocked; });
        Log += 'u';
    }

    // The owner goes while this code is on the stack. The stretch up to the next co_await still
    // runs; only then may the frame be freed.
    Routine DestroyOwnerInside()
    {
        const Mark mark{Log};
        co_await NextFrame();
        Object().Destroy();
        Log += "still here";
        co_await NextFrame();
        Log += "never";
    }

    // Does the same in the first stretch, which runs inside StartRoutine itself, before the caller
    // has its handle.
    Routine DeactivateOwnerAtOnce()
    {
        const Mark mark{Log};
        Object().SetActive(false);
        Log += "still here";
        co_await NextFrame();
        Log += "never";
    }

    Routine Throw(Wait wait)
    {
        const Mark mark{Log};
        co_await wait;
        throw std::runtime_error("tired");
    }

    Routine ConditionThatEndsEverything()
    {
        const Mark mark{Log};
        // The condition stops the very routine that holds it, then still reads a captured pointer.
        // So the frame has to outlive the call, and the true it returns must not keep the routine
        // waiting.
        co_await While(
            [this]
            {
                StopRoutines();
                return IsBlocked;
            });
        Log += "never";
    }
};

class RoutineTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        _worker = Scenes::Root().AddChild("worker").Add<Worker>();
        Frame();
    }

    std::string Log() { return std::exchange(_worker->Log, ""); }

    Ref<Worker> _worker;
};
} // namespace

TEST_F(RoutineTest, WaitsAsLongAsItWasTold)
{
    // Half a second is 30 frames, so a frame lasts 1/60 s. At scale 0 the scaled clock and the
    // fixed steps stand still, while zero seconds have passed at any scale.
    const struct
    {
        const char* name;
        Wait wait;
        int frames;       // until it goes on
        int framesPaused; // at time scale 0; -1: never
    } cases[] = {
        {"next frame", NextFrame(), 1, 1},
        {"no time", Seconds(0), 1, 1},
        {"scaled", Seconds(0.5f), 30, -1},
        {"real", RealSeconds(0.5f), 30, 30},
        {"fixed step", FixedStep(), 2, -1},
    };
    for (const auto& c : cases)
        for (const bool isPaused : {false, true})
        {
            SCOPED_TRACE(std::string(c.name) + (isPaused ? ", paused" : ""));
            // Each round starts the loop afresh and runs it at time 0, so that the times given to
            // Run below are whole multiples of FrameTime. The worker is made after that.
            FrameLoop::Start({});
            Time::SetScale(isPaused ? 0 : 1);
            FrameLoop::Run(0);
            auto worker = Scenes::Root().AddChild("worker").Add<Worker>();
            const auto handle = worker->StartRoutine(worker->WaitFor(c.wait));
            EXPECT_EQ(worker->Log, "a") << "the first stretch runs within the call";

            int frames = 0;
            // The limit of 100 ends waits that would last forever; reaching it is what -1 stands
            // for.
            while (handle.IsRunning() && frames < 100)
                FrameLoop::Run(++frames * FrameTime);
            EXPECT_EQ(frames, isPaused && c.framesPaused < 0 ? 100 : isPaused ? c.framesPaused : c.frames);
        }
}

TEST_F(RoutineTest, ALongFrameEndsOneWaitOnly)
{
    _worker->StartRoutine(_worker->RepeatEvery(Seconds(0.1f)));
    Frame(5);
    // Five seconds would hold 50 waits of 0.1 s, but a new wait begins only when the routine goes
    // on, so a frame ends one at most.
    EXPECT_EQ(Log(), "x");
    EXPECT_FLOAT_EQ(Time::Delta(), Time::LongestFrame);
    _worker->StopRoutines();

    _worker->StartRoutine(_worker->RepeatEvery(FixedStep()));
    Frame(5);
    // The frame counts only as LongestFrame, which bounds the number of steps to 16.
    EXPECT_EQ(Log(), std::string(16, 'x')) << "every fixed step counts";
}

TEST_F(RoutineTest, EndOfFrameComesAfterDrawingAndOnceAFrame)
{
    _worker->StartRoutine(_worker->RepeatEvery(EndOfFrame()));
    EXPECT_EQ(Log(), "");
    Frames(3);
    EXPECT_EQ(Log(), "xxx");
}

TEST_F(RoutineTest, WaitsForConditionsAndOtherRoutines)
{
    _worker->StartRoutine(_worker->WaitWhileBlocked());
    Frames(3);
    EXPECT_EQ(Log(), "");
    _worker->IsBlocked = false;
    Frames(3);
    // Only "w" even after three frames, since the second wait needs IsBlocked to be true again.
    EXPECT_EQ(Log(), "w");
    _worker->IsBlocked = true;
    Frame();
    EXPECT_EQ(Log(), "u");

    _worker->Inner = _worker->StartRoutine(_worker->WaitFor(Seconds(10)));
    _worker->StartRoutine(_worker->WaitForInner());
    Frames(3);
    EXPECT_EQ(Log(), "a");
    _worker->Inner.Stop();
    EXPECT_EQ(Log(), "~") << "its locals go at once";
    // Stopping twice, or through a handle that never had a routine, does nothing.
    _worker->Inner.Stop();
    RoutineHandle().Stop();
    // The waiting routine goes on in the next frame, not from within Stop.
    Frame();
    EXPECT_EQ(Log(), "e") << "a stopped one counts as ended";
}

TEST_F(RoutineTest, EndsSilentlyWithItsOwner)
{
    const auto handle = _worker->StartRoutine(_worker->WaitFor(NextFrame()));
    _worker->SetEnabled(false);
    EXPECT_TRUE(handle.IsRunning()) << "only the object counts";
    _worker->Object().SetActive(false);
    EXPECT_FALSE(handle.IsRunning());
    // Becoming active again does not bring the routine back: no 'b' follows.
    _worker->Object().SetActive(true);
    Frames(2);
    EXPECT_EQ(Log(), "a~");

    _worker->After(0, [] { FAIL(); });
    _worker->Object().Destroy();
    // The component can still be called right after Destroy, but takes on no new routine.
    EXPECT_FALSE(_worker->After(0, [] { FAIL(); }).IsRunning());
    Frames(2);
}

TEST_F(RoutineTest, IsNeverFreedWhileItExecutes)
{
    _worker->StartRoutine(_worker->DeactivateOwnerAtOnce());
    EXPECT_EQ(Log(), "still here~");
    EXPECT_FALSE(_worker->After(0, [] { FAIL(); }).IsRunning()) << "not on an inactive object";
    _worker->Object().SetActive(true);

    _worker->StartRoutine(_worker->ConditionThatEndsEverything());
    Frames(2);
    EXPECT_EQ(Log(), "~");

    std::string log;
    auto& reader = Scenes::Root().AddChild("reader");
    // The worker is destroyed in this frame, so its Log is copied in the late update, before it is
    // freed. The reader then removes itself, or it would read the Log again in later frames.
    reader.Add<Recorder>()->Do["late"] = [&]
    {
        log = _worker->Log;
        reader.Destroy();
    };
    _worker->StartRoutine(_worker->DestroyOwnerInside());
    Frame();
    EXPECT_EQ(log, "still here~");
    Frames(2);
}

TEST_F(RoutineTest, AnExceptionEndsItAndNothingElse)
{
    ExpectError("tired");
    ExpectError("busy");
    const auto tired = _worker->StartRoutine(_worker->Throw(NextFrame()));
    _worker->After(0, [] { throw std::runtime_error("busy"); });
    int calls = 0;
    // Counts to 1 only if the loop carries on after both exceptions.
    _worker->AfterFrame([&] { ++calls; });
    Frames(3);
    EXPECT_FALSE(tired.IsRunning());
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Log(), "~");
}
