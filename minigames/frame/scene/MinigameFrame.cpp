#include "minigames/frame/scene/MinigameFrame.h"

#include "minigames/frame/bars/BarTemplates.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/frame/powerups/PowerUpTemplates.h"

namespace
{
ui::Area SafeScreen(const Ref<Canvas>& canvas)
{
    const auto screen = ui::Box(canvas, ui::Fill(), "SafeArea");
    screen->Object().Add<SafeArea>();
    return ui::Area(screen);
}

// Above the popups, which sell for gold.
Ref<MinigameGoldBarUI> AddGoldBar(BaseMinigameSceneController& game)
{
    SceneObject& scene = *game.Object().Parent();
    const auto canvas = ui::Canvas(scene, "GoldBar", game.GameCamera, GameLayers::GoldBar);
    canvas->FitTo = Canvas::Fit::Both;
    return ui::GoldBar(SafeScreen(canvas).Box(ui::Top(0, 1080, 500), "Top"));
}

void AddBars(BaseMinigameSceneController& game, const ui::Area& top)
{
    const MinigameTraits& traits = game.Traits;
    game.MinigameScoreBarUI = traits.HasSmallBars ? ui::SmallScoreBar(top, 32, traits.SmallBarsTop) : ui::ScoreBar(top);
    game.MinigameCrystalBarUI = traits.HasSmallBars ? ui::SmallCrystalBar(top, 32, traits.SmallBarsTop + 118) : ui::CrystalBar(top);
}
} // namespace

void ui::SurroundBoard(BaseMinigameSceneController& game, const Ref<::Canvas>& canvas,
                       Ref<MinigameGameplayUI> gameplayUI)
{
    game.GameplayCanvas = canvas;
    game.InputController = game.Object().Add<BoardInput>();
    game.InputController->_inputCamera = game.GameCamera;
    game.MinigamePowerupSystemController = game.Object().Add<MinigamePowerupSystemController>();
    game.MinigameGoldBarUI = AddGoldBar(game);

    const Area screen = SafeScreen(canvas);
    const Area top = screen.Box(Top(0, 1080, 500), "Top");
    const MinigameTraits& traits = game.Traits;
    if (!traits.HasOwnBars)
        AddBars(game, top);

    game.MinigameGameplayUI = gameplayUI;
    gameplayUI->_minigame = &game;
    const Place besideBars = traits.HasSmallBars ? TopLeft(944, traits.SmallBarsTop - 4, 104, 112) : TopLeft(936, 182, 112, 121);
    gameplayUI->_pauseButton =
        top.SpriteButton(besideBars, "hud/button_pause", [gameplayUI] { gameplayUI->OnPauseButtonClicked(); });
    const Area bottom = screen.Box(Bottom(0, 1080, 400), "Bottom");
    gameplayUI->_minigamePowerUpUI = PowerUpButtons(bottom, game.Traits.MinigameType, &game, game.MinigameGoldBarUI);

    // A popup darkens the rest.
    gameplayUI->_backgroundColor = Color::FromHex(0x1D1C36);
    gameplayUI->_showDarkTweenAlpha = 0.4f;
    gameplayUI->_darkImage = Block(canvas, Fill(), gameplayUI->_backgroundColor.WithAlpha(0));
    gameplayUI->_darkImage->TakesTouches = true;
    gameplayUI->_darkImage->SetOrder(100); // also over what the game adds later
    gameplayUI->_darkImage->Object().SetActive(false);
}
