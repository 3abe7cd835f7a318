#include "foundation/ui/WholeScreenImage.h"

#include <algorithm>

float WholeScreenFit::Scale() const
{
    constexpr float surplus = 1.01f; // An opening screen is for a moment smaller than at rest.
    const Vector2 room = Object().FindInParents<Canvas>()->RootSize() * surplus;
    const Vector2 size = Object().Find<Image>()->GetSprite().Size();
    // It grows from what stands, and has to reach both edges from there.
    const float above = (room.y / 2 - StandsAt) / (size.y / 2 - StandsAt);
    const float below = IsCoveredBelow ? 0 : (room.y / 2 + StandsAt) / (size.y / 2 + StandsAt);
    return std::max({surplus, room.x / size.x, above, below});
}

void WholeScreenFit::Arrange()
{
    const float scale = Scale();
    Rectangle().SetSize(Object().Find<Image>()->GetSprite().Size() * scale);
    Object().SetPosition(Object().FindInParents<Canvas>()->Object().Position());
    Object().SetLocalPosition(Object().LocalPosition() + Vector3{0, StandsAt * (1 - scale)});
}

void PictureCaption::Arrange()
{
    constexpr float margin = 40;
    const float room = Object().FindInParents<Canvas>()->RootSize().y / 2 - Rectangle().Size().y / 2 - margin;
    const float height = HeightInPicture * Object().FindInParents<WholeScreenFit>()->Scale();
    Rectangle().SetAnchoredPosition({0, std::clamp(height, -room, room)});
}

Ref<Image> ui::WholeScreenImage(Parent parent, Sprite sprite)
{
    const auto image = Image(parent, Centre(), sprite);
    image->TakesTouches = true;
    image->Object().Add<WholeScreenFit>()->LayOutNow();
    return image;
}

Ref<UiRect> ui::PictureCaption(Ref<::Image> picture, float heightInPicture, float height)
{
    const auto place = Box(picture, Centre(1080, height), "Caption");
    const auto caption = place->Object().Add<::PictureCaption>();
    caption->HeightInPicture = heightInPicture;
    caption->LayOutNow();
    return place;
}
