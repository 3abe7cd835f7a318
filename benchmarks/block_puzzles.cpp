// What a frame of the block puzzles costs before the graphics driver sees it: at rest, while a piece is moved over a
// full board, and in a chain of nine rows.
#include <algorithm>
#include <cstdio>

#include "app/loading/SceneLoadingController.h"
#include "benchmarks/ListWhatIsSeen.h"
#include "benchmarks/Milliseconds.h"
#include "engine/app/Device.h"
#include "engine/app/FrameLoop.h"
#include "engine/data/AppSettings.h"
#include "engine/input/Input.h"
#include "engine/lists/Layout.h"
#include "engine/scene/Scenes.h"
#include "engine/testing/TemporaryFolder.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "minigames/blast/scene/BlastMinigameProgress.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/redezo/scene/MinigameRedezoSceneController.h"

namespace
{
double now = 0;

double Run(int frames)
{
    return Milliseconds(frames, [] { FrameLoop::Run(now += 1.0 / 60); });
}

// Each row lacks another cell.
template <class Progress>
Progress FullBoard(int columns, int rows, const char* block)
{
    Progress game;
    game.AllTimeScore = game.WeeklyScore = 1;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            if (column != row % columns)
                game.SlotItemList.push_back({block, {column, row}});
    game.PieceItemList = {{1, 0}, {20, 1}, {1, 2}};
    return game;
}

template <class Progress>
Ref<BlockPuzzleSceneController> Open(const char* scene, MinigameTypes type, const Progress& game)
{
    ControllerManager::Instance->MinigameProgressController->SaveMinigameProgress(type, game);
    ControllerManager::Instance->SceneLoadingController->OpenScene(scene, false);
    Run(300);
    return Scenes::Root().FindInChildren<BlockPuzzleSceneController>();
}

void MeasureRestAndHand(const char* name, const BlockPuzzleSceneController& game, int place)
{
    const double rest = Run(300);
    const auto screen = [&game](Vector2 world) { return game.GameCamera->WorldToScreen(world); };
    const Vector2 home = game.PieceMatchController->Settings().Homes[static_cast<std::size_t>(place)];
    Input::Press(0, screen(home));
    Run(1);
    int step = 0;
    const double hand = Milliseconds(600, [&]
    {
        const float way = static_cast<float>(++step % 200) / 200;
        Input::Move(0, screen({-4 + 8 * way, -4 + 6 * way}));
        FrameLoop::Run(now += 1.0 / 60);
    });
    const bool isHeld = game.PieceMatchController->IsHoldingPiece();
    Input::CancelTouches();
    Run(60);
    std::printf("%s at rest: %.3f ms a frame; with a piece in the hand: %.3f%s\n", name, rest, hand, isHeld ? "" : " (but none was)");
}

void MeasureChain(MinigameRedezoSceneController& game)
{
    game.StartRoutine(game.ClearBottomRowWithDynamitePowerUp());
    double sum = 0;
    double longest = 0;
    int frames = 0;
    for (; game.IsClearRunning(); ++frames)
    {
        const double frame = Run(1);
        sum += frame;
        longest = std::max(longest, frame);
    }
    std::printf("Redezo in a chain that makes %d points: %.3f ms a frame, the longest %.3f\n", game.GetCurrentScore() - 1, sum / frames, longest);
}
} // namespace

int main()
{
    const TemporaryFolder data;
    Device::SetDataFolder(data.Path());
    AppSettings::Load("");
    FrameLoop::Start({.readInput = &Input::BeginFrame, .layOut = &Layout::LayOutAll, .draw = &ListWhatIsSeen});
    Scenes::Load(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
    Run(120);

    const auto blast = Open(GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, MinigameTypes::ZodOdoro,
                            FullBoard<BlastMinigameProgress>(8, 8, "minigame-blast-block-red"));
    MeasureRestAndHand("Blast", *blast, 0);
    const auto redezo = Open(GameConstants::TOKEN_SCENE_NAME_MINIGAME_REDEZO, MinigameTypes::Redezo,
                             FullBoard<RedezoMinigameProgress>(9, 11, "minigame-redezo-block-red"));
    MeasureRestAndHand("Redezo", *redezo, 1);
    MeasureChain(*Scenes::Root().FindInChildren<MinigameRedezoSceneController>());
    FrameLoop::Start({});
}
