#pragma once
#include "minigames/blockpuzzle/feedback/BlockTutorialHand.h"

class BlockPuzzleSceneController;

// The player's first game begins with boards on which a hand shows what to do with the middle piece.
class BlockTutorialController : public Component
{
public:
    // Set by the scene.
    Ref<BlockPuzzleSceneController> _minigame;
    Ref<BlockTutorialHand> _hand;
    float _delayBetweenTutorialStepsDuration = 0.5f;

    Event<> OnTutorialStepCompleted;
    Event<> OnTutorialCompleted;

    void ShowTutorial();
    bool IsTutorialActive() const { return _isTutorialActive; }
    Routine ProcessNextTutorialStep(); // the board was cleared

protected:
    // The game's own.
    virtual int StepCount() const = 0;
    virtual void LayOutStep(int step) = 0;                                     // blocks, closed cells, pieces
    virtual std::vector<BlockCell> TargetsOf(int) const { return {}; }         // cells that light up
    virtual BlockCell GoalOf(int step) const = 0;                              // of the piece's lower left corner
    virtual void LayOutFirstGame() {}                                          // after the last step

private:
    void ShowStep();
    void ShowHand();

    bool _isTutorialActive = false;
    int _currentTutorialStepIndex = 0;
    std::vector<Subscription> _subscriptions;
};
