// The card table with everything on it.
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "minigames/solitaire/look/TableHud.h"
#include "minigames/solitaire/look/TablePicture.h"
#include "minigames/solitaire/look/TableTemplate.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"
#include "minigames/solitaire/TableScreens.h"

namespace
{
Ref<Canvas> AddCanvas(SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->Background = Palette::Table;
    const auto canvas = ui::Canvas(scene, "Table", camera);
    canvas->Reference = {640, 1136};
    canvas->FitTo = Canvas::Fit::Both;
    camera->SetArea(canvas->Reference); // Its unit is one of the world.
    return canvas;
}

void AddGround(ui::Parent canvas)
{
    ui::Image(canvas, ui::Fill(), solitaire::TablePicture("felt"));
    const float size = 420 * TableMeasures::PictureUnit;
    ui::Image(canvas, ui::Bottom(370 * TableMeasures::PictureUnit, size, size), solitaire::TablePicture("table_mark"),
              Color::White().WithAlpha(0.06f));
}

Ref<UiRect> AddSafeArea(ui::Parent canvas, const std::string& name)
{
    const auto box = ui::Box(canvas, ui::Fill(), name);
    box->Object().Add<SafeArea>();
    return box;
}

Ref<MinigameBooking> AddBooking(SceneObject& game)
{
    const auto booking = game.Add<MinigameBooking>();
    booking->MinigameType = MinigameTypes::Solitaire;
    booking->AnalyticsName = "solitaire";
    return booking;
}

// Those who play on the table know each other.
void Connect(const Ref<MinigameSolitaireSceneController>& game, const TableHud& hud)
{
    const auto table = game->_cardLogic;
    const auto moves = game->Object().Add<MinigameSolitaireMoveController>();
    const auto hints = game->Object().Add<MinigameSolitaireHintController>();
    const auto autoComplete = game->Object().Add<MinigameSolitaireAutoCompleteController>();
    game->_minigameSolitaireMoveController = moves;
    game->_hintComponent = hints;
    game->_autoCompleteComponent = autoComplete;

    table->MoveControllerComponent = moves;
    table->HintManagerComponent = hints;
    table->AutoCompleteComponent = autoComplete;

    moves->_cardLogicComponent = table;
    moves->_gameManagerComponent = game;

    hints->_cardLogicComponent = table;
    hints->_minigameSolitaireSceneController = game;
    hints->_autoCompleteComponent = autoComplete;
    hints->_shuffleButton = hud.ShuffleButton;

    autoComplete->CardLogicComponent = table;
    autoComplete->MinigameSolitaireSceneController = game;
    autoComplete->HintComponent = hints;
    autoComplete->AutoCompleteHintButtonObj = &hud.AutoCompleteButton->Object();

    for (const auto& button : {hud.ShuffleButton, hud.UndoButton, hud.HintButton, hud.NewGameButton,
                               hud.SettingsButton, hud.AutoCompleteButton})
        button->ClickSound = game->Object().Find<MinigameSolitaireAudioController>()->_buttonClick;
    hud.AutoCompleteButton->ClickSound = ""; // the first card sounds at once
    hud.ShuffleButton->Clicked().Subscribe([moves] { moves->ExecuteShuffleMove(); });
    hud.UndoButton->Clicked().Subscribe([moves] { moves->UndoMove(); });
    hud.HintButton->Clicked().Subscribe([hints] { hints->HintButtonAction(); });
    hud.AutoCompleteButton->Clicked().Subscribe([autoComplete] { autoComplete->CompleteGame(); });
}

const SceneDefinition MinigameSolitaireScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_SOLITAIRE, [](SceneObject& scene)
{
    const auto canvas = AddCanvas(scene);
    AddGround(canvas);
    const auto screen = AddSafeArea(canvas, "Screen");
    const auto area = ui::Box(screen, ui::Fill(), "GameplayArea");
    const auto game = scene.AddChild("Game").Add<MinigameSolitaireSceneController>();
    game->Object().Add<MinigameSolitaireAudioController>();
    game->_booking = AddBooking(game->Object());

    const TableHud hud = BuildTableHud(area, screen);
    const auto cardLayer = ui::Box(canvas, ui::Fill(), "CardLayer");
    game->_gameplayAreaRectTransform = area;
    game->_counters = hud.Counters;
    game->_shuffleButton = &hud.ShuffleButton->Object();
    game->_cardLogic = BuildSolitaireTable(area, cardLayer, game);
    game->_shortText = BuildShortText(AddSafeArea(canvas, "Front"));
    Connect(game, hud);
    AddTableScreens(scene, game, hud);
}};
} // namespace
