#include "pets/view/PetUIController.h"

#include "engine/testing/UiFixture.h"

class PetUIControllerTest : public UiFixture
{
};

TEST_F(PetUIControllerTest, APartOfAnotherSizeKeepsItsScale)
{
    const Sprite before("pets/ear_1/front_main_0"), after("pets/ear_2/front_main_0");
    Scenes::Register("Pet", [&](SceneObject& scene)
    {
        const auto canvas = ui::Canvas(scene, "Canvas", scene.AddChild("Camera").Add<Camera>());
        const auto image = ui::Image(canvas, ui::Centre(before.Size().x * 2, before.Size().y * 2), before);
        image->Object().Add<BodyPartItemUIController>()->_bodyPartItemImage = image;
    });
    Open("Pet");
    const auto part = Find<BodyPartItemUIController>();
    part->SetBodyPartItemSprite(after);
    EXPECT_EQ(part->GetBodyPartItemSprite(), after);
    EXPECT_EQ(part->Object().Rectangle()->Size(), after.Size() * 2);
}
