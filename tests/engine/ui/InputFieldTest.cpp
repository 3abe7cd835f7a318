/*
 * Drives an input field as a player would, through taps, typed text and keys, and reads back its
 * text, its selection and whether a keyboard is wanted. SetUp builds a canvas with one field in
 * its centre, made of a touchable block, a label for the text and another for the placeholder.
 * Typed text goes to a field only while it is selected, so most steps begin with a tap and several
 * checks make sure that text typed at other times is lost.
 */
#include "engine/input/Input.h"
#include "engine/testing/UiFixture.h"
#include "engine/ui/InputField.h"

namespace
{
class InputFieldTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        _canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
        const auto ground = ui::Block(_canvas, ui::Centre(400, 100), Color::White());
        ground->TakesTouches = true;
        _field = ground->Object().Add<InputField>();
        _field->Label = ui::Label(ground, ui::Fill(10), "", {});
        _field->Placeholder = ui::Label(ground, ui::Fill(10), "Your name", {});
        _field->SetText("");
    }

    Ref<Canvas> _canvas;
    Ref<InputField> _field;
};
} // namespace

TEST_F(InputFieldTest, TakesWhatIsTypedWhileItIsSelected)
{
    std::string submitted;
    _field->Submitted().Subscribe([&](const std::string& text) { submitted = text; });
    _field->CharacterLimit = 6;

    Type("lost");
    EXPECT_TRUE(Sees("Your name"));

    Tap(_field);
    EXPECT_TRUE(Input::IsKeyboardWanted());
    // The line break is dropped. What remains is six letters but seven bytes, and it fits the
    // limit of 6, so letters are counted. The tag is kept as plain text, and the "!" that follows
    // is one too many.
    Type("Zoë\n<b>");
    EXPECT_EQ(_field->GetText(), "Zoë<b>");
    Type("!");
    PressKey("Backspace");
    // Backspace has taken the ">", and the caret now goes back over "b" and "<" to stand behind
    // the "ë". The next Backspace removes that letter, and the "e" takes its place before "<b".
    PressKey("Left");
    PressKey("Left");
    PressKey("Backspace"); // A letter of two bytes goes as one.
    Type("e");
    EXPECT_EQ(_field->GetText(), "Zoe<b");
    EXPECT_FALSE(Sees("Your name"));

    PressKey("Return");
    EXPECT_EQ(submitted, "Zoe<b");
    EXPECT_FALSE(_field->IsSelected() || Input::IsKeyboardWanted());
}

TEST_F(InputFieldTest, TheFirstTouchMarksWhatStandsThere)
{
    // The first tap selects the whole text, so typing or Backspace acts on all of it. An arrow key
    // or a second tap gives up the marking, and the 7 is added at the end.
    const struct { const char* name; int taps; const char* key; const char* typed; const char* after; } cases[] = {
        {"typing replaces it", 1, "", "Momo", "Momo"},
        {"backspace takes it all", 1, "Backspace", "", ""},
        {"an arrow keeps it", 1, "End", "7", "Pet67"},
        {"so does another touch", 2, "End", "7", "Pet67"},
    };
    for (const auto& c : cases)
    {
        _field->SetText("Pet6");
        for (int i = 0; i < c.taps; ++i)
            Tap(_field);
        if (*c.key)
            PressKey(c.key);
        if (*c.typed)
            Type(c.typed);
        EXPECT_EQ(_field->GetText(), c.after) << c.name;
        // Otherwise the tap of the next case would be a second touch and mark nothing.
        _field->Deselect();
    }
}

TEST_F(InputFieldTest, ATextThatIsTooLongFollowsTheCaretAndRestsAtItsBeginning)
{
    // The place of the label shows how far the text is scrolled: a smaller x means that it has
    // moved left to show the caret at its end.
    const auto start = [this] { return _field->Label->Object().Rectangle()->AnchoredPosition().x; };
    _field->SetText(std::string(200, 'W'));
    const float atRest = start();
    Tap(_field);
    EXPECT_LT(start(), atRest);
    PressKey("Home");
    EXPECT_FLOAT_EQ(start(), atRest);
}

TEST_F(InputFieldTest, ATouchElsewhereEndsTyping)
{
    int ends = 0;
    _field->Deselected().Subscribe([&] { ++ends; });
    Tap(_field);
    TapAt({540, 1500});
    EXPECT_EQ(ends, 1);
    Type("lost");
    EXPECT_EQ(_field->GetText(), "");

    Tap(_field);
    // Destroyed while selected, the field has no chance to be deselected by a touch, and the
    // keyboard must still not stay open.
    _field->Object().Destroy(); // with its popup
    Frame();
    EXPECT_FALSE(Input::IsKeyboardWanted());
}
