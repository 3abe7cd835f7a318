#pragma once
#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"
#include "minigames/arcade/dunk/court/MinigameDunkPowerupTypes.h"

// A power-up that floats in the air until the ball touches it.
class MinigameDunkPowerupItemController : public Component
{
public:
    // Set by the template.
    Ref<SpriteView> _picture;

    void ShowPowerupItem(MinigameDunkPowerupTypes powerupType);
    MinigameDunkPowerupTypes GetPowerupType() const { return _powerupType; }

private:
    MinigameDunkPowerupTypes _powerupType = MinigameDunkPowerupTypes::None;
};

extern const Template MinigameDunkPowerupItemTemplate;
