#pragma once
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"
#include "minigames/blockpuzzle/scene/StreakPuzzleSceneController.h"
#include "minigames/frame/scene/MinigameSceneController.h"
#include "minigames/redezo/rules/RedezoGame.h"
#include "minigames/redezo/scene/RedezoMinigameProgress.h"

// Pieces fall on a board of 9 x 11. Full rows go, what lies above them falls, and rows that this fills go in their turn.
// While a piece falls that fills none, the next one can be placed.
class MinigameRedezoSceneController : public MinigameSceneController<RedezoMinigameProgress, StreakPuzzleSceneController>
{
public:
    MinigameRedezoSceneController();

    RedezoGame& Game() override { return _game; }
    Routine ClearMatches() override { return ClearMatches(Settings().Middle); }
    Routine ClearBottomRowWithDynamitePowerUp(); // and what follows from it
    bool IsPieceFalling() const;

protected:
    void PrepareBoard() override;
    void StartNewBoard() override;
    void SaveBoard(RedezoMinigameProgress& progress) const override;
    void RestoreBoard(const RedezoMinigameProgress& progress) override;
    Routine ReviveBoard() override;

    Sprite PictureAt(BlockCell cell) override;
    std::vector<Sprite> PicturesOf(int place) override;
    std::optional<BlockLanding> FindLanding(int place, BlockCell corner) override;
    void PlayMove(BlockLanding landing) override;
    int SavedNumberOf(BlockPieceTypes type) const override { return MinigameRedezoPieceTypes::NumberOf(type); }
    BlockPieceTypes FromSavedNumber(int number) const override { return MinigameRedezoPieceTypes::FromNumber(number); }

private:
    Routine Land(BlockLanding landing, float seconds, Vector2 centre);
    Routine ClearAndGoOn(Vector2 centre); // to the next move, or the end
    Routine ClearMatches(Vector2 centre);
    Routine ClearRowAfterRow();
    Routine Clear(RedezoClear clear, std::vector<Tween> waves); // and all settles
    std::vector<Tween> StartWaves(const RedezoClear& clear, Vector2 centre);
    std::vector<BlockClearWaves::Block> TakeRow(int row); // off the board

    RedezoGame _game;
    double _endOfFall = 0; // of the last piece
};
