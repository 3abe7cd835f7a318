/*
 * Moves the camera sideways with its target, late in the frame, when the target has had its own
 * update.
 */
#include "minigames/arcade/flap/scene/MinigameFlapCameraFollowController.h"

void MinigameFlapCameraFollowController::OnLateUpdate()
{
    if (_targetTransform && _shouldFollowTarget)
        MoveCameraSharp();
}

void MinigameFlapCameraFollowController::MoveCameraSharp()
{
    const Vector3 place = Object().Position();
    // Doesn't check the target, so a caller from outside has to set one first.
    Object().SetPosition({_targetTransform->Position().x + _offsetX, place.y, place.z});
}
