/*
 * Turns pointer events into the button's own events and its pressed look. Each change of look goes
 * through ShowPressed, which acts only on a real change, while _isPressed separately remembers a
 * press that was accepted. Touches count only while the button is interactable, active and let
 * through by its group.
 */
#include "engine/tween/TweenTargets.h"
#include "engine/ui/Controls.h"

void Button::SetInteractable(bool isInteractable)
{
    _isInteractable = isInteractable;
    if (!isInteractable)
        ShowPressed(false);
}

void Button::Click()
{
    if (!ReactsToTouches())
        return;
    AnyClicked().Raise(*this);
    _clicked.Raise();
}

Event<const Clickable&>& Clickable::AnyClicked()
{
    static Event<const Clickable&> anyClicked;
    return anyClicked;
}

void Button::OnPointerDown(const PointerEvent&)
{
    if (!ReactsToTouches())
        return;
    ShowPressed(true);
    _isPressed = true;
    _pressed.Raise();
}

void Button::OnPointerUp(const PointerEvent&)
{
    ShowPressed(false);
    // Raised only after an accepted press, even if the button has been made uninteractable since.
    // The flag is cleared before the listeners run.
    if (std::exchange(_isPressed, false))
        _released.Raise();
}

void Button::OnPointerOver(bool isOver)
{
    ShowPressed(isOver && ReactsToTouches());
}

void Button::OnClick(const PointerEvent&)
{
    Click();
}

void Button::OnDisable()
{
    ShowPressed(false);
    // ShowPressed may just have started the way back, so it is stopped and the scale set at once.
    _squeeze.Stop();
    if (Face && PressedScale != 1)
        Face->Object().SetLocalScale(1);
}

bool Button::ReactsToTouches() const
{
    return _isInteractable && IsActiveAndEnabled() && UiGroup::LetsInteract(Object());
}

// Down at once, so that it answers the finger; back softly.
void Button::ShowPressed(bool isPressed)
{
    // The content moves by a relative offset, so showing the same state twice would shift it
    // twice.
    if (_isShownPressed == isPressed)
        return;
    _isShownPressed = isPressed;

    if (Face && PressedSprite)
    {
        if (isPressed)
            _normalSprite = Face->GetSprite();
        Face->SetSprite(isPressed ? PressedSprite : _normalSprite);
    }
    if (Content)
        Content->SetAnchoredPosition(Content->AnchoredPosition() - Vector2{0, isPressed ? PressedOffset : -PressedOffset});

    if (isPressed)
        ScaleFace(PressedScale, 0.04f, Ease::OutQuad);
    else
        ScaleFace(1, 0.18f, Ease(Ease::OutBack, 3));
}

void Button::ScaleFace(float scale, float seconds, Ease ease)
{
    if (!Face || PressedScale == 1)
        return;
    // The slot would drop the new tween while the old one runs.
    _squeeze.Stop();
    _squeeze.Start(ScaleTo(Face, scale, seconds).SetEase(ease).SetUnscaled());
}
