#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/frame/result/MinigameResultPage.h"

namespace
{
const MinigameResultLook GameOverLook{
    .Background = "results/result_ground_over",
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
ParticleSettings Confetti(const char* picture, float size)
{
    return {.Picture = picture,
            .Burst = 30,
            .Rate = 7,
            .Duration = 5,
            .Area = {1000, 500},
            .Spread = 120,
            .Speed = {100, 1100},
            .Gravity = 600,
            .Drag = 0.75f,
            .Life = {3, 5},
            .Size = {size * 0.8f, size * 1.1f},
            .Colors = {Palette::Red, Palette::Orange, Palette::Yellow, Palette::Green, Palette::Cyan, Palette::Blue,
                       Palette::Pink, Color::White()},
            .Rotation = {0, 360},
            .Spin = {-240, 240}};
}

Ref<ParticleEffect> AddConfetti(const ui::Area& page)
{
    const auto add = [](ui::Parent parent, const char* picture, float size)
    {
        const auto effect = ui::Box(parent, ui::Centre(), picture)->Object().Add<ParticleEffect>();
        effect->Settings = Confetti(picture, size);
        return effect;
    };
    const auto place = page.Box(ui::At(0, 760), "Confetti");
    const auto chips = add(place, "effects/fx_chip", 28);
    add(chips, "effects/fx_dot", 28);
    add(chips, "effects/fx_star", 46);
    return chips;
}
} // namespace

const Template MinigameResultPageTemplate{"MinigameResultPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "MinigameResultPage"));
    const auto page = screen.Add<MinigameResultPage>();
    page->GameOver = GameOverLook;
    page->BestScore = BestScoreLook;
    page->_backgroundImage = ui::WholeScreenImage(screen, GameOverLook.Background);
    page->_confetti = AddConfetti(ui::Area(page->_backgroundImage)); // behind the letters
    const ui::Area below(ui::PictureCaption(page->_backgroundImage, -749, 179));
    page->_nextButton = below.Button(ui::Centre(640, 179), "button_green", "Next", [page] { page->OnNextButtonClicked(); });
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
