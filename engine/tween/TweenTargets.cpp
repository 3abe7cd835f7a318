/*
 * Builds tweens for the place, size, scale and angles of an object or its rectangle. Change and
 * ChangeAxis go from the current value to a given one, while ChangeFromBegin runs a number from 0
 * to 1 and computes the value from that and the one found at the beginning. Curves, turns by
 * degrees, shakes and punches rest on the latter. Most also declare what they change, by which
 * TweenState decides which older tweens to end.
 */
#include "engine/tween/TweenTargets.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>
#include <optional>

#include "engine/core/Random.h"
#include "engine/scene/UiRect.h"
#include "engine/tween/SmoothCurve.h"

namespace
{
// The name alone is ambiguous as a template argument, so the cast picks the overload that takes a
// vector.
constexpr auto SetScale = static_cast<void (SceneObject::*)(Vector3)>(&SceneObject::SetLocalScale);

UiRect& RectangleOf(const TweenTarget& target)
{
    // Thrown when the tween is made, not when it first plays.
    if (!target.object.Rectangle())
        throw MissingReference(typeid(UiRect));
    return *target.object.Rectangle();
}

// A property of a scene object or a rectangle, given by the operations that read and write it.
template <auto Get, auto Set, class Target, class T>
Tween Change(Target& object, T to, float seconds)
{
    // The closures outlive this call, and a Ref notices when the object goes.
    const Ref<Target> target(&object);
    return TweenValue<T>(
        &object, [target] { return ((*target).*Get)(); }, [target](T value) { ((*target).*Set)(value); }, to, seconds);
}

// One axis of it, so that another tween can move the others.
template <auto Get, auto Set, auto Axis, class Target>
Tween ChangeAxis(Target& object, float to, float seconds)
{
    const Ref<Target> target(&object);
    const auto set = [target](float value)
    {
        // The whole value is read again each time and only one axis replaced. A value kept from
        // the beginning would undo what another tween does to the other axes.
        auto all = ((*target).*Get)();
        all.*Axis = value;
        ((*target).*Set)(all);
    };
    return TweenValue<float>(&object, [target] { return ((*target).*Get)().*Axis; }, set, to, seconds);
}

// valueAt(begin, t) gives the value from the one at which the tween begins and a time from 0 to 1.
template <auto Get, auto Set, class Function>
Tween ChangeFromBegin(SceneObject& object, float seconds, Function valueAt)
{
    // Shared, so that the callback which forgets the beginning reaches the same value that the
    // setter uses.
    const auto begin = std::make_shared<std::optional<Vector3>>();
    const auto set = [target = Ref<SceneObject>(&object), valueAt, begin](float t) mutable
    {
        // Read with the first value shown, not when the tween is made: a step in a sequence starts
        // from where the steps before it have left the object.
        if (!*begin)
            *begin = ((*target).*Get)();
        ((*target).*Set)(valueAt(**begin, t));
    };
    return TweenFloat(&object, 0, 1, seconds, set).OnForgetStart([begin] { begin->reset(); });
}
} // namespace

Tween MoveTo(TweenTarget target, Vector3 position, float seconds)
{
    return Change<&SceneObject::Position, &SceneObject::SetPosition>(target.object, position, seconds).SetChanges(Changes::Place);
}

Tween MoveXTo(TweenTarget target, float x, float seconds)
{
    return ChangeAxis<&SceneObject::Position, &SceneObject::SetPosition, &Vector3::x>(target.object, x, seconds).SetChanges(Changes::PlaceX);
}

Tween MoveYTo(TweenTarget target, float y, float seconds)
{
    return ChangeAxis<&SceneObject::Position, &SceneObject::SetPosition, &Vector3::y>(target.object, y, seconds).SetChanges(Changes::PlaceY);
}

Tween LocalMoveTo(TweenTarget target, Vector3 position, float seconds)
{
    // The same Changes as for a move in world space, since both write one place: the later to
    // begin ends the other, unless they belong to one sequence.
    return Change<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(target.object, position, seconds).SetChanges(Changes::Place);
}

Tween LocalMoveXTo(TweenTarget target, float x, float seconds)
{
    return ChangeAxis<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition, &Vector3::x>(target.object, x, seconds).SetChanges(Changes::PlaceX);
}

Tween LocalMoveYTo(TweenTarget target, float y, float seconds)
{
    return ChangeAxis<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition, &Vector3::y>(target.object, y, seconds).SetChanges(Changes::PlaceY);
}

