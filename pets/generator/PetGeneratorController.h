#pragma once
#include <cstdint>
#include <string>

#include "backend/records/PetDTO.h"
#include "engine/scene/Template.h"

class CustomRandom;
class RarityController;
class TimeController;

// The kinds of pet views that are handed out, each defined where it is used.
class AnimatedPetController;
class MinigameFlapPetController;
class MinigameSwapPetController;
class OpenedEggPetController;
using MinigameZazuzozPetController = AnimatedPetController;

// Makes the pets that the device makes itself: the default one, which is always the same, and the
// player's first, which follows from a seed. Hands out pets to be seen.
class PetGeneratorController : public Component
{
public:
    // Set by the start-up scene.
    Template _openedEggPetControllerPrefab;
    Template _petInventoryPetControllerPrefab;
    Template _minigameZazuzozPetControllerPrefab;
    Template _minigameFlapPetControllerPrefab;
    Template _minigameSwapPetControllerPrefab;

    const SharedPet DefaultPetDTO = std::make_shared<PetDTO>(MakeDefaultPet());

    // The one that the player takes along: the equipped pet, or else the default one.
    SharedPet EquippedOrDefaultPet() const;

    // The same seed always gives the same pet, but for its id and its time.
    SharedPet GenerateDefaultRandomPetWithCustomSeed(int64_t generatePetCustomSeed) const;
    SharedPet GenerateDefaultRandomPet() const;

    static std::string CreateDefaultPetNameWithCustomRandom(CustomRandom& random);
    static std::string CreateDefaultPetName();

    // An eighth of the sum of a pet's stars, cut to the three characters that a label has room for.
    static float StarOfTotalStar(float totalStar);

    // A view from the object pool that shows this pet; without a pet it is left as it was. The caller
    // places it, and returns it to the pool. Callers know the kind of view, this class needn't.
#define PET_VIEW(Operation, Kind, prefab)                 \
    template <class View = Kind>                          \
    Ref<View> Operation(const SharedPet& pet) const       \
    {                                                     \
        return TakePetView(prefab, pet).template As<View>(); \
    }
    PET_VIEW(GenerateOpenedEggPet, OpenedEggPetController, _openedEggPetControllerPrefab)
    PET_VIEW(GeneratePetInventoryPet, AnimatedPetController, _petInventoryPetControllerPrefab)
    PET_VIEW(GenerateMinigameZazuzozPet, MinigameZazuzozPetController, _minigameZazuzozPetControllerPrefab)
    PET_VIEW(GenerateMinigameFlapPet, MinigameFlapPetController, _minigameFlapPetControllerPrefab)
    PET_VIEW(GenerateMinigameSwapPet, MinigameSwapPetController, _minigameSwapPetControllerPrefab)
#undef PET_VIEW

protected:
    void OnStart() override;

private:
    static Ref<Component> TakePetView(const Template& prefab, const SharedPet& pet);
    static PetDTO MakeDefaultPet();
    void FinishCommonPet(PetDTO& pet) const;

    Ref<TimeController> _timeController;
    Ref<RarityController> _rarityController;
};
