/*
 * Builds tweens and passes what is asked of a handle on to the state that its copies share. A
 * value tween reads its start through a getter when it is first shown, then writes each value in
 * between through a setter. A sequence collects the states of other tweens as steps, with pauses
 * and callbacks wrapped as tweens of their own. Start hands the state to TweenSystem, through
 * which the functions at the end also find running tweens by what they animate.
 */
#include "engine/tween/Tween.h"

#include <cmath>
#include <vector>

#include "engine/core/Color.h"
#include "engine/tween/SequenceState.h"
#include "engine/tween/TweenSystem.h"

namespace
{
using ::Lerp;

// Works in double, since the difference of two ints can overflow an int and a float can't hold
// every large int. The using declaration above keeps the other overloads visible beside this one.
int Lerp(int from, int to, float t)
{
    return static_cast<int>(std::nearbyint(from + (static_cast<double>(to) - from) * t));
}

// A tween of one value. The start stays as first read until forgetStart clears the flag; the next
// ShowValues then asks the getter again.
template <class T>
class ValueState final : public TweenState
{
public:
    ValueState(const Referable* target, std::function<T()> get, std::function<void(T)> set, T to, float seconds)
        : TweenState(target, seconds), _get(std::move(get)), _set(std::move(set)), _to(to)
    {
        forgetStart = [this] { _isFromKnown = false; };
    }

    // Also lets go of whatever the getter and setter have captured. The tween must not be shown
    // afterwards, since calling an empty std::function throws.
    void ForgetCallbacks() override
    {
        TweenState::ForgetCallbacks();
        _get = nullptr;
        _set = nullptr;
    }

    bool IsMoving() const override { return IsPlaying(); }

protected:
    void ShowValues() override
    {
        if (!_isFromKnown)
            _from = _get();
        _isFromKnown = true;

        const float t = Progress();
        // The end is set exactly as given, without the rounding of Lerp.
        _set(t == 1 ? _to : Lerp(_from, _to, t));
    }

private:
    std::function<T()> _get;
    std::function<void(T)> _set;
    T _from{};
    T _to;
    bool _isFromKnown = false;
};

template <class T>
Tween TweenFromTo(const Referable* target, T from, T to, float seconds, std::function<void(T)> set)
{
    // The getter returns the given start, so reading it anew changes nothing.
    return TweenValue<T>(target, [from] { return from; }, std::move(set), to, seconds);
}

uint64_t IdOf(Referable::Ticket ticket)
{
    // The index takes the upper 32 bits, the generation the lower: index 2 with generation 5
    // becomes 2 * 2^32 + 5. TicketOf takes it apart again.
    return uint64_t{ticket.index} << 32 | ticket.generation;
}

Referable::Ticket TicketOf(uint64_t id)
{
    return {static_cast<uint32_t>(id >> 32), static_cast<uint32_t>(id)};
}

SequenceState& Steps(const std::shared_ptr<TweenState>& state)
{
    // The cast is unchecked. It relies on the constructor of Sequence, which puts a SequenceState
    // into the handle.
    return static_cast<SequenceState&>(*state);
}

std::shared_ptr<TweenState> Interval(float seconds)
{
    return std::make_shared<TweenState>(nullptr, seconds);
}

std::shared_ptr<TweenState> Moment(Callback<> callback)
{
    // A callback on the time line is a tween of no length that calls it on completion.
    auto moment = Interval(0);
    moment->onComplete = std::move(callback);
    return moment;
}
} // namespace

// Like the other setters, this does nothing on an empty handle, and a change shows in all copies
// of the handle.
Tween& Tween::SetEase(Ease ease)
{
    if (_state)
        _state->ease = std::move(ease);
    return *this;
}

Tween& Tween::SetChanges(Changes changes)
{
    if (_state)
        _state->changes = changes;
    return *this;
}

Tween& Tween::SetDelay(float seconds)
{
    if (_state)
        _state->delay = ToTicks(seconds);
    return *this;
}

Tween& Tween::SetUnscaled(bool isUnscaled)
{
    if (_state)
        _state->isUnscaled = isUnscaled;
    return *this;
}

// Both values are set each time, so a later call with a count alone turns back and forth off.
Tween& Tween::SetLoops(int count, bool backAndForth)
{
    if (_state)
    {
        _state->loops = count;
        _state->isBackAndForth = backAndForth;
    }
    return *this;
}

// There is one callback of each kind: a second call replaces the first.
Tween& Tween::OnStart(Callback<> callback)
{
    if (_state)
        _state->onStart = std::move(callback);
    return *this;
}

