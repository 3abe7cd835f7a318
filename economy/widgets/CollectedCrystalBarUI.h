#pragma once
#include "engine/ui/Text.h"

// Shows the player's crystals at first, then what a game collects.
class CollectedCrystalBarUI : public Component
{
public:
    // Set by the scene.
    Ref<Text> _collectedCrystalAmountText;

    void UpdateCollectedCrystalText(int collectedCrystalAmount)
    {
        _collectedCrystalAmountText->SetText(std::to_string(collectedCrystalAmount));
    }

protected:
    void OnStart() override;
};
