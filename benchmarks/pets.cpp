// What a frame with many pets costs before the graphics driver sees it: moving them, finding, sorting
// and listing their sprites. And what it costs to draw another pet on a view.
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "engine/app/FrameLoop.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/body/BodyConfigController.h"
#include "pets/view/PetTemplates.h"

namespace
{
constexpr int Frames = 500;

template <class Types>
Types Any(int first, int last)
{
    return static_cast<Types>(Random::Range(first, last + 1));
}

SharedPet MakePet()
{
    auto pet = std::make_shared<PetDTO>();
    pet->bodyShape.shape = Any<PetBodyShapes>(1, 5);
    pet->earBodyPart.type = Any<PetEarTypes>(0, 9);
    pet->eyeBodyPart.type = Any<PetEyeTypes>(1, 10);
    pet->footBodyPart.type = Any<PetFootTypes>(1, 10);
    pet->hairBodyPart.type = Any<PetHairTypes>(1, 10);
    pet->mouthBodyPart.type = Any<PetMouthTypes>(1, 10);
    pet->tailBodyPart.type = Any<PetTailTypes>(1, 10);
    pet->patternBodyPart.type = Any<PetPatternTypes>(0, 4);
    return pet;
}

void Measure(int count)
{
    FrameLoop::Start({});
    Scenes::Register("Pets", [=](SceneObject& scene)
    {
        scene.AddChild("Camera").Add<Camera>();
        scene.AddChild("ControllerManager").Add<ControllerManager>()->Add(&ControllerManager::BodyConfigController);
        for (int i = 0; i < count; i++)
        {
            const Vector2 place{Random::Range(-2.0f, 2.0f), Random::Range(-4.0f, 4.0f)};
            AddAnimatedPet(scene, "Pet")->Object().SetLocalPosition(place);
        }
    });
    Scenes::Load("Pets");
    FrameLoop::Run(0.1);
    const auto pets = Scenes::Root().FindAllInChildren<AnimatedPetController>();
    for (const auto& pet : pets)
        pet->InitializePet(MakePet());
    FrameLoop::Run(0.1);

    DrawList lists[2];
    int frame = 0;
    double now = 0.1;
    const double moving = Milliseconds(Frames, [&] { FrameLoop::Run(now += 1 / 60.0); });
    const double drawing = Milliseconds(Frames, [&]
    {
        Renderer::FillList(lists[frame++ % 2]);
        lists[0].LooksLike(lists[1]);
    });
    const double dressing = Milliseconds(Frames, [&]
    {
        pets[frame++ % count]->InitializePet(MakePet());
        FrameLoop::Run(now += 1 / 60.0);
    });
    const std::size_t sprites = lists[0].Vertices().size() / 4;
    std::printf("%d pets, %zu sprites: %.2f ms a frame (%.2f moving, %.2f drawing), %zu draw calls\n", count, sprites,
                moving + drawing, moving, drawing, lists[0].Batches().size());
    std::printf("another pet on a view: %.3f ms\n", dressing - moving);
}
} // namespace

int main()
{
    for (const int count : {1, 50})
        Measure(count);
    FrameLoop::Start({});
}
