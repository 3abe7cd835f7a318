#include "pets/body/BodyConfigController.h"

#include "engine/testing/EngineFixture.h"

class BodyConfigControllerTest : public EngineFixture
{
protected:
    // The game's own catalogue, unless `change` fills in another.
    Ref<BodyConfigController> Create(const std::function<void(BodyConfigController&)>& change = [](auto&) {})
    {
        Scenes::Register("Catalogue", [&](SceneObject& scene) { change(*scene.Add<BodyConfigController>()); });
        Open("Catalogue");
        return Find<BodyConfigController>();
    }

    static BodyPartItemConfig Slot(std::vector<BodyPartItemPositionConfig> places) { return {{}, std::move(places)}; }
};

TEST_F(BodyConfigControllerTest, HasAllLooksOfAllParts)
{
    const auto catalogue = Create();
    const auto typesOf = [](const auto& items, auto type)
    {
        std::vector<int> types;
        for (const auto& item : items)
            types.push_back(static_cast<int>(item.*type));
        return types;
    };
    const auto upTo = [](int first, int last)
    {
        std::vector<int> numbers;
        for (int number = first; number <= last; number++)
            numbers.push_back(number);
        return numbers;
    };
    EXPECT_EQ(typesOf(catalogue->GetBodyShapeItemsConfig(), &BodyShapeItemConfig::BodyShape), upTo(1, 5));
    EXPECT_EQ(typesOf(catalogue->GetEarBodyPartItemsConfig(), &EarBodyPartItemConfig::EarType), upTo(0, 9));
    EXPECT_EQ(typesOf(catalogue->GetEyeBodyPartItemsConfig(), &EyeBodyPartItemConfig::EyeType), upTo(1, 10));
    EXPECT_EQ(typesOf(catalogue->GetFootBodyPartItemsConfig(), &FootBodyPartItemConfig::FootType), upTo(1, 10));
    EXPECT_EQ(typesOf(catalogue->GetHairBodyPartItemsConfig(), &HairBodyPartItemConfig::HairType), upTo(1, 10));
    EXPECT_EQ(typesOf(catalogue->GetMouthBodyPartItemsConfig(), &MouthBodyPartItemConfig::MouthType), upTo(1, 10));
    EXPECT_EQ(typesOf(catalogue->GetTailBodyPartItemsConfig(), &TailBodyPartItemConfig::TailType), upTo(1, 10));
    EXPECT_EQ(typesOf(catalogue->GetPatternBodyPartItemsConfig(), &PatternBodyPartItemConfig::PatternType), upTo(0, 4));
}

TEST_F(BodyConfigControllerTest, PutsTheLeftPartsOppositeTheRightOnes)
{
    const auto catalogue = Create();
    const Vector2 right = catalogue->GetEarRightBodyPartPositionAsBodyShape(PetEarTypes::Ear1, PetBodyShapes::SoftBody);
    const Vector2 left = catalogue->GetEarLeftBodyPartPositionAsBodyShape(PetEarTypes::Ear1, PetBodyShapes::SoftBody);
    EXPECT_EQ(right, (Vector2{1.76f, 1.8f}));
    EXPECT_EQ(left, (Vector2{-1.76f, 1.8f}));
}

TEST_F(BodyConfigControllerTest, AnswersForWhatIsNotConfigured)
{
    const auto catalogue = Create([](BodyConfigController& controller)
    {
        controller._bodyShapePackConfig.BodyShapeItemConfigList = {{PetBodyShapes::OvalBody, {}, {}}};
        controller._earBodyPartPackConfig.EarBodyPartItemConfigList = {
            {PetEarTypes::Ear1, Slot({}), Slot({{PetBodyShapes::OvalBody, {1, 2}}})}};
    });
    const auto right = [&](PetEarTypes ear, PetBodyShapes shape)
    { return catalogue->GetEarRightBodyPartPositionAsBodyShape(ear, shape); };
    EXPECT_EQ(right(PetEarTypes::Ear1, PetBodyShapes::OvalBody), (Vector2{1, 2}));
    EXPECT_EQ(right(PetEarTypes::Ear1, PetBodyShapes::SoftBody), Vector2{});
    EXPECT_EQ(right(PetEarTypes::Ear2, PetBodyShapes::OvalBody), Vector2{});
    EXPECT_EQ(catalogue->FindEarBodyPartItemConfig(PetEarTypes::Ear2), nullptr);
}

TEST_F(BodyConfigControllerTest, TakesTheFirstOfWhatIsRepeated)
{
    ExpectError("repeats the type 3");
    ExpectError("repeats the place on body 1");
    const auto catalogue = Create([](BodyConfigController& controller)
    {
        controller._bodyShapePackConfig.BodyShapeItemConfigList = {{PetBodyShapes::OvalBody, {}, {}}};
        controller._hairBodyPartPackConfig.HairBodyPartItemConfigList = {
            {PetHairTypes::Hair3, Slot({{PetBodyShapes::OvalBody, {1, 1}}, {PetBodyShapes::OvalBody, {2, 2}}})},
            {PetHairTypes::Hair3, Slot({{PetBodyShapes::OvalBody, {3, 3}}})}};
    });
    const Vector2 place = catalogue->GetHairBodyPartPositionAsBodyShape(PetHairTypes::Hair3, PetBodyShapes::OvalBody);
    EXPECT_EQ(place, (Vector2{1, 1}));
    const auto* first = &catalogue->GetHairBodyPartItemsConfig().front();
    EXPECT_EQ(catalogue->FindHairBodyPartItemConfig(PetHairTypes::Hair3), first);
}
