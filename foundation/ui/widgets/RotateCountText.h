#pragma once
#include "engine/scene/Template.h"
#include "engine/ui/Text.h"

// Unused: a label in the world that says "+3" for a moment and goes back to the pool.
class RotateCountText : public Component
{
public:
    // Set by the template.
    Ref<::Text> Text;

    void Init(int rotateCount, Vector2 position);
};

extern const Template RotateCountTextTemplate;
