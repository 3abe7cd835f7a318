#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

// Tweens of an object's place. Each takes the object or any component of it.
class TweenTarget
{
public:
    TweenTarget(SceneObject& object) : object(object) {}
    TweenTarget(SceneObject* object) : object(*object) {}
    TweenTarget(Component* component) : object(component->Object()) {}
    TweenTarget(const Ref<SceneObject>& object) : object(*object) {}
    template <class T>
    TweenTarget(const Ref<T>& component) : object(component->Object())
    {
    }
    SceneObject& object;
};

Tween MoveTo(TweenTarget target, Vector3 position, float seconds);
Tween MoveXTo(TweenTarget target, float x, float seconds);
Tween MoveYTo(TweenTarget target, float y, float seconds);
Tween LocalMoveTo(TweenTarget target, Vector3 position, float seconds);
Tween LocalMoveXTo(TweenTarget target, float x, float seconds);
Tween LocalMoveYTo(TweenTarget target, float y, float seconds);
Tween MoveAlong(TweenTarget target, std::vector<Vector3> points, float seconds); // a smooth curve through world points

Tween AnchoredMoveTo(TweenTarget target, Vector2 position, float seconds);
Tween AnchoredMoveXTo(TweenTarget target, float x, float seconds);
Tween AnchoredMoveYTo(TweenTarget target, float y, float seconds);
Tween SizeTo(TweenTarget target, Vector2 sizeDelta, float seconds);

Tween ScaleTo(TweenTarget target, float scale, float seconds);
Tween ScaleTo(TweenTarget target, Vector3 scale, float seconds);
Tween ScaleXTo(TweenTarget target, float scale, float seconds);
Tween ScaleYTo(TweenTarget target, float scale, float seconds);

Tween RotateTo(TweenTarget target, float degrees, float seconds); // the shorter way about z
Tween RotateBy(TweenTarget target, float degrees, float seconds); // also more than a full turn
Tween RotateTo(TweenTarget target, Vector3 localAngles, float seconds); // as given, axis by axis

struct ShakeOptions
{
    int count = 10;          // swings in a second
    float randomness = 90;   // degrees by which a swing's direction may stray
    bool isFading = true;
};
Tween ShakePosition(TweenTarget target, float seconds, Vector3 strength, ShakeOptions options = {});
Tween ShakeScale(TweenTarget target, float seconds, Vector3 strength, ShakeOptions options = {});
Tween PunchScale(TweenTarget target, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchPosition(TweenTarget target, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(TweenTarget target, float byDegrees, float seconds, int vibrato = 10, float elasticity = 1);
