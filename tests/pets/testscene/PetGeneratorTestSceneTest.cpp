#include "pets/testscene/PetGeneratorTestSceneController.h"

#include <set>

#include "engine/testing/UiFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "pets/body/BodyConfigController.h"
#include "pets/offers/PetRarityTable.h"

class PetGeneratorTestSceneTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto registry = Scenes::PersistentRoot().AddChild("ControllerManager").Add<ControllerManager>();
        registry->Add(&ControllerManager::BodyConfigController);
        Open(GameConstants::TOKEN_SCENE_NAME_PET_GENERATOR_TEST_SCENE);
        _scene = Find<PetGeneratorTestSceneController>();
    }

    Ref<PetGeneratorTestSceneController> _scene;
};

TEST_F(PetGeneratorTestSceneTest, MakesACompletePetWithEveryPress)
{
    const auto& view = *_scene->_generatorTestPetController;
    std::set<std::string> pets;
    for (int i = 0; i < 200; i++)
    {
        PressKey("Space");
        pets.insert(ToJson(*view.PetData));
        ASSERT_EQ(view.PetParent->FindAllInChildren<BodyShapeItem>().size(), 1u);
        ASSERT_EQ(view.PetParent->FindAllInChildren<BaseBodyPartItem>().size(), 12u);
        for (const auto& sprite : view.PetParent->FindAllInChildren<SpriteView>())
            ASSERT_TRUE(sprite->GetSprite());
    }
    EXPECT_EQ(pets.size(), 200u);
}

TEST_F(PetGeneratorTestSceneTest, KeepsToOneRarity)
{
    _scene->_isRare = true;
    _scene->_isCommon = true; // the rarer one counts
    for (int i = 0; i < 20; i++)
    {
        PressKey("Space");
        const PetDTO& pet = *_scene->_generatorTestPetController->PetData;
        EXPECT_EQ(pet.bodyShape.shape, PetBodyShapes::SoftBody);
        EXPECT_EQ(PetRarityTable::Of(pet.hairBodyPart.type), PetRarityTitles::Rare);
        EXPECT_EQ(pet.patternBodyPart.type, PetPatternTypes::Pattern1);
    }
}

TEST_F(PetGeneratorTestSceneTest, DropsANewPet)
{
    const SharedPet before = _scene->_generatorTestPetController->PetData;
    PressKey("E");
    Advance(0.7);
    EXPECT_EQ(_scene->_generatorTestPetController->PetData, before);
    Advance(0.2);
    EXPECT_NE(_scene->_generatorTestPetController->PetData, before);
    EXPECT_EQ(_scene->_generatorTestPetController->Object().LocalPosition().y, 1);
    Advance(0.6);
    EXPECT_EQ(_scene->_generatorTestPetController->Object().LocalPosition().y, 0);
}
