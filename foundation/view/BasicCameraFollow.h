#pragma once
#include "engine/scene/Component.h"

// Unused: moves its own object slowly after a target, in x and y.
class BasicCameraFollow : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> followTarget;
    float moveSpeed = 0;

protected:
    void OnUpdate() override;
};
