#pragma once
#include "foundation/ui/kit/Area.h"

// Large letters over a board: a second outline below them makes them stand out.
class RaisedText : public Component
{
public:
    // Set by the builder.
    Ref<Text> _edge;
    Ref<Text> _face;

    void SetText(const std::string& text);

    // As near to this place as words of this width can be read whole, on any screen. In the world.
    static Vector2 PlaceInSight(Vector2 place, float width);
};

namespace ui
{
Ref<RaisedText> RaisedLabel(const Area& parent, Place place, const std::string& text, float size, Color color,
                             float depth);
} // namespace ui
