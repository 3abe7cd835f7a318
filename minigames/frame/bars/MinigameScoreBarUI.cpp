#include "minigames/frame/bars/MinigameScoreBarUI.h"

#include "engine/core/Format.h"

void MinigameScoreBarUI::SetIsHighscoreTypeAllTime(bool isAllTime)
{
    _isHighscoreTypeAllTime = isAllTime;
    SetHighscoreTypeText(isAllTime ? _highscoreTypeAllTimeString : _highscoreTypeWeeklyString);
    OnHighscoreTypeChanged.Raise();
}

void MinigameScoreBarUI::SetScoreText(int score)
{
    _shownScore = score;
    _scoreText->SetText(std::to_string(score));
}

void MinigameScoreBarUI::SetHighscoreText(int highscore)
{
    _shownHighscore = highscore;
    _highscoreText->SetText(std::to_string(highscore));
}

void MinigameScoreBarUI::ResetUI()
{
    SetScoreText(0);
    SetHighscoreText(0);
    SetHighscoreTypeText(_isHighscoreTypeAllTime ? _highscoreTypeAllTimeString : _highscoreTypeWeeklyString);
}

void MinigameScoreBarUI::StartChangeScoreTween(int startScore, int endScore)
{
    if (_changeScoreTween.IsRunning())
        return;
    SetScoreText(startScore);
    _changeScoreTween = TweenInt(this, startScore, endScore, _changeScoreTweenDuration, [this](int score) { SetScoreText(score); })
                            .SetEase(_changeScoreTweenEase)
                            .Start(this);
}

void MinigameScoreBarUI::StartChangeHighscoreTween(int startHighscore, int endHighscore)
{
    if (_changeHighscoreTween.IsRunning())
        return;
    SetHighscoreText(startHighscore);
    _changeHighscoreTween = TweenInt(this, startHighscore, endHighscore, _changeHighscoreTweenDuration,
                                     [this](int highscore) { SetHighscoreText(highscore); })
                                .SetEase(_changeHighscoreTweenEase)
                                .Start(this);
}

void ScoreBarUI::UpdateScoreText(int score)
{
    _scoreText->SetText(Format("S: {0}", score));
}
