#pragma once
#include <optional>
#include <string>

#include "engine/canvas/UiGroup.h"
#include "engine/core/Event.h"
#include "engine/scene/UiRect.h"
#include "engine/tween/TweenSlot.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// What buttons and switches have in common: whoever plays their sound hears of every click.
class Clickable
{
public:
    std::optional<std::string> ClickSound; // instead of the usual one; "" is silent

    static Event<const Clickable&>& AnyClicked(); // raised before the click does anything
};

// What a finger can press: shows its pressed form and raises Clicked.
class Button : public Component, public PressHandler, public ClickHandler, public Clickable
{
public:
    Ref<Image> Face;
    Sprite PressedSprite;          // optional
    Ref<UiRect> Content;           // label and signs; moves down while pressed
    float PressedOffset = 0;
    float PressedScale = 1;        // of the face, which then is an object of the button's own
    Ref<Text> Label;               // for whoever changes what stands on the button
    Ref<Image> Sign;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable);
    Event<>& Clicked() { return _clicked; }
    Event<>& Pressed() { return _pressed; }
    Event<>& Released() { return _released; } // always follows Pressed, wherever the finger is lifted
    void Click(); // as a finger would, if it is interactable

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerOver(bool isOver) override;
    void OnClick(const PointerEvent&) override;

protected:
    void OnDisable() override;

private:
    bool ReactsToTouches() const;
    void ShowPressed(bool isPressed);
    void ScaleFace(float scale, float seconds, Ease ease);

    bool _isInteractable = true;
    bool _isShownPressed = false;
    bool _isPressed = false;
    Sprite _normalSprite;
    TweenSlot _squeeze{this};
    Event<> _clicked;
    Event<> _pressed;
    Event<> _released;
};

class Toggle : public Component, public ClickHandler, public Clickable
{
public:
    Ref<Image> Face;
    Sprite OnSprite;
    Sprite OffSprite;
    bool IsInteractable = true;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn, bool raisesEvent = true);
    Event<bool>& Changed() { return _changed; }
    void OnClick(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    void ShowState();
    bool _isOn = false;
    Event<bool> _changed;
};
