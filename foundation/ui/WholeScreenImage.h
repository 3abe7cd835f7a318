#pragma once
#include "engine/lists/Layout.h"
#include "engine/ui/UiBuilder.h"

// Keeps a picture in the middle of its canvas, just large enough to cover it: also beyond the safe
// area, and while its screen opens.
class WholeScreenFit : public Layout
{
public:
    float StandsAt = 0; // what lies so high in the picture, from its middle, keeps its place on all screens
    bool IsCoveredBelow = false; // its lower edge need not reach the screen's

    float Scale() const; // of the picture

protected:
    void Arrange() override;
};

// Keeps words at their place in such a picture, and on the screen where wide screens cut the picture.
class PictureCaption : public Layout
{
public:
    float HeightInPicture = 0; // of their middle, from the picture's; units of the picture

protected:
    void Arrange() override;
};

namespace ui
{
// For the sprites of 1080 x 2400 units. It keeps touches from what lies behind.
Ref<::Image> WholeScreenImage(Parent parent, Sprite sprite);

// A rectangle for words, as wide as a phone.
Ref<UiRect> PictureCaption(Ref<::Image> picture, float heightInPicture, float height);
} // namespace ui
