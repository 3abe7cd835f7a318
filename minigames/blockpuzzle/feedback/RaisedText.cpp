/*
 * Shows one text twice, as a dark edge and a coloured face. SetText changes both, since they would
 * show different words otherwise.
 */
#include "minigames/blockpuzzle/feedback/RaisedText.h"

#include <algorithm>

#include "foundation/ui/kit/Palette.h"

void RaisedText::SetText(const std::string& text)
{
    _edge->SetText(text);
    _face->SetText(text);
}

Vector2 RaisedText::PlaceInSight(Vector2 place, float width)
{
    constexpr float boardWidth = 10;
    // How far the middle may lie from the board's: 2.6 for a width of 4.8. The width must not
    // exceed 10, or the bounds would change sides, which std::clamp doesn't allow.
    const float reach = (boardWidth - width) / 2;
    return {std::clamp(place.x, -reach, reach), place.y};
}

Ref<RaisedText> ui::RaisedLabel(const Area& parent, Place place, const std::string& text, float size, Color color,
                                 float depth)
{
    const Area area = parent.Box(place, text);
    const auto label = area.Add<RaisedText>();
    label->_edge = area.Label(Fill({0, depth, 0, -depth}), TextStyle::Title, text, size);
    label->_edge->SetColor(Palette::Ink);
    label->_face = area.Label(Fill(), TextStyle::Title, text, size);
    label->_face->SetColor(color);
    return label;
}
