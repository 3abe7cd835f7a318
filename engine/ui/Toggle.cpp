/*
 * Changes the state through SetOn alone, which always refreshes the face but raises Changed only
 * for a real change; a click raises AnyClicked first.
 */
#include "engine/ui/Controls.h"

void Toggle::SetOn(bool isOn, bool raisesEvent)
{
    const bool hasChanged = _isOn != isOn;
    _isOn = isOn;
    ShowState();
    if (hasChanged && raisesEvent)
        _changed.Raise(isOn);
}

void Toggle::OnClick(const PointerEvent&)
{
    if (!IsInteractable || !UiGroup::LetsInteract(Object()))
        return;
    AnyClicked().Raise(*this);
    SetOn(!_isOn);
}

void Toggle::OnCreate()
{
    ShowState();
}

void Toggle::ShowState()
{
    if (Face)
        Face->SetSprite(_isOn ? OnSprite : OffSprite);
}
