#include "foundation/ui/kit/Area.h"

#include "foundation/ui/kit/Palette.h"

namespace
{
constexpr float Squeeze = 0.97f;
constexpr float SqueezeAlone = 0.92f; // of a sprite without a pressed form

// Measures of the sprites, in their own units.
constexpr float ButtonFace = 134;
constexpr float PopupButtonFace = 156;
constexpr float PanelMargin = 56;
constexpr float ButtonBelow = 26; // edge and shadow
constexpr float ButtonPress = 11;
constexpr float RoundFace = 128;
constexpr float RoundBelow = 16;
constexpr float RoundPress = 8;
constexpr float SmallestTouch = 140;

Sprite PressedForm(const std::string& name)
{
    const std::string pressed = ui::KitSprite(name).Name() + "_pressed";
    return Sprite::Exists(pressed) ? Sprite(pressed) : Sprite();
}

// A button whose sprite reaches below its place, as edges and shadows do.
Ref<Button> MakeButton(ui::Parent parent, ui::Place place, const std::string& face, float below, Callback<> onClick)
{
    const auto button = ui::Button(parent, place, ui::KitSprite(face), std::move(onClick));
    ui::Fill({0, 0, 0, -below}).ApplyTo(*button->Face->Object().Rectangle(), {});
    ui::Fill({0, 0, 0, below}).ApplyTo(*button->Content, {});
    button->PressedSprite = PressedForm(face);
    button->PressedScale = button->PressedSprite ? Squeeze : SqueezeAlone;
    return button;
}

// Fingers are larger than a small button.
void WidenTouch(const Ref<Button>& button)
{
    const Vector2 size = button->Object().Rectangle()->Size();
    const float x = std::min(0.0f, (size.x - SmallestTouch) / 2);
    const float y = std::min(0.0f, (size.y - SmallestTouch) / 2);
    const auto touch = ui::Block(button, ui::Fill({x, y, x, y}), Color::Clear());
    touch->TakesTouches = true;
    touch->Object().SetAsFirstSibling();
}

Ref<Text> AddCaptionText(ui::Parent parent, ui::Place place, const std::string& text, float size)
{
    const auto label = ui::Label(parent, place, text, ui::LetteringOf(TextStyle::Button, size));
    label->IsWrapped = false;
    return label;
}

// Sign and label side by side, together in the middle; smaller on a narrow button.
void AddRow(Button& button, const ui::Caption& caption, float height)
{
    const float spacing = height * 0.13f;
    const auto row = ui::Box(button.Content, ui::Centre(100, height), "Caption");
    row->Object().Add<HorizontalLayout>()->Spacing.x = spacing;

    button.Sign = ui::Image(row, ui::Centre(), ui::KitSprite(caption.sign));
    button.Sign->SetOwnSize(height * 0.68f / button.Sign->GetSprite().Size().y);
    button.Label = AddCaptionText(row, ui::Centre(), caption.text, height * 0.56f);
    button.Label->Object().Add<TextFit>();

    const float width = button.Sign->LocalBounds().Size().x + spacing + button.Label->PreferredSize().x;
    const float room = button.Object().Rectangle()->Size().x - height * 0.65f;
    row->Object().SetLocalScale(std::clamp(room / width, 0.5f, 1.0f));
}
} // namespace

Sprite ui::KitSprite(const std::string& name)
{
    return name.find('/') == std::string::npos ? "kit/" + name : name;
}

ui::Area ui::Area::Box(Place place, const std::string& name) const
{
    return Area(ui::Box(*this, place, name));
}

ui::Area ui::Area::Inset(Place place) const
{
    return Area(Image(place, "panel_inset"));
}

Ref<Image> ui::Area::Image(Place place, const std::string& sprite) const
{
    return ui::Image(*this, place, KitSprite(sprite));
}

Ref<Text> ui::Area::Label(Place place, TextStyle style, const std::string& text, float size) const
{
    return ui::Label(*this, place, text, LetteringOf(style, size));
}

