#pragma once
#include "engine/sound/AudioSource.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleProgress.h"
#include "minigames/blockpuzzle/scene/BlockTutorialController.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"

class NoMoreMovesPanelUI;
class VibrationController;

// The way of a move, as far as the three puzzles share it: a piece is taken, shown where it would go, and dropped;
// then the game does what it does, and GoOnAfterMove leads to the next move, or to the end. A game derives from
// MinigameSceneController<ItsProgress, BlockPuzzleSceneController>.
class BlockPuzzleSceneController : public BaseMinigameSceneController
{
public:
    // Set by the scene.
    Ref<BlockPieceMatchController> PieceMatchController;
    Ref<BlockTutorialController> TutorialController;
    Ref<NoMoreMovesPanelUI> NoSpaceLeftPanelUI; // developers may see it

    virtual BlockPuzzleGame& Game() = 0;
    void ShowBoard(bool isGrowing = false); // anew, as the game has it
    void ShowPieces();                      // those on offer appear
    void PlaySound(const char* sound, float pitch = 1);

    // To the next move, or to the end. The lesson's next board, or new pieces when all are placed.
    Routine GoOnAfterMove();
    virtual Routine ClearMatches() = 0; // without a move: after the magnet, and in a saved game
    bool IsClearRunning() const override { return _isMatchClearingStarted; }

protected:
    // The game's own.
    virtual Sprite PictureAt(BlockCell cell) = 0;                                     // of the block there
    virtual std::vector<Sprite> PicturesOf(int place) = 0;                            // of a piece's blocks
    virtual std::optional<BlockLanding> FindLanding(int place, BlockCell corner) = 0; // over this cell
    virtual void PlayMove(BlockLanding landing) = 0;                                  // it was let go there

    void OnCreate() override;
    Routine BeforeStart() override;
    void RegisterEvents() override;
    Routine StopBoard() override;
    Routine ShowLoss() override;
    bool IsLossRestorable() const override { return true; }

    const BlockPuzzleSettings& Settings() const { return PieceMatchController->Settings(); }
    BlockBoardView& BoardView() const { return *PieceMatchController->_board; }
    bool IsInTutorial() const { return TutorialController->IsTutorialActive(); }

    void StartTutorial(); // without pause and power-ups, until it is over
    void DealWhenAllArePlaced();

    // As saved games number them.
    virtual int SavedNumberOf(BlockPieceTypes type) const { return static_cast<int>(type); }
    virtual BlockPieceTypes FromSavedNumber(int number) const { return static_cast<BlockPieceTypes>(number); }
    std::vector<BlockPuzzlePieceItem> SavedPiecesOf(const BlockPuzzleGame& game) const;
    void SpawnPiecesFromProgress(const std::vector<BlockPuzzlePieceItem>& pieces);

    void Vibrate();

private:
    Routine GoOnOnceSeen();
    void OnTutorialCompleted();
    void UpdateSpawnedPiecesUsabilityStates();
    void IncreaseClearMatchSoundPitch(int clearsInARow);
    void ResetClearMatchSoundPitch() { _clearPitch = 1; }

    Ref<VibrationController> _vibrationController;
    Ref<AudioSource> _audioSource;
    float _clearPitch = 1;
    bool _isMatchClearingStarted = false;
};
