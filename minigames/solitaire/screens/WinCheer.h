#pragma once
#include <vector>

#include "engine/scene/UiRect.h"
#include "engine/ui/UiBuilder.h"

// The king jumps up behind the panel, and colourful scraps fly through the room.
class WinCheer : public Component
{
public:
    // Set by the template, at their last places.
    Ref<UiRect> _king;
    std::vector<Ref<UiRect>> _scraps;

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    Vector2 _kingPlace;
    std::vector<Vector2> _scrapPlaces;
};

// Built behind whatever follows it on the frame.
void AddWinCheer(ui::Parent frame);
