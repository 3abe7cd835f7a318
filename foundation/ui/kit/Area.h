#pragma once
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "foundation/ui/kit/ProgressBar.h"
#include "foundation/ui/kit/TextStyle.h"

namespace ui
{
// What stands on a button: "Free", or {"Free", "video"} with a sign in front, or {"", "sign_home"}.
struct Caption
{
    std::string text;
    std::string sign;

    Caption(const char* text) : text(text) {}
    Caption(std::string text, std::string sign = "") : text(std::move(text)), sign(std::move(sign)) {}
};

// Dresses a rectangle with the game's own elements, while a screen is built. Sprites are named as in
// assets/sprites/kit; others by their whole path.
class Area
{
public:
    explicit Area(Parent object) : _object(&*object) {}

    SceneObject& Object() const { return *_object; }
    operator Parent() const { return *_object; }
    template <class T>
    Ref<T> Add() const
    {
        return _object->Add<T>();
    }

    Area Box(Place place, const std::string& name = "Box") const;
    Area Inset(Place place) const; // a cream well
    Ref<::Image> Image(Place place, const std::string& sprite) const;
    Ref<::Text> Label(Place place, TextStyle style, const std::string& text = "", float size = 0) const;

    // The place is that of the button's face; edge and shadow hang below it. All proportions follow
    // from its height. Without a width it reaches from margin to margin of its panel.
    Ref<::Button> Button(Place place, const std::string& face, const Caption& caption, Callback<> onClick) const;
    Ref<::Button> RoundButton(Place place, const std::string& sign, Callback<> onClick) const;
    // A sprite that is a whole button: "plus_button", "close".
    Ref<::Button> SpriteButton(Place place, const std::string& sprite, Callback<> onClick) const;

    Ref<::Toggle> Toggle(Place place, bool isOn, Callback<bool> onChange) const;
    Ref<::Slider> Slider(Place place, float value, Callback<float> onChange) const;
    Ref<::InputField> InputField(Place place, const std::string& placeholder, int characterLimit = 0) const;
    Ref<::ProgressBar> ProgressBar(Place place, float share = 0) const;

private:
    Ref<SceneObject> _object;
};

Sprite KitSprite(const std::string& name);
} // namespace ui
