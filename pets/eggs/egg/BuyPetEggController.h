#pragma once
#include "engine/tween/TweenSlot.h"
#include "pets/eggs/egg/BaseEggController.h"

// The egg of the buy-egg page, which comes nearer once it is bought.
class BuyPetEggController : public BaseEggController
{
public:
    BuyPetEggController() : BaseEggController(2) {}

    void InitializeEgg(SharedPet pet);
    void StartZoomToEggSequence();
    void StopZoomToEggSequence() { _zoomToEggSequence.Stop(); }

private:
    TweenSlot _zoomToEggSequence{this};
};
