#pragma once
#include <cstdint>
#include <string>

#include "engine/scene/Component.h"
#include "pets/record/PetDTO.h"

class CustomRandom;
class RarityController;
class TimeController;

// Makes the pets that the device makes itself: the default one, which is always the same, and the
// player's first, which follows from a seed.
class PetGeneratorController : public Component
{
public:
    const PetDTO DefaultPetDTO = MakeDefaultPet();

    // The same seed always gives the same pet, but for its id and its time.
    SharedPet GenerateDefaultRandomPetWithCustomSeed(int64_t generatePetCustomSeed) const;
    SharedPet GenerateDefaultRandomPet() const;

    static std::string CreateDefaultPetNameWithCustomRandom(CustomRandom& random);
    static std::string CreateDefaultPetName();

    // An eighth of the sum of a pet's stars, cut to the three characters that a label has room for.
    static float StarOfTotalStar(float totalStar);

protected:
    void OnStart() override;

private:
    static PetDTO MakeDefaultPet();
    void FinishCommonPet(PetDTO& pet) const;

    Ref<TimeController> _timeController;
    Ref<RarityController> _rarityController;
};
