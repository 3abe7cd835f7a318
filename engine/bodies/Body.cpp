#include "engine/bodies/Body.h"

#include "engine/bodies/Bodies.h"
#include "engine/scene/SceneObject.h"

void Body::OnEnable()
{
    _place = _placeBefore = _objectPlace = PlaceOfObject();
    Bodies::Add(*this);
}

void Body::OnDisable()
{
    Bodies::Remove(*this);
}

void Body::BeginStep()
{
    TakeOverMoves();
    _placeBefore = _place;
    PutObject(_place);
}

void Body::TakeOverMoves()
{
    const Place found = PlaceOfObject();
    if (found == _objectPlace)
        return;

    // Each for itself: who puts a thing to the other side of the screen leaves its fall alone.
    const auto takeOver = [&](auto coordinate)
    {
        if (coordinate(found) != coordinate(_objectPlace))
            coordinate(_place) = coordinate(_placeBefore) = coordinate(found);
    };
    takeOver([](auto& place) -> auto& { return place.position.x; });
    takeOver([](auto& place) -> auto& { return place.position.y; });
    takeOver([](auto& place) -> auto& { return place.turn; });
    _objectPlace = found;
}

void Body::PutObject(const Place& place)
{
    if (place == _objectPlace)
        return;
    SceneObject& object = Object();
    if (place.turn != _objectPlace.turn)
    {
        const Vector3 angles = object.Angles();
        object.SetAngles({angles.x, angles.y, place.turn});
    }
    object.SetPosition({place.position, object.Position().z});
    _objectPlace = PlaceOfObject();
}

void Body::Glide(float progress)
{
    TakeOverMoves();
    PutObject({Lerp(_placeBefore.position, _place.position, progress), Lerp(_placeBefore.turn, _place.turn, progress)});
}

Body::Place Body::PlaceOfObject() const
{
    const Matrix matrix = Object().WorldMatrix();
    const bool isUpright = matrix.axisX.y == 0 && matrix.axisY.y > 0;
    return {matrix.origin.XY(), isUpright ? 0 : matrix.Angles().z};
}
