#pragma once
#include "engine/scene/UiRect.h"
#include "engine/tween/Tween.h"

// A bar that fills from the left; its end stays round.
class ProgressBar : public Component
{
public:
    Ref<UiRect> Filled; // hangs on the left edge
    float FullWidth = 0;
    float ShortestWidth = 0; // both round ends

    float Share() const { return _share; } // 0 to 1
    void SetShare(float share);
    Tween ShareTo(float share, float seconds);

private:
    float _share = 0;
};
