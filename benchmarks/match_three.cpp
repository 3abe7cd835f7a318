// What a frame of the match-three costs before the graphics driver sees it: at rest, and while two lightballs clear
// the board.
#include <algorithm>
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "benchmarks/WholeGame.h"
#include "engine/app/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/zuzariro/board/MinigameSwapPieceMatchController.h"
#include "minigames/zuzariro/scene/ZuzAriroMinigameProgress.h"

namespace
{
double now = 0;

double Run(int frames)
{
    return Milliseconds(frames, [] { FrameLoop::Run(now += 1.0 / 60); });
}

void OpenWithTwoLightballs()
{
    ZuzAriroMinigameProgress game;
    game.AllTimeScore = game.WeeklyScore = game.Round = 1;
    game.RemainingMovesCount = 25;
    game.TargetItemList = {{MinigameSwapPieceTypes::Yellow, 500}, {MinigameSwapPieceTypes::Red, 500}};
    for (int y = 0; y < 9; ++y)
        for (int x = 0; x < 9; ++x)
        {
            const bool isLightball = y == 4 && (x == 3 || x == 4);
            const auto colour = static_cast<MinigameSwapPieceTypes>(1 + (x + 2 * y) % 5);
            game.PieceItemList.push_back({isLightball ? MinigameSwapPieceTypes::Lightball : colour, {x, y}});
        }
    ControllerManager::Instance->MinigameProgressController->SaveMinigameProgress(MinigameTypes::ZuzAriro, game);
    Scenes::Load(GameConstants::TOKEN_SCENE_NAME_MINIGAME_SWAP);
    Run(180);
}
} // namespace

int main()
{
    const WholeGame wholeGame;
    Run(120);

    double rest = 0;
    double blast = 0;
    std::vector<double> shortest; // of all games, for each frame: other programs take some milliseconds now and then
    constexpr int games = 20;
    for (int game = 0; game < games; ++game)
    {
        OpenWithTwoLightballs();
        rest += Run(120) / games;
        MatchBoard& board = Scenes::Root().FindInChildren<MinigameSwapPieceMatchController>()->Board();
        if (!board.Swap({3, 4}, {4, 4}))
            return std::puts("the lightballs didn't meet"), 1;
        std::size_t frames = 0;
        double sum = 0;
        do
        {
            const double frame = Run(1);
            sum += frame;
            shortest.resize(std::max(shortest.size(), frames + 1), frame);
            shortest[frames] = std::min(shortest[frames], frame);
        } while (++frames < 60 || board.IsInPhase());
        blast += sum / static_cast<double>(frames) / games;
    }
    std::printf("at rest: %.3f ms a frame\ntwo lightballs: %.3f ms a frame, the longest %.3f\n", rest, blast, std::ranges::max(shortest));
    FrameLoop::Start({});
}
