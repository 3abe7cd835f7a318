#pragma once
#include <map>
#include <string>

#include "engine/scene/SceneObject.h"

// Writes down which of its callbacks ran ("door.create"), and does there what a test asks for.
// Updates are only acted on, not written.
class Recorder : public Component
{
public:
    std::string Name;
    int Order = 0;
    std::map<std::string, Callback<>> Do;

    Recorder() = default;
    explicit Recorder(std::string name) : Name(std::move(name)) {}
    ~Recorder() override { Write("free"); }

    int Updates = 0;

    // What was written since the last call, separated by spaces.
    static std::string Journal() { return std::exchange(journal, ""); }

protected:
    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { ++Updates, Act("update"); }
    void OnLateUpdate() override { Act("late"); }
    void OnFixedUpdate() override { Act("fixed"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }
    void OnAppFocus(bool hasFocus) override { Note(hasFocus ? "focus" : "unfocus"); }
    void OnAppPause(bool isPaused) override { Note(isPaused ? "pause" : "resume"); }
    int LoadOrder() const override { return Order; }

private:
    void Write(const std::string& what) { journal += (journal.empty() ? "" : " ") + Name + "." + what; }

    void Act(const std::string& what)
    {
        if (const auto action = Do.find(what); action != Do.end())
            action->second();
    }

    void Note(const std::string& what)
    {
        Write(what);
        Act(what);
    }

    inline static std::string journal;
};
