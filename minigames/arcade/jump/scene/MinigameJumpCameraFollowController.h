#pragma once
#include "engine/render/Camera.h"

// Rises with its target, and never falls.
class MinigameJumpCameraFollowController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _cameraFollow;
    float _offsetY = 0; // of the target above the middle, before the camera moves

    void SetTargetTransform(Ref<SceneObject> target) { _targetTransform = target; }
    void SetFollowTargetStatus(bool shouldFollow) { _shouldFollowTarget = shouldFollow; }

protected:
    void OnLateUpdate() override;

private:
    Ref<SceneObject> _targetTransform;
    bool _shouldFollowTarget = false;
};
