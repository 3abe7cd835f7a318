#pragma once
#include "minigames/blockpuzzle/scene/StreakPuzzleSceneController.h"
#include "minigames/frame/scene/MinigameSceneController.h"
#include "minigames/zazuzoz/rules/ZazuzozGame.h"
#include "minigames/zazuzoz/scene/ZivivarMinigameProgress.h"

// Pieces on a board of nine patches: full rows, columns and patches go. The next piece can be placed while they vanish.
class MinigameZazuzozSceneController : public MinigameSceneController<ZivivarMinigameProgress, StreakPuzzleSceneController>
{
public:
    // Set by the scene.
    Ref<SceneObject> EquippedPetSpawnPoint;

    MinigameZazuzozSceneController();

    ZazuzozGame& Game() override { return _game; }
    Routine ClearMatches() override;

protected:
    void PrepareBoard() override;
    void StartNewBoard() override;
    void SaveBoard(ZivivarMinigameProgress& progress) const override;
    void RestoreBoard(const ZivivarMinigameProgress& progress) override;
    Routine ReviveBoard() override;

    Sprite PictureAt(BlockCell cell) override;
    std::vector<Sprite> PicturesOf(int place) override;
    std::optional<BlockLanding> FindLanding(int place, BlockCell corner) override;
    void PlayMove(BlockLanding landing) override;

private:
    Routine Clear(ZazuzozClear clear, Vector2 centre); // the cells are free at once

    ZazuzozGame _game;
};
