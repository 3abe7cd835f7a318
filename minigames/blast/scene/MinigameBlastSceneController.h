#pragma once
#include "engine/tween/TweenSlot.h"
#include "minigames/blast/rules/BlastGame.h"
#include "minigames/blast/scene/BlastMinigameProgress.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"
#include "minigames/frame/scene/MinigameSceneController.h"

class BlockMatchPopups;
class MinigameBlastMatchPopups;
class MinigameBlastTutorialController;

// Pieces on a board of 8 x 8: full rows and columns go. It is lost when nothing on offer fits.
class MinigameBlastSceneController : public MinigameSceneController<BlastMinigameProgress, BlockPuzzleSceneController>
{
public:
    // Set by the scene.
    Ref<::MinigameBlastTutorialController> MinigameBlastTutorialController;
    Ref<MinigameBlastMatchPopups> _popups;
    Ref<BlockMatchPopups> _bestScorePopup;

    MinigameBlastSceneController();

    BlastGame& Game() override { return _game; }
    void IncreaseScore(int amount) override;
    Routine ClearMatches() override;

protected:
    void PrepareBoard() override;
    void StartNewBoard() override;
    void SaveBoard(BlastMinigameProgress& progress) const override;
    void RestoreBoard(const BlastMinigameProgress& progress) override;
    Routine ReviveBoard() override;
    void OnHighscoreTypeChanged() override;

    Sprite PictureAt(BlockCell cell) override;
    std::vector<Sprite> PicturesOf(int place) override;
    std::optional<BlockLanding> FindLanding(int place, BlockCell corner) override;
    void PlayMove(BlockLanding landing) override;

private:
    Routine GoOn(MinigameBlastBlockTypes color); // from the placed piece to the next move, or the end
    Routine Clear(BlastClear clear);
    void ShowCleared(const BlastClear& clear);
    void Earn(const BlastClear& clear, Vector2 place);
    void ShowBestScoreOnce();

    BlastGame _game;
    TweenSlot _cameraShake{this};
    bool _isBestScorePopupShown = false;
    // Only kept, and saved with the game: nothing depends on them.
    int _assistProgressScore = 0;
    float _assistChance = 1;
};
