#pragma once
#include "engine/scene/Component.h"

// Holds its object's body at one point, about which it turns like a door. An object that code moves
// takes its hinge along.
class Hinge : public Component
{
public:
    // All but the place may change at any time.
    Vector2 Offset; // where on the object it is

    bool HasLimits = false;
    float MinTurn = 0; // of the object, in degrees
    float MaxTurn = 0;

    bool HasMotor = false;
    float MotorSpeed = 0;     // degrees a second, anticlockwise
    float MotorTorque = 1e4f; // far more than this, and it is slow to turn back from a limit
};
