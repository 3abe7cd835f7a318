#pragma once
#include "engine/scene/Component.h"

// Begins the way to the first game once everything in the start-up scene runs.
class StarterSceneController : public Component
{
protected:
    void OnStart() override;
    int LoadOrder() const override { return 1000; }
};
