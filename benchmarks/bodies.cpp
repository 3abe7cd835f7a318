// What bodies cost: one that flies past twenty others.
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "engine/app/FrameLoop.h"
#include "engine/bodies/Body.h"
#include "engine/input/Collider.h"
#include "engine/scene/Scenes.h"

namespace
{
constexpr int Frames = 2000;

Ref<Body> AddBody(SceneObject& scene, Vector2 place)
{
    SceneObject& object = scene.AddChild("Thing");
    object.SetPosition(place);
    object.Add<BoxCollider>();
    return object.Add<Body>();
}

void Fill(SceneObject& scene)
{
    const auto flyer = AddBody(scene, {});
    flyer->Velocity = {1, 0};
    flyer->GravityScale = 0;
    for (int i = 0; i < 20; ++i)
        AddBody(scene, {2.0f * static_cast<float>(i), 5})->Kind = BodyKind::Static;
}
} // namespace

int main()
{
    FrameLoop::Start({});
    Scenes::Register("Bodies", Fill);
    Scenes::Load("Bodies");
    double now = 0.1;
    FrameLoop::Run(now);
    const double time = Milliseconds(Frames, [&now] { FrameLoop::Run(now += 1.0 / 60); });
    std::printf("one flying and 20 standing bodies: %.4f ms a frame\n", time);
}
