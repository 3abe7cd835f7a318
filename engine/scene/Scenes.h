#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"

// Opens scenes by name. A scene is a function that fills an empty root object.
class Scenes
{
public:
    using Fill = std::function<void(SceneObject& scene)>;

    static void Register(const std::string& name, Fill fill);
    static bool Exists(const std::string& name);
    static std::vector<std::string> Names(); // of all scenes, in alphabetical order

    // At the start of the next frame, also the scene that is already open. An unknown name is an
    // error in the console, and nothing changes. Answers whether the scene exists.
    static bool Load(const std::string& name);

    static const std::string& ActiveName();
    static SceneObject& Root();           // of the open scene
    static SceneObject& PersistentRoot(); // of what survives scene loads

    // For the frame loop.
    static void Reset();
    static bool FinishLoad(); // answers whether a scene has been opened

    // Both are raised after the new scene's OnCreate and OnEnable and before its OnStart.
    static Event<const std::string&, const std::string&>& ActiveSceneChanged(); // old, new
    static Event<const std::string&>& SceneLoaded();
};

// Registers a scene where it is written:
// const SceneDefinition MenuScene{"MenuScene", [](SceneObject& scene) { ... }};
struct SceneDefinition
{
    SceneDefinition(const std::string& name, Scenes::Fill fill) { Scenes::Register(name, std::move(fill)); }
};

// The first active component of a type, in scene order, what survives scene loads first.
template <class T>
Ref<T> FindActive()
{
    if (auto found = Scenes::PersistentRoot().FindActiveInChildren<T>())
        return found;
    return Scenes::Root().FindActiveInChildren<T>();
}
