// What a frame costs without drawing: components with an update each, and running tweens.
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "engine/app/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/tween/TweenTargets.h"

namespace
{
constexpr int Frames = 2000;

class Counter : public Component
{
protected:
    void OnUpdate() override { ++_updates; }

private:
    int _updates = 0;
};

class Swing : public Component
{
protected:
    void OnStart() override { LocalMoveTo(Object(), {3, 2}, 0.7f).SetLoops(-1, true).Start(this); }
};

template <class T>
void AddMany(SceneObject& scene, int count)
{
    for (int i = 0; i < count; i++)
        scene.AddChild("Thing").Add<T>();
}

void Measure(const char* what, Scenes::Fill fill)
{
    FrameLoop::Start({});
    Scenes::Register("Frame", std::move(fill));
    Scenes::Load("Frame");
    double now = 0.1;
    FrameLoop::Run(now);
    const double time = Milliseconds(Frames, [&now] { FrameLoop::Run(now += 1.0 / 60); });
    std::printf("%s: %.4f ms a frame\n", what, time);
}
} // namespace

int main()
{
    Measure(" 300 components", [](SceneObject& scene) { AddMany<Counter>(scene, 300); });
    Measure("1000 running tweens", [](SceneObject& scene) { AddMany<Swing>(scene, 1000); });
}
