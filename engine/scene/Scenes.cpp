/*
 * Keeps the functions that fill scenes, by name, and switches between scenes in two steps. Load
 * only notes the wanted name; FinishLoad later has World replace the scene, fills the new root and
 * then raises the two events.
 */
#include "engine/scene/Scenes.h"

#include <map>
#include <optional>

#include "engine/core/Console.h"
#include "engine/scene/World.h"

namespace
{
struct State
{
    std::map<std::string, Scenes::Fill> scenes;
    std::string activeName;
    std::optional<std::string> requested;
    Event<const std::string&, const std::string&> activeSceneChanged;
    Event<const std::string&> sceneLoaded;
};

State& TheState()
{
    static State& state = *new State; // Outlives every static object that still refers to it.
    return state;
}
} // namespace

void Scenes::Register(const std::string& name, Fill fill)
{
    TheState().scenes[name] = std::move(fill);
}

bool Scenes::Exists(const std::string& name)
{
    return TheState().scenes.contains(name);
}

std::vector<std::string> Scenes::Names()
{
    std::vector<std::string> names;
    for (const auto& [name, fill] : TheState().scenes)
        names.push_back(name);
    return names;
}

bool Scenes::Load(const std::string& name)
{
    if (!Exists(name))
    {
        Console::Error("There is no scene \"" + name + "\"");
        return false;
    }
    // A second request before FinishLoad replaces the first.
    TheState().requested = name;
    return true;
}

const std::string& Scenes::ActiveName() { return TheState().activeName; }
SceneObject& Scenes::Root() { return World::SceneRoot(); }
SceneObject& Scenes::PersistentRoot() { return World::PersistentRoot(); }

void Scenes::Reset()
{
    // The registered scenes stay; only the active name, a pending request and the listeners go.
    State& state = TheState();
    state.activeName.clear();
    state.requested.reset();
    state.activeSceneChanged.Clear();
    state.sceneLoaded.Clear();
}

bool Scenes::FinishLoad()
{
    State& state = TheState();
    if (!state.requested)
        return false;
    // The request is taken out before anything runs, so a Load called while filling or by a
    // listener is kept for the next FinishLoad.
    const std::string name = *std::exchange(state.requested, std::nullopt);
    const std::string previous = state.activeName;
    // A copy, so registering the same name again while it runs doesn't replace the function being
    // executed.
    const Fill fill = state.scenes[name];

    World::ReplaceScene(name,
                        [&](SceneObject& root)
                        {
                            // Set first, so that code called by the fill function already reads
                            // the new name.
                            state.activeName = name;
                            fill(root);
                        });
    state.activeSceneChanged.Raise(previous, name);
    state.sceneLoaded.Raise(name);
    return true;
}

Event<const std::string&, const std::string&>& Scenes::ActiveSceneChanged()
{
    return TheState().activeSceneChanged;
}

Event<const std::string&>& Scenes::SceneLoaded()
{
    return TheState().sceneLoaded;
}
