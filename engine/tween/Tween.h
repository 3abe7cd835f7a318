#pragma once
#include <functional>
#include <memory>

#include "engine/core/Callback.h"
#include "engine/core/Vector.h"
#include "engine/scene/Component.h"
#include "engine/tween/Changes.h"
#include "engine/tween/Ease.h"

class TweenState;

// A change over time, held by handle: copies speak of the same tween. It is built by the functions
// below (and those of TweenTargets.h), set up, and started by the component it belongs to:
//
//     MoveTo(card, place, 0.25f).SetEase(Ease::OutCubic).OnComplete([this] { Unlock(); }).Start(this);
//
// It ends silently with that component. Its start value is read when it begins to move.
class Tween
{
public:
    Tween() = default;

    // Before the start, or right after it.
    Tween& SetEase(Ease ease); // of a value; the steps of a sequence have their own
    Tween& SetDelay(float seconds);
    Tween& SetUnscaled(bool isUnscaled = true); // also runs at time scale 0
    Tween& SetLoops(int count, bool backAndForth = false); // -1: endless, but once inside a sequence
    Tween& OnStart(Callback<> callback);
    Tween& OnUpdate(Callback<> callback);
    Tween& OnComplete(Callback<> callback);

    // What others change too: of two on one target the later one ends the older.
    Tween& SetChanges(Changes changes);
    // Reads the start value anew when the tween is put into a sequence.
    Tween& OnForgetStart(Callback<> callback);

    // Once only.
    Tween& Start(const Component* owner);

    bool IsRunning() const;
    void Kill();     // stops where it is and calls nothing
    void Complete(); // jumps to the end and runs the callbacks still due, within the call

    // For a routine: co_await EndOf(tween.Handle());
    struct RunningHandle
    {
        uint64_t id = 0;
        bool IsRunning() const;
    };
    RunningHandle Handle() const;

protected:
    friend class Sequence;
    explicit Tween(std::shared_ptr<TweenState> state) : _state(std::move(state)) {}
    std::shared_ptr<TweenState> _state;

    template <class T>
    friend Tween TweenValue(const Referable*, std::function<T()>, std::function<void(T)>, T, float);
};

// Any value through a getter and a setter: float, int, Vector2, Vector3, Color. The target is what
// the tween animates: it ends silently with its target, and KillTweensOf finds it.
template <class T>
Tween TweenValue(const Referable* target, std::function<T()> get, std::function<void(T)> set, T to, float seconds);

// From a given value; without a target when it is null.
Tween TweenFloat(const Referable* target, float from, float to, float seconds, std::function<void(float)> set);
Tween TweenInt(const Referable* target, int from, int to, float seconds, std::function<void(int)> set);

// A time line of tweens and callbacks. Steps may also be added right after the start.
//
//     Sequence().Append(ScaleTo(icon, 1.3f, 0.14f)).Append(ScaleTo(icon, 1, 0.18f)).Start(this);
class Sequence : public Tween
{
public:
    Sequence();

    Sequence& Append(Tween tween);              // after everything so far
    Sequence& Join(Tween tween);                // together with the last appended one
    Sequence& Insert(float time, Tween tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCallback(Callback<> callback);
    Sequence& InsertCallback(float time, Callback<> callback);
    float Duration() const;
};

// Whatever animates an object or any of its components, asked by the object or by one of them; with
// Inside also what animates anything below it. A sequence around such tweens runs on.
void KillTweensOf(const Referable* target);
void CompleteTweensOf(const Referable* target);
void KillTweensInside(const SceneObject& object);
