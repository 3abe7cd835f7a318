#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "minigames/frame/score/ScoreRace.h"

// Clock, points and moves of the running game. The clock starts with a move; it costs points, and reminds
// a player who hesitates of the hint button.
class SolitaireCounters : public Component
{
public:
    // Set by the template.
    Ref<Text> _timeLabel;
    Ref<Text> _scoreLabel;
    Ref<Text> _stepsLabel;
    Ref<SceneObject> _hintButtonIcon;

    GameScores Scores; // never below 0
    int TimeCount = 0; // seconds
    int StepCount = 0;
    int ScoreSinceDeal = 0; // for the support log; a restored game begins with 0 again

    void BeginGame(const GameScores& scores);
    void CardMove();
    void IncreaseScore(int amount);
    void StopGameTimer() { _gameTimer.Stop(); }
    void StopHighlightHintButtonSequence();
    void ShowAll();

private:
    Routine CountTime();
    void CountSecond();
    void StartHighlightHintButtonSequence();

    int _timeCountSinceLastCardMove = 0;
    RoutineHandle _gameTimer;
    Sequence _hintButtonHighlight;
};
