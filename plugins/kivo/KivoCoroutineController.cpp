#include "plugins/kivo/KivoCoroutineController.h"

#include "engine/core/Time.h"
#include "plugins/kivo/KivoActionExtension.h"

RoutineHandle KivoCoroutineController::StartChildCoroutine(Routine routine)
{
    return Instance()->StartRoutine(std::move(routine));
}

void KivoCoroutineController::StopChildCoroutine(RoutineHandle& routine)
{
    routine.Stop();
    routine = {};
}

void KivoCoroutineController::DoAfterGivenTime(float waitTime, Callback<> actionToInvoke)
{
    Instance()->After(waitTime, [action = std::move(actionToInvoke)] { SafeInvoke(action); });
}

void KivoCoroutineController::DoAfterFixedUpdate(Callback<> actionToInvoke)
{
    DoAfterGivenTime(Time::FixedStep, std::move(actionToInvoke));
}

void KivoCoroutineController::ProcessChildCoroutine(Routine routine, Callback<> actionToInvoke)
{
    std::vector<Routine> routines;
    routines.push_back(std::move(routine));
    ProcessMultipleChildCoroutines(std::move(routines), std::move(actionToInvoke));
}

void KivoCoroutineController::ProcessMultipleChildCoroutines(std::vector<Routine> routines, Callback<> actionToInvoke)
{
    const auto host = Instance();
    host->StartRoutine(host->ProcessMultipleCoroutines(std::move(routines), std::move(actionToInvoke)));
}

Routine KivoCoroutineController::ProcessMultipleCoroutines(std::vector<Routine> routines, Callback<> actionToInvoke)
{
    for (Routine& routine : routines)
    {
        const RoutineHandle running = StartRoutine(std::move(routine));
        co_await EndOf(running);
    }
    SafeInvoke(actionToInvoke);
}
