/*
 * Puts together the counters, the buttons and the short message out of pictures, and hands back
 * references for others to connect; no press is handled here. Sizes and places inside a strip are
 * in picture units, because the strip's box carries the scale for all that hangs on it. The
 * buttons for shuffling and auto-completing leave here switched off, and play their entrance
 * whenever they are enabled.
 */
#include "minigames/solitaire/look/TableHud.h"

#include "foundation/ui/kit/Palette.h"
#include "minigames/solitaire/look/PopIn.h"
#include "minigames/solitaire/look/TablePicture.h"
#include "minigames/solitaire/table/TableMeasures.h"

using solitaire::TablePicture;

namespace
{
// Inside, a unit is one of the pictures.
ui::Area Strip(ui::Parent parent, ui::Place place)
{
    const auto box = ui::Box(parent, place, "Strip");
    box->Object().SetLocalScale(TableMeasures::PictureUnit);
    return ui::Area(box);
}

// The icon is used as a whole picture name, while AddButton puts the table's folder before the
// name it gets.
Ref<Text> AddCounter(const ui::Area& strip, float x, const std::string& icon)
{
    const ui::Area counter(ui::Image(strip, ui::TopLeft(x, 64, 328, 76), TablePicture("counter")));
    counter.Image(ui::TopLeft(8, 2), icon);
    const auto label = counter.Label(ui::At(34, 0, 240, 70), TextStyle::Hud, "", 54);
    label->SetColor(Palette::Paper);
    label->OutlineWidth = 0.12f;
    label->OutlineColor = Palette::Ink;
    return label;
}

Ref<Button> AddButton(const ui::Area& strip, int place, const std::string& icon, const std::string& face = "button")
{
    // Six places, 180 apart, are centred on the strip: place 0 lies at -450 and place 5 at 450.
    const auto button = ui::Button(strip, ui::At(static_cast<float>(place) * 180 - 450, 0), TablePicture(face), {});
    button->Sign = ui::Image(button->Content, ui::At(0, 7), TablePicture(icon));
    // Brings icons of different sizes to a width of 80: a sprite 160 wide is scaled by 0.5.
    button->Sign->SetOwnSize(80 / button->Sign->GetSprite().Size().x);
    // The pressed picture belongs to the plain face; a button with another face gets an empty
    // sprite and shows the press by offset and scale.
    button->PressedSprite = face == "button" ? TablePicture("button_pressed") : Sprite();
    button->PressedOffset = 8;
    button->PressedScale = 0.95f;
    return button;
}

void AddShine(const Ref<Button>& button)
{
    const auto glow =
        ui::Image(button, ui::Centre(280, 280), "effects/fx_glow", Color::FromHex(0xC8FFDD).WithAlpha(0.9f));
    // The glow was added after the button's own content, so it has to be moved to the front of the
    // children to lie behind it.
    glow->Object().SetAsFirstSibling();
    ui::Image(button, ui::At(-58, 52, 44, 44), "effects/fx_spark", Palette::Yellow);
    ui::Image(button, ui::At(56, -52, 34, 34), "effects/fx_spark", Palette::Yellow);
}
} // namespace

TableHud BuildTableHud(ui::Parent area, ui::Parent screen)
{
    TableHud hud;
    const auto counters = Strip(area, ui::Top(0, 1080, 200));
    hud.Counters = counters.Add<SolitaireCounters>();
    hud.Counters->_timeLabel = AddCounter(counters, 14, "icon_time");
    hud.Counters->_scoreLabel = AddCounter(counters, 376, TablePicture("icon_score"));
    hud.Counters->_stepsLabel = AddCounter(counters, 738, TablePicture("icon_moves"));

    const auto buttons = Strip(screen, ui::Bottom(0, 1080, 250));
    hud.ShuffleButton = AddButton(buttons, 0, "icon_shuffle");
    hud.UndoButton = AddButton(buttons, 1, "icon_undo");
    hud.HintButton = AddButton(buttons, 2, "icon_hint");
    hud.NewGameButton = AddButton(buttons, 3, "icon_new");
    hud.SettingsButton = AddButton(buttons, 4, "icon_settings");
    hud.AutoCompleteButton = AddButton(buttons, 5, "icon_auto", "button_ready");
    AddShine(hud.AutoCompleteButton);
    for (const auto& offered : {hud.ShuffleButton, hud.AutoCompleteButton})
    {
        offered->Object().Add<PopIn>();
        offered->Object().SetActive(false);
    }
    // Has to wait until the hint button is built, as its Sign is created in AddButton.
    hud.Counters->_hintButtonIcon = &hud.HintButton->Sign->Object();
    return hud;
}

Ref<ShortText> BuildShortText(ui::Parent screen)
{
    const auto strip = Strip(screen, ui::Bottom(0, 1080, 596));
    // The component sits on the strip and not on the note, so it stays active while the note is
    // switched off.
    const auto shortText = strip.Add<ShortText>();
    const auto note = ui::Image(strip, ui::Centre(400, 100), TablePicture("note"));
    shortText->Words = ui::Label(note, ui::Centre(900, 70), "", {FontWeight::Bold, 52, Palette::Paper});
    note->Object().SetActive(false);
    shortText->Note = note->Object().Add<UiGroup>();
    return shortText;
}
