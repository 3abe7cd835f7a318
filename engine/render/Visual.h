#pragma once
#include "engine/core/Color.h"
#include "engine/core/Matrix.h"
#include "engine/core/Rect.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

class DrawList;

// What is drawn: sprites in the world, images and texts of the UI. All of them lie in one list,
// sorted by sorting layer, order and hierarchy.
class Visual : public Component
{
public:
    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }
    float Alpha() const { return _color.a; }
    void SetAlpha(float alpha) { _color.a = alpha; }

    // Added to the picture's own colour inside its silhouette: white makes it a white silhouette.
    Color Glow() const { return _glow; }
    void SetGlow(Color glow) { _glow = glow; }

    // The index of a name of SortingLayers; within a sorting group or canvas both count only there.
    int SortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(int layer) { _sortingLayer = layer; }
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }

    // In the object's own space.
    virtual Rect LocalBounds() const = 0;

protected:
    friend class Renderer;
    // `world` and the alpha of everything above are set in the list.
    virtual void Draw(DrawList& list) = 0;

private:
    Color _color = Color::White();
    Color _glow = Color::Clear();
    int _sortingLayer = 0;
    int _order = 0;

    // Of the renderer: when it was last drawn, and at which place.
    uint32_t _drawnInRound = 0;
    int _drawPlace = 0;
};

Tween ColorTo(Ref<Visual> visual, Color color, float seconds);
Tween FadeTo(Ref<Visual> visual, float alpha, float seconds);
Tween GlowTo(Ref<Visual> visual, Color glow, float seconds);
