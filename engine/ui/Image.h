#pragma once
#include "engine/canvas/Touchable.h"
#include "engine/render/SpriteView.h"

// A sprite stretched over its rectangle; without one a plain colour.
class Image : public UiVisual
{
public:
    SpriteMode Mode = SpriteMode::Sliced; // a sprite without margins is stretched
    bool KeepsAspect = false;
    float SpriteScale = 1; // of its margins and tiles

    Sprite GetSprite() const { return _sprite; }
    void SetSprite(Sprite sprite) { _sprite = sprite; }
    void SetOwnSize(float scale = 1); // gives the rectangle the sprite's size

    enum class FillFrom
    {
        Left,
        Right,
        Bottom,
        Top,
        Clock // around the centre, from the top
    };
    FillFrom Fill = FillFrom::Left;
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { _fillAmount = amount; }

protected:
    void Draw(DrawList& list) override;

private:
    Rect PictureRect() const;
    Rect FilledRect() const;

    Sprite _sprite;
    float _fillAmount = 1;
};

Tween FillTo(Ref<Image> image, float amount, float seconds);