Tween MoveAlong(TweenTarget target, std::vector<Vector3> points, float seconds)
{
    const auto placeAt = [points, curve = std::optional<SmoothCurve>()](Vector3 begin, float t) mutable
    {
        // Built with the first value, when the beginning is known. If the last point is 10 away, a
        // first point within 0.01 counts as the object's own place; otherwise that place is put in
        // front. Without points, the curve gets this place alone.
        if (!curve)
        {
            // The object's own place may already be the first point.
            if (points.empty() || Distance(begin, points.front()) > 0.001f * Distance(begin, points.back()))
                points.insert(points.begin(), begin);
            curve.emplace(points);
        }
        return curve->At(t);
    };
    return ChangeFromBegin<&SceneObject::Position, &SceneObject::SetPosition>(target.object, seconds, placeAt).SetChanges(Changes::Place);
}

Tween AnchoredMoveTo(TweenTarget target, Vector2 position, float seconds)
{
    // The rectangle is the target here, not the scene object; ObjectOf still finds the object it
    // belongs to.
    return Change<&UiRect::AnchoredPosition, &UiRect::SetAnchoredPosition>(RectangleOf(target), position, seconds).SetChanges(Changes::Place);
}

Tween AnchoredMoveXTo(TweenTarget target, float x, float seconds)
{
    return ChangeAxis<&UiRect::AnchoredPosition, &UiRect::SetAnchoredPosition, &Vector2::x>(RectangleOf(target), x, seconds).SetChanges(Changes::PlaceX);
}

Tween AnchoredMoveYTo(TweenTarget target, float y, float seconds)
{
    return ChangeAxis<&UiRect::AnchoredPosition, &UiRect::SetAnchoredPosition, &Vector2::y>(RectangleOf(target), y, seconds).SetChanges(Changes::PlaceY);
}

Tween SizeTo(TweenTarget target, Vector2 sizeDelta, float seconds)
{
    return Change<&UiRect::SizeDelta, &UiRect::SetSizeDelta>(RectangleOf(target), sizeDelta, seconds).SetChanges(Changes::Size);
}

Tween ScaleTo(TweenTarget target, float scale, float seconds)
{
    // The braces make a vector, which leads to the other overload and not back into this one. All
    // three axes get the same scale.
    return ScaleTo(target, {scale, scale, scale}, seconds);
}

Tween ScaleTo(TweenTarget target, Vector3 scale, float seconds)
{
    return Change<&SceneObject::LocalScale, SetScale>(target.object, scale, seconds).SetChanges(Changes::Scale);
}

Tween ScaleXTo(TweenTarget target, float scale, float seconds)
{
    return ChangeAxis<&SceneObject::LocalScale, SetScale, &Vector3::x>(target.object, scale, seconds).SetChanges(Changes::ScaleX);
}

Tween ScaleYTo(TweenTarget target, float scale, float seconds)
{
    return ChangeAxis<&SceneObject::LocalScale, SetScale, &Vector3::y>(target.object, scale, seconds).SetChanges(Changes::ScaleY);
}

Tween RotateTo(TweenTarget target, float degrees, float seconds)
{
    const auto anglesAt = [degrees](Vector3 begin, float t)
    {
        // The remainder lies between -180 and 180. From 350 to 10 it is 20, so the angle runs from
        // -10, which looks the same as 350, up to 10. Counting back from the goal makes it end
        // exactly on the given degrees.
        const float way = std::remainder(degrees - begin.z, 360.0f);
        return Vector3(begin.x, begin.y, degrees - way * (1 - t));
    };
    return ChangeFromBegin<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>(target.object, seconds, anglesAt).SetChanges(Changes::Turn);
}

Tween RotateBy(TweenTarget target, float degrees, float seconds)
{
    // Not reduced to one turn: 720 goes round twice.
    const auto anglesAt = [degrees](Vector3 begin, float t) { return begin + Vector3(0, 0, degrees * t); };
    return ChangeFromBegin<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>(target.object, seconds, anglesAt).SetChanges(Changes::Turn);
}

Tween RotateTo(TweenTarget target, Vector3 localAngles, float seconds)
{
    // No shorter way is sought here: z from 350 to 10 goes back through 340 degrees.
    return Change<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>(target.object, localAngles, seconds).SetChanges(Changes::Turn);
}

