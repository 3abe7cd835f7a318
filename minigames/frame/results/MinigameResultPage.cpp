#include "minigames/frame/results/MinigameResultPage.h"

#include <algorithm>
#include <cmath>

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/core/Time.h"
#include "engine/scene/Scenes.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
void PlaySound(const char* name)
{
    if (const auto audio = ControllerManager::Instance->AudioController)
        audio->PlaySoundOneShot(name);
}

// No count takes longer than that of 400 points.
float SecondsToCount(int number)
{
    constexpr float secondsForOne = 0.00554f;
    constexpr float most = 400;
    return secondsForOne * number / std::ceil(number / most);
}

Tween FadeIn(const Ref<Text>& text)
{
    return FadeTo(text->Object().Find<UiGroup>(), 1, 0.5f).SetEase(Ease::Linear);
}
} // namespace

void MinigameResultPage::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _analyticsController = controllers.AnalyticsController;
    _sceneLoadingController = controllers.SceneLoadingController;
}

void MinigameResultPage::ArrangePage(const PageArgs& args)
{
    const auto& result = args.As<MinigameResultPageArgs>();
    _currentScore = result.CurrentScore;
    _allTimeHighscore = _userController->GetAllTimeMinigameLeaderboardHighScore(result.MinigameType);
    // A first game passes the best from the start, also when it ends without a point; and a higher one may have come
    // from the back end since.
    _isAllTimeHighscorePassed =
        result.IsAllTimeHighscorePassed && _allTimeHighscore > 0 && _currentScore >= _allTimeHighscore;
    ArrangeAppropriateUI();
    StartMinigameResultSequence();
}

void MinigameResultPage::ArrangeAppropriateUI()
{
    const MinigameResultLook& look = _isAllTimeHighscorePassed ? BestScore : GameOver;
    _backgroundImage->SetSprite(look.Background);
    _petsImage->SetSprite(look.Pets);
    _titleText->SetText(look.Title);
    _titleText->SetColor(look.TitleTop);
    _titleText->BottomColor = look.TitleBottom;
    _titleText->Size = look.TitleSize;
    _titleText->Object().Rectangle()->SetAnchoredPosition({0, look.TitleHeight});

    _scoreText->SetText(std::to_string(_currentScore));
    _scoreText->Object().SetActive(!_isAllTimeHighscorePassed);
    _scoreHeaderText->Object().SetActive(!_isAllTimeHighscorePassed);
    _highScoreText->SetText(std::to_string(_allTimeHighscore));
    _highScoreText->SetColor(look.HighScoreTop);
    _highScoreText->BottomColor = look.HighScoreBottom;
    _highScoreText->Size = look.HighScoreSize;
    const auto highScore = _highScoreText->Object().Rectangle();
    highScore->SetAnchoredPosition({0, look.HighScoreHeight});
    highScore->SetSize({highScore->Size().x, look.HighScoreSize * 1.2f});

    _crown->Object().SetActive(_isAllTimeHighscorePassed);
    _confetti->Object().SetActive(_isAllTimeHighscorePassed);
    _nextButton->Face->SetSprite(look.ButtonFace);
    _nextButton->PressedSprite = look.PressedButtonFace;
}

void MinigameResultPage::StartMinigameResultSequence()
{
    PlaySound("result_open");
    _nextButton->SetInteractable(false);
    _nextButton->Object().SetLocalScale(0);

    Sequence sequence = _isAllTimeHighscorePassed ? BestScoreSequence() : GameOverSequence();
    sequence.AppendInterval(0.2f)
        .Append(ScaleTo(_nextButton, 1, 0.2f).SetEase(Ease::OutBack))
        .OnComplete([this] { _nextButton->SetInteractable(true); })
        .Start(this);
}

Sequence MinigameResultPage::GameOverSequence()
{
    Sequence sequence;
    for (const auto& text : {_titleText, _scoreHeaderText, _highScoreHeaderText, _highScoreText})
    {
        SetAlpha(text, 0);
        sequence.Insert(0, FadeIn(text));
    }
    _scoreText->Object().SetLocalScale(0);
    sequence.Insert(0.28f, ScaleTo(_scoreText, 1, 0.225f).SetEase(Ease::OutBack));
    AddCount(sequence, 0.48f, _scoreText, _currentScore);
    return sequence;
}

Sequence MinigameResultPage::BestScoreSequence()
{
    SetAlpha(_titleText, 0);
    SetAlpha(_highScoreHeaderText, 0); // and stays so: the crown says it
    _crown->Object().SetLocalScale(0);
    _highScoreText->Object().SetLocalScale(0);

    Sequence sequence;
    sequence.Insert(0.35f, ScaleTo(_crown, 1, 0.4f).SetEase({Ease::OutBack, 2.5f}))
        .InsertCallback(0.4f, [this]
        {
            _confetti->Clear();
            _confetti->Play();
            PlaySound("result_confetti");
        })
        .Insert(0.583f, FadeIn(_titleText))
        .Insert(0.813f, ScaleTo(_highScoreText, 1, 0.2f).SetEase(Ease::OutBack));
    AddCount(sequence, 1.013f, _highScoreText, _allTimeHighscore);
    return sequence;
}

void MinigameResultPage::AddCount(Sequence& sequence, float start, Ref<Text> text, int number)
{
    text->SetText("0");
    if (number > 0)
        sequence.Insert(start, CountTo(text, 0, number, SecondsToCount(number))
                                   .SetEase(Ease::Linear)
                                   .OnUpdate([this] { TickWhileCounting(); }));
}

void MinigameResultPage::TickWhileCounting()
{
    constexpr double shortestPause = 1.0 / 15;
    if (Time::UnscaledNow() < _lastTickTime + shortestPause)
        return;
    _lastTickTime = Time::UnscaledNow();
    PlaySound("result_count");
}

void MinigameResultPage::SetAlpha(Ref<Text> text, float alpha)
{
    text->Object().Find<UiGroup>()->Alpha = alpha;
}

void MinigameResultPage::OnNextButtonClicked()
{
    _analyticsController->MinigameResultPageNextClickedEvent();
    _nextButton->SetInteractable(false);
    _sceneLoadingController->OpenScene(Scenes::ActiveName(), true);
}
