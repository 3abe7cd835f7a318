#pragma once
#include "engine/tween/Tween.h"

// Holds one tween of one kind for a component: `TweenSlot _bounce{this};`
// A start while it runs returns the running one and drops the new arguments.
class TweenSlot
{
public:
    explicit TweenSlot(const Component* owner) : _owner(owner) {}

    Tween Start(Tween tween)
    {
        if (!_tween.IsRunning())
            _tween = tween.Start(_owner);
        return _tween;
    }
    void Stop() { _tween.Kill(); }
    bool IsRunning() const { return _tween.IsRunning(); }

private:
    const Component* _owner;
    Tween _tween;
};