Ref<Button> ui::Area::Button(Place place, const std::string& face, const Caption& caption, Callback<> onClick) const
{
    if (place.size.y == 0)
        place.size.y = PopupButtonFace;
    if (place.size.x == 0 && place.pivot.x == 0.5f)
        place = place.Wide(PanelMargin, PanelMargin);
    const float height = place.size.y;
    const float scale = height / ButtonFace;
    const auto button = MakeButton(*this, place, face, ButtonBelow * scale, std::move(onClick));
    button->Face->SpriteScale = scale;
    button->PressedOffset = ButtonPress * scale;

    if (caption.sign.empty())
    {
        button->Label =
            AddCaptionText(button->Content, Fill({height * 0.25f, 0, height * 0.25f, 0}), caption.text, height * 0.56f);
        button->Label->IsAutoSized = true;
    }
    else if (caption.text.empty())
    {
        button->Sign = ui::Image(button->Content, Centre(height * 0.6f, height * 0.6f), KitSprite(caption.sign));
        button->Sign->KeepsAspect = true;
    }
    else
        AddRow(*button, caption, height);
    return button;
}

Ref<Button> ui::Area::RoundButton(Place place, const std::string& sign, Callback<> onClick) const
{
    const float size = place.size.x > 0 ? place.size.x : RoundFace;
    const float scale = size / RoundFace;
    place.size = {size, size};
    const auto button = MakeButton(*this, place, "round", RoundBelow * scale, std::move(onClick));
    button->PressedOffset = RoundPress * scale;
    button->Sign = ui::Image(button->Content, Centre(), KitSprite(sign));
    button->Sign->SetOwnSize(scale);
    WidenTouch(button);
    return button;
}

Ref<Button> ui::Area::SpriteButton(Place place, const std::string& sprite, Callback<> onClick) const
{
    const auto button = MakeButton(*this, place, sprite, 0, std::move(onClick));
    WidenTouch(button);
    return button;
}

Ref<Toggle> ui::Area::Toggle(Place place, bool isOn, Callback<bool> onChange) const
{
    const auto face = Image(place, "toggle_on");
    face->TakesTouches = true;
    const auto toggle = face->Object().Add<::Toggle>();
    toggle->Face = face;
    toggle->OnSprite = KitSprite("toggle_on");
    toggle->OffSprite = KitSprite("toggle_off");
    toggle->SetOn(isOn, false);
    if (onChange)
        toggle->Changed().Subscribe(std::move(onChange));
    return toggle;
}

Ref<Slider> ui::Area::Slider(Place place, float value, Callback<float> onChange) const
{
    const auto track = Image(place, "slider_track");
    const auto touch = ui::Block(track, Fill(-50), Color::Clear());
    touch->TakesTouches = true;

    const auto slider = track->Object().Add<::Slider>();
    slider->Filled = ui::Image(track, Centre(), KitSprite("slider_fill"))->Object().Rectangle();
    slider->Filled->SetSizeDelta({0, track->LocalBounds().Size().y});
    slider->Knob = ui::Image(track, At(0, -6), KitSprite("slider_knob"))->Object().Rectangle();
    slider->SetValue(value, false);
    if (onChange)
        slider->Changed().Subscribe(std::move(onChange));
    return slider;
}

Ref<InputField> ui::Area::InputField(Place place, const std::string& placeholder, int characterLimit) const
{
    const auto ground = Image(place, "input");
    ground->TakesTouches = true;
    const auto view = ui::Box(ground, Fill({30, 11, 30, 5}), "View");
    view->Object().Add<ClipArea>();

    Lettering lettering = LetteringOf(TextStyle::Body);
    lettering.align = Align::Left;
    const auto field = ground->Object().Add<::InputField>();
    field->Mark = ui::Block(view, Left(0, 5, 60), Palette::Blue.WithAlpha(0.3f))->Object().Rectangle();
    field->Label = ui::Label(view, Fill(), "", lettering);
    lettering.color.a = 0.4f;
    field->Placeholder = ui::Label(view, Fill(), placeholder, lettering);
    field->Caret = ui::Block(view, Left(0, 5, 54), Palette::Blue)->Object().Rectangle();
    field->CharacterLimit = characterLimit;
    field->SetText("", false);
    return field;
}

Ref<ProgressBar> ui::Area::ProgressBar(Place place, float share) const
{
    const auto track = Image(place, "progress_track");
    const Vector2 size = track->LocalBounds().Size();
    const float scale = size.y / track->GetSprite().Size().y;
    const float edge = 6 * scale;
    const auto fill = ui::Image(track, Left(edge, 0, size.y - 2 * edge), KitSprite("progress_fill"));
    track->SpriteScale = fill->SpriteScale = scale;

    const auto bar = track->Object().Add<::ProgressBar>();
    bar->Filled = fill->Object().Rectangle();
    bar->FullWidth = size.x - 2 * edge;
    bar->ShortestWidth = 48 * scale;
    bar->SetShare(share);
    return bar;
}
