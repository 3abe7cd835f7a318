#pragma once
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Area.h"

namespace ui
{
// The ground of a popup:
//
//     auto panel = ui::Panel(parent, ui::Centre(860, 980));
//     panel.Ribbon("Continue?");
//     panel.Button(ui::Bottom(56, 748, 156), "button_green", {"Free", "video"}, [popup] { ... });
//
// Its place is that of the paper; the shadow hangs below it.
class Panel : public Area
{
public:
    Panel(Parent parent, Place place);

    Ref<::Text> Ribbon(const std::string& title) const; // across the upper edge
    Ref<::Button> CloseButton(Callback<> onClick) const; // on the upper right corner
};

// Darkens everything behind, and keeps touches from it.
Ref<::Image> Cover(Parent parent);

// How a screen opens: a little too large, and back at once. Runs also while the game is paused.
Tween Opening(TweenTarget screen);
} // namespace ui
