/*
 * Puts the touch input, the two counters and the pause button around a game, and stores them in
 * its controller. The camera and the gameplay canvas must be set before, as ArcadeFrame does, and
 * the counters must be there before the controller's OnStart writes to them.
 */
#include "minigames/arcade/frame/ArcadeFrame.h"

#include "economy/widgets/CollectedCrystalBarUI.h"
#include "foundation/ui/kit/Area.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"

namespace
{
// A dark plate with room for a number; its sprite ends in a shadow.
ui::Area Plate(const ui::Area& screen, ui::Place place)
{
    const auto plate = screen.Image(place, "eggs/hud_plate");
    // Fits the sprite to the plate's height: a sprite 212 high on a plate of 106 gets 0.5.
    plate->SpriteScale = place.size.y / plate->GetSprite().Size().y;
    return ui::Area(plate);
}

Ref<Text> Number(const ui::Area& plate, ui::Place place, float size)
{
    const auto number = plate.Label(place, TextStyle::Hud, "", size);
    // A number too long for its place is to shrink, not to break into a second line.
    number->IsWrapped = false;
    number->IsAutoSized = true;
    return number;
}
} // namespace

void ui::SurroundArcadeGame(ArcadeSceneController& game)
{
    game.InputController = game.Object().Add<BoardInput>();
    game.InputController->_inputCamera = game.GameCamera;

    const auto safeArea = ui::Box(game.GameplayCanvas, ui::Fill(), "SafeArea");
    // What follows hangs below this box, so it keeps clear of notches and rounded corners.
    safeArea->Object().Add<SafeArea>();
    const Area top = Area(safeArea).Box(Top(0, 1080, 300), "Top");
    game.TopOfScreen = top.Object().Rectangle();

    const Area gold = Plate(top, TopLeft(72, 68, 232, 106));
    game.CollectedCrystalBarUI = gold.Add<CollectedCrystalBarUI>();
    game.CollectedCrystalBarUI->_collectedCrystalAmountText = Number(gold, At(24, 7, 130, 80), 56);
    gold.Image(At(-80, 5, 96, 100), "coin")->KeepsAspect = true;

    // Centred in the row, which is 1080 wide: 380 + 320 / 2 = 540.
    const Area score = Plate(top, TopLeft(380, 60, 320, 134));
    game.ScoreBarUI = score.Add<ScoreBarUI>();
    game.ScoreBarUI->_scoreText = Number(score, At(0, 7, 270, 110), 80);

    // The button keeps a Ref of its own, because the parameter is gone by the time it is pressed.
    game._pauseButton = top.SpriteButton(TopLeft(936, 64, 104, 112), "hud/button_pause",
                                         [game = Ref<ArcadeSceneController>(&game)] { game->PauseGameWithUI(); });
}
