/*
 * Puts together the start-up picture: camera, canvas, artwork, and at the bottom a word and a bar.
 * A LoadingUI then gets the references and animates them.
 */
#include "app/loading/Splash.h"

#include "app/loading/LoadingUI.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/WholeScreenImage.h"

Ref<Canvas> ui::Splash(SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    const auto canvas = Canvas(scene, "Splash", camera);
    canvas->FitTo = Canvas::Fit::Both;
    WholeScreenImage(canvas, "loading/splash_art");

    const Area screen(canvas);
    const auto word = screen.Label(Bottom(211, 296, 84), TextStyle::Title, "LOADING.", 64);
    word->AlignX = Align::Left; // The word stands still while its dots change.
    word->IsWrapped = false;
    const auto bar = screen.ProgressBar(Bottom(126, 800, 70));
    // Has the same box as the bar, so the number stands on it.
    const auto percentage = screen.Label(Bottom(126, 800, 70), TextStyle::Title, "0%", 50);

    const auto loading = screen.Add<LoadingUI>();
    // LoadingUI::OnStart uses the bar without a check, so it has to be set before that runs.
    loading->_loadingBar = bar;
    loading->_loadingBarPercentageTexts = {percentage};
    loading->_loadingTexts = {word};
    return canvas;
}
