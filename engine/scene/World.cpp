#include "engine/scene/World.h"

#include "engine/core/Console.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/RoutineScheduler.h"
#include "engine/scene/Scenes.h"

// The top of a tree. While the tree ends, its memory is no longer held here.
struct World::Root
{
    std::unique_ptr<SceneObject> memory;
    SceneObject* object;

    explicit Root(const std::string& name) : memory(new SceneObject(name)), object(memory.get()) {}
};

struct World::State
{
    Root persistent{"Persistent"};
    Root scene{""};

    bool hasFocus = true;
    bool isPaused = false;
    Event<SceneObject&> returnedToPool;
};

World::State& World::TheState()
{
    static State& state = *new State; // Outlives every static object that still refers to it.
    return state;
}

void World::Reset()
{
    State& state = TheState();
    Replace(state.scene, "");
    Replace(state.persistent, "Persistent");
    state.hasFocus = true;
    state.isPaused = false;
    Scenes::Reset();
}

void World::Replace(Root& root, const std::string& name)
{
    Lifecycle::Destroy(*root.object, std::move(root.memory));
    Lifecycle::EndDestroyed();
    root = Root(name);
    FinishDestruction();
}

void World::ReplaceScene(const std::string& name, const std::function<void(SceneObject&)>& fill)
{
    Replace(TheState().scene, name);
    Lifecycle::Assembly assembly;
    assembly.SetResult(SceneRoot());
    RunGuarded([&] { fill(SceneRoot()); });
}

SceneObject& World::SceneRoot() { return *TheState().scene.object; }
SceneObject& World::PersistentRoot() { return *TheState().persistent.object; }

void World::RunStarts() { Lifecycle::RunStarts(); }
void World::FixedUpdate() { Lifecycle::CallRunning<&Component::OnFixedUpdate>(); }
void World::Update() { Lifecycle::CallRunning<&Component::OnUpdate>(); }
void World::LateUpdate() { Lifecycle::CallRunning<&Component::OnLateUpdate>(); }

void World::FinishDestruction()
{
    do
        Lifecycle::EndDestroyed();
    while (Lifecycle::FreeDestroyed());
}

void World::UpdateRoutines() { RoutineScheduler::RunFrame(); }
void World::UpdateFixedRoutines() { RoutineScheduler::RunFixedStep(); }
void World::EndFrameRoutines() { RoutineScheduler::RunEndOfFrame(); }

void World::SetAppFocus(bool hasFocus)
{
    TheState().hasFocus = hasFocus;
    TellAllAppState();
}

void World::SetAppPause(bool isPaused)
{
    TheState().isPaused = isPaused;
    TellAllAppState();
}

void World::TellAllAppState()
{
    std::vector<Component*> components;
    Lifecycle::Collect(PersistentRoot(), components);
    Lifecycle::Collect(SceneRoot(), components);
    for (Component* component : components)
        TellAppState(*component);
}

void World::TellAppState(Component& component)
{
    const State& state = TheState();
    if (component._stage != Component::Stage::Started)
        return;
    if (component._knowsPause != state.isPaused)
    {
        component._knowsPause = state.isPaused;
        Lifecycle::Call<&Component::OnAppPause>(component, state.isPaused);
    }
    if (component._knowsFocus != state.hasFocus)
    {
        component._knowsFocus = state.hasFocus;
        Lifecycle::Call<&Component::OnAppFocus>(component, state.hasFocus);
    }
}

void World::RunGuarded(const std::function<void()>& callback, const Component* whose)
{
    try
    {
        callback();
    }
    catch (...)
    {
        Console::CurrentException(whose ? whose->Describe() : "");
    }
}

void World::VisitActive(const std::function<void(Component&)>& visit)
{
    // Collected first: the visitor may change the tree.
    std::vector<Component*> components;
    Lifecycle::CollectActive(PersistentRoot(), components);
    Lifecycle::CollectActive(SceneRoot(), components);
    for (Component* component : components)
        if (!component->IsDestroyed())
            visit(*component);
}

Event<SceneObject&>& World::ReturnedToPool()
{
    return TheState().returnedToPool;
}
