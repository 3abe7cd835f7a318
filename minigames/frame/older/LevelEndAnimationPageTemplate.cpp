#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/frame/older/LevelEndAnimationPage.h"

namespace
{
const Clip Unroll{{.Name = "Unroll", .Length = 0.9f, .Tracks = {
    {.Part = "Picture", .Scale = {{0, {1, 0.02f}}, {0.45f, {1, 1.08f}, Ease::OutQuad}, {0.9f, {1, 1}, Ease::InOutSine}}},
}}};
const Clip Blow{{.Name = "Blow", .Length = 1.2f, .Tracks = {
    {.Part = "Picture",
     .Turn = {{0, 20}, {0.3f, 0, Ease::OutBack}},
     .Scale = {{0, {0, 0}}, {0.3f, {1, 1}, Ease::OutBack}, {0.5f, {1.1f, 1.1f}}, {0.7f, {1, 1}}, {0.9f, {1.1f, 1.1f}}, {1.2f, {1, 1}}}},
}}};
const Clip Appear{{.Name = "Appear", .Length = 0.6f, .Tracks = {
    {.Part = "Picture", .Scale = {{0, {0, 0}}, {0.6f, {1, 1}, {Ease::OutBack, 2.5f}}}},
}}};

// It comes when its turn has come.
LevelEndAnimationPage::Piece AddPiece(const ui::Area& screen, ui::Place place, const Clip& clip, float delay)
{
    const ui::Area piece = screen.Box(place, clip->Name);
    const auto player = piece.Add<ClipPlayer>();
    piece.Object().SetActive(false);
    return {player, clip, delay};
}

void AddPicture(const LevelEndAnimationPage::Piece& piece, const char* sprite, Vector2 pivot)
{
    const auto picture = ui::Image(piece.Player, ui::Fill(), sprite);
    picture->Object().SetName("Picture");
    ui::Place place = ui::Fill();
    place.pivot = pivot;
    place.ApplyTo(*picture->Object().Rectangle(), {});
}

// Round its letters lie ink, paper, and a darker edge below.
void AddName(const LevelEndAnimationPage::Piece& piece)
{
    const ui::Area name(ui::Box(piece.Player, ui::Fill(), "Picture"));
    const auto add = [&](float y, float outline, Color color)
    {
        const auto text = name.Label(ui::At(0, y, 1080, 360), TextStyle::Title, "Tovaro", 272);
        text->LetterSpacing = 0.037f;
        text->OutlineWidth = outline / 272;
        text->OutlineColor = color;
        return text;
    };
    add(-16, 78, Color::FromHex(0x1D1C36));
    add(0, 72, Palette::Paper);
    const auto letters = add(0, 48, Palette::Ink);
    letters->SetColor(Color::FromHex(0xFFE37A));
    letters->BottomColor = Palette::Orange;
}
} // namespace

const Template LevelEndAnimationPageTemplate{"LevelEndAnimationPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "LevelEndAnimationPage"));
    const auto page = screen.Add<LevelEndAnimationPage>();
    ui::Cover(screen.Box(ui::Fill(-400), "Behind"));
    screen.Image(ui::At(0, 60, 2300, 2300), "eggs/burst_rays")->SetColor(Color::FromHex(0xC9B8FF, 0.16f));
    screen.Image(ui::At(0, 60, 1700, 1700), "effects/fx_glow")->SetColor(Color::FromHex(0xA58CFF, 0.55f));

    page->_leftFlag = AddPiece(screen, ui::TopLeft(24, 0, 472, 673), Unroll, 0);
    AddPicture(page->_leftFlag, "results/flag_left", {0.5f, 1});
    page->_rightFlag = AddPiece(screen, ui::TopRight(24, 0, 472, 673), Unroll, 0.1f);
    AddPicture(page->_rightFlag, "results/flag_right", {0.5f, 1});
    page->_tovaroText = AddPiece(screen, ui::At(0, 60, 1080, 360), Appear, 0.4f);
    AddName(page->_tovaroText);
    page->_leftBugle = AddPiece(screen, ui::At(-299, -409, 530, 477), Blow, 0.7f);
    AddPicture(page->_leftBugle, "results/bugle_left", {0, 0});
    page->_rightBugle = AddPiece(screen, ui::At(299, -409, 530, 477), Blow, 0.8f);
    AddPicture(page->_rightBugle, "results/bugle_right", {1, 0});
    return page;
}};
