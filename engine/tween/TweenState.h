#pragma once
#include <cstdint>
#include <functional>

#include "engine/core/Callback.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Changes.h"
#include "engine/tween/Ease.h"

// Microseconds: whole numbers, so that what belongs to one moment compares as equal.
using Ticks = int64_t;
Ticks ToTicks(double seconds);

// What all handles of a tween speak of. By itself it only lets time pass; values and sequences
// derive from it.
//
// Its time is driven by the frame, or by the sequence around it, from one moment at which something
// happens to the next: Show brings the values there, then RunDue makes that moment's callbacks.
// These may do anything, so after each of them the tween asks whether it can go on.
class TweenState : public Referable
{
public:
    static constexpr int Endless = -1;

    explicit TweenState(const Referable* target = nullptr, float seconds = 0);

    Ease ease;
    Ticks delay = 0;
    int loops = 1;
    bool isBackAndForth = false;
    bool isUnscaled = false;
    Changes changes = Changes::Nothing;
    Callback<> forgetStart; // so that it is read anew
    Callback<> onStart;
    Callback<> onUpdate;
    Callback<> onComplete;

    void SetOwner(const Component* owner);
    void EnterSequence(const TweenState& sequence); // also while it runs: its turn will come
    void LeaveSequence(); // the sequence has gone, and the tween with it
    bool IsInSequence() const { return _sequence; }
    bool IsInside(const TweenState& sequence) const; // also true for the sequence itself

    bool HasStarted() const { return _hasOwner; }
    bool IsRunning() const;
    bool CanGoOn() const; // false when it has ended, or what it belongs to or animates has gone
    void Complete();
    virtual void End();
    virtual void ForgetCallbacks(); // once it has ended: they may hold the tween itself

    bool Animates(const Referable& target) const; // its object, or any component of that
    bool AnimatesInside(const SceneObject& object) const;

    virtual Ticks Length() const { return _length; } // of one pass
    Ticks TotalLength() const;                       // with the delay and every pass

    Ticks Time() const { return _time; }
    Ticks NextMoment() const; // always later than Time()
    bool IsPlaying() const { return _phase == Phase::Playing; }
    virtual bool IsMoving() const { return false; } // it changes something at this moment, seen or not
    bool IsThrough() const { return _phase == Phase::Through || !IsIntact(); }

    void PlayUntil(Ticks time);
    void Show(Ticks time);
    void RunDue(Ticks time);
    virtual void RunUpdates();            // once a step, when the values have come to rest
    virtual void Rewind(bool isBackward); // to its beginning, or to its end to be played back
    virtual void Visit(const std::function<void(TweenState&)>& visit) { visit(*this); }

protected:
    int Passes() const;
    // Played back, a tween has its delay at the end.
    Ticks BeginTime() const { return _isBackward ? 0 : delay; }
    bool IsBackward() const { return _isBackward; }
    float Progress() const; // of a value between its two ends, eased

    virtual Ticks NextMomentWithin() const { return TotalLength(); }
    virtual void ShowValues() {}
    virtual void RunParts() {}
    virtual bool HasFurtherPass() const { return false; }

private:
    enum class Phase : uint8_t
    {
        Waiting,
        Playing,
        Through
    };

    const TweenState& Outermost() const { return _sequence ? _sequence->Outermost() : *this; }
    void EndOlderOnes();
    void ForgetPlaying() const;
    bool IsIntact() const;
    bool IsPlayedAgain() const;
    void Begin();
    void Finish();
    void TryToShowValues();
    void Run(const Callback<>& callback) const; // whatever it throws is logged

    Ticks _length;
    Ticks _time = -1; // before its first moment
    Phase _phase = Phase::Waiting;
    bool _hasBegun = false;
    bool _isBackward = false;
    bool _isCompleting = false;
    bool _isEnded = false;

    bool _hasOwner = false;
    bool _hasTarget;
    Ref<const Component> _owner;
    Ref<const Referable> _target;
    const SceneObject* _targetObject;
    const TweenState* _sequence = nullptr;
};
