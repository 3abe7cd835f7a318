/*
 * Builds the score, the crystals and the pause button of a block puzzle's screen. Each part is
 * registered with PlacesByScreen under two places: one in the rows on a phone, one in the columns
 * beside the board on a wide screen. PuzzleHud first ties the canvas to the board's camera and
 * works out where the columns lie, then lets AddScore and AddCrystals build their bars and hands
 * these to the game.
 */
#include "minigames/blockpuzzle/hud/PuzzleHud.h"

#include "foundation/ui/kit/Area.h"
#include "minigames/blockpuzzle/hud/PlacesByScreen.h"
#include "minigames/frame/bars/BarTemplates.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"

namespace
{
constexpr float Phone = 1080;
constexpr Vector2 ColumnPlate{186, 142};
constexpr float AboveTrophy = 20;

// What the functions below need in common, so that they place their parts by the same column and
// look.
struct Builder
{
    ui::Area screen;
    PuzzleHudLook look;
    Ref<PlacesByScreen> places;
    float column; // the middle of the strips beside the board

    // The side is -1 for the left strip and 1 for the right; the distance counts from the top of
    // the screen.
    ui::Place Beside(float side, float distance, Vector2 size) const
    {
        ui::Place place = ui::Top(distance, size.x, size.y);
        place.position.x = side * column;
        return place;
    }
};

// The size of the rectangle and the "0" are provisional: each caller registers the label's real
// places, and the text belongs to the bar. Without wrapping, a long number isn't broken into two
// lines.
Ref<Text> Number(const ui::Area& area, TextStyle style, float size)
{
    const auto label = area.Label(ui::Centre(100, 100), style, "0", size);
    label->IsWrapped = false;
    label->IsAutoSized = true;
    return label;
}

Ref<MinigameScoreBarUI> AddScore(const Builder& at)
{
    const PuzzleHudLook& look = at.look;
    const auto bar = at.screen.Add<MinigameScoreBarUI>();
    // The score ends where the trophy begins, less a gap. The trophy is 92 wide with its middle 4
    // inside the plate's left edge, so it sticks out by 42. With scoreLeft -500 and bestLeft 100,
    // the width is 538. Whoever changes the trophy's size or place must change the 42 too.
    const float scoreWidth = look.bestLeft - 42 - AboveTrophy - look.scoreLeft;
    bar->_scoreText = Number(at.screen, TextStyle::Title, look.scoreSize);
    at.places->AddText(bar->_scoreText, Align::Left,
                       ui::At(look.scoreLeft + scoreWidth / 2, look.height, scoreWidth, 120),
                       at.Beside(-1, 22, {ColumnPlate.x + 10, 120}));

    const auto best = ui::Button(at.screen, ui::Centre(360, 92), "blockpuzzle/score_plate",
                                 [bar] { bar->OnHighscoreBarClicked(); });
    best->Face->SetColor(look.plate);
    at.places->Add(best, ui::At(look.bestLeft + look.bestWidth / 2, look.height, look.bestWidth, 92),
                   at.Beside(-1, 186, ColumnPlate));

    const ui::Area face(best->Content);
    const auto trophy = face.Image(ui::Centre(), "blockpuzzle/trophy");
    trophy->KeepsAspect = true;
    // Counted from the plate's middle: at its left end on phones, across its upper edge in the
    // column.
    at.places->Add(trophy, ui::At(4 - look.bestWidth / 2, 0, 92, 92), ui::At(0, ColumnPlate.y / 2, 99, 99));
    const float middle = 26;
    bar->_highscoreTypeText = Number(face, TextStyle::Hud, 34);
    at.places->Add(bar->_highscoreTypeText, ui::At(middle, 20, look.bestWidth - 120, 44),
                   ui::At(0, -1, ColumnPlate.x - 16, 44));
    bar->_highscoreText = Number(face, TextStyle::Hud, 50);
    at.places->Add(bar->_highscoreText, ui::At(middle, -17, look.bestWidth - 120, 60),
                   ui::At(0, -41, ColumnPlate.x - 16, 60));
    return bar;
}

Ref<MinigameCrystalBarUI> AddCrystals(const Builder& at)
{
    const ui::Area plate(at.screen.Image(ui::Centre(588, 84), "blockpuzzle/score_plate"));
    const auto bar = plate.Add<MinigameCrystalBarUI>();
    plate.Object().Find<Image>()->SetColor(at.look.plate);
    // On phones it lies 109 below the row of the score; in the column it hangs on the side
    // opposite to the score.
    at.places->Add(plate, ui::At(82, at.look.height - 109, 588, 84), at.Beside(1, 215, ColumnPlate));

    bar->_crystalCountText = Number(plate, TextStyle::Hud, 56);
    // The places of the texts and the crystal are relative to the plate, so they move with it.
    at.places->AddText(bar->_crystalCountText, Align::Left, ui::At(-155, 0, 150, 70),
                       ui::At(0, 3, ColumnPlate.x - 30, 60));
    bar->_dailyLimitProgressText = Number(plate, TextStyle::Hud, 42);
    at.places->AddText(bar->_dailyLimitProgressText, Align::Right, ui::At(95, 0, 330, 60),
                       ui::At(0, -41, ColumnPlate.x - 16, 50));
    bar->_crystalImage = plate.Image(ui::Centre(), "crystal");
    bar->_crystalImage->KeepsAspect = true;
    at.places->Add(bar->_crystalImage, ui::At(-286, 0, 88, 108), ui::At(0, 77, 80, 98));
    bar->_crystalItemTemplate = CollectedCrystalTemplate;
    bar->_collectItemTargetSortingLayerName = GameLayers::Board; // below the words that rise where they come from
    return bar;
}
} // namespace

void ui::PuzzleHud(BaseMinigameSceneController& game, const PuzzleHudLook& look)
{
    // The leading colons are needed, as inside ui the plain name means the function that builds
    // the camera.
    const Ref<::BoardCamera> camera = game.GameCamera->Object().Find<::BoardCamera>();
    camera->Follow(game.GameplayCanvas);
    const Area screen = Area(game.GameplayCanvas).Box(Fill(), "Bars");
    const auto places = screen.Add<PlacesByScreen>();
    // Must be set before the component is created, because its OnCreate arranges the parts and
    // asks the camera for its aspect.
    places->_camera = camera;
    // What the widened view leaves on each side of the board. With a multiplier of 1.32 and a
    // board of 1000 units, a strip is 212.8 wide and its middle lies 606.4 from the screen's, so
    // the plates of 186 fit in.
    const float stripWidth = (Phone * camera->_sight.wideScreenMultiplier - look.boardWidth) / 2;
    const Builder builder{screen, look, places, (look.boardWidth + stripWidth) / 2};
    game.MinigameScoreBarUI = AddScore(builder);
    game.MinigameCrystalBarUI = AddCrystals(builder);

    SceneObject& pause = game.MinigameGameplayUI->_pauseButton->Object();
    // The button already exists elsewhere in the game's screen. It moves under the same parent as
    // the bars, so that its places count from the same rectangle and it too stays below the
    // banner.
    pause.SetParent(screen.Object());
    places->Add(pause, At(450, look.height - 2, 96, 104), builder.Beside(1, 34, {106, 115}));
}
