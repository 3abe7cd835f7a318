#pragma once
#include <functional>
#include <string>

#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"

// Runs the callbacks of all components. Only the frame loop and the engine's own systems use it;
// the game uses Scenes, SceneObject and Component.
//
// A frame: Scenes::FinishLoad, RunStarts, FixedUpdate (n times), [input], Update, [routines], [tweens],
// LateUpdate, FinishDestruction, RunStarts, [layout, drawing], [end-of-frame routines].
class World
{
public:
    // An empty world; everything that was in the old one is destroyed.
    static void Reset();

    static SceneObject& SceneRoot();
    static SceneObject& PersistentRoot();
    // Ends the open scene and fills a new root; its components come to life when `fill` has returned.
    static void ReplaceScene(const std::string& name, const std::function<void(SceneObject&)>& fill);

    static void RunStarts();
    static void FixedUpdate();
    static void Update();
    static void LateUpdate();
    static void FinishDestruction();

    static void UpdateRoutines();      // frames, seconds and conditions
    static void UpdateFixedRoutines(); // FixedStep
    static void EndFrameRoutines();    // EndOfFrame

    // Told to every component that has started, strictly alternating.
    static void SetAppFocus(bool hasFocus);
    static void SetAppPause(bool isPaused);
    static void TellAppState(Component& component);

    // Runs a callback of the game: whatever it throws is logged, and the frame goes on.
    static void RunGuarded(const std::function<void()>& callback, const Component* whose = nullptr);

    // In scene order, what survives scene loads first; destroyed ones are left out.
    static void VisitActive(const std::function<void(Component&)>& visit);

    // Raised with an object that has been returned to the pool, so that what animates it can end.
    static Event<SceneObject&>& ReturnedToPool();

private:
    struct Root;
    struct State;
    static State& TheState();
    static void Replace(Root& root, const std::string& name);
    static void TellAllAppState();
};
