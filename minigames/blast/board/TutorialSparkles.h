#pragma once
#include "engine/scene/Component.h"

// Twinkle around the piece that a lesson is about.
class TutorialSparkles : public Component
{
public:
    void Show(Vector2 place);
    void Hide();

protected:
    void OnCreate() override;
};
