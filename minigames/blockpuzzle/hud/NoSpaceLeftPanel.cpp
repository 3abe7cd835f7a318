/*
 * Fills the message of the common panel for lost games with a glow, the puzzle's own picture and a
 * line of text below them.
 */
#include "minigames/blockpuzzle/hud/NoSpaceLeftPanel.h"

#include "foundation/ui/kit/Area.h"

Ref<NoMoreMovesPanelUI> ui::NoSpaceLeftPanel(Parent hud, const std::string& picture, Color glow)
{
    const auto panel = NoMoreMovesPanel(hud);
    const Area message(panel->_message);
    message.Image(At(0, 130, 900, 900), "effects/fx_glow")->SetColor(glow.WithAlpha(0.55f));
    message.Image(At(0, 120), picture);
    message.Label(At(0, -160, 1000, 170), TextStyle::Title, "No Space Left", 124);
    return panel;
}
