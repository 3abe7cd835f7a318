#include "engine/app/FrameLoop.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/bodies/Bodies.h"
#include "engine/core/Time.h"
#include "engine/core/Vector.h"
#include "engine/data/Preferences.h"
#include "engine/scene/RoutineScheduler.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/tween/TweenSystem.h"

namespace
{
FrameHooks hooks;
double gameTimeBehind = 0; // not yet covered by fixed steps
bool isAway = false;

void Run(const Callback<>& hook)
{
    if (hook)
        World::RunGuarded(hook);
}

void RunFixedSteps()
{
    gameTimeBehind += Time::Delta();
    while (gameTimeBehind >= Time::FixedStep && Time::Scale() > 0)
    {
        gameTimeBehind -= Time::FixedStep;
        Bodies::BeginStep();
        World::FixedUpdate();
        Bodies::FinishStep();
        World::UpdateFixedRoutines();
    }
    Bodies::Glide(Clamp01(static_cast<float>(gameTimeBehind / Time::FixedStep)));
}
} // namespace

void FrameLoop::Start(FrameHooks newHooks)
{
    World::Reset();
    Bodies::Reset();
    TweenSystem::Reset();
    Time::Reset();
    hooks = std::move(newHooks);
    gameTimeBehind = 0;
    isAway = false;
}

void FrameLoop::Run(double realSecondsSinceStart)
{
    if (isAway)
        return;
    Time::BeginFrame(realSecondsSinceStart);

    // A new scene's first frame takes long: its pictures are loaded. What begins with it would jump.
    if (Scenes::FinishLoad())
        Time::LeaveOutThisFrame();
    World::RunStarts();
    RunFixedSteps();
    ::Run(hooks.readInput);
    World::Update();
    World::UpdateRoutines();
    TweenSystem::Step(Time::Delta(), Time::UnscaledDelta());
    World::LateUpdate();
    World::FinishDestruction();
    World::RunStarts(); // Nothing is drawn unstarted.
    ::Run(hooks.layOut);
    ::Run(hooks.draw);
    World::EndFrameRoutines();
}

double FrameLoop::SecondsUntilTimer()
{
    if (isAway)
        return std::numeric_limits<double>::infinity();
    return std::min(RoutineScheduler::SecondsUntilDue(), TweenSystem::SecondsUntilDue());
}

void FrameLoop::EnterBackground()
{
    if (std::exchange(isAway, true))
        return;
    ::Run(hooks.cancelPointers);
    World::SetAppFocus(false);
    World::SetAppPause(true);
    Preferences::Save();
}

void FrameLoop::EnterForeground(double realSecondsSinceStart)
{
    if (!std::exchange(isAway, false))
        return;
    Time::ComeBack(realSecondsSinceStart);
    World::SetAppPause(false);
    World::SetAppFocus(true);
}

void FrameLoop::LoseFocus()
{
    if (isAway)
        return;
    ::Run(hooks.cancelPointers);
    World::SetAppFocus(false);
    Preferences::Save();
}

void FrameLoop::RegainFocus()
{
    if (!isAway)
        World::SetAppFocus(true);
}
