/*
 * Makes complete pets on the device and hands out pooled views of them. A generated pet gets its
 * name, colours and parts from RarityController, by a seeded or an unseeded path, and both paths
 * end in FinishCommonPet, which adds id, rarity, time and stars. OnStart has to run before a pet
 * is generated, because it fetches the controllers that this needs. The default pet is built along
 * with the object and needs none of them.
 */
#include "pets/generator/PetGeneratorController.h"

#include <charconv>

#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/pool/ObjectPool.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "foundation/util/CustomRandom.h"
#include "pets/generator/RarityController.h"
#include "pets/view/BasePetController.h"

void PetGeneratorController::OnStart()
{
    _timeController = ControllerManager::Instance->TimeController;
    _rarityController = ControllerManager::Instance->RarityController;
    // The hook lets the user's side ask for a first pet without knowing this class. It captures
    // this, so it may only be called while this controller lives.
    if (const auto user = ControllerManager::Instance->UserController)
        user->MakeFirstPet = [this](int64_t seed) { return GenerateDefaultRandomPetWithCustomSeed(seed); };
}

SharedPet PetGeneratorController::EquippedOrDefaultPet() const
{
    // UserController must be registered by now. All who have no equipped pet get the same shared
    // default object, not a copy.
    const SharedPet equipped = ControllerManager::Instance->UserController->GetEquippedPet();
    return equipped ? equipped : DefaultPetDTO;
}

SharedPet PetGeneratorController::GenerateDefaultRandomPetWithCustomSeed(int64_t generatePetCustomSeed) const
{
    // One generator goes by reference through all the steps below, and each step continues where
    // the one before stopped. A step added, removed or moved changes every later part of the pet
    // for existing seeds.
    CustomRandom random(generatePetCustomSeed);
    auto pet = std::make_shared<PetDTO>();

    // The order of the draws decides what a seed looks like.
    pet->name = CreateDefaultPetNameWithCustomRandom(random);
    pet->mainBodyColor = _rarityController->GetDefaultRandomMainBodyColorWithCustomRandom(random);
    // The main colour must be there already: it sets the upper bounds of these draws.
    pet->secondaryBodyColor =
        _rarityController->GetDefaultRandomSecondaryBodyColorWithCustomRandom(pet->mainBodyColor, random);
    // The outline is calculated, not drawn, yet it is still picked with the generator. This call
    // therefore keeps its place in the sequence as well.
    pet->lineBodyColor =
        _rarityController->GetDefaultRandomLineBodyColorWithCustomRandom(pet->secondaryBodyColor, random);
    pet->eyeBodyColor = _rarityController->GetDefaultRandomEyeBodyColorWithCustomRandom(random);
    pet->bodyShape = _rarityController->GetDefaultRandomBodyShapeWithCustomRandom(random);
    pet->earBodyPart = _rarityController->GetDefaultRandomEarBodyPartWithCustomRandom(random);
    pet->eyeBodyPart = _rarityController->GetDefaultRandomEyeBodyPartWithCustomRandom(random);
    pet->footBodyPart = _rarityController->GetDefaultRandomFootBodyPartWithCustomRandom(random);
    pet->hairBodyPart = _rarityController->GetDefaultRandomHairBodyPartWithCustomRandom(random);
    pet->mouthBodyPart = _rarityController->GetDefaultRandomMouthBodyPartWithCustomRandom(random);
    pet->tailBodyPart = _rarityController->GetDefaultRandomTailBodyPartWithCustomRandom(random);
    pet->patternBodyPart = _rarityController->GetDefaultRandomPatternBodyPartWithCustomRandom(random);

    // Id and time come from outside the seed, so they differ between two pets of the same seed.
    FinishCommonPet(*pet);
    return pet;
}

// The same steps with the engine's generator, so the result can't be repeated from a seed. The
// order matters here only for the colours: main before secondary, secondary before line.
SharedPet PetGeneratorController::GenerateDefaultRandomPet() const
{
    auto pet = std::make_shared<PetDTO>();
    pet->name = CreateDefaultPetName();
    pet->mainBodyColor = _rarityController->GetDefaultRandomMainBodyColor();
    pet->secondaryBodyColor = _rarityController->GetDefaultRandomSecondaryBodyColor(pet->mainBodyColor);
    pet->lineBodyColor = _rarityController->GetDefaultRandomLineBodyColor(pet->secondaryBodyColor);
    pet->eyeBodyColor = _rarityController->GetDefaultRandomEyeBodyColor();
    pet->bodyShape = _rarityController->GetDefaultRandomBodyShape();
    pet->earBodyPart = _rarityController->GetDefaultRandomEarBodyPart();
    pet->eyeBodyPart = _rarityController->GetDefaultRandomEyeBodyPart();
    pet->footBodyPart = _rarityController->GetDefaultRandomFootBodyPart();
    pet->hairBodyPart = _rarityController->GetDefaultRandomHairBodyPart();
    pet->mouthBodyPart = _rarityController->GetDefaultRandomMouthBodyPart();
    pet->tailBodyPart = _rarityController->GetDefaultRandomTailBodyPart();
    pet->patternBodyPart = _rarityController->GetDefaultRandomPatternBodyPart();

    FinishCommonPet(*pet);
    return pet;
}

