/*
 * Draws the silhouette of another sprite, shifted by Width in eight directions, and widens the
 * bounds to match.
 */
#include "engine/render/SpriteOutline.h"

#include "engine/render/DrawList.h"

Rect SpriteOutline::LocalBounds() const
{
    const Rect sprite = Of->LocalBounds();
    const Vector2 width{Width, Width};
    return {sprite.min - width, sprite.max + width};
}

void SpriteOutline::Draw(DrawList& list)
{
    if (!Of || !Of->IsEnabled() || !Of->GetSprite())
        return;
    // About the square root of one half, so diagonal steps are as long as straight ones: a Width
    // of 0.1 moves 0.0707 along both axes.
    constexpr float diagonal = 0.7071f;
    constexpr Vector2 around[] = {{1, 0},  {diagonal, diagonal},   {0, 1},  {-diagonal, diagonal},
                                  {-1, 0}, {-diagonal, -diagonal}, {0, -1}, {diagonal, -diagonal}};

    const Paint silhouette(Color::Black().WithAlpha(Alpha()), GetColor().WithAlpha(1));
    const Rect sprite = Of->PictureRect();
    for (const Vector2 direction : around)
    {
        const Vector2 step = direction * Width;
        list.DrawSprite(Of->GetSprite(), {sprite.min + step, sprite.max + step}, silhouette);
    }
}
