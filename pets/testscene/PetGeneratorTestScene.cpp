#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UiBuilder.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/kit/Palette.h"
#include "pets/testscene/PetGeneratorTestSceneController.h"
#include "pets/view/PetTemplates.h"

namespace
{
constexpr float PetScale = 0.59f;
constexpr float ViewHeight = 10.4f; // texts rise to 4.8 above the middle
constexpr float BackgroundSize = 19; // square: it fills upright and wide pictures

Ref<SpriteView> AddBackground(SceneObject& scene, const std::string& sprite)
{
    const auto background = scene.AddChild("Background").Add<SpriteView>();
    background->SetSprite(sprite);
    background->SetSize({BackgroundSize, BackgroundSize});
    background->SetOrder(-1);
    return background;
}

Ref<ParticleEffect> AddEffect(SceneObject& scene, const char* name, ParticleSettings settings)
{
    const auto effect = scene.AddChild(name).Add<ParticleEffect>();
    effect->Settings = std::move(settings);
    effect->SetOrder(1);
    return effect;
}

ParticleSettings StarBurst()
{
    return {.Picture = "effects/fx_star", .Burst = 40, .Speed = {2, 6}, .Drag = 0.8f, .Life = {0.7f, 1.2f},
            .Size = {0.3f, 0.8f}, .EndSize = 0, .Spin = {-180, 180}};
}

ParticleSettings RisingHearts()
{
    return {.Picture = "pets/tail_5/back_second_0_b", .Burst = 14, .Area = {2.4f, 1.6f}, .Spread = 60,
            .Speed = {1, 2.4f}, .Life = {1, 1.6f}, .Size = {0.25f, 0.5f}, .Colors = {Palette::Pink, Palette::Red}};
}

const SceneDefinition Definition{GameConstants::TOKEN_SCENE_NAME_PET_GENERATOR_TEST_SCENE, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetSize(ViewHeight / 2);
    const auto controller = scene.AddChild("PetGeneratorTestSceneController").Add<PetGeneratorTestSceneController>();

    controller->_randomBackgrounds = {"pet_widgets/pets_ground", "eggs/hatch_ground_common", "eggs/hatch_ground_rare",
                                      "eggs/hatch_ground_legendary", "eggs/hatch_ground_night"};
    controller->_backgroundImage = AddBackground(scene, "pet_widgets/pets_ground");
    controller->_generatorTestPetController = AddAnimatedPet(scene, "Pet");
    controller->_generatorTestPetController->Object().SetLocalScale(PetScale);

    controller->_changeParticle = AddEffect(scene, "Change", StarBurst());
    controller->_loveParticle = AddEffect(scene, "Love", RisingHearts());

    const auto canvas = ui::Canvas(scene, "Canvas", camera, "", 2);
    canvas->FitTo = Canvas::Fit::Both;
    controller->_randomTexts = {"Hello!", "Hug me!", "I'm hungry", "Zzz...", "Let's play!"};
    controller->_informationText =
        ui::Label(canvas, ui::Centre(900), "", {FontWeight::ExtraBold, 90, Color::White(), 0.18f, Palette::Ink});
}};
} // namespace