// Expects all twelve colours and parts to be filled in, as their stars are summed here.
void PetGeneratorController::FinishCommonPet(PetDTO& pet) const
{
    pet.petId = Entropy::NewGuid();
    pet.rarity = PetRarityTitles::Common;
    pet.createdTimestamp = _timeController->GetClientUTCTimestampInSeconds();

    // Adds to the total that the pet already has, so this must run just once for each pet.
    for (const float star :
         {pet.mainBodyColor.star, pet.secondaryBodyColor.star, pet.lineBodyColor.star, pet.eyeBodyColor.star,
          pet.bodyShape.star, pet.earBodyPart.star, pet.eyeBodyPart.star, pet.footBodyPart.star, pet.hairBodyPart.star,
          pet.mouthBodyPart.star, pet.tailBodyPart.star, pet.patternBodyPart.star})
        pet.totalStar += star;
    pet.star = StarOfTotalStar(pet.totalStar);
}

std::string PetGeneratorController::CreateDefaultPetNameWithCustomRandom(CustomRandom& random)
{
    // The upper bound is left out, so names run from Pet10000 to Pet99998 and always have five
    // digits. This is the first draw from a seed.
    return Format("Pet{0}", random.NextRange(10000, 99999));
}

std::string PetGeneratorController::CreateDefaultPetName()
{
    // The same range as the seeded name.
    return Format("Pet{0}", Random::Range(10000, 99999));
}

float PetGeneratorController::StarOfTotalStar(float totalStar)
{
    // Three decimals make the text at least five characters long, so reading three of them stays
    // inside it. The value is cut, not rounded: a total of 11 gives 1.375, then "1.3", then 1.3.
    // From ten upwards the point is the third character: 100 gives "12.500", then "12.", then 12.
    const auto text = Format("{0:0.000}", totalStar * 0.125f);
    float star = 0;
    std::from_chars(text.data(), text.data() + 3, star);
    return star;
}

Ref<Component> PetGeneratorController::TakePetView(const Template& prefab, const SharedPet& pet)
{
    // The view starts below the root of the scene until the caller places it. It goes back as a
    // plain Component, and the operations in the header turn it into the kind that the caller asks
    // for. So only this file needs the definition of BasePetController.
    const auto view = ObjectPool::Take<BasePetController>(prefab, Scenes::Root());
    view->InitializePet(pet);
    return view;
}

// Static and free of controllers, because it runs while the members are being initialised, long
// before OnStart.
PetDTO PetGeneratorController::MakeDefaultPet()
{
    constexpr auto Common = PetRarityTitles::Common;
    PetDTO pet;
    pet.name = "Default Pet";
    // Stars are written directly here and don't pass through FinishCommonPet, which would also
    // assign an id and a time.
    pet.star = 1;
    pet.totalStar = 1;
    pet.rarity = Common;
    pet.bodyShape = {"DefaultPetBody", 1, PetBodyShapes::OvalBody, Common};
    // These colours are fixed and don't follow PetColorRules: this white, for one, can't be drawn
    // there, where a channel ends at 254.
    pet.mainBodyColor = {"DefaultPetMainColor", 1, {255, 255, 255, 255}};
    pet.secondaryBodyColor = {"DefaultPetSecondaryColor", 1, {255, 163, 163, 255}};
    pet.lineBodyColor = {"DefaultPetLineColor", 1, {147, 91, 89, 255}};
    pet.eyeBodyColor = {"DefaultPetEyeColor", 1, {0, 0, 0, 255}};
    pet.earBodyPart = {"DefaultPetEar", 1, PetEarTypes::Ear1, Common};
    pet.eyeBodyPart = {"DefaultPetEye", 1, PetEyeTypes::Eye1, Common};
    pet.footBodyPart = {"DefaultPetFoot", 1, PetFootTypes::Foot1, Common};
    pet.hairBodyPart = {"DefaultPetHair", 1, PetHairTypes::Hair1, Common};
    pet.mouthBodyPart = {"DefaultPetMouth", 1, PetMouthTypes::Mouth1, Common};
    pet.tailBodyPart = {"DefaultPetTail", 1, PetTailTypes::Tail1, Common};
    pet.patternBodyPart = {"DefaultPetPattern", 1, PetPatternTypes::Pattern1, Common};
    return pet;
}
