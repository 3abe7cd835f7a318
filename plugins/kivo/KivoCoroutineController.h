#pragma once
#include <vector>

#include "plugins/kivo/KivoSingleton.h"

// Runs timed routines for code that has no scene object of its own. They go on across scene loads.
class KivoCoroutineController : public KivoSingleton<KivoCoroutineController>
{
public:
    static RoutineHandle StartChildCoroutine(Routine routine);
    static void StopChildCoroutine(RoutineHandle& routine); // and empties the handle

    static void DoAfterGivenTime(float waitTime, Callback<> actionToInvoke); // game time
    static void DoAfterFixedUpdate(Callback<> actionToInvoke);

    // Call back when the routine, or each of them in turn, has ended.
    static void ProcessChildCoroutine(Routine routine, Callback<> actionToInvoke);
    static void ProcessMultipleChildCoroutines(std::vector<Routine> routines, Callback<> actionToInvoke);

private:
    Routine ProcessMultipleCoroutines(std::vector<Routine> routines, Callback<> actionToInvoke);
};
