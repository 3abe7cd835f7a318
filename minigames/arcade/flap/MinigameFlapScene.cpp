// The flight with all that stands around it.
#include "engine/bodies/Bodies.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Area.h"
#include "minigames/arcade/flap/course/CoursePictures.h"
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"
#include "minigames/arcade/flap/powerups/MinigameFlapRulerPowerupController.h"
#include "minigames/arcade/flap/powerups/MinigameFlapShieldPowerupController.h"
#include "minigames/arcade/flap/scene/MinigameFlapCameraFollowController.h"
#include "minigames/arcade/flap/scene/MinigameFlapGameplayUI.h"
#include "minigames/arcade/flap/scene/MinigameFlapSceneController.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/frame/scene/MinigameFrame.h"

namespace
{
// SmallBarsTop is read again in ArrangeBars, which keeps the crystal bar level with the frame's
// own small bars when the number changes.
const MinigameTraits Traits{.MinigameType = MinigameTypes::RudezeZod,
                            .LevelStartName = "rudeze_zod",
                            .LevelEndName = "rudeze_zod",
                            .ProgressName = "rudeze zod",
                            .HasBanner = false,
                            .HasSmallBars = true,
                            .SmallBarsTop = 48,
                            .ArePowerUpsOnAtStart = false, // but from the first tap on
                            .SecondsBeforeResult = MinigameFlapConstants::TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS,
                            .IsDarkBeforeResult = false};

// In units of the course. At 15 canvas units to one, 72 by 128 makes 1080 by 1920 on a canvas.
constexpr Vector2 VisibleArea{72, 128};
// Used twice, as the camera's offset and negated as the place where the pet appears. With the pet
// at -14 and the offset at 14 the camera belongs at 0, so both have to come from this one number.
constexpr float CameraAheadOfPet = 14;

void AddSky(SceneObject& scene, const Ref<Camera>& camera)
{
    const auto sky = ui::Canvas(scene, "Sky", camera, GameLayers::Board, FlapOrders::Landscape);
    sky->FitTo = Canvas::Fit::Both;
    const auto picture = ui::Image(sky, ui::Centre(), "flight/flight_back");
    const auto fit = picture->Object().Add<WholeScreenFit>();
    // In canvas units: -768 / 15 = -51.2, which meets the top of the ground at -76.17 + 50 / 2 =
    // -51.17. If the ground's height changes, this has to follow.
    fit->StandsAt = -768; // the hills, on the ground
    fit->IsCoveredBelow = true;
}

Ref<MinigameFlapLevelGeneratorController> AddCourse(SceneObject& scene, const Ref<Camera>& camera)
{
    // A pet put on this layer drops through pipes, crystals and score triggers, yet still lands,
    // because AddGround puts its tiles on the Ground layer.
    Bodies::LayerMeetsOnly(FlapLayers::DeadPet, {FlapLayers::Ground});
    SceneObject& course = scene.AddChild("Course");
    const auto generator = course.Add<MinigameFlapLevelGeneratorController>();
    generator->_gameCamera = camera;
    generator->_pipeSetContainer = &course.AddChild("PipeSets");
    generator->_crystalContainer = &course.AddChild("Crystals");
    // Both tiles start on the same spot. ResetLevelGeneration lays them side by side, so it has to
    // run before the flight.
    for (auto& ground : generator->_grounds)
        ground = &AddGround(course, {});
    return generator;
}

// In one row with the score; the buttons lie on the ground.
void ArrangeBars(const MinigameFlapSceneController& game)
{
    ui::TopLeft(488, Traits.SmallBarsTop, 444, 106).ApplyTo(*game.MinigameCrystalBarUI->Object().Rectangle(), {});

    SceneObject& buttons = game.MinigameGameplayUI->_minigamePowerUpUI->Object();
    buttons.SetParent(game.GameplayCanvas->Object());
    // Applied after SetParent, since the rectangle is measured in the new parent. -867 lies about
    // 100 canvas units below the ground's top, which is at -51.17 * 15 = -768.
    ui::At(0, -867, 432, 214).ApplyTo(*buttons.Rectangle(), {});
    buttons.SetLocalScale(0.72f);
}

void AddTutorialPanel(const Ref<MinigameFlapSceneController>& game)
{
    const ui::Area panel = ui::Area(game->GameplayCanvas).Box(ui::Fill(), "TutorialPanel");
    const auto group = panel.Add<UiGroup>();
    group->Alpha = 0;
    // The panel fills the canvas, so it would keep taps from what lies beneath, even while its
    // alpha is 0.
    group->BlocksTouches = false;
    panel.Label(ui::At(0, 400, 1000, 170), TextStyle::Title, "Tap to fly!", 132);
    for (const float width : {190.0f, 120.0f})
        panel.Image(ui::At(100, -266, width, width), "match/fx_ring");
    panel.Image(ui::At(202, -398, 255, 284), "hand");
    game->MinigameFlapGameplayUI->_tutorialPanelCanvasGroup = group;
}

void AddFlash(const Ref<MinigameFlapSceneController>& game)
{
    const auto flash = ui::Block(game->GameplayCanvas, ui::Fill(), Color::White());
    flash->SetOrder(200); // over everything
    // Off until it is wanted; an active white block of this size and order would hide the whole
    // game.
    flash->Object().SetActive(false);
    game->MinigameFlapGameplayUI->_flashEffectImage = flash;
}

void AddPowerups(const Ref<MinigameFlapSceneController>& game)
{
    const auto ruler = game->Object().Add<MinigameFlapRulerPowerupController>();
    const auto shield = game->Object().Add<MinigameFlapShieldPowerupController>();
    // Both power-ups act on the one generator, so the game's reference to it must be set before
    // this function runs.
    ruler->_levelGenerator = shield->_levelGenerator = game->MinigameFlapLevelGeneratorController;
    game->_shieldPowerup = shield;
    game->MinigamePowerupSystemController->_firstPowerup = ruler;
    game->MinigamePowerupSystemController->_secondPowerup = shield;
}

// The order matters. The course is built first because the game takes a reference to it; the frame
// then creates the game with its canvas and bars, and the helpers at the end use the references
// set just before them.
const SceneDefinition MinigameFlapScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_FLAP, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea(VisibleArea);
    camera->Background = Color::FromHex(0x86C0F0);
    const auto cameraFollow = camera->Object().Add<MinigameFlapCameraFollowController>();
    cameraFollow->_offsetX = CameraAheadOfPet;
    AddSky(scene, camera);
    const auto course = AddCourse(scene, camera);

    const auto game = ui::MinigameFrame<MinigameFlapSceneController, MinigameFlapGameplayUI>(scene, camera, Traits);
    game->MinigameFlapLevelGeneratorController = course;
    game->MinigameFlapCameraFollowController = cameraFollow;
    // The same object as MinigameGameplayUI, under its own type. AddTutorialPanel and AddFlash
    // write their parts through this reference.
    game->MinigameFlapGameplayUI = game->MinigameGameplayUI.As<MinigameFlapGameplayUI>();
    game->EquippedPetSpawnPointTransform = &scene.AddChild("EquippedPetSpawnPoint");
    game->EquippedPetSpawnPointTransform->SetPosition({-CameraAheadOfPet, 0});
    ArrangeBars(*game);
    AddTutorialPanel(game);
    AddFlash(game);
    AddPowerups(game);
}};
} // namespace
