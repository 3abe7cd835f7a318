// What a frame with many sprites costs before the graphics driver sees it: finding, sorting and
// building the draw list, and seeing whether it differs from the last one.
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "engine/app/FrameLoop.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/SpriteView.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UiBuilder.h"

namespace
{
constexpr int Frames = 500;

void AddSprites(SceneObject& scene, int count)
{
    for (int i = 0; i < count; i++)
    {
        auto view = scene.AddChild("Sprite").Add<SpriteView>();
        view->SetSprite(i % 2 ? "kit/coin" : "kit/star");
        view->SetOrder(i % 7);
        view->Object().SetLocalPosition({Random::Range(-2.0f, 2.0f), Random::Range(-4.0f, 4.0f)});
        view->Object().SetLocalAngles({0, 0, Random::Range(0.0f, 360.0f)});
    }
}

// Rows of a list: a panel with a picture and two texts each.
void AddRows(SceneObject& scene, int count)
{
    const auto canvas = ui::Canvas(scene, "Canvas", Camera::Main());
    for (int i = 0; i < count / 4; i++)
    {
        const float y = static_cast<float>(i % 18 * 105);
        const auto row = ui::Image(canvas, ui::Top(y, 900, 100), "kit/panel_inset");
        ui::Image(row, ui::Left(20, 80, 80), "kit/coin");
        ui::Label(row, ui::Left(120, 400, 80), "Somebody", {FontWeight::Bold, 44});
        ui::Label(row, ui::Right(20, 300, 80), "12,340", {FontWeight::ExtraBold, 44});
    }
}

void Measure(const char* what, int count, void (*fill)(SceneObject&, int))
{
    FrameLoop::Start({});
    Scenes::Register("Drawing", [=](SceneObject& scene)
    {
        scene.AddChild("Camera").Add<Camera>();
        fill(scene, count);
    });
    Scenes::Load("Drawing");
    FrameLoop::Run(0.1);

    DrawList lists[2];
    Renderer::FillList(lists[0]);
    Renderer::FillList(lists[1]);
    int frame = 0;
    int same = 0;
    const double time = Milliseconds(Frames, [&]
    {
        Renderer::FillList(lists[frame++ % 2]);
        same += lists[0].LooksLike(lists[1]);
    });
    std::printf("%5d %s: %.3f ms a frame, %zu draw calls\n", count, what, time, lists[0].Batches().size());
    if (same != Frames)
        std::printf("      but %d frames differed\n", Frames - same);
}
} // namespace

int main()
{
    for (int count : {1000, 2000})
    {
        Measure("sprites", count, AddSprites);
        Measure("elements of a UI", count, AddRows);
    }
    FrameLoop::Start({});
}
