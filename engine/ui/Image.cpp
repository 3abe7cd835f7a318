/*
 * Works out where the picture lies, takes off the share that the fill hides, and draws the sprite,
 * or a plain rectangle without one. A fill cuts the picture at one side and doesn't squeeze it;
 * Clock is drawn as a sector instead and needs no cut.
 */
#include "engine/ui/Image.h"

#include <algorithm>

#include "engine/render/DrawList.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/UiRect.h"

void Image::SetOwnSize(float scale)
{
    Object().Rectangle()->SetSize(_sprite.Size() * scale);
}

void Image::Draw(DrawList& list)
{
    const Paint paint(GetColor(), Glow());
    const Rect place = PictureRect();
    if (Fill == FillFrom::Clock && _fillAmount < 1)
        return list.DrawSpriteClock(_sprite, place, paint, Clamp01(_fillAmount));

    if (_fillAmount < 1)
        list.BeginCut(FilledRect());
    if (_sprite)
        list.DrawSprite(_sprite, place, paint, Mode, SpriteScale);
    else
        list.DrawRectangle(place, paint);
    list.EndCut();
}

Rect Image::PictureRect() const
{
    const Rect place = LocalBounds();
    const Vector2 own = _sprite.Size();
    if (!KeepsAspect || own.x <= 0 || own.y <= 0)
        return place;
    const Vector2 room = place.Size();
    // The smaller factor keeps both sides inside: a sprite of 100 by 50 in a room of 200 by 200
    // becomes 200 by 100.
    return Rect::FromCentre(place.Centre(), own * std::min(room.x / own.x, room.y / own.y));
}

Rect Image::FilledRect() const
{
    Rect filled = PictureRect();
    // At a fill of 0.25 a picture 200 wide hides 150, which Left takes from its right end.
    const Vector2 hidden = filled.Size() * (1 - Clamp01(_fillAmount));
    switch (Fill)
    {
    case FillFrom::Left:
        filled.max.x -= hidden.x;
        break;
    case FillFrom::Right:
        filled.min.x += hidden.x;
        break;
    case FillFrom::Bottom:
        filled.max.y -= hidden.y;
        break;
    case FillFrom::Top:
        filled.min.y += hidden.y;
        break;
    case FillFrom::Clock:
        break;
    }
    return filled;
}

Tween FillTo(Ref<Image> image, float amount, float seconds)
{
    return TweenValue<float>(
        image.Get(), [image] { return image->FillAmount(); }, [image](float value) { image->SetFillAmount(value); }, amount,
        seconds).SetChanges(Changes::Fill);
}
