#pragma once
#include "engine/render/Visual.h"

// Unused: hides a picture that only serves to draw colliders by when the game runs.
class HideTilemapColliderOnPlay : public Component
{
protected:
    void OnStart() override;
};
