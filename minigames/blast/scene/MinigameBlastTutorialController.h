#pragma once
#include "engine/ui/Image.h"
#include "minigames/blast/board/MinigameBlastPieceMatchController.h"

class MinigameScoreBarUI;

// The player's first game begins with two boards on which a hand shows what to do. They have points of their own.
class MinigameBlastTutorialController : public Component
{
public:
    // Set by the scene.
    Ref<MinigameBlastPieceMatchController> _match;
    Ref<MinigameScoreBarUI> _scoreBar;
    Ref<MinigameBlastPieceController> _tutorialHandGhostPiece;
    Ref<Image> _tutorialHand;

    Event<> OnTutorialCompleted;

    void ShowTutorial();
    bool IsTutorialActive() const { return _isTutorialActive; }
    void IncreaseScore(int amount);
    void UpdateScoreBar();
    void ProcessNextTutorialStep(); // the board has been cleared

    int BlocksOfLastBoard() const { return _blocks; }

private:
    void LayOutStep();
    void ShowHand();
    void HideHand();
    void MoveHand(float way); // 0 to 1

    bool _isTutorialActive = false;
    int _currentTutorialStepIndex = 0;
    int _blocks = 0;
    int _tutorialScore = 0;
    int _tutorialHighscore = 0;
    Tween _tutorialHandSequence;
    std::vector<Subscription> _subscriptions;
};
