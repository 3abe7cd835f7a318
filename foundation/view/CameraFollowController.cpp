/*
 * Eases a camera toward its target plus an offset, each axis with its own switch and smoothing
 * time, in the late update. Following needs both a target and the follow status. The smoothing
 * velocity is kept between updates; PrepareCamera clears it and restores the starting pose. The
 * win sequence is a tween on the same camera.
 */
#include "foundation/view/CameraFollowController.h"

#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenTargets.h"
#include "plugins/kivo/KivoActionExtension.h"

void CameraFollowController::SetTargetTransform(Ref<SceneObject> targetTransform)
{
    // An empty target is allowed: following then stops and the camera stays where it is.
    _targetTransform = targetTransform;
    if (_targetTransform)
        MoveCameraSharp(_targetTransform->Position());
}

void CameraFollowController::MoveCameraSharp(Vector3 targetPos)
{
    _cameraFollow->Object().SetPosition(targetPos + _offset);
}

void CameraFollowController::OnLateUpdate()
{
    if (!_targetTransform || !_shouldFollowTarget)
        return;

    const Vector3 target = _targetTransform->Position() + _offset;
    Vector3 position = _cameraFollow->Object().Position();
    if (_followX)
        position.x = SmoothDamp(position.x, target.x, _referenceVelocity.x, _smoothTimeX, Time::Delta());
    if (_followY)
        position.y = SmoothDamp(position.y, target.y, _referenceVelocity.y, _smoothTimeY, Time::Delta());
    if (_followZ)
        position.z = SmoothDamp(position.z, target.z, _referenceVelocity.z, _smoothTimeZ, Time::Delta());
    _cameraFollow->Object().SetPosition(position);
}

void CameraFollowController::PrepareCamera()
{
    StopWinSequence();
    // Speed left from an earlier follow would carry over into the next smoothed step.
    _referenceVelocity = {};
    _cameraFollow->Object().SetPosition(_initialCameraPosition);
    _cameraFollow->Object().SetAngles(_initialCameraRotation);
}

void CameraFollowController::StartWinSequence(Callback<> onWinSequenceCompleted)
{
    StopWinSequence();

    // The offsets count from the pose at this moment: with the defaults, position 0, 17, 8 leads
    // to -3, 2, 9.
    const SceneObject& camera = _cameraFollow->Object();
    _winSequence = Sequence()
                       .Append(MoveTo(_cameraFollow, camera.Position() + _winSequenceMoveOffset, 0.8f))
                       .Join(RotateTo(_cameraFollow, camera.LocalAngles() + _winSequenceRotateOffset, 0.8f))
                       .OnComplete([onWinSequenceCompleted] { SafeInvoke(onWinSequenceCompleted); })
                       .Start(this);
}

void CameraFollowController::StopWinSequence()
{
    _winSequence.Kill();
}
