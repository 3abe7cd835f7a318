#pragma once
#include "engine/tween/TweenTargets.h"

// Lets a button that is offered only now and then come up softly.
class PopIn : public Component
{
protected:
    void OnEnable() override
    {
        Object().SetLocalScale(0.5f);
        ScaleTo(this, 1, 0.25f).SetEase(Ease::OutBack).Start(this);
    }
};
