#include "foundation/ui/WholeScreenImage.h"
#include "minigames/frame/results/Confetti.h"
#include "minigames/frame/results/MinigameResultPage.h"

namespace
{
const MinigameResultLook GameOverLook{
    .Background = "results/result_ground_over",
    .Pets = "results/result_pets_over",
    .Title = "Game Over",
    .TitleTop = {0.1333333f, 0.8117648f, 1, 1},
    .TitleBottom = {0.1176471f, 0.6666667f, 0.9882354f, 1},
    .TitleHeight = 620,
    .TitleSize = 176,
    .HighScoreTop = {0.9960784f, 0.7176471f, 0.05490196f, 1},
    .HighScoreBottom = Color{0.972549f, 0.6039216f, 0.1882353f, 1},
    .HighScoreHeight = 16,
    .HighScoreSize = 120,
    .ButtonFace = "kit/button_green",
    .PressedButtonFace = "kit/button_green_pressed",
};
const MinigameResultLook BestScoreLook{
    .Background = "results/result_ground_best",
    .Pets = "results/result_pets_best",
    .Title = "Best Score!",
    .TitleTop = {1, 0.8235295f, 0.01568628f, 1},
    .TitleBottom = {0.9725491f, 0.6117647f, 0.01960784f, 1},
    .TitleHeight = 492,
    .TitleSize = 172,
    .HighScoreHeight = 218,
    .HighScoreSize = 300,
    .ButtonFace = "results/button_yellow",
    .PressedButtonFace = "results/button_yellow_pressed",
};

Ref<Text> Line(const ui::Area& page, float height, float size, const std::string& words = "")
{
    const auto text = page.Label(ui::At(0, height, 1000, size * 1.2f), TextStyle::Title, words, size);
    text->IsWrapped = false;
    text->IsAutoSized = true;
    text->Object().Add<UiGroup>(); // fades all its colours at once
    return text;
}

// Falls from above the crown over the whole screen.
const ParticleSettings ConfettiFlight{.Burst = 30,
                                      .Rate = 7,
                                      .Duration = 5,
                                      .Area = {1000, 500},
                                      .Spread = 120,
                                      .Speed = {100, 1100},
                                      .Gravity = 600,
                                      .Drag = 0.75f,
                                      .Life = {3, 5}};
} // namespace

const Template MinigameResultPageTemplate{"MinigameResultPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "MinigameResultPage"));
    const auto page = screen.Add<MinigameResultPage>();
    page->GameOver = GameOverLook;
    page->BestScore = BestScoreLook;
    page->_backgroundImage = ui::WholeScreenImage(screen, GameOverLook.Background);
    page->_backgroundImage->Object().Find<WholeScreenFit>()->StandsAt = -500; // the ground, below the pets
    page->_petsImage = ui::Image(screen, ui::At(0, -330), GameOverLook.Pets);
    page->_confetti = ui::Confetti(screen.Box(ui::At(0, 760), "Confetti"), ConfettiFlight); // behind the letters
    page->_nextButton =
        screen.Button(ui::At(0, -749, 640, 179), "button_green", "Next", [page] { page->OnNextButtonClicked(); });
    page->_nextButton->Label->Size = 120;

    const ui::Area crown = screen.Box(ui::At(0, 716, 300, 206), "Crown");
    crown.Image(ui::Centre(760, 760), "effects/fx_glow")->SetColor(Color::FromHex(0xFFE9A8, 0.6f));
    crown.Image(ui::Fill(), "results/crown");
    page->_crown = crown.Object().Rectangle();

    page->_titleText = Line(screen, 620, 176);
    page->_scoreHeaderText = Line(screen, 430, 72, "Score");
    page->_scoreText = Line(screen, 288, 236);
    page->_highScoreHeaderText = Line(screen, 114, 60, "Best");
    page->_highScoreHeaderText->SetColor({0.2313726f, 0.9176471f, 1, 1});
    page->_highScoreText = Line(screen, 16, 120);
    return page;
}};
