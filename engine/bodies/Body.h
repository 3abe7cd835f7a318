#pragma once
#include "engine/scene/Component.h"

enum class BodyKind
{
    Dynamic,   // falls, flies, is pushed about
    Kinematic, // moves by its own velocity only
    Static     // stands where it is put
};

// Makes the colliders on its object, and below it, one rigid thing that moves and touches others.
// Colliders below another body belong to that one.
//
// It moves in fixed steps, and is drawn between the last two. An object that code moves or turns
// is there at once.
class Body : public Component
{
public:
    // All of these may change at any time.
    BodyKind Kind = BodyKind::Dynamic;
    Vector2 Velocity;       // units a second
    float Spin = 0;         // degrees a second, anticlockwise
    float GravityScale = 1;
    bool HoldsX = false;    // nothing moves it sideways,
    bool HoldsY = false;    // up and down,
    bool HoldsTurn = false; // or turns it, but TurnTo and its own spin
    bool IsBullet = false;  // hits other moving bodies too, however fast it is

    // Turns it with the next step, without a jump.
    void TurnTo(float degrees) { _place.turn = degrees; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Bodies;
    friend class Solid;

    struct Place
    {
        Vector2 position;
        float turn = 0; // degrees
        bool operator==(const Place&) const = default;
    };

    void BeginStep();
    void TakeOverMoves();
    void PutObject(const Place& place);
    void Glide(float progress);
    Place PlaceOfObject() const;

    Place _place;       // after the last step
    Place _placeBefore; // one step earlier
    Place _objectPlace; // as it was put there
};
