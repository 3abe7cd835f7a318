#pragma once
#include "engine/render/Visual.h"

// For a picture that only serves to draw colliders by: hides it when the game runs.
class HideTilemapColliderOnPlay : public Component
{
protected:
    void OnStart() override;
};
