/*
 * Checks the finished picture, pixel by pixel. Each test gives Painting a function that draws, and
 * ColorAt takes a screenshot and turns one pixel into text to compare. The background is pure
 * blue, so "#0000FF" means that nothing was drawn at that place.
 */
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/Renderer.h"
#include "engine/render/SpriteTable.h"
#include "engine/render/Visual.h"
#include "engine/testing/EngineFixture.h"
#include "engine/testing/Screenshot.h"

namespace
{
constexpr int Size = 100;

// Draws whatever the test wants, in pixels from the screen's middle.
class Painting : public Visual
{
public:
    // Has to be set before anything is drawn, since calling an empty std::function throws.
    std::function<void(DrawList&)> Content;
    Rect LocalBounds() const override { return {{-50, -50}, {50, 50}}; }

protected:
    void Draw(DrawList& list) override { Content(list); }
};

class PictureTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        // The size is half the height: 50 units up and 50 down fill 100 pixels, so one unit is one
        // pixel.
        camera->SetSize(Size / 2);
        camera->Background = Color::FromHex(0x0000FF);
        _painting = Scenes::Root().AddChild("Painting").Add<Painting>();
    }

    // "#RRGGBB", from the lower left corner.
    std::string ColorAt(int x, int y)
    {
        const Picture picture = TakeScreenshot(Size, Size);
        // The picture's rows run from the top down while y counts from below, and a pixel has 4
        // bytes. For x 0 and y 0 this is row 99, at byte 39600.
        const uint8_t* pixel = &picture.pixels.at((static_cast<std::size_t>(Size - 1 - y) * Size + x) * 4);
        char text[8];
        std::snprintf(text, sizeof text, "#%02X%02X%02X", pixel[0], pixel[1], pixel[2]);
        return text;
    }

    Ref<Painting> _painting;
};
} // namespace

TEST_F(PictureTest, MixesColours)
{
    const Color red = Color::FromHex(0xFF0000);
    const struct { const char* what; Paint paint; const char* color; } cases[] = {
        {"plain", Paint(red), "#FF0000"},
        {"half transparent", Paint(red.WithAlpha(0.5f)), "#80007F"},
        {"white silhouette", Paint(red, Color::White()), "#FFFFFF"},
        {"half a glow", Paint(red, Color::FromHex(0xFFFFFF, 0.5f)), "#FF8080"},
        {"faded silhouette", Paint(red.WithAlpha(0.5f), Color::White()), "#8080FF"},
        {"gradient", Paint::Vertical(red, Color::FromHex(0x00FF00)), "#808000"},
    };
    for (const auto& c : cases)
    {
        // The top is 11, not 10, so that the centre of pixel 50, at 0.5, is exactly halfway up.
        // There the gradient is half red and half green, #808000.
        _painting->Content = [&](DrawList& list) { list.DrawRectangle({{-10, -10}, {10, 11}}, c.paint); };
        EXPECT_EQ(ColorAt(50, 50), c.color) << c.what;
        EXPECT_EQ(ColorAt(5, 50), "#0000FF") << "beside it";
    }
}

TEST_F(PictureTest, StretchesASpriteBetweenItsMargins)
{
    // The inset's edge is 7 high at the top, whatever its size; its corner is round.
    const auto draw = [](DrawList& list)
    { list.DrawSprite("kit/panel_inset", {{-50, -50}, {50, 50}}, Color::White(), SpriteMode::Sliced); };
    _painting->Content = draw;
    EXPECT_EQ(ColorAt(50, 50), "#FFF3DC");
    // Row 97 lies within the top 7, 93 to 99, which keep their height although the sprite is
    // stretched.
    EXPECT_EQ(ColorAt(50, 97), "#EFD9AF");
    EXPECT_EQ(ColorAt(0, 0), "#0000FF");

    _painting->Content = [&draw](DrawList& list)
    {
        list.BeginCut({{-50, -50}, {0, 50}});
        draw(list);
        list.EndCut();
    };
    // Pixel 49 covers -1 to 0 and is the last one inside the cut; pixel 50 begins at its edge.
    EXPECT_EQ(ColorAt(49, 50), "#FFF3DC");
    EXPECT_EQ(ColorAt(50, 50), "#0000FF") << "cut off";
}

TEST_F(PictureTest, RoundsTheColoursOfFlatDrawings)
{
    _painting->Content = [](DrawList& list)
    { list.DrawSprite("pets/hair_9/front_own_0", {{-50, -50}, {50, 50}}, Color::White()); };
    // Each channel lands on the nearest multiple of 17: CB is 203 and becomes 204, 47 is 71 and
    // becomes 68.
    EXPECT_EQ(ColorAt(50, 50), "#FFCC44"); // from #FFCB47
}

TEST_F(PictureTest, ShowsAShareOfAClock)
{
    const struct { float share; const char* quarters; } cases[] = {
        {0, "...."}, {0.25f, "#..."}, {0.6f, "##.."}, {0.75f, "###."}, {1, "####"}};
    for (const auto& c : cases)
    {
        _painting->Content = [&](DrawList& list)
        { list.DrawSpriteClock("kit/panel_inset", {{-50, -50}, {50, 50}}, Color::White(), c.share); };
        std::string quarters;
        // Seen from the middle, these points lie at about 0.2, 0.45, 0.7 and 0.95 of a full turn.
        // A share of 0.6 has passed the first two and gives "##..".
        for (const auto& [x, y] : {std::pair(80, 60), {60, 20}, {20, 40}, {40, 80}}) // clockwise from the top
            quarters += ColorAt(x, y) == "#0000FF" ? '.' : '#';
        EXPECT_EQ(quarters, c.quarters) << c.share;
    }
}

TEST_F(PictureTest, TakesPicturesOfTheLastSceneOffTheGraphicsCard)
{
    const auto paint = [this](const char* sprite)
    {
        _painting->Content = [sprite](DrawList& list) { list.DrawSprite(sprite, {{-50, -50}, {50, 50}}, Color::White()); };
        Renderer::DrawFrame();
    };
    // The textures are kept by reference, so the test can ask about them while other sprites are
    // painted.
    const Texture& before = *Sprite("kit/panel_inset").Data()->texture;
    const Texture& now = *Sprite("effects/fx_dot").Data()->texture;
    paint("kit/panel_inset");
    EXPECT_EQ(ColorAt(50, 50), "#FFF3DC");
    paint("effects/fx_dot");
    // Going unused for a moment is not enough; only after the longer wait below does the texture
    // leave the card.
    EXPECT_TRUE(before.IsOnCard());

    Advance(10);
    Renderer::DrawFrame();
    EXPECT_FALSE(before.IsOnCard());
    EXPECT_TRUE(now.IsOnCard());
    paint("kit/panel_inset");
    // Drawing the sprite again brings its texture back by itself.
    EXPECT_EQ(ColorAt(50, 50), "#FFF3DC");
}
