/*
 * Lays a sprite out around its pivot, at its own or a set size, and hands the possibly mirrored
 * rectangle to the draw list.
 */
#include "engine/render/SpriteView.h"

#include <utility>

#include "engine/render/DrawList.h"
#include "engine/render/SpriteTable.h"

Vector2 SpriteView::Size() const
{
    return _hasSize ? _size : _sprite.Size() / UnitsPerWorldUnit;
}

Rect SpriteView::LocalBounds() const
{
    const Vector2 pivot = _sprite ? _sprite.Data()->pivot : Vector2{0.5f, 0.5f};
    // A size of 2 by 1 with the pivot (0.5, 0) spans (-1, 0) to (1, 1).
    const Vector2 min = -(Size() * pivot);
    return {min, min + Size()};
}

Rect SpriteView::PictureRect() const
{
    // Flipped, an x range from -1 to 3 becomes 1 to -3.
    Rect place = LocalBounds();
    // Mirrored about the pivot.
    if (_flipX)
        place = {{-place.min.x, place.min.y}, {-place.max.x, place.max.y}};
    if (_flipY)
        place = {{place.min.x, -place.min.y}, {place.max.x, -place.max.y}};
    return place;
}

void SpriteView::Draw(DrawList& list)
{
    if (_sprite)
        list.DrawSprite(_sprite, PictureRect(), Paint(GetColor(), Glow()), _mode, 1 / UnitsPerWorldUnit);
}
