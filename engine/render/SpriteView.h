#pragma once
#include "engine/render/Sprite.h"
#include "engine/render/Visual.h"

// A sprite in the world, centred on its pivot.
class SpriteView : public Visual
{
public:
    static constexpr float UnitsPerWorldUnit = 100; // of the sprite's own units

    Sprite GetSprite() const { return _sprite; }
    void SetSprite(Sprite sprite) { _sprite = sprite; }
    SpriteMode Mode() const { return _mode; }
    void SetMode(SpriteMode mode) { _mode = mode; }

    // In world units at scale 1: the sprite's own size until another is set.
    Vector2 Size() const;
    void SetSize(Vector2 size) { _size = size, _hasSize = true; }
    void UseOwnSize() { _hasSize = false; }

    void SetFlip(bool x, bool y = false) { _flipX = x, _flipY = y; }

    Rect LocalBounds() const override;
    Rect PictureRect() const; // likewise; mirrored when it is flipped, its min beyond its max

protected:
    void Draw(DrawList& list) override;

private:
    Sprite _sprite;
    SpriteMode _mode = SpriteMode::Simple;
    Vector2 _size;
    bool _hasSize = false;
    bool _flipX = false;
    bool _flipY = false;
};
