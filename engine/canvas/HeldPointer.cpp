#include "engine/canvas/HeldPointer.h"

#include "engine/canvas/Canvas.h"
#include "engine/core/Time.h"
#include "engine/render/Screen.h"
#include "engine/scene/Handler.h"
#include "engine/scene/World.h"

namespace
{
constexpr float DragDistance = 0.02f; // of the screen's width

template <class Handler>
Component& ComponentOf(const Ref<Handler>& handler)
{
    return dynamic_cast<Component&>(*handler);
}

template <class Handler>
bool HasGone(const Ref<Handler>& handler)
{
    return !handler || !ComponentOf(handler).IsActiveAndEnabled();
}

template <class Handler>
Ref<Handler> FindHandler(const Ref<UiVisual>& element)
{
    return element ? FindHandler<Handler>(element->Object()) : nullptr;
}
} // namespace

HeldPointer::HeldPointer(const Touch& touch, const Ref<UiVisual>& pressed, bool mayPress)
    : _touch(touch), _since(Time::UnscaledNow()), _drag(FindHandler<DragHandler>(pressed))
{
    const auto press = FindHandler<PressHandler>(pressed);
    if (!mayPress && IsDraggedItself(press))
        _drag = nullptr;
    if (Catches(pressed) || !mayPress)
        return;
    _click = FindHandler<ClickHandler>(pressed);
    _press = press;
    Tell(_press, &PressHandler::OnPointerDown);
}

bool HeldPointer::Holds(const Ref<UiVisual>& element) const
{
    return (_press && FindHandler<PressHandler>(element) == _press) || (_click && FindHandler<ClickHandler>(element) == _click);
}

// As a slider or a card is, unlike a list.
bool HeldPointer::IsDraggedItself(const Ref<PressHandler>& press) const
{
    return press && _drag && &ComponentOf(press).Object() == &ComponentOf(_drag).Object();
}

void HeldPointer::Step(const Touch& touch, const Ref<UiVisual>& elementBelow, bool isItsTurn)
{
    _touch = touch;
    ForgetWhoHasGone();
    if (touch.phase == TouchPhase::Cancelled || (touch.phase == TouchPhase::Ended && !isItsTurn))
        return Cancel();

    const bool isOver = FindHandler<PressHandler>(elementBelow) == _press;
    if (_press && isOver != std::exchange(_isOver, isOver))
        World::RunGuarded([&] { _press->OnPointerOver(isOver); }, &ComponentOf(_press));

    if (isItsTurn)
        Drag();
    if (touch.phase == TouchPhase::Ended)
        Release(elementBelow);
}

bool HeldPointer::HasLeftStart(const Touch& touch)
{
    return Distance(touch.position, touch.start) >= DragDistance * Screen::Width();
}

bool HeldPointer::Catches(const Ref<UiVisual>& element)
{
    bool isCaught = false;
    if (const auto drag = FindHandler<DragHandler>(element))
        World::RunGuarded([&] { isCaught = drag->Catch(); }, &ComponentOf(drag));
    return isCaught;
}

bool HeldPointer::IsDragWanted() const
{
    bool isWanted = false;
    World::RunGuarded([&] { isWanted = _drag->WantsDrag(EventFor(ComponentOf(_drag))); }, &ComponentOf(_drag));
    return isWanted;
}

void HeldPointer::PressNothing()
{
    _click = nullptr;
    EndPress();
}

void HeldPointer::Cancel()
{
    _isCancelled = true;
    _click = nullptr;
    Release(nullptr);
}

void HeldPointer::ForgetWhoHasGone()
{
    if (HasGone(_press))
        EndPress();
    if (HasGone(_click))
        _click = nullptr;
    if (HasGone(_drag))
    {
        if (_isDragging)
            Tell(_drag, &DragHandler::OnDragEnd);
        _drag = nullptr;
    }
}

void HeldPointer::Drag()
{
    if (!_drag)
        return;
    if (!_isDragging)
    {
        if (!HasLeftStart(_touch))
            return;
        if (!IsDragWanted())
        {
            _drag = nullptr;
            return;
        }
        _isDragging = true;
        _click = nullptr;
        if (!IsDraggedItself(_press)) // else it stays pressed
            EndPress();
        const Vector2 position = std::exchange(_touch.position, DragStart());
        Tell(_drag, &DragHandler::OnDragBegin);
        _touch.position = position;
    }
    if (_touch.delta != Vector2{})
        Tell(_drag, &DragHandler::OnDrag);
}

// Where frames are long it has gone on since it left its start, unseen: that way is a part of the drag.
Vector2 HeldPointer::DragStart() const
{
    const float way = DragDistance * Screen::Width();
    const bool hasWaited = Distance(_touch.position - _touch.delta, _touch.start) >= way;
    if (hasWaited || !Time::AreFramesLong())
        return _touch.position;
    return Lerp(_touch.start, _touch.position, way / Distance(_touch.start, _touch.position));
}

void HeldPointer::Release(const Ref<UiVisual>& elementBelow)
{
    _clicked = _click && FindHandler<ClickHandler>(elementBelow) == _click ? _click : nullptr;
    _hasClicked = static_cast<bool>(_clicked);
    _click = nullptr;
    EndPress();
    if (_isDragging)
        Tell(_drag, &DragHandler::OnDragEnd);
    _drag = nullptr;
    Tell(_clicked, &ClickHandler::OnClick);
}

void HeldPointer::EndPress()
{
    Tell(std::exchange(_press, nullptr), &PressHandler::OnPointerUp);
}

template <class Handler>
void HeldPointer::Tell(const Ref<Handler>& handler, void (Handler::*event)(const PointerEvent&)) const
{
    if (!handler)
        return;
    const PointerEvent details = EventFor(ComponentOf(handler));
    World::RunGuarded([&] { ((*handler).*event)(details); }, &ComponentOf(handler));
}

PointerEvent HeldPointer::EventFor(const Component& handler) const
{
    const auto canvas = handler.Object().FindInParents<Canvas>();
    const Vector2 world = canvas ? canvas->ScreenToWorld(_touch.position) : _touch.position;
    return {_touch.id, _touch.position, _touch.delta, world, _isCancelled};
}
