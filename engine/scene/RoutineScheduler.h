#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// Resumes the routines whose wait is over, in the order of their start. A routine that is stopped
// while it executes is freed once it has suspended.
class RoutineScheduler
{
public:
    static RoutineHandle Start(const Component& owner, Routine routine);
    static void Stop(uint64_t id);
    static void StopAll(const Component& owner);
    static bool IsRunning(uint64_t id);

    static void RunFrame();     // frames, seconds and conditions
    static void RunFixedStep();
    static void RunEndOfFrame();

    static double SecondsUntilDue(); // real ones, until the next wait is over that ends by time alone
};
