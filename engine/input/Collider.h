#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Rect.h"
#include "engine/scene/Component.h"

// A shape that can be found by point and ray, and by which bodies touch each other; it answers on its
// object's layer while enabled.
class Collider : public Component
{
public:
    // For bodies.
    bool IsTrigger = false; // lets everything through, and hears of it
    float Friction = 0.2f;
    float Bounce = 0; // 1: leaves as fast as it came

    Collider();
    ~Collider() override;

    virtual bool Contains(Vector2 worldPoint) const = 0;
    // The share of the way at which a line enters the shape, 0 when it begins inside; -1 when it
    // misses it.
    virtual float Crossing(Vector2 from, Vector2 to) const = 0;
    virtual Vector2 ClosestPoint(Vector2 worldPoint) const = 0; // the point itself when it lies inside

    virtual bool IsAnswering() const; // active, enabled and not destroyed
    virtual int Layer() const;
};

class BoxCollider : public Collider
{
public:
    Vector2 Size{1, 1};
    Vector2 Offset;

    bool Contains(Vector2 worldPoint) const override;
    float Crossing(Vector2 from, Vector2 to) const override;
    Vector2 ClosestPoint(Vector2 worldPoint) const override;

protected:
    virtual Rect LocalRect() const { return Rect::FromCentre(Offset, Size); }
};

class CircleCollider : public Collider
{
public:
    float Radius = 0.5f;
    Vector2 Offset;

    bool Contains(Vector2 worldPoint) const override;
    float Crossing(Vector2 from, Vector2 to) const override;
    Vector2 ClosestPoint(Vector2 worldPoint) const override;
};

// Answers with this frame's places, frontmost (last drawn) first.
class Colliders
{
public:
    static constexpr uint32_t AllLayers = ~0u;
    static constexpr int UiLayer = 5; // every UI element that takes touches answers here

    static Ref<Collider> At(Vector2 worldPoint, uint32_t layers = AllLayers);
    static std::vector<Ref<Collider>> AllAt(Vector2 worldPoint, uint32_t layers = AllLayers);
    // Along a ray: the colliders that it crosses, nearest first.
    static std::vector<Ref<Collider>> AlongRay(Vector2 from, Vector2 direction, float length, uint32_t layers = AllLayers);
};
