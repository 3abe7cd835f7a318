#include <map>

#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/body/BodyConfigController.h"
#include "pets/view/PetTemplates.h"

class PetViewTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Scenes::Register("PetScene", [](SceneObject& scene)
        {
            scene.AddChild("ControllerManager").Add<ControllerManager>()->Add(&ControllerManager::BodyConfigController);
            AddPet<BasePetController>(scene, "Pet");
        });
        Open("PetScene");
        _pet = Find<BasePetController>();
    }

    static SharedPet MakePet()
    {
        auto pet = std::make_shared<PetDTO>();
        pet->mainBodyColor.color = {200, 100, 50, 255};
        pet->bodyShape.shape = PetBodyShapes::OvalBody;
        pet->earBodyPart.type = PetEarTypes::Ear1;
        pet->eyeBodyPart.type = PetEyeTypes::Eye1;
        pet->footBodyPart.type = PetFootTypes::Foot1;
        pet->hairBodyPart.type = PetHairTypes::Hair1;
        pet->mouthBodyPart.type = PetMouthTypes::Mouth1;
        pet->tailBodyPart.type = PetTailTypes::Tail1;
        return pet;
    }

    // How many sprites of the pet show this layer.
    int Count(const std::string& sprite) const
    {
        int count = 0;
        for (const auto& view : _pet->PetParent->FindAllInChildren<SpriteView>())
            count += view->GetSprite().Name() == sprite && view->IsEnabled();
        return count;
    }

    Ref<BasePetController> _pet;
};

TEST_F(PetViewTest, ReplacesThePetThatWasThere)
{
    _pet->InitializePet(MakePet());
    const auto next = MakePet();
    next->earBodyPart.type = PetEarTypes::None;
    next->bodyShape.shape = PetBodyShapes::FluffyBody;
    _pet->InitializePet(next);
    Frame();

    EXPECT_EQ(_pet->PetParent->FindAllInChildren<BodyShapeItem>().size(), 1u);
    EXPECT_EQ(_pet->PetParent->FindAllInChildren<BaseBodyPartItem>().size(), 12u);
    EXPECT_EQ(Count("pets/body_fluffy/front_main_0"), 1);
    EXPECT_EQ(Count("pets/body_oval/front_main_0"), 0);
    EXPECT_EQ(Count("pets/ear_1/front_main_0"), 0);
    EXPECT_EQ(Count("pets/foot_1/back_main_0"), 4);
}

TEST_F(PetViewTest, LeavesOutWhatTheCatalogueLacks)
{
    const auto pet = MakePet();
    pet->bodyShape.shape = PetBodyShapes(99);
    pet->earBodyPart.type = PetEarTypes(200);
    _pet->InitializePet(pet);
    Frame();
    EXPECT_EQ(Count("pets/body_oval/front_main_0"), 1);
    EXPECT_EQ(_pet->PetParent->FindAllInChildren<BaseBodyPartItem>().size(), 10u);
}

TEST_F(PetViewTest, TintsEverySpriteWithItsShade)
{
    _pet->InitializePet(MakePet());
    std::map<std::string, Color> colors;
    for (const auto& view : _pet->BodyShapeItemController->Object().FindAllInChildren<SpriteView>())
        colors[view->GetSprite().Name()] = view->GetColor();
    EXPECT_EQ(colors.at("pets/body_oval/front_main_0"), Color::FromBytes(200, 100, 50));
    EXPECT_EQ(colors.at("pets/body_oval/front_main_-1"), Color::FromBytes(180, 90, 45));
}

TEST_F(PetViewTest, HidesTheEyeShadowsThatAPatternCovers)
{
    const struct { PetPatternTypes pattern; bool isLeftShown; bool isRightShown; } cases[] = {
        {PetPatternTypes::None, true, true},      {PetPatternTypes::Pattern1, true, true},
        {PetPatternTypes::Pattern2, false, true}, {PetPatternTypes::Pattern3, true, true},
        {PetPatternTypes::Pattern4, false, false}};
    const auto isShadowShown = [](const Ref<EyeBodyPartItemController>& eye)
    { return eye->GetBodyPartItem().As<EyeBodyPartItem>()->_eyeShadow->IsEnabled(); };
    for (const auto& c : cases)
    {
        const auto pet = MakePet();
        pet->patternBodyPart.type = c.pattern;
        _pet->InitializePet(pet);
        EXPECT_EQ(isShadowShown(_pet->EyeLeftBodyPartItemController), c.isLeftShown) << static_cast<int>(c.pattern);
        EXPECT_EQ(isShadowShown(_pet->EyeRightBodyPartItemController), c.isRightShown) << static_cast<int>(c.pattern);
    }
}
