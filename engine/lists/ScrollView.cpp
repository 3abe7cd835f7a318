#include "engine/lists/ScrollView.h"

#include <algorithm>

#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"

namespace
{
constexpr float SpeedLeftAfterSecond = 0.135f;
constexpr float SlowestGlide = 8;    // units a second
constexpr float CatchingSpeed = 150; // from here on a touch stops the list and presses nothing
constexpr float ReturnTime = 0.1f;   // from beyond an end
constexpr float SpeedPerNotch = 500; // of the mouse wheel
constexpr float Softness = 0.55f;
constexpr float Rounding = 0.01f;

// Beyond an end the content follows the finger less and less, never further than the view's size.
float Resist(float distance, float viewSize)
{
    const float pull = std::fabs(distance) * Softness / viewSize;
    return std::copysign(viewSize * pull / (1 + pull), distance);
}

float WithoutResistance(float distance, float viewSize)
{
    const float share = std::min(std::fabs(distance) / viewSize, 0.99f);
    return std::copysign(viewSize / Softness * share / (1 - share), distance);
}

// The step of one axis in one frame of free movement.
float Glide(float overshoot, float& velocity, float seconds)
{
    if (std::fabs(overshoot) > Rounding)
    {
        const float rest = SmoothDamp(overshoot, 0, velocity, ReturnTime, seconds);
        if (std::fabs(rest) > 0.25f)
            return rest - overshoot;
        velocity = 0;
        return -overshoot;
    }
    velocity *= std::pow(SpeedLeftAfterSecond, seconds);
    if (std::fabs(velocity) < SlowestGlide)
        velocity = 0;
    return velocity * seconds;
}
} // namespace

Vector2 ScrollView::NormalizedPosition() const
{
    const Vector2 hidden = ContentRect().Size() - ViewSize();
    const Vector2 before = Object().Rectangle()->LocalRect().min - ContentRect().min;
    return {hidden.x > 0 ? before.x / hidden.x : 0, hidden.y > 0 ? before.y / hidden.y : 1};
}

void ScrollView::SetNormalizedPosition(Vector2 position)
{
    const Vector2 hidden = ContentRect().Size() - ViewSize();
    const Vector2 wanted{hidden.x > 0 ? position.x : 0, hidden.y > 0 ? position.y : 1};
    const Vector2 before = Object().Rectangle()->LocalRect().min - ContentRect().min;
    MoveContent(before - hidden * wanted);
    _velocity = {};
}

bool ScrollView::Catch()
{
    const bool wasMoving = _velocity.Length() > CatchingSpeed;
    _velocity = {};
    return wasMoving;
}

void ScrollView::OnDragBegin(const PointerEvent& pointer)
{
    const Vector2 over = Overshoot();
    const Vector2 view = ViewSize();
    _isDragged = true;
    _fingerAtGrab = FingerPlace(pointer);
    _contentAtGrab =
        Content->AnchoredPosition() - over + Vector2{WithoutResistance(over.x, view.x), WithoutResistance(over.y, view.y)};
}

void ScrollView::OnDrag(const PointerEvent& pointer)
{
    if (!_isDragged)
        return;
    const Vector2 way = FingerPlace(pointer) - _fingerAtGrab;
    const Vector2 wanted = _contentAtGrab + way - Content->AnchoredPosition();
    MoveContent({ScrollsX ? wanted.x : 0, ScrollsY ? wanted.y : 0});

    const Vector2 over = Overshoot();
    const Vector2 view = ViewSize();
    MoveContent({ScrollsX ? Resist(over.x, view.x) - over.x : 0, ScrollsY ? Resist(over.y, view.y) - over.y : 0});
}

void ScrollView::OnDragEnd(const PointerEvent&)
{
    if (!std::exchange(_isDragged, false) || !Time::AreFramesLong())
        return;
    // A flick may begin and end in this very frame. Its finger was at least so fast, unless it has only rolled off.
    constexpr float longestRoll = 30;
    if (Distance(Content->AnchoredPosition(), _lastPosition) < longestRoll)
        return;
    const Vector2 speed = SpeedUnderFinger(Time::LongerDelta());
    if (speed.Length() > _velocity.Length())
        _velocity = speed;
}

void ScrollView::OnEnable()
{
    if (Content)
        _lastPosition = Content->AnchoredPosition();
}

void ScrollView::OnUpdate()
{
    if (Input::Wheel() == 0 || !ScrollsY)
        return;
    const auto element = UiPointers::ElementAt(Input::PointerPosition());
    if (element && element->Object().FindInParents<ScrollView>() == this)
        _velocity.y -= Input::Wheel() * SpeedPerNotch;
}

// After the updates and tweens, which may move the content too.
void ScrollView::OnLateUpdate()
{
    const float seconds = Time::UnscaledDelta();
    if (!Content || seconds <= 0)
        return;

    if (_isDragged)
        _velocity = SpeedUnderFinger(seconds);
    else
    {
        const Vector2 over = Overshoot();
        MoveContent({ScrollsX ? Glide(over.x, _velocity.x, seconds) : 0, ScrollsY ? Glide(over.y, _velocity.y, seconds) : 0});
    }

    if (std::exchange(_lastPosition, Content->AnchoredPosition()) != Content->AnchoredPosition())
        _scrolled.Raise(NormalizedPosition());
}

void ScrollView::OnDisable()
{
    _isDragged = false;
    _velocity = {};
}

// What the content keeps when it is let go now.
Vector2 ScrollView::SpeedUnderFinger(float seconds) const
{
    const Vector2 now = (Content->AnchoredPosition() - _lastPosition) / seconds;
    return Lerp(_velocity, now, 1 - std::exp(-25 * seconds));
}

Vector2 ScrollView::FingerPlace(const PointerEvent& pointer) const
{
    return Object().WorldMatrix().Inverse().Apply(pointer.world).XY();
}

Vector2 ScrollView::ViewSize() const
{
    return Object().Rectangle()->Size();
}

Rect ScrollView::ContentRect() const
{
    const Rect own = Content->LocalRect();
    const Vector2 place = Content->Object().LocalPosition().XY();
    const Vector2 scale = Content->Object().LocalScale().XY();
    return {place + own.min * scale, place + own.max * scale};
}

// How far the content lies inside its ends. A content smaller than the view keeps to the top left.
Vector2 ScrollView::Overshoot() const
{
    const Rect view = Object().Rectangle()->LocalRect();
    const Rect content = ContentRect();
    const Vector2 low = content.min - view.min;
    const Vector2 high = content.max - view.max;
    return {high.x - low.x <= 0 ? low.x : std::max(low.x, 0.0f) + std::min(high.x, 0.0f),
            high.y - low.y <= 0 ? high.y : std::max(low.y, 0.0f) + std::min(high.y, 0.0f)};
}

void ScrollView::MoveContent(Vector2 by)
{
    Content->SetAnchoredPosition(Content->AnchoredPosition() + by);
}
