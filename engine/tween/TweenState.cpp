/*
 * Carries one tween through waiting, playing and through, in whole microseconds. PlayUntil hops
 * from moment to moment; at each, Show brings the values there, then RunDue begins or finishes the
 * tween and runs its callbacks. A callback may end the tween or destroy its owner or target, so
 * CanGoOn is asked again before going further. Tweens that declare changes are also listed under
 * the object they animate, and one that begins ends the older ones it covers.
 */
#include "engine/tween/TweenState.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <unordered_map>
#include <vector>

#include "engine/core/Console.h"
#include "engine/scene/World.h"

namespace
{
constexpr int WithoutEnd = std::numeric_limits<int>::max();
// A quarter of the range, so that adding a time to it can't overflow.
constexpr Ticks Never = std::numeric_limits<Ticks>::max() / 4;
constexpr double LongestTime = 1e6;

const SceneObject* ObjectOf(const Referable* target)
{
    if (const auto* component = dynamic_cast<const Component*>(target))
        return &component->Object();
    return dynamic_cast<const SceneObject*>(target);
}

// By the object that they animate: those that change what others could change too. It outlives them all.
auto& playing = *new std::unordered_map<const SceneObject*, std::vector<Ref<TweenState>>>;

} // namespace

Ticks ToTicks(double seconds)
{
    // Zero, negative and NaN seconds give 0, and 0.25 gives 250000. The cap keeps even infinity
    // within what llround can return.
    return seconds > 0 ? std::llround(std::min(seconds, LongestTime) * 1e6) : 0;
}

TweenState::TweenState(const Referable* target, float seconds)
    : _length(ToTicks(seconds)), _hasTarget(target), _target(target), _targetObject(ObjectOf(target))
{
}

void TweenState::SetOwner(const Component* owner)
{
    _owner = owner;
    _hasOwner = true;
}

void TweenState::EnterSequence(const TweenState& sequence)
{
    _sequence = &sequence;
    // Back to before the first moment: -1 and not 0, since PlayUntil(0) must still find the moment
    // at 0 ahead.
    _phase = Phase::Waiting;
    _time = -1;
    _hasBegun = false;
    if (forgetStart)
        forgetStart();
}

void TweenState::LeaveSequence()
{
    _sequence = nullptr;
    End();
}

bool TweenState::IsInside(const TweenState& sequence) const
{
    return this == &sequence || (_sequence && _sequence->IsInside(sequence));
}

bool TweenState::IsRunning() const
{
    // A part has no owner of its own and runs while the sequence around it does.
    return CanGoOn() && (_hasOwner || (_sequence && _sequence->IsRunning()));
}

bool TweenState::CanGoOn() const
{
    return IsIntact() && (!_sequence || _sequence->CanGoOn());
}

bool TweenState::IsIntact() const
{
    // An empty Ref can't tell "never given" from "gone", hence the two flags beside them.
    return !_isEnded && (!_hasOwner || _owner) && (!_hasTarget || _target);
}

void TweenState::Complete()
{
    if (!IsRunning() || _isCompleting)
        return;
    // An endless tween has no last value to jump to, so it ends where it is, without onComplete.
    if (Passes() == WithoutEnd || _phase == Phase::Through)
        return End();

    // At least one moment more: it may be asked in the middle of its last one.
    _isCompleting = true;
    PlayUntil(std::max(TotalLength(), _time + 1));
    if (CanGoOn()) // A callback has added steps.
        Finish();
}

void TweenState::End()
{
    _isEnded = true;
    if (changes != Changes::Nothing)
        ForgetPlaying();
    MarkDestroyed(); // Who waits for it goes on.
}

void TweenState::ForgetPlaying() const
{
    // The object may be gone already: its address serves only as a key and isn't followed.
    const auto found = playing.find(_targetObject);
    if (found == playing.end())
        return;
    std::erase_if(found->second, [this](const Ref<TweenState>& other) { return !other || other.Raw() == this; });
    if (found->second.empty())
        playing.erase(found);
}

void TweenState::ForgetCallbacks()
{
    onStart = onUpdate = onComplete = forgetStart = nullptr;
}

bool TweenState::Animates(const Referable& target) const
{
    return _target && (_target.Raw() == &target || (_targetObject && _targetObject == ObjectOf(&target)));
}

bool TweenState::AnimatesInside(const SceneObject& object) const
{
    // The target is asked first, since _targetObject is a plain pointer that doesn't notice when
    // the object goes.
    return _target && _targetObject && _targetObject->IsInside(object);
}

Ticks TweenState::TotalLength() const
{
    // The delay counts once, not for each pass: a delay of 500 and three passes of 1000 make 3500.
    const int passes = Passes();
    return passes == WithoutEnd ? Never : delay + Length() * passes;
}

int TweenState::Passes() const
{
    if (loops != Endless)
        return std::max(loops, 1);
    // A sequence couldn't wait for its end, and without length it would never let go of the frame.
    return _sequence || Length() == 0 ? 1 : WithoutEnd;
}

