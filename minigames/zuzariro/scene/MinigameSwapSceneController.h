/*
 * Declares a scene controller that hooks a match board into the shared minigame frame, with
 * ZuzAriroMinigameProgress as the record it saves and restores. The overrides cover preparing,
 * filling, starting, stopping and reviving the board, while the private methods deal with moves,
 * targets and the change of rounds. The round number and the shown move count are the only plain
 * values kept here.
 */
#pragma once
#include <array>

#include "engine/tween/Tween.h"
#include "minigames/frame/scene/MinigameSceneController.h"
#include "minigames/zuzariro/rules/Board.h"
#include "minigames/zuzariro/scene/ZuzAriroMinigameProgress.h"

class MinigameSwapPieceMatchController;
class MinigameSwapRemainingTargetsController;
class MinigameSwapRoundTransitionUI;
class NoMoreMovesPanelUI;
class Text;

// Round after round on one board: 25 moves to collect two colours. The score is the number of rounds reached.
class MinigameSwapSceneController : public MinigameSceneController<ZuzAriroMinigameProgress>
{
public:
    // Set by the scene.
    Ref<::MinigameSwapPieceMatchController> MinigameSwapPieceMatchController;
    Ref<Text> _remainingMovesCountText;
    Ref<SceneObject> EquippedPetSpawnPoint;
    // The leading :: is needed because the member bears the name of its own class.
    Ref<::MinigameSwapRoundTransitionUI> MinigameSwapRoundTransitionUI;
    Ref<NoMoreMovesPanelUI> MinigameSwapNoMoreMovesPanelUI;
    // The size is fixed at two, one controller for each colour to collect.
    std::array<Ref<MinigameSwapRemainingTargetsController>, 2> MinigameSwapRemainingTargetsControllers;

    int Round() const { return _round; }

protected:
    void OnUpdate() override;

    void PrepareBoard() override;
    void StartNewBoard() override;
    void SaveBoard(ZuzAriroMinigameProgress& progress) const override;
    void RestoreBoard(const ZuzAriroMinigameProgress& progress) override;
    Routine BeforeStart() override;
    void StartBoard() override;
    Routine StopBoard() override;
    Routine ReviveBoard() override;
    Routine ShowLoss() override;
    // Holds for every loss, as no state is consulted.
    bool IsLossRestorable() const override { return true; }
    std::string SavedPointsText() const override;
    void RegisterEvents() override;

private:
    // Const covers only this controller: the reference returned lets even const methods change the
    // board.
    MatchBoard& Board() const;
    void PrepareEquippedPet();
    void PrepareLevel(); // the moves and targets of a new round
    std::vector<RoundTarget> DrawTargets() const;
    void PrepareRemainingTargetsControllers();
    void SpawnTargetPieceItem(const BoardEvent& piece);
    void ShowMoves(int count);
    Tween StartChangeRemainingMovesCountTween(int count);

    void FinishRound(bool isWin);
    Routine WinRound();
    void StartNextRound();
    bool AreCollectAnimationsRunning() const;

    // Starts at 1, whereas Round in a fresh progress record is 0.
    int _round = 1;
    int _shownMoves = 0;
};
