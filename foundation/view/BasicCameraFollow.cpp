/*
 * Eases its object toward the target in x and y, with a velocity worked out anew from the
 * remaining distance at each update; z is kept.
 */
#include "foundation/view/BasicCameraFollow.h"

#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

void BasicCameraFollow::OnUpdate()
{
    if (!followTarget || Time::Delta() <= 0)
        return;

    const Vector3 position = Object().Position();
    const Vector2 target = followTarget->Position().XY();
    Vector2 velocity = (target - position.XY()) * moveSpeed;
    const Vector2 moved = SmoothDamp(position.XY(), target, velocity, 1, Time::Delta(), Time::Delta());
    Object().SetPosition({moved, position.z});
}
