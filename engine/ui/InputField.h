#pragma once
#include "engine/core/Event.h"
#include "engine/ui/Controls.h"

// One line that a person types, on the screen's keyboard or a real one. The first touch marks what stands there, so
// that typing replaces it; the next one sets the caret.
class InputField : public Component, public ClickHandler
{
public:
    Ref<Text> Label;       // unwrapped; its tags are switched off
    Ref<Text> Placeholder; // shown while the field is empty
    Ref<UiRect> Caret;
    Ref<UiRect> Mark;      // behind marked text
    int CharacterLimit = 0; // 0: none
    bool IsSecret = false;  // shows a dot for each character
    bool IsInteractable = true;

    const std::string& GetText() const { return _text; }
    void SetText(const std::string& text, bool raisesEvent = true);

    bool IsSelected() const;
    void Select();
    void Deselect();

    Event<const std::string&>& Changed() { return _changed; }
    Event<const std::string&>& Submitted() { return _submitted; } // Return, or "done" on the screen's keyboard
    bool IsDoneOnScreen() const { return _isDoneOnScreen; }       // which of the two it was
    Event<>& Selected() { return _selected; }
    Event<>& TouchedElsewhere() { return _touchedElsewhere; } // then it is deselected
    Event<>& Deselected() { return _deselected; }

    void OnClick(const PointerEvent&) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void TakeKeystrokes();
    void Insert(const std::string& typed);
    void DropMarkedText();
    void PressKey(const std::string& key);
    void Submit(bool isDoneOnScreen);
    bool WasTouchedElsewhere() const;

    std::string ShownBefore(std::size_t position) const;
    void ShowText();
    void ShowCaret();
    float WidthBefore(std::size_t position) const;

    std::string _text;
    std::size_t _caret = 0; // bytes before it
    bool _isMarked = false; // all of the text
    float _textStart = 0;   // from the label's left edge
    double _blinkStart = 0;
    bool _isDoneOnScreen = false;
    Event<const std::string&> _changed;
    Event<const std::string&> _submitted;
    Event<> _selected;
    Event<> _touchedElsewhere;
    Event<> _deselected;
};
