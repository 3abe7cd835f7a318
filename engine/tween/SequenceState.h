#pragma once
#include <memory>
#include <vector>

#include "engine/tween/TweenState.h"

// A time line of tweens. Its callbacks and intervals are tweens too, which animate nothing.
class SequenceState final : public TweenState
{
public:
    ~SequenceState() override;

    void Append(std::shared_ptr<TweenState> tween);
    void Join(std::shared_ptr<TweenState> tween); // beside the last appended one
    void Insert(Ticks begin, std::shared_ptr<TweenState> tween);

    Ticks Length() const override;
    void End() override;
    void ForgetCallbacks() override;
    void RunUpdates() override;
    bool IsMoving() const override;
    void Rewind(bool isBackward) override;
    void Visit(const std::function<void(TweenState&)>& visit) override;

protected:
    Ticks NextMomentWithin() const override;
    void ShowValues() override;
    void RunParts() override;
    bool HasFurtherPass() const override { return _pass + 1 < Passes(); }

private:
    struct Part
    {
        Ticks begin;
        std::shared_ptr<TweenState> tween;
    };

    void BeginPass();
    Ticks PassBegin() const { return BeginTime() + _timeOfPasses; }
    Ticks BeginOf(const Part& part) const; // in its own time

    std::vector<Part> _parts;          // in order of insertion, as their callbacks run
    std::vector<std::size_t> _byBegin; // as their values are shown: the later one wins
    Ticks _lastAppended = 0;

    int _pass = 0;
    Ticks _timeOfPasses = 0; // of those before this one
    bool _isPassBackward = false;
    Ticks _passLength = 0; // at its beginning, for a pass that is played back
};
