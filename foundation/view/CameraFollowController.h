#pragma once
#include "engine/core/Callback.h"
#include "engine/render/Camera.h"
#include "engine/tween/Tween.h"

// A camera that follows a target softly, and can lean back when the player has won.
class CameraFollowController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _cameraFollow;
    bool _followX = false;
    bool _followY = false;
    bool _followZ = false;
    float _smoothTimeX = 0;
    float _smoothTimeY = 0.15f;
    float _smoothTimeZ = 0.15f;
    Vector3 _offset;
    Vector3 _winSequenceMoveOffset{-3, -15, 1};
    Vector3 _winSequenceRotateOffset{-20, 10, 0};
    Vector3 _initialCameraPosition{0, 17, 8};
    Vector3 _initialCameraRotation{62, 0, 0};

    void SetFollowTargetStatus(bool shouldFollowTarget) { _shouldFollowTarget = shouldFollowTarget; }
    void SetTargetTransform(Ref<SceneObject> targetTransform); // and jumps there
    void ChangeTargetTransform(Ref<SceneObject> targetTransform) { _targetTransform = targetTransform; }
    void MoveCameraSharp(Vector3 targetPos);
    float GetCameraOffsetZ() const { return _offset.z; }

    void PrepareCamera();
    void StartWinSequence(Callback<> onWinSequenceCompleted);
    void StopWinSequence(); // where it stands; the callback is dropped

protected:
    void OnLateUpdate() override;

private:
    Ref<SceneObject> _targetTransform;
    bool _shouldFollowTarget = false;
    Vector3 _referenceVelocity;
    Tween _winSequence;
};
