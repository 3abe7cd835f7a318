#pragma once
#include <string>

#include "engine/scene/Component.h"

class MinigameSolitaireCardLogicController;

struct GameVisual
{
    std::string VisualName;
};

struct CardVisualData
{
    std::string Back;
    std::string Front;
};

// Which backs and fronts the cards wear.
class MinigameSolitaireCardShirtController : public Component
{
public:
    static inline Ref<MinigameSolitaireCardShirtController> Instance;

    // Set by the table's template.
    GameVisual CardBackVisual{"toys"};
    GameVisual CardFrontVisual{"Toys"};
    GameVisual LeftHandedFrontVisual{"ToysLeft"}; // the rank on the right: the waste is fanned to the left
    Ref<MinigameSolitaireCardLogicController> CLComponent;

    bool IsLeftHanded = false;
    CardVisualData VisualData() const
    {
        return {CardBackVisual.VisualName, (IsLeftHanded ? LeftHandedFrontVisual : CardFrontVisual).VisualName};
    }

protected:
    void OnCreate() override { Instance = this; }
    void OnStart() override; // dresses them all
};
