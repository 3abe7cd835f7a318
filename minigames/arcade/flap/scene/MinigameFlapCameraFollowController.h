#pragma once
#include "engine/scene/SceneObject.h"

// Keeps its own object, the camera, ahead of the pet, and always at the same height.
class MinigameFlapCameraFollowController : public Component
{
public:
    // Set by the scene.
    float _offsetX = 0;

    void SetTargetTransform(Ref<SceneObject> targetTransform) { _targetTransform = targetTransform; }
    void SetFollowTargetStatus(bool shouldFollowTarget) { _shouldFollowTarget = shouldFollowTarget; }
    void MoveCameraSharp(); // before the frame's end

protected:
    void OnLateUpdate() override;

private:
    Ref<SceneObject> _targetTransform;
    bool _shouldFollowTarget = false;
};
