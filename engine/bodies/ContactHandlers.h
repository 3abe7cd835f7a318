#pragma once
#include "engine/input/Collider.h"

// What bodies do to each other is told when the step is over. Each kind of event goes to the nearest
// component upward from either collider that handles it; a collider that has gone meanwhile neither
// hears nor is heard of.

// Two solid colliders.
class ContactHandler
{
public:
    virtual ~ContactHandler() = default;
    virtual void OnContactBegan(Collider& other) = 0;
    virtual void OnContactEnded(Collider& /*other*/) {}
};

// One or both of them a trigger.
class TriggerHandler
{
public:
    virtual ~TriggerHandler() = default;
    virtual void OnTriggerEntered(Collider& other) = 0;
    virtual void OnTriggerLeft(Collider& /*other*/) {}
};
