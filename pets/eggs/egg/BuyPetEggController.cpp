#include "pets/eggs/egg/BuyPetEggController.h"

#include "engine/tween/TweenTargets.h"

void BuyPetEggController::InitializeEgg(SharedPet pet)
{
    _petData = std::move(pet);
    PreparePet();
}

void BuyPetEggController::StartZoomToEggSequence()
{
    constexpr float height = -20;
    constexpr float scale = 1.2f;
    constexpr float seconds = 1;
    _zoomToEggSequence.Start(Sequence()
        .Append(AnchoredMoveYTo(_rectTransform, height, seconds).SetEase(Ease::OutCubic))
        .Join(ScaleTo(_rectTransform, scale, seconds).SetEase(Ease::OutCubic)));
}
