#pragma once
#include <vector>

#include "engine/input/Collider.h"

class Body;

// Two colliders have begun to touch, or have ceased to.
struct Contact
{
    Ref<Collider> one;
    Ref<Collider> other;
    bool hasBegun;
};

// Reckons how bodies move and what they meet. Only its source knows by which library.
class Solver
{
public:
    static void Add(Body& body);
    static void Remove(Body& body);

    // Takes place and velocity from every body and gives them back one fixed step later.
    static std::vector<Contact> Step();
};
