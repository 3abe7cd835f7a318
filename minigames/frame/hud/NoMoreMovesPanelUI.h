#pragma once
#include "engine/tween/TweenSlot.h"
#include "engine/ui/UiBuilder.h"

// Darkens a lost board, and says why it is lost. It stays dark until it is reset.
class NoMoreMovesPanelUI : public Component
{
public:
    // Set by the template.
    Ref<Image> _backgroundImage;
    Ref<UiGroup> _message;

    void ResetUI();
    Tween StartNoMoreMovesSequence();
    void StopNoMoreMovesSequence() { _noMoreMovesSequence.Stop(); }

private:
    TweenSlot _noMoreMovesSequence{this};
};

namespace ui
{
// Without a message yet: that is built below `_message`.
Ref<NoMoreMovesPanelUI> NoMoreMovesPanel(Parent hud);

// The message stands in two lines below a picture of this width.
Ref<NoMoreMovesPanelUI> NoMoreMovesPanel(Parent hud, Sprite picture, float width, const std::string& firstLine,
                                         const std::string& secondLine);
}
