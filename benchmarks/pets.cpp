// What a frame with many pets costs before the graphics driver sees it: moving them, finding, sorting
// and listing their sprites. What it costs to draw another pet on a view, and to scroll through a long board.
#include <algorithm>
#include <cstdio>

#include "backend/account/UserController.h"
#include "benchmarks/ListWhatIsSeen.h"
#include "benchmarks/Milliseconds.h"
#include "engine/app/FrameLoop.h"
#include "engine/core/Random.h"
#include "engine/lists/RecycledList.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UiBuilder.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/GameLayers.h"
#include "pets/body/BodyConfigController.h"
#include "pets/leaderboard/PetLeaderboardItemUI.h"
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

class LongBoard : public Component, public CellSource, public CellData
{
public:
    Ref<RecycledList> List;

    Ref<SceneObject> GetObject(int) override { return &ObjectPool::Take(PetLeaderboardItemTemplate, List->Content->Object()); }
    void ReturnObject(SceneObject& cell) override { ObjectPool::Return(cell); }
    void ProvideData(SceneObject& cell, int index) override
    {
        const auto row = cell.Find<PetLeaderboardItemUI>();
        row->SetPetDTO(MakePet());
        row->SetPetLeaderboardIndex(index);
        row->UpdateUI();
    }

protected:
    void OnStart() override
    {
        List->SetSources(this, this);
        List->SetTotalCount(1000);
        List->RefillCells();
    }
};

void MeasureScrolling()
{
    FrameLoop::Start({.layOut = &Layout::LayOutAll, .draw = &ListWhatIsSeen});
    Scenes::Register("Board", [](SceneObject& scene)
    {
        const auto registry = scene.AddChild("ControllerManager").Add<ControllerManager>();
        registry->Add(&ControllerManager::UserController);
        registry->Add(&ControllerManager::BodyConfigController);
        const auto canvas = ui::Canvas(scene, "Canvas", scene.AddChild("Camera").Add<Camera>(), GameLayers::Hud);
        const auto list = ui::LongGrid(canvas, ui::Fill(), PetLeaderboardItemSize, {0, 11});
        list->Columns = 1;
        canvas->Object().Add<LongBoard>()->List = list;
    });
    Scenes::Load("Board");
    double now = 0.1;
    FrameLoop::Run(now);

    constexpr int seconds = 20;
    double slowest = 0;
    const auto list = Scenes::Root().FindInChildren<RecycledList>();
    list->ScrollToCell(list->TotalCount() - 1, seconds);
    const double mean = Milliseconds(seconds * 60, [&]
    {
        slowest = std::max(slowest, Milliseconds(1, [&] { FrameLoop::Run(now += 1 / 60.0); }));
    });
    std::printf("a board of 1,000 pets from end to end in %d s: %.2f ms a frame, the slowest %.2f ms\n", seconds, mean, slowest);
}
} // namespace

int main()
{
    for (const int count : {1, 50})
        Measure(count);
    MeasureScrolling();
    FrameLoop::Start({});
}
