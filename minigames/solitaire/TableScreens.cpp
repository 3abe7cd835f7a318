#include "minigames/solitaire/TableScreens.h"

#include "minigames/solitaire/screens/BareTable.h"
#include "minigames/solitaire/screens/MinigameSolitaireLevelEndUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireSettingsUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireStatsUI.h"

namespace
{
template <class Screen>
void HideIfShown(const Ref<Screen>& screen)
{
    if (screen->Object().IsActive())
        screen->HideUI();
}

template <class Screen>
Ref<Screen> AddHidden(const Template& screenTemplate, const Ref<UiRect>& parent,
                      const Ref<MinigameSolitaireSceneController>& game)
{
    const auto screen = Build<Screen>(screenTemplate, parent->Object());
    screen->_minigameSolitaireSceneController = game;
    screen->Object().SetActive(false);
    return screen;
}
} // namespace

void AddTableScreens(SceneObject& scene, const Ref<MinigameSolitaireSceneController>& game, const TableHud& hud)
{
    const auto canvas = ui::Canvas(scene, "Screens", scene.FindInChildren<Camera>(), "", 1);
    canvas->FitTo = Canvas::Fit::Both;
    const auto safeArea = ui::Box(canvas, ui::Fill(), "SafeArea");
    safeArea->Object().Add<SafeArea>();

    safeArea->Object().AddChild("BareTable").Add<BareTable>()->_minigameSolitaireSceneController = game;
    const auto newGame = AddHidden<MinigameSolitaireNewGameUI>(MinigameSolitaireNewGameTemplate, safeArea, game);
    const auto settings = AddHidden<MinigameSolitaireSettingsUI>(MinigameSolitaireSettingsTemplate, safeArea, game);
    settings->_minigameSolitaireStatsUI =
        AddHidden<MinigameSolitaireStatsUI>(MinigameSolitaireStatsTemplate, safeArea, game);
    game->_minigameSolitaireLevelEndUI =
        AddHidden<MinigameSolitaireLevelEndUI>(MinigameSolitaireLevelEndTemplate, safeArea, game);
    game->_minigameSolitaireRateUsUI =
        AddHidden<MinigameSolitaireRateUsUI>(MinigameSolitaireRateUsTemplate, safeArea, game);

    game->OnFinishGame.Subscribe([newGame, settings]
    {
        HideIfShown(settings->_minigameSolitaireStatsUI);
        HideIfShown(settings);
        HideIfShown(newGame);
    });
    hud.NewGameButton->Clicked().Subscribe([newGame] { newGame->ShowUI(); });
    hud.SettingsButton->Clicked().Subscribe([settings] { settings->ShowUI(); });
}