Tween& Tween::OnUpdate(Callback<> callback)
{
    if (_state)
        _state->onUpdate = std::move(callback);
    return *this;
}

Tween& Tween::OnComplete(Callback<> callback)
{
    if (_state)
        _state->onComplete = std::move(callback);
    return *this;
}

Tween& Tween::OnForgetStart(Callback<> callback)
{
    if (_state)
        _state->forgetStart = std::move(callback);
    return *this;
}

Tween& Tween::Start(const Component* owner)
{
    if (_state)
        TweenSystem::Start(_state, owner);
    return *this;
}

bool Tween::IsRunning() const
{
    return _state && _state->IsRunning();
}

void Tween::Kill()
{
    if (_state)
        _state->End();
}

void Tween::Complete()
{
    // A callback may drop this handle.
    if (const auto state = _state)
        state->Complete();
}

Tween::RunningHandle Tween::Handle() const
{
    // The handle holds a number and no pointer, so a routine waiting on it doesn't keep the tween
    // alive. A tween that isn't running gives 0.
    return {IsRunning() ? IdOf(_state->GetTicket()) : 0};
}

bool Tween::RunningHandle::IsRunning() const
{
    return Referable::IsAlive(TicketOf(id));
}

template <class T>
Tween TweenValue(const Referable* target, std::function<T()> get, std::function<void(T)> set, T to, float seconds)
{
    return Tween(std::make_shared<ValueState<T>>(target, std::move(get), std::move(set), to, seconds));
}

// The template is defined in this file only, so a further type needs its own line here to link
// elsewhere.
template Tween TweenValue(const Referable*, std::function<float()>, std::function<void(float)>, float, float);
template Tween TweenValue(const Referable*, std::function<int()>, std::function<void(int)>, int, float);
template Tween TweenValue(const Referable*, std::function<Vector2()>, std::function<void(Vector2)>, Vector2, float);
template Tween TweenValue(const Referable*, std::function<Vector3()>, std::function<void(Vector3)>, Vector3, float);
template Tween TweenValue(const Referable*, std::function<Color()>, std::function<void(Color)>, Color, float);

Tween TweenFloat(const Referable* target, float from, float to, float seconds, std::function<void(float)> set)
{
    return TweenFromTo(target, from, to, seconds, std::move(set));
}

Tween TweenInt(const Referable* target, int from, int to, float seconds, std::function<void(int)> set)
{
    return TweenFromTo(target, from, to, seconds, std::move(set));
}

Sequence::Sequence() : Tween(std::make_shared<SequenceState>()) {}

// An empty handle adds no step. The setters of Tween return a Tween&, so in a chain the steps have
// to come before them.
Sequence& Sequence::Append(Tween tween)
{
    Steps(_state).Append(tween._state);
    return *this;
}

Sequence& Sequence::Join(Tween tween)
{
    Steps(_state).Join(tween._state);
    return *this;
}

Sequence& Sequence::Insert(float time, Tween tween)
{
    Steps(_state).Insert(ToTicks(time), tween._state);
    return *this;
}

Sequence& Sequence::AppendInterval(float seconds)
{
    Steps(_state).Append(Interval(seconds));
    return *this;
}

Sequence& Sequence::AppendCallback(Callback<> callback)
{
    Steps(_state).Append(Moment(std::move(callback)));
    return *this;
}

Sequence& Sequence::InsertCallback(float time, Callback<> callback)
{
    Steps(_state).Insert(ToTicks(time), Moment(std::move(callback)));
    return *this;
}

float Sequence::Duration() const
{
    // A tick is a microsecond: 1500000 ticks give 1.5 s. Loops and delay of the sequence itself
    // aren't asked for here.
    return static_cast<float>(_state->Length()) / 1e6f;
}

void KillTweensOf(const Referable* target)
{
    TweenSystem::VisitRunning([target](TweenState& tween)
    {
        // Null ends nothing, not even the tweens that have no target.
        if (target && tween.Animates(*target))
            tween.End();
    });
}

void CompleteTweensOf(const Referable* target)
{
    // First all, since their callbacks start and end others.
    std::vector<TweenState*> tweens;
    TweenSystem::VisitRunning([&](TweenState& tween)
    {
        if (target && tween.Animates(*target))
            tweens.push_back(&tween);
    });
    // A tween started by one of these callbacks isn't in the list, so it isn't completed here.
    for (TweenState* tween : tweens)
        tween->Complete();
}

void KillTweensInside(const SceneObject& object)
{
    TweenSystem::VisitRunning([&object](TweenState& tween)
    {
        if (tween.AnimatesInside(object))
            tween.End();
    });
}