Ticks TweenState::NextMoment() const
{
    const Ticks next = _phase == Phase::Waiting ? BeginTime() : NextMomentWithin();
    // At least one tick on, or PlayUntil would never leave a moment that has passed. A tween
    // without delay or length gets 0 here from -1, and begins and finishes there.
    return std::max(next, _time + 1);
}

void TweenState::PlayUntil(Ticks time)
{
    while (_time < time && _phase != Phase::Through && !_isEnded)
    {
        const Ticks moment = std::min(NextMoment(), time);
        Show(moment);
        RunDue(moment);
    }
}

void TweenState::Show(Ticks time)
{
    _time = time;
    if (_phase == Phase::Playing && CanGoOn())
        TryToShowValues();
}

void TweenState::TryToShowValues()
{
    try
    {
        ShowValues();
    }
    catch (...)
    {
        const Component* const owner = Outermost()._owner.Get();
        Console::CurrentException(owner ? owner->Describe() : "");
        // Else the same exception would come again at each later moment.
        End();
    }
}

void TweenState::RunDue(Ticks time)
{
    if (!CanGoOn())
        return End();
    _time = time;
    if (_phase == Phase::Through || time < BeginTime())
        return;
    if (_phase == Phase::Waiting)
        Begin();
    RunParts();
    // The length is asked only now, as callbacks may have added steps.
    if (_time >= TotalLength() && CanGoOn())
        Finish();
}

void TweenState::Begin()
{
    _phase = Phase::Playing;
    if (changes != Changes::Nothing)
        EndOlderOnes();
    Run(onStart);
    _hasBegun = true;
    // The Show before this moment found the tween still waiting and left the values alone, so they
    // follow here, after onStart.
    Show(_time);
}

// Else an older one would go on when this one has ended, with a jump. One that changes more than this one
// keeps the rest.
void TweenState::EndOlderOnes()
{
    const auto isCovered = [this](Changes older)
    {
        // Covered means that no bit of the older one is missing here: 01 is covered by 11, but 11
        // isn't by 01.
        return older != Changes::Nothing && (static_cast<int>(older) & ~static_cast<int>(changes)) == 0;
    };
    // Collected first, because End takes the tween out of the very list that the loop walks.
    std::vector<Ref<TweenState>> ended;
    for (const auto& other : playing[_targetObject])
    {
        const bool isRival = other && other->IsPlaying() && &other->Outermost() != &Outermost();
        // Some changes are those of one component, not of the whole object.
        const bool isElsewhere = changes >= Changes::Alpha && other->_target.Raw() != _target.Raw();
        if (isRival && isCovered(other->changes) && !isElsewhere)
            ended.push_back(other);
    }
    for (const auto& other : ended)
        other->End();

    // Looked up anew: ending the others may have erased the whole entry. A tween that begins again
    // after a rewind may already be in it.
    auto& others = playing[_targetObject];
    if (std::ranges::find(others, Ref<TweenState>(this)) == others.end())
        others.push_back(this);
}

void TweenState::Finish()
{
    Run(onUpdate);
    if (!CanGoOn())
        return;
    // A part that a sequence will play again stays merely Through, so that Rewind can bring it
    // back.
    _phase = Phase::Through;
    if (_isCompleting || !IsPlayedAgain())
        End(); // Before the callback, which may start the next one in the same slot.
    Run(onComplete);
}

bool TweenState::IsPlayedAgain() const
{
    return _sequence && (_sequence->HasFurtherPass() || _sequence->IsPlayedAgain());
}

void TweenState::RunUpdates()
{
    if (onUpdate && _phase == Phase::Playing && CanGoOn())
        Run(onUpdate);
}

void TweenState::Rewind(bool isBackward)
{
    _phase = Phase::Waiting;
    _time = -1;
    _isBackward = isBackward;
    // Show would do nothing while waiting. Before the first beginning there is nothing to put
    // back.
    if (_hasBegun && CanGoOn())
        TryToShowValues();
}

void TweenState::Run(const Callback<>& callback) const
{
    const TweenState& outermost = Outermost();
    if (callback)
        World::RunGuarded(callback, outermost._owner.Get());
}

float TweenState::Progress() const
{
    const int passes = Passes();
    const bool endsAtStart = isBackAndForth && passes % 2 == 0;
    // Without length the value jumps at its beginning, from 0 to 1 or, played back, from 1 to 0.
    // An even number of passes back and forth leaves it at 0.
    if (_length == 0)
        return ease((_time >= BeginTime()) != _isBackward && !endsAtStart ? 1 : 0);

    const Ticks time = (_isBackward ? TotalLength() - _time : _time) - delay;
    // The clamp keeps the very end in the last pass, not at the start of one more. With delay 200,
    // length 1000 and two passes back and forth, time 1450 is 1250 after the delay: pass 1, t
    // 0.25, turned to 0.75.
    const Ticks pass = std::clamp<Ticks>(time / _length, 0, passes - 1);
    const float t = Clamp01(static_cast<float>(time - pass * _length) / static_cast<float>(_length));
    return ease(isBackAndForth && pass % 2 == 1 ? 1 - t : t);
}
