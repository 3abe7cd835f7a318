#pragma once
#include <memory>
#include <vector>

#include "engine/core/Console.h"
#include "engine/scene/SceneObject.h"

// Brings components to life when their object becomes active, and ends them. Knows which ones run.
class Lifecycle
{
public:
    // Something is being put together: OnCreate and OnEnable wait until the outermost assembly ends.
    class Assembly
    {
    public:
        Assembly();
        ~Assembly();
        Assembly(const Assembly&) = delete;
        Assembly& operator=(const Assembly&) = delete;

        // The finished thing: its components come first, in scene order.
        void SetResult(SceneObject& result) { _result = &result; }

    private:
        SceneObject* _result = nullptr;
    };

    // After something that can change whether components run.
    static void Refresh(SceneObject& object);
    static void Refresh(Component& component);

    static void Destroy(SceneObject& object, std::unique_ptr<SceneObject> memory);
    static void Destroy(Component& component, std::unique_ptr<Component> memory);
    static void MarkDestroyed(Component& component);
    // All disables, then all destroys; also of what is destroyed meanwhile.
    static void EndDestroyed();
    // After the last of them. Answers whether anything went: its destructors may have destroyed more.
    static bool FreeDestroyed();

    static void RunStarts();

    // In scene order.
    static void Collect(const SceneObject& object, std::vector<Component*>& components);
    static void CollectActive(const SceneObject& object, std::vector<Component*>& components); // and enabled

    // Calls one callback of every running component that has started.
    template <void (Component::*Callback)()>
    static void CallRunning()
    {
        // What begins to run meanwhile waits for the next round.
        const auto& running = Running();
        const std::size_t count = running.size();
        for (std::size_t i = 0; i < count; ++i)
        {
            Component& component = *running[i];
            if (component._isRunning && component._stage == Component::Stage::Started)
                Call<Callback>(component);
        }
    }

    // A callback of the game: whatever it throws is logged.
    template <auto Callback, class... Args>
    static void Call(Component& component, Args... args)
    {
        try
        {
            (component.*Callback)(args...);
        }
        catch (...)
        {
            Console::CurrentException(component.Describe());
        }
    }

private:
    static bool ShouldRun(const Component& component);
    static void BringToLife(const std::vector<Component*>& components);
    static void Stop(const std::vector<Component*>& components);
    static void Create(Component& component);
    static void Enable(Component& component);
    static void Disable(Component& component);
    static void Start(Component& component);
    static void End(Component& component);

    static void MarkDestroyed(SceneObject& object);
    static const std::vector<Component*>& Running();
};
