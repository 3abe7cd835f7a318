#include "minigames/solitaire/TableScreens.h"

#include <ranges>

#include "engine/input/Input.h"
#include "minigames/solitaire/screens/MinigameSolitaireLevelEndUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireSettingsUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireStatsUI.h"

namespace
{
// Closes the panel in front.
class PanelBackKey : public Component
{
protected:
    void OnUpdate() override
    {
        if (!Input::WentDown("Back"))
            return;
        const auto panels = Object().FindAllInChildren<SolitaireScreen>();
        for (const auto& panel : std::views::reverse(panels))
            if (panel->Object().IsActive())
                return panel->PressBackKey();
    }
};

template <class Screen>
void HideIfShown(const Ref<Screen>& screen)
{
    if (screen->Object().IsActive())
        screen->HideUI();
}

template <class Screen>
Ref<Screen> AddHidden(const Template& screenTemplate, const Ref<Canvas>& canvas,
                      const Ref<MinigameSolitaireSceneController>& game)
{
    const auto screen = Build<Screen>(screenTemplate, canvas->Object());
    screen->_minigameSolitaireSceneController = game;
    screen->Object().SetActive(false);
    return screen;
}
} // namespace

void AddTableScreens(SceneObject& scene, const Ref<MinigameSolitaireSceneController>& game, const TableHud& hud)
{
    const auto canvas = ui::Canvas(scene, "Screens", scene.FindInChildren<Camera>(), "", 1);
    canvas->FitTo = Canvas::Fit::Both;
    canvas->Object().Add<PanelBackKey>();

    const auto newGame = AddHidden<MinigameSolitaireNewGameUI>(MinigameSolitaireNewGameTemplate, canvas, game);
    const auto settings = AddHidden<MinigameSolitaireSettingsUI>(MinigameSolitaireSettingsTemplate, canvas, game);
    settings->_minigameSolitaireStatsUI =
        AddHidden<MinigameSolitaireStatsUI>(MinigameSolitaireStatsTemplate, canvas, game);
    game->_minigameSolitaireLevelEndUI =
        AddHidden<MinigameSolitaireLevelEndUI>(MinigameSolitaireLevelEndTemplate, canvas, game);
    game->_minigameSolitaireRateUsUI =
        AddHidden<MinigameSolitaireRateUsUI>(MinigameSolitaireRateUsTemplate, canvas, game);

    game->OnFinishGame.Subscribe([newGame, settings]
    {
        HideIfShown(settings->_minigameSolitaireStatsUI);
        HideIfShown(settings);
        HideIfShown(newGame);
    });
    hud.NewGameButton->Clicked().Subscribe([newGame] { newGame->ShowUI(); });
    hud.SettingsButton->Clicked().Subscribe([settings] { settings->ShowUI(); });
}
