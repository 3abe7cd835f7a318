#pragma once
#include "engine/scene/Component.h"

class MinigameSolitaireCardLogicController;

// Lets a card throw its shadow only where nothing of its pile lies on it: many shadows on one place
// would be black.
class CardShadows : public Component
{
public:
    // Set by the table's template.
    Ref<MinigameSolitaireCardLogicController> CardLogicComponent;

protected:
    void OnLateUpdate() override;
};
