#pragma once
#include "engine/render/SpriteView.h"

// An outline around a sprite: its silhouette in this visual's colour, drawn eight times around its
// place. It needs an order below the sprite. Outlines of several sprites, all below them, melt into one
// around the whole figure.
class SpriteOutline : public Visual
{
public:
    Ref<SpriteView> Of; // on the same object
    float Width = 0.1f; // in the object's own space

    Rect LocalBounds() const override;

protected:
    void Draw(DrawList& list) override;
};
