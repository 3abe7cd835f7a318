#include "foundation/ui/WholeScreenImage.h"

#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"

namespace
{
class WholeScreenImageTest : public UiFixture
{
};
} // namespace

TEST_F(WholeScreenImageTest, CoversEveryScreenWhileItsGroundKeepsItsPlace)
{
    constexpr float ground = -500;
    const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", Scenes::Root().AddChild("Camera").Add<Camera>());
    canvas->FitTo = Canvas::Fit::Both;
    const auto fit = ui::WholeScreenImage(canvas, "results/result_ground_over")->Object().Find<WholeScreenFit>();
    fit->StandsAt = ground;
    for (const Vector2 screen : {Vector2{1080, 1920}, {1080, 2400}, {1080, 2640}, {1536, 2048}, {1920, 1080}})
    {
        Screen::SetNative(screen, {{0, 0}, screen});
        fit->LayOutNow();
        const float middle = fit->Object().LocalPosition().y;
        const Vector2 reach = fit->Object().Rectangle()->Size() / 2;
        const Vector2 edge = canvas->RootSize() / 2;
        EXPECT_NEAR(middle + ground * fit->Scale(), ground, 0.01f) << screen.y;
        EXPECT_GE(reach.x, edge.x) << screen.y;
        EXPECT_GE(reach.y + middle, edge.y) << screen.y;
        EXPECT_GE(reach.y - middle, edge.y) << screen.y;
    }
}
