/*
 * Draws the pet's flight and landing on top of the common pet view. BuildJumpPetView has to run
 * first, since it sets the scale and the speed lines that the other methods work with.
 */
#include "minigames/arcade/jump/scene/JumpPetView.h"

#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/jump/platforms/JumpPictures.h"
#include "minigames/arcade/jump/platforms/PlatformController.h"
#include "pets/view/PetClips.h"
#include "pets/view/PetTemplates.h"

namespace
{
// Comes to 0.74 * 50 / 64, about 0.58.
constexpr float PetScale = 0.74f * 50 / JumpPictures::UnitsPerWorldUnit;
constexpr float Lean = 6;            // degrees,
constexpr float LeaningSpeed = 5;    // from this speed on
constexpr float FastRise = 24;
constexpr float LinesAlpha = 0.7f;
} // namespace

void JumpPetView::ShowFlight(Vector2 velocity)
{
    // A sideways speed of 2.5 gives 3 degrees, and 5 or more gives the full 6.
    const float lean = Lean * std::min(std::fabs(velocity.x) / LeaningSpeed, 1.0f);
    PetParent->SetLocalAngles({0, _isFlipped ? 180.0f : 0.0f, lean});
    // Nothing up to 24, half at 27 (0.35), full from 30 on.
    _speedLines->SetAlpha(LinesAlpha * Clamp01((velocity.y - FastRise) / 6));
}

void JumpPetView::ShowLanding()
{
    _squeeze.Stop();
    PetParent->SetLocalScale(Vector3(1.14f, 0.82f, 1) * PetScale);
    _squeeze.Start(Sequence()
                       .Append(ScaleTo(PetParent, Vector3(0.92f, 1.1f, 1) * PetScale, 0.1f))
                       .Append(ScaleTo(PetParent, PetScale, 0.25f)));
}

void BuildJumpPetView(JumpPetView& pet)
{
    BuildPetView(pet);
    pet.Object().Find<SortingGroup>()->Order = JumpPictures::Pet;
    pet.PetShadow->SetActive(false);
    pet.PetParent->SetLocalScale(PetScale);
    // Puts the feet exactly JumpFeet::Depth below the object, where landings are measured.
    pet.PetParent->SetLocalPosition({0, PetClips::FeetDepth * PetScale - JumpFeet::Depth});
    pet._speedLines = JumpPictures::Add(pet.Object(), "jump/speed_lines", JumpPictures::Platforms, "SpeedLines");
    pet._speedLines->Object().SetLocalPosition({0, -JumpFeet::Depth - 0.4f});
}
