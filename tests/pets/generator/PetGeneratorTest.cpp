#include "engine/pool/ObjectPool.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetColorRules.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "pets/view/PetTemplates.h"

namespace
{
const SceneDefinition PetsScene{"PetsScene", [](SceneObject& scene)
{
    auto controllers = scene.AddChild("ControllerManager").Add<ControllerManager>();
    controllers->TimeController = scene.Add<TimeController>();
    controllers->RarityController = scene.Add<RarityController>();
    controllers->PetGeneratorController = scene.Add<PetGeneratorController>();
    controllers->BodyConfigController = scene.Add<BodyConfigController>();
}};

class PetGenerator : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Open("PetsScene");
    }

    PetDTO Generate(int64_t seed)
    {
        return *Find<PetGeneratorController>()->GenerateDefaultRandomPetWithCustomSeed(seed);
    }
};
}

// The back end makes the same pet from the same seed.
TEST_F(PetGenerator, MakesTheSamePetFromASeed)
{
    const auto pet = Generate(12345);
    EXPECT_EQ(pet.name, "Pet98540");
    EXPECT_EQ(pet.mainBodyColor.color, (PetColor{128, 201, 231, 255}));
    EXPECT_EQ(pet.secondaryBodyColor.color, (PetColor{64, 70, 192, 255}));
    EXPECT_EQ(pet.lineBodyColor.color, (PetColor{41, 45, 123, 255}));
    EXPECT_EQ(pet.eyeBodyColor.color, (PetColor{7, 59, 59, 255}));
    EXPECT_EQ(pet.bodyShape.shape, PetBodyShapes::OvalBody);
    EXPECT_EQ(pet.earBodyPart.type, PetEarTypes::None);
    EXPECT_EQ(pet.eyeBodyPart.type, PetEyeTypes::Eye6);
    EXPECT_EQ(pet.footBodyPart.type, PetFootTypes::Foot1);
    EXPECT_EQ(pet.hairBodyPart.type, PetHairTypes::Hair1);
    EXPECT_EQ(pet.mouthBodyPart.type, PetMouthTypes::Mouth2);
    EXPECT_EQ(pet.tailBodyPart.type, PetTailTypes::Tail4);
    EXPECT_EQ(pet.patternBodyPart.type, PetPatternTypes::None);
    EXPECT_EQ(pet.totalStar, 8);
    EXPECT_EQ(pet.star, 1);
    EXPECT_EQ(pet.rarity, PetRarityTitles::Common);
    EXPECT_EQ(pet.createdTimestamp, 1'700'000'000);

    auto again = Generate(12345);
    EXPECT_NE(again.petId, pet.petId);
    again.petId = pet.petId;
    EXPECT_EQ(again, pet);
}

TEST_F(PetGenerator, DrawsTwentyTwoTimes)
{
    CustomRandom random(12345);
    auto rarity = Find<RarityController>();
    PetGeneratorController::CreateDefaultPetNameWithCustomRandom(random);
    const auto main = rarity->GetDefaultRandomMainBodyColorWithCustomRandom(random);
    const auto secondary = rarity->GetDefaultRandomSecondaryBodyColorWithCustomRandom(main, random);
    rarity->GetDefaultRandomLineBodyColorWithCustomRandom(secondary, random);
    rarity->GetDefaultRandomEyeBodyColorWithCustomRandom(random);
    rarity->GetDefaultRandomBodyShapeWithCustomRandom(random);
    rarity->GetDefaultRandomEarBodyPartWithCustomRandom(random);
    rarity->GetDefaultRandomEyeBodyPartWithCustomRandom(random);
    rarity->GetDefaultRandomFootBodyPartWithCustomRandom(random);
    rarity->GetDefaultRandomHairBodyPartWithCustomRandom(random);
    rarity->GetDefaultRandomMouthBodyPartWithCustomRandom(random);
    rarity->GetDefaultRandomTailBodyPartWithCustomRandom(random);
    rarity->GetDefaultRandomPatternBodyPartWithCustomRandom(random);

    CustomRandom counted(12345);
    for (int i = 0; i < 22; i++)
        counted.Next();
    EXPECT_EQ(random.Next(), counted.Next());
}

TEST_F(PetGenerator, PicksTheLastElementWhereTheDrawGoesPastIt)
{
    CustomRandom random(1525668); // its next draw gives the upper end itself
    EXPECT_EQ(Find<RarityController>()->GetDefaultRandomTailBodyPartWithCustomRandom(random).type, PetTailTypes::Tail4);
}

TEST_F(PetGenerator, MakesRandomPetsThatAreWhole)
{
    for (int i = 0; i < 1000; i++)
    {
        const auto pet = Find<PetGeneratorController>()->GenerateDefaultRandomPet();
        EXPECT_EQ(pet->star, 1);
        EXPECT_GE(pet->mainBodyColor.color.r, 30);
        EXPECT_LT(pet->secondaryBodyColor.color.g, pet->mainBodyColor.color.g - 9);
        EXPECT_LT(pet->eyeBodyColor.color.b, 76);
    }
}

TEST(PetStars, AreCutToWhatALabelHolds)
{
    const struct { float total; float star; } cases[] = {{8, 1}, {9, 1.1f}, {15, 1.8f}, {80, 10}, {100, 12}};
    for (const auto& c : cases)
        EXPECT_EQ(PetGeneratorController::StarOfTotalStar(c.total), c.star) << c.total;
}

TEST(PetColors, DarkenWithHalvesToEven)
{
    EXPECT_EQ(PetColorRules::Line({"", 0, {100, 50, 0, 255}}).color, (PetColor{64, 32, 0, 255}));
}

TEST_F(PetGenerator, HandsOutViewsFromThePool)
{
    const auto generator = Find<PetGeneratorController>();
    generator->_petInventoryPetControllerPrefab = PetInventoryPetTemplate;
    EXPECT_EQ(generator->GeneratePetInventoryPet(nullptr)->PetData, nullptr);

    const auto pet = std::make_shared<PetDTO>(*generator->DefaultPetDTO);
    const auto view = generator->GeneratePetInventoryPet(pet);
    EXPECT_EQ(view->PetData, pet);
    EXPECT_TRUE(view->TailBodyPartItemController->GetBodyPartItem());

    ObjectPool::Return(view->Object());
    EXPECT_EQ(generator->GeneratePetInventoryPet(pet).Get(), view.Get());
}
