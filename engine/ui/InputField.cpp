/*
 * Keeps the text and caret of a one-line field and edits them by clicks and keystrokes. At most
 * one field is selected, the one in s_selectedField; its updates pass letters to Insert and named
 * keys to PressKey until, for example, Return or a touch elsewhere deselects it. Both end in
 * ShowText, which scrolls the label and lets ShowCaret place the caret and the mark. The caret
 * counts bytes but must stand between whole UTF-8 characters, or an edit would split one.
 */
#include "engine/ui/InputField.h"

#include <algorithm>

#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"

namespace
{
constexpr double BlinkTime = 0.5;

Ref<InputField> s_selectedField;

// UTF-8: a character begins at every byte that doesn't continue one.
bool IsBeginning(char byte)
{
    return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

int CountCharacters(const std::string& text)
{
    return static_cast<int>(std::count_if(text.begin(), text.end(), IsBeginning));
}

std::size_t PositionBefore(const std::string& text, std::size_t position)
{
    // From the end of "aé", position 3, this passes the second byte of é and stops at 1. At 0 it
    // stays.
    while (position > 0 && !IsBeginning(text[--position]))
    {
    }
    return position;
}

std::size_t PositionAfter(const std::string& text, std::size_t position)
{
    while (position < text.size() && ++position < text.size() && !IsBeginning(text[position]))
    {
    }
    return position;
}

std::string WithoutControls(const std::string& text)
{
    std::string clean = text;
    // The cast matters where char is signed: bytes of longer UTF-8 characters would be negative
    // there and go with the controls.
    std::erase_if(clean, [](char c) { return static_cast<unsigned char>(c) < 32 || c == 127; });
    return clean;
}

void CutToCharacters(std::string& text, int limit)
{
    // Drops whole characters from the end. A limit of 0 cuts nothing.
    while (limit > 0 && CountCharacters(text) > limit)
        text.resize(PositionBefore(text, text.size()));
}
} // namespace

void InputField::SetText(const std::string& text, bool raisesEvent)
{
    std::string wanted = WithoutControls(text);
    CutToCharacters(wanted, CharacterLimit);
    const bool hasChanged = wanted != _text;
    _text = std::move(wanted);
    _caret = _text.size();
    _isMarked = false;
    ShowText();
    if (hasChanged && raisesEvent)
        _changed.Raise(_text);
}

bool InputField::IsSelected() const
{
    return s_selectedField.Raw() == this; // also while it is being destroyed
}

void InputField::Select()
{
    if (IsSelected() || !IsInteractable || !IsActiveAndEnabled())
        return;
    // The other field goes first: its Deselect empties s_selectedField and sends the keyboard
    // away, which would undo the steps below.
    if (s_selectedField)
        s_selectedField->Deselect();
    s_selectedField = this;
    Input::WantKeyboard(true);
    _caret = _text.size();
    _blinkStart = Time::UnscaledNow();
    ShowText();
    _selected.Raise();
}

void InputField::Deselect()
{
    if (!IsSelected())
        return;
    // Cleared before ShowText, which then goes back to the beginning of a long text and hides the
    // caret.
    s_selectedField = nullptr;
    _isMarked = false;
    Input::WantKeyboard(false);
    ShowText();
    _deselected.Raise();
}

void InputField::OnClick(const PointerEvent& pointer)
{
    if (!IsInteractable || !UiGroup::LetsInteract(Object()))
        return;
    if (!IsSelected())
    {
        // Set before Select, whose ShowText already shows the mark.
        _isMarked = !_text.empty();
        return Select();
    }
    _isMarked = false;

    // The caret goes to the nearest gap between two letters.
    const UiRect& label = *Label->Object().Rectangle();
    // Measured like WidthBefore, with the label's shift included: 50 from the left edge of a label
    // scrolled by -30 is 20.
    const float finger =
        label.Object().WorldMatrix().Inverse().Apply(pointer.world).x - label.LocalRect().min.x + label.AnchoredPosition().x;
    const auto distance = [&](std::size_t position) { return std::fabs(WidthBefore(position) - finger); };
    std::size_t nearest = 0;
    for (std::size_t p = 0; p < _text.size();)
    {
        p = PositionAfter(_text, p);
        if (distance(p) < distance(nearest))
            nearest = p;
    }
    _caret = nearest;
    ShowText();
}

void InputField::OnCreate()
{
    ShowText();
}

void InputField::OnUpdate()
{
    if (!IsSelected())
        return;
    if (!IsInteractable)
        return Deselect();
    if (WasTouchedElsewhere())
    {
        // Raised while the field is still selected, so a handler can tell which one is being left.
        _touchedElsewhere.Raise();
        return Deselect();
    }
    TakeKeystrokes();
    ShowCaret();
}

void InputField::OnDisable()
{
    Deselect();
}

void InputField::TakeKeystrokes()
{
    for (const Keystroke& stroke : std::vector<Keystroke>(Input::Keystrokes()))
    {
        // Asked again for each stroke, because Return or a handler of Changed may have ended the
        // selection.
        if (!IsSelected())
            return;
        if (stroke.key.empty())
            Insert(stroke.text);
        else
            PressKey(stroke.key);
        _blinkStart = Time::UnscaledNow();
    }
}

void InputField::DropMarkedText()
{
    if (!_isMarked)
        return;
    _isMarked = false;
    _text.clear();
    _caret = 0;
}

void InputField::Insert(const std::string& typed)
{
    std::string added = WithoutControls(typed);
    // Input of nothing but control characters leaves the marked text alone.
    if (!added.empty())
        DropMarkedText();
    if (CharacterLimit > 0)
    {
        const int room = CharacterLimit - CountCharacters(_text);
        // A full field has to leave here, since CutToCharacters would take a room of 0 for no
        // limit.
        if (room <= 0)
            return;
        CutToCharacters(added, room);
    }
    if (added.empty())
        return;
    _text.insert(_caret, added);
    _caret += added.size();
    ShowText();
    _changed.Raise(_text);
}

void InputField::PressKey(const std::string& key)
{
    // Taken before marked text is dropped, so that its removal raises Changed although the erasing
    // below finds nothing left.
    const std::size_t length = _text.size();
    if (key == "Backspace" || key == "Delete")
        DropMarkedText();
    const std::size_t before = PositionBefore(_text, _caret);
    const std::size_t after = PositionAfter(_text, _caret);

    if (key == "Return" || key == "Done")
        return Submit(key == "Done");
    if (key == "Back")
        return Deselect();
    if (key == "Backspace")
    {
        _text.erase(before, _caret - before);
        _caret = before;
    }
    else if (key == "Delete")
        _text.erase(_caret, after - _caret);
    else if (key == "Left")
        _caret = before;
    else if (key == "Right")
        _caret = after;
    else if (key == "Home")
        _caret = 0;
    else if (key == "End")
        _caret = _text.size();
    else
        return;

    _isMarked = false;
    ShowText();
    if (_text.size() != length)
        _changed.Raise(_text);
}

void InputField::Submit(bool isDoneOnScreen)
{
    _isDoneOnScreen = isDoneOnScreen;
    // A copy, so that handlers keep the submitted text even if one of them calls SetText.
    const std::string text = _text;
    _submitted.Raise(text);
    Deselect();
}

bool InputField::WasTouchedElsewhere() const
{
    for (const Touch& touch : Input::Touches())
    {
        if (touch.phase != TouchPhase::Began)
            continue;
        const auto element = UiPointers::ElementAt(touch.position);
        // A touch on nothing counts as elsewhere; one on the field's own children doesn't.
        if (!element || !element->Object().IsInside(Object()))
            return true;
    }
    return false;
}

std::string InputField::ShownBefore(std::size_t position) const
{
    const std::string text = _text.substr(0, position);
    if (!IsSecret)
        return text;
    std::string dots;
    for (int i = CountCharacters(text); i > 0; --i)
        dots += "\u2022";
    return dots;
}

// Scrolls a text that is too long so that the caret stays in sight; at rest it shows its beginning.
void InputField::ShowText()
{
    if (!Label)
        return;
    Label->HasTags = Label->IsWrapped = false;
    const std::string shown = ShownBefore(_text.size());
    Label->SetText(shown);
    if (Placeholder)
        Placeholder->Object().SetActive(_text.empty());

    const float room = Label->LocalBounds().Size().x - (Caret ? Caret->Size().x : 0);
    const float rest = room - TextRaster::Measure(shown, Label->Setting()).x;
    const float ownStart = Label->AlignX == Align::Left ? 0 : Label->AlignX == Align::Centre ? rest / 2 : rest;
    // Must be 0 before WidthBefore is asked, which adds it. With a room of 200 and 260 of text
    // before the caret, the start becomes -60.
    _textStart = 0;
    if (rest >= 0)
        _textStart = ownStart;
    else if (IsSelected())
        _textStart = std::min(0.0f, room - WidthBefore(_caret));

    UiRect& label = *Label->Object().Rectangle();
    // The label's alignment already accounts for ownStart, so only the difference moves it:
    // centred text 60 too wide has an ownStart of -30, and a start of -60 shifts the label by -30.
    label.SetAnchoredPosition({_textStart - ownStart, label.AnchoredPosition().y});
    ShowCaret();
}

void InputField::ShowCaret()
{
    if (Mark)
    {
        Mark->Object().SetActive(_isMarked);
        Mark->SetAnchoredPosition({WidthBefore(0), Mark->AnchoredPosition().y});
        Mark->SetSize({WidthBefore(_text.size()) - WidthBefore(0), Mark->Size().y});
    }
    if (!Caret)
        return;
    // Even counts show the caret: 0.7 seconds after the last stroke this is 1.4, cut to 1, and it
    // is hidden.
    const double blinks = (Time::UnscaledNow() - _blinkStart) / BlinkTime;
    Caret->Object().SetActive(IsSelected() && !_isMarked && static_cast<int>(blinks) % 2 == 0);
    Caret->SetAnchoredPosition({WidthBefore(_caret), Caret->AnchoredPosition().y});
}

float InputField::WidthBefore(std::size_t position) const
{
    return _textStart + TextRaster::Measure(ShownBefore(position), Label->Setting()).x;
}
