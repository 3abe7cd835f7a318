#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/UiRect.h"

enum class HandOrientation : int
{
    RIGHT = 0,
    LEFT = 1
};

// What stands elsewhere for left-handed players.
class HandOrientationElement : public Component
{
public:
    // Set by the template.
    Ref<UiRect> RectRoot;
    Ref<UiRect> LeftTransformRef;
    Ref<UiRect> RightTransformRef;

    void SetOrientation(HandOrientation orientation);

    // Gives a rectangle the layout of another one.
    static void CopyLayout(const UiRect& from, UiRect& to);
};
