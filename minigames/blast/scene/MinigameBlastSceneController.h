#pragma once
#include "engine/sound/AudioSource.h"
#include "minigames/blast/board/MinigameBlastPieceMatchController.h"
#include "minigames/blast/scene/BlastMinigameProgress.h"
#include "minigames/frame/scene/MinigameSceneController.h"

class MinigameBlastMatchPopups;
class MinigameBlastTutorialController;
class VibrationController;

// Pieces on a board of 8 x 8: full rows and columns go. It is lost when nothing on offer fits.
class MinigameBlastSceneController : public MinigameSceneController<BlastMinigameProgress>
{
public:
    // Set by the scene.
    Ref<::MinigameBlastPieceMatchController> MinigameBlastPieceMatchController;
    Ref<::MinigameBlastTutorialController> MinigameBlastTutorialController;
    Ref<MinigameBlastMatchPopups> _popups;

    void IncreaseScore(int amount) override;

protected:
    void OnCreate() override;
    void PrepareBoard() override;
    void StartNewBoard() override;
    void SaveBoard(BlastMinigameProgress& progress) const override;
    void RestoreBoard(const BlastMinigameProgress& progress) override;
    void StartBoard() override;
    Routine ReviveBoard() override;
    bool IsClearRunning() const override { return _isMatchClearingStarted; }
    void RegisterEvents() override;
    void OnHighscoreTypeChanged() override;

private:
    BlastGame& Game() const { return MinigameBlastPieceMatchController->Game(); }
    void PlayMove(int place, BlastLanding landing);
    Routine GoOn(BlastLanding landing); // from the placed piece to the next move, or the end
    Routine Clear(BlastLanding landing);
    void Earn(const BlastClear& clear, Vector2 place);
    Routine GoOnWithTutorial();
    void OnTutorialCompleted();
    void ShowBestScoreOnce();
    void ShakeCamera();
    void Play(const char* sound, float pitch = 1);

    Ref<VibrationController> _vibrationController;
    Ref<AudioSource> _audioSource;
    float _clearPitch = 1;
    bool _isMatchClearingStarted = false;
    bool _isBestScorePopupShown = false;
    int _assistProgressScore = 0;
    float _assistChance = 1;
};
