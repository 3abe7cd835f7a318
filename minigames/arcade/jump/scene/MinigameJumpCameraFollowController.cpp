/*
 * Raises the camera late in the frame, so that its target is never left more than _offsetY above
 * the middle.
 */
#include "minigames/arcade/jump/scene/MinigameJumpCameraFollowController.h"

#include "engine/scene/SceneObject.h"

void MinigameJumpCameraFollowController::OnLateUpdate()
{
    if (!_shouldFollowTarget || !_targetTransform)
        return;
    const Vector3 place = _cameraFollow->Object().Position();
    const float wanted = _targetTransform->Position().y - _offsetY;
    if (wanted > place.y)
        _cameraFollow->Object().SetPosition({place.x, wanted, place.z});
}
