/*
 * Finds the colliders at a point or along a line. They enter a shared list when constructed and
 * leave it when destroyed. A query first filters that list by layer, activity and matrix, then
 * asks each remaining collider through Contains or Crossing, and sorts the hits. The shapes do
 * their tests in the object's own space, so a box stays upright there however the object is
 * turned.
 */
#include "engine/input/Collider.h"

#include <algorithm>

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace
{
std::vector<Collider*>& AllColliders()
{
    // The list is never destroyed, so a collider that goes while the program exits still finds it.
    static std::vector<Collider*>& all = *new std::vector<Collider*>;
    return all;
}

// Needs a matrix that can be inverted; for the queries below, Answering has already left out the
// flat ones.
Vector2 ToLocal(const Collider& collider, Vector2 worldPoint)
{
    return collider.Object().WorldMatrix().WithoutDepth().Inverse().Apply(worldPoint).XY();
}
} // namespace

Collider::Collider()
{
    AllColliders().push_back(this);
}

Collider::~Collider()
{
    // The youngest ones tend to go first.
    auto& all = AllColliders();
    // The base of a reverse iterator lies one element further on, hence the step: in a, b, c,
    // finding b has its base at c, and the next one has it at b. The constructor guarantees that
    // there is something to find.
    all.erase(std::next(std::find(all.rbegin(), all.rend(), this)).base());
}

bool Collider::IsAnswering() const
{
    return !IsDestroyed() && IsActiveAndEnabled();
}

int Collider::Layer() const
{
    return Object().Layer();
}

bool BoxCollider::Contains(Vector2 worldPoint) const
{
    return LocalRect().Contains(ToLocal(*this, worldPoint));
}

Vector2 BoxCollider::ClosestPoint(Vector2 worldPoint) const
{
    // Clamping leaves a point inside the box where it is.
    const Rect box = LocalRect();
    const Vector2 point = ToLocal(*this, worldPoint);
    return Object().WorldMatrix().Apply(Vector2{std::clamp(point.x, box.min.x, box.max.x), std::clamp(point.y, box.min.y, box.max.y)}).XY();
}

Vector2 CircleCollider::ClosestPoint(Vector2 worldPoint) const
{
    const Vector2 way = ToLocal(*this, worldPoint) - Offset;
    const float distance = Distance(way, {});
    // The first case also keeps a point at the very centre from dividing by zero. With Radius 2
    // and a way of (3, 4), the distance is 5 and the factor 0.4, which gives (1.2, 1.6) on the
    // edge.
    return distance <= Radius ? worldPoint : Object().WorldMatrix().Apply(Offset + way * (Radius / distance)).XY();
}

float BoxCollider::Crossing(Vector2 worldFrom, Vector2 worldTo) const
{
    const Rect box = LocalRect();
    const Vector2 from = ToLocal(*this, worldFrom);
    const Vector2 way = ToLocal(*this, worldTo) - from;

    // The line is inside while it is between both pairs of sides.
    float enter = 0;
    float leave = 1;
    // Both ends are shares of the way, 0 at its start and 1 at its end. For sides at 0 and 2, a
    // start of -2 and a step of 8, the line is between them from 0.25 to 0.5.
    const auto cutBetween = [&](float start, float step, float low, float high)
    {
        // Parallel to these sides, the line is between them all along or not at all. As enter is
        // at least 0, a leave of -1 means a miss.
        if (step == 0)
        {
            if (start < low || start > high)
                leave = -1;
            return;
        }
        const float a = (low - start) / step;
        const float b = (high - start) / step;
        // A negative step reaches the high side first, so the smaller share is the entry.
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    };
    cutBetween(from.x, way.x, box.min.x, box.max.x);
    cutBetween(from.y, way.y, box.min.y, box.max.y);
    // A line that starts inside gives 0.
    return enter <= leave ? enter : -1;
}

bool CircleCollider::Contains(Vector2 worldPoint) const
{
    return Distance(ToLocal(*this, worldPoint), Offset) <= Radius;
}

float CircleCollider::Crossing(Vector2 worldFrom, Vector2 worldTo) const
{
    const Vector2 from = ToLocal(*this, worldFrom) - Offset;
    const Vector2 way = ToLocal(*this, worldTo) - Offset - from;
    // The same answer as the box gives. From here on the start is outside.
    if (from.Length() <= Radius)
        return 0;

    // |from + t * way| = Radius
    const float a = way.x * way.x + way.y * way.y;
    // Half of the usual middle term, so the formula needs neither the 4 nor the 2. With Radius 1,
    // from (-3, 0) and way (4, 0): a = 16, b = -12, c = 8, root = 16, enter = (12 - 4) / 16 = 0.5,
    // which is x = -1.
    const float b = from.x * way.x + from.y * way.y;
    const float c = from.x * from.x + from.y * from.y - Radius * Radius;
    const float root = b * b - a * c;
    // Either the way has no length, which would divide by zero, or the line passes the circle by.
    if (a == 0 || root < 0)
        return -1;
    const float enter = (-b - std::sqrt(root)) / a;
    // Below 0 the circle lies behind the start, above 1 beyond the end.
    return enter >= 0 && enter <= 1 ? enter : -1;
}

namespace
{
std::vector<Ref<Collider>> Answering(uint32_t layers)
{
    // One bit per layer: 5 picks layers 0 and 2. The shift needs a layer from 0 to 31.
    std::vector<Ref<Collider>> answering;
    for (Collider* collider : AllColliders())
        if ((layers >> collider->Layer() & 1) && collider->IsAnswering() && !collider->Object().WorldMatrix().IsFlat())
            answering.push_back(collider);
    return answering;
}

void SortFrontmostFirst(std::vector<Ref<Collider>>& colliders)
{
    if (colliders.size() < 2)
        return;
    Renderer::VisualsInOrder();
    // Stable, so colliders with equal draw order stay in the order of their construction.
    std::stable_sort(colliders.begin(), colliders.end(),
                     [](const auto& a, const auto& b) { return Renderer::DrawOrder(a->Object()) > Renderer::DrawOrder(b->Object()); });
}
} // namespace

Ref<Collider> Colliders::At(Vector2 worldPoint, uint32_t layers)
{
    const auto found = AllAt(worldPoint, layers);
    return found.empty() ? nullptr : found.front();
}

std::vector<Ref<Collider>> Colliders::AllAt(Vector2 worldPoint, uint32_t layers)
{
    auto found = Answering(layers);
    std::erase_if(found, [&](const auto& collider) { return !collider->Contains(worldPoint); });
    SortFrontmostFirst(found);
    return found;
}

std::vector<Ref<Collider>> Colliders::AlongRay(Vector2 from, Vector2 direction, float length, uint32_t layers)
{
    // Only the direction counts, not its length. Crossing then gives shares of `length`: 0.5 of 10
    // is 5 units away.
    const Vector2 to = from + direction.Normalized() * length;
    auto found = Answering(layers);
    std::erase_if(found, [&](const auto& collider) { return collider->Crossing(from, to) < 0; });
    SortFrontmostFirst(found);
    // Has to be the second sort and a stable one: colliders reached at the same share, such as all
    // those around the start with 0, stay frontmost first.
    std::stable_sort(found.begin(), found.end(),
                     [&](const auto& a, const auto& b) { return a->Crossing(from, to) < b->Crossing(from, to); });
    return found;
}
