#pragma once
#include <optional>

#include "engine/particles/ParticleEffect.h"
#include "engine/ui/Controls.h"
#include "foundation/ui/screens/Page.h"

class AnalyticsController;
class SceneLoadingController;
class UserController;

// How the end of a game looks: with a new best, or without. Heights are those of middles, from the screen's middle.
struct MinigameResultLook
{
    Sprite Background;
    Sprite Pets;
    std::string Title;
    Color TitleTop;
    Color TitleBottom;
    float TitleHeight = 0;
    float TitleSize = 0;

    Color HighScoreTop = Color::White();
    std::optional<Color> HighScoreBottom{};
    float HighScoreHeight = 0;
    float HighScoreSize = 0; // at most

    Sprite ButtonFace;
    Sprite PressedButtonFace;
};

// The end of a game on a whole page: the points and the best, counted up, and the way to the next game.
class MinigameResultPage : public Page
{
public:
    // Set by the template.
    MinigameResultLook GameOver;
    MinigameResultLook BestScore;
    Ref<Image> _backgroundImage;
    Ref<Image> _petsImage;
    Ref<UiRect> _crown;
    Ref<ParticleEffect> _confetti;
    Ref<Text> _titleText;
    Ref<Text> _scoreHeaderText;
    Ref<Text> _scoreText;
    Ref<Text> _highScoreHeaderText;
    Ref<Text> _highScoreText;
    Ref<Button> _nextButton;

    void ArrangePage(const PageArgs& args) override;
    void OnNextButtonClicked(); // plays again

protected:
    void OnCreate() override;

private:
    void ArrangeAppropriateUI();
    void StartMinigameResultSequence();
    Sequence GameOverSequence();
    Sequence BestScoreSequence();
    void AddCount(Sequence& sequence, float start, Ref<Text> text, int number);
    void TickWhileCounting();
    void SetAlpha(Ref<Text> text, float alpha);

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    Ref<SceneLoadingController> _sceneLoadingController;

    int _currentScore = 0;
    int _allTimeHighscore = 0;
    bool _isAllTimeHighscorePassed = false;
    double _lastTickTime = 0;
};

extern const Template MinigameResultPageTemplate;
