/*
 * Gives components their switching, destruction and routines, handing the callbacks to Lifecycle
 * and the coroutines to RoutineScheduler. The three After forms wrap their action in ActAfter and
 * pass through StartRoutine, so its refusals hold for them too.
 */
#include "engine/scene/Component.h"

#include "engine/core/Console.h"
#include "engine/core/TypeName.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/RoutineScheduler.h"
#include "engine/scene/SceneObject.h"

namespace
{
// Both parameters are taken by value, so they live in the coroutine's frame; references could
// dangle before the wait is over.
Routine ActAfter(Wait wait, Callback<> action)
{
    co_await wait;
    action();
}
} // namespace

Component::Component() : _object(SceneObject::ComponentOwner::current)
{
    if (!_object)
        throw std::logic_error("A component is made with SceneObject::Add");
}

Component::~Component() = default;

void Component::SetEnabled(bool isEnabled)
{
    if (_isEnabled == isEnabled)
        return;
    _isEnabled = isEnabled;
    Lifecycle::Refresh(*this);
}

std::string Component::Describe() const
{
    return SimpleTypeName(typeid(*this)) + " of \"" + _object->Name() + "\"";
}

bool Component::IsActiveAndEnabled() const
{
    return _isEnabled && _object->IsActive();
}

void Component::Destroy()
{
    if (!IsDestroyed())
        Lifecycle::Destroy(*this, _object->Detach(*this));
}

RoutineHandle Component::StartRoutine(Routine routine)
{
    if (IsDestroyed())
        return {};
    if (!_object->IsActive())
    {
        Console::Warning("A routine can't start on the inactive object \"" + _object->Name() + "\"");
        return {};
    }
    // Set before the start, because the first stretch runs within that call and may itself call
    // StopRoutines.
    _hasRoutines = true;
    return RoutineScheduler::Start(*this, std::move(routine));
}

void Component::StopRoutines()
{
    // The flag spares the scheduler a search for components that never started a routine.
    if (std::exchange(_hasRoutines, false))
        RoutineScheduler::StopAll(*this);
}

RoutineHandle Component::After(float seconds, Callback<> action)
{
    return StartRoutine(ActAfter(Seconds(seconds), std::move(action)));
}

RoutineHandle Component::AfterReal(float seconds, Callback<> action)
{
    return StartRoutine(ActAfter(RealSeconds(seconds), std::move(action)));
}

RoutineHandle Component::AfterFrame(Callback<> action)
{
    return StartRoutine(ActAfter(NextFrame(), std::move(action)));
}
