#pragma once
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Ref.h"
#include "engine/core/Vector.h"
#include "engine/scene/Routine.h"

class SceneObject;

// A behaviour of a scene object. What the scene or template sets are public fields at the top of
// the derived class; they are set before OnCreate runs.
class Component : public Referable
{
public:
    Component();
    ~Component() override;

    // Valid from the constructor on.
    SceneObject& Object() const { return *_object; }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    bool IsActiveAndEnabled() const;

    std::string Describe() const override; // Door of "Front door"

    // References to this test as empty from now on; OnDisable and OnDestroy run at the end of the frame.
    void Destroy();

    // Runs its first stretch within the call. It ends silently when this component's object is
    // deactivated or destroyed.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();

    // Short forms of a routine that waits and acts once.
    RoutineHandle After(float seconds, Callback<> action);
    RoutineHandle AfterReal(float seconds, Callback<> action);
    RoutineHandle AfterFrame(Callback<> action);

protected:
    virtual void OnCreate() {}  // once, when the object is first active in the hierarchy
    virtual void OnEnable() {}  // after every OnCreate of what came with it, and whenever it becomes active and enabled again
    virtual void OnStart() {}   // once, before the first OnUpdate
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnFixedUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {} // only after an OnCreate
    virtual void OnAppFocus(bool) {}
    virtual void OnAppPause(bool) {}

    // Components of a new scene are created and started in scene order; a lower number goes first.
    virtual int LoadOrder() const { return 0; }

private:
    friend class World;
    friend class Lifecycle;

    enum class Stage : uint8_t
    {
        Added,
        Created,
        Started,
        Ending,  // destroyed, but OnDestroy has yet to come
        Finished
    };

    SceneObject* _object;
    bool _isEnabled = true;
    bool _isRunning = false; // between OnEnable and OnDisable
    bool _isListed = false;  // among those that the world calls every frame
    bool _hasRoutines = false;
    bool _knowsFocus = false; // what it was told last
    bool _knowsPause = false;
    Stage _stage = Stage::Added;
};
