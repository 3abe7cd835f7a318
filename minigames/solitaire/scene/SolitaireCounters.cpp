#include "minigames/solitaire/scene/SolitaireCounters.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/solitaire/rules/GameTexts.h"
#include "minigames/solitaire/rules/MinigameSolitaireConstants.h"

void SolitaireCounters::BeginGame(const GameScores& scores)
{
    StopGameTimer();
    StopHighlightHintButtonSequence();
    Scores = scores;
    ScoreSinceDeal = TimeCount = StepCount = _timeCountSinceLastCardMove = 0;
    ShowAll();
}

void SolitaireCounters::ShowAll()
{
    _timeLabel->SetText(solitaire::ClockText(TimeCount));
    _scoreLabel->SetText(solitaire::ScoreText(Scores.allTime.score));
    _stepsLabel->SetText(std::to_string(StepCount));
}

void SolitaireCounters::CardMove()
{
    StopHighlightHintButtonSequence();
    ++StepCount;
    _timeCountSinceLastCardMove = 0;
    ShowAll();
    if (!_gameTimer.IsRunning())
        _gameTimer = StartRoutine(CountTime());
}

void SolitaireCounters::IncreaseScore(int amount)
{
    Scores.Increase(std::max(amount, -Scores.allTime.score));
    ScoreSinceDeal = std::max(ScoreSinceDeal + amount, 0);
    ShowAll();
}

Routine SolitaireCounters::CountTime()
{
    while (true)
    {
        co_await Seconds(1);
        CountSecond();
    }
}

void SolitaireCounters::CountSecond()
{
    ++TimeCount;
    ++_timeCountSinceLastCardMove;
    if (TimeCount % 10 == 0)
        IncreaseScore(MinigameSolitaireConstants::SCORE_OVER_TEN_SECONDS_DECREASE);
    if (_timeCountSinceLastCardMove % 10 == 0 && !_hintButtonHighlight.IsRunning())
        StartHighlightHintButtonSequence();
    ShowAll();
}

void SolitaireCounters::StartHighlightHintButtonSequence()
{
    _hintButtonHighlight = Sequence();
    _hintButtonHighlight.Append(ScaleTo(_hintButtonIcon, 1.25f, 0.25f))
        .AppendInterval(0.5f)
        .Append(ScaleTo(_hintButtonIcon, 1, 0.5f))
        .AppendInterval(4)
        .SetLoops(-1)
        .Start(this);
}

void SolitaireCounters::StopHighlightHintButtonSequence()
{
    _hintButtonHighlight.Kill();
    _hintButtonIcon->SetLocalScale(1);
}
