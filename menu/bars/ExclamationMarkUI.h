#pragma once
#include "engine/tween/TweenTargets.h"

// A mark that something new waits.
class ExclamationMarkUI : public Component
{
public:
    bool IsVisible() const { return Object().IsActiveSelf(); }
    void Show();
    void Hide(bool closeWithAnim = false);
};
