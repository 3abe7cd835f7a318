#pragma once
#include <deque>

#include "engine/scene/UiRect.h"

// A pattern that rises for ever behind a page.
class MenuScrollWatermarkUI : public Component
{
public:
    // Set by the scene.
    Ref<UiRect> _topReference;              // a tile above it goes to the bottom
    std::deque<Ref<UiRect>> _scrollItems; // from the lowest tile up
    float _scrollItemSpeed = 40; // units a second

protected:
    void OnUpdate() override;

private:
    void SendTopTileToBottom();
};
