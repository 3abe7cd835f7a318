#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

// Decides from how many crystals on a mark draws the player's eye to the eggs: as many as the next better
// egg costs. The player record keeps the number.
class ExclamationMarkController : public Component
{
public:
    Event<> OnMinCrystalAmountChanged;

    void SetAppropriateShowEggExclamationMarkMinCrystalAmount(); // from the crystals that are left
    void IncreaseShowEggExclamationMarkMinCrystalAmount();       // the player has seen this egg

private:
    void SetMinCrystalAmount(int amount);
};