// Shakes and punches are swings: each goes out in its own direction and comes back.
namespace
{
std::vector<Vector3> RestingSwings(int perSecond, float seconds)
{
    // Ten per second give 5 swings in half a second. In 0.1 seconds they would give just one, so
    // there are at least two, one for each side.
    return std::vector<Vector3>(std::max(2L, std::lround(static_cast<float>(perSecond) * seconds)));
}

std::vector<Vector3> ShakeSwings(float seconds, Vector3 strength, const ShakeOptions& options)
{
    auto swings = RestingSwings(options.count, seconds);
    // With one axis the angle starts at 0 and y takes the cosine too, so the first swing has the
    // full strength whichever axis it is. With two, the first direction is random. The z of the
    // strength isn't used.
    const bool hasOneAxis = strength.x == 0 || strength.y == 0;
    float direction = hasOneAxis ? 0 : Random::Range(0.0f, 360.0f);
    float force = 1;
    for (Vector3& swing : swings)
    {
        const float angle = direction * std::numbers::pi_v<float> / 180;
        const float x = std::cos(angle);
        const float y = hasOneAxis ? x : std::sin(angle);
        swing = Vector3(strength.x * x, strength.y * y) * force;

        // Half a turn leads to the opposite side, and the random part keeps the swings off a
        // single line.
        direction += 180 + Random::Range(-options.randomness, options.randomness);
        // Five swings get the forces 1, 0.8, 0.6, 0.4 and 0.2.
        if (options.isFading)
            force -= 1.0f / static_cast<float>(swings.size());
    }
    return swings;
}

std::vector<Vector3> PunchSwings(float seconds, Vector3 by, int vibrato, float elasticity)
{
    auto swings = RestingSwings(vibrato, seconds);
    for (std::size_t i = 0; i < swings.size(); ++i)
    {
        // Every second swing goes to the other side, scaled by the elasticity. Five swings by 10
        // with elasticity 0.5 reach 10, -4, 6, -2 and 2; with 0 nothing goes beyond the beginning.
        const float force = 1 - static_cast<float>(i) / static_cast<float>(swings.size());
        swings[i] = by * (i % 2 == 0 ? force : -force * elasticity);
    }
    return swings;
}

template <auto Get, auto Set>
Tween Swing(SceneObject& object, float seconds, std::vector<Vector3> swings)
{
    const auto valueAt = [swings = std::move(swings)](Vector3 begin, float t)
    {
        // Both ends give exactly the beginning, so nothing is left over from the sine. This also
        // keeps the index below in range, as t = 1 would point past the last swing.
        if (t <= 0 || t >= 1)
            return begin;
        // The whole part picks the swing, the fraction the place in its half sine wave. With five
        // swings, t = 0.3 gives 1.5: swing 1 at its farthest.
        const float place = t * static_cast<float>(swings.size());
        const float whole = std::floor(place);
        return begin + swings[static_cast<std::size_t>(whole)] * std::sin((place - whole) * std::numbers::pi_v<float>);
    };
    // Linear, so that all swings take equally long. No Changes are set, unlike for the tweens
    // above.
    return ChangeFromBegin<Get, Set>(object, seconds, valueAt).SetEase(Ease::Linear);
}
} // namespace

Tween ShakePosition(TweenTarget target, float seconds, Vector3 strength, ShakeOptions options)
{
    const auto swings = ShakeSwings(seconds, strength, options);
    // The local place, so that a parent may move meanwhile without the shake pulling the object
    // back.
    return Swing<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(target.object, seconds, swings);
}

Tween ShakeScale(TweenTarget target, float seconds, Vector3 strength, ShakeOptions options)
{
    return Swing<&SceneObject::LocalScale, SetScale>(target.object, seconds, ShakeSwings(seconds, strength, options));
}

Tween PunchScale(TweenTarget target, Vector3 by, float seconds, int vibrato, float elasticity)
{
    return Swing<&SceneObject::LocalScale, SetScale>(target.object, seconds, PunchSwings(seconds, by, vibrato, elasticity));
}

Tween PunchPosition(TweenTarget target, Vector3 by, float seconds, int vibrato, float elasticity)
{
    const auto swings = PunchSwings(seconds, by, vibrato, elasticity);
    return Swing<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(target.object, seconds, swings);
}

Tween PunchRotation(TweenTarget target, float byDegrees, float seconds, int vibrato, float elasticity)
{
    // Only z turns, as in the plane of the screen.
    const auto swings = PunchSwings(seconds, {0, 0, byDegrees}, vibrato, elasticity);
    return Swing<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>(target.object, seconds, swings);
}
