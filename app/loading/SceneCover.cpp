/*
 * Builds a canvas under the controller with two covers: a dark block, and a box of pictures that
 * fade together through one group. Both start transparent and inactive; the controller activates
 * the one it needs before fading it in, and deactivates both when the change ends.
 */
#include "app/loading/SceneCover.h"

#include "app/loading/SceneLoadingController.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/WholeScreenImage.h"

namespace
{
constexpr Color Dark = Color::FromBytes(35, 35, 35, 0);
}

void ui::AddSceneCover(SceneLoadingController& controller)
{
    // Without a camera: cameras come and go with their scenes.
    const auto canvas = Canvas(&controller, "SceneCover", nullptr, GameLayers::SceneCover);
    canvas->FitTo = Canvas::Fit::Both;

    controller._darkImage = Block(canvas, Fill(), Dark);
    controller._darkImage->TakesTouches = true;
    controller._darkImage->Object().SetActive(false);

    const auto screen = Box(canvas, Fill(), "LoadingScreen");
    // With three pictures, ShowOtherLoadingImage can always find one that differs from the last.
    for (const char* picture : {"loading/loading_cards", "loading/loading_blocks", "loading/loading_flight"})
        controller._loadingImages.push_back(WholeScreenImage(screen, picture));
    controller._loadingScreen = screen->Object().Add<UiGroup>();
    controller._loadingScreen->Alpha = 0;
    screen->Object().SetActive(false);
}
