#pragma once
#include "engine/core/Event.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

// The points of the game, beside the player's best of all time or of this week. A tap on the best turns to the other.
class MinigameScoreBarUI : public Component
{
public:
    // Set by the template.
    Ref<Text> _scoreText;
    Ref<Text> _highscoreText;
    Ref<Text> _highscoreTypeText;

    float _changeScoreTweenDuration = 0.25f;
    float _changeHighscoreTweenDuration = 0.25f;
    Ease _changeScoreTweenEase = Ease::Linear;
    Ease _changeHighscoreTweenEase = Ease::Linear;
    std::string _highscoreTypeWeeklyString = "WEEKLY";
    std::string _highscoreTypeAllTimeString = "ALL TIME";

    Event<> OnHighscoreTypeChanged;

    bool IsHighscoreTypeAllTime() const { return _isHighscoreTypeAllTime; }
    void SetIsHighscoreTypeAllTime(bool isAllTime);
    void OnHighscoreBarClicked() { SetIsHighscoreTypeAllTime(!_isHighscoreTypeAllTime); }

    void SetScoreText(int score);
    void SetHighscoreText(int highscore);
    int ShownScore() const { return _shownScore; } // on its way while it runs up
    int ShownHighscore() const { return _shownHighscore; }
    void SetHighscoreTypeText(const std::string& text) { _highscoreTypeText->SetText(text); }
    void ResetUI();

    // A start while the number runs up does nothing.
    void StartChangeScoreTween(int startScore, int endScore);
    void StopChangeScoreTween() { _changeScoreTween.Kill(); }
    void StartChangeHighscoreTween(int startHighscore, int endHighscore);
    void StopChangeHighscoreTween() { _changeHighscoreTween.Kill(); }

protected:
    void OnCreate() override { ResetUI(); }

private:
    bool _isHighscoreTypeAllTime = false;
    int _shownScore = 0;
    int _shownHighscore = 0;
    Tween _changeScoreTween;
    Tween _changeHighscoreTween;
};

// Nothing but the score: "S: 12".
class ScoreBarUI : public Component
{
public:
    // Set by the template.
    Ref<Text> _scoreText;

    void UpdateScoreText(int score);

protected:
    void OnCreate() override { UpdateScoreText(0); }
};
