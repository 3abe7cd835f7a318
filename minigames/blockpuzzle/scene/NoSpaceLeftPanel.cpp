#include "minigames/blockpuzzle/scene/NoSpaceLeftPanel.h"

#include "foundation/ui/kit/Area.h"

Ref<NoMoreMovesPanelUI> ui::NoSpaceLeftPanel(Parent hud, const std::string& picture, Color glow)
{
    const Area place = Area(hud).Box(Fill(), "NoSpaceLeft");
    const auto panel = place.Add<NoMoreMovesPanelUI>();
    panel->_backgroundImage = Block(place, Fill(), Color::Black().WithAlpha(0));
    panel->_backgroundImage->TakesTouches = true;
    const Area message = place.Box(Fill(), "Message");
    panel->_message = message.Add<UiGroup>();
    message.Image(At(0, 130, 900, 900), "effects/fx_glow")->SetColor(glow.WithAlpha(0.55f));
    message.Image(At(0, 120), picture);
    message.Label(At(0, -160, 1000, 170), TextStyle::Title, "No Space Left", 124);
    panel->ResetUI();
    return panel;
}
