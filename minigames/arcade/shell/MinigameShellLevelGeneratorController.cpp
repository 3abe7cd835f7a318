#include "minigames/arcade/shell/MinigameShellLevelGeneratorController.h"

#include "engine/core/Random.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Sorting.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/view/PetTemplates.h"

ShellLayout ShellLayout::Of(int cupCount)
{
    const auto cups = static_cast<float>(cupCount);
    ShellLayout layout;
    layout.OpenedCupYPosition = 1.065f + 0.55f * (cups - 2);
    layout.ClosedCupYPosition = -0.175f * (cups - 1);
    layout.FlyingYOffset = layout.OpenedCupYPosition + 0.045f;
    layout.ItemYPosition = layout.ClosedCupYPosition - 0.25f;
    return layout;
}

int MinigameShellLevelGeneratorController::CupCountOfRound(int round)
{
    return round < 6 ? 2 : round < 11 ? 3 : round < 21 ? 4 : 5;
}

void MinigameShellLevelGeneratorController::OnCreate()
{
    _petGeneratorController = ControllerManager::Instance->PetGeneratorController;
    ShowCups();
    ObjectPool::Warm(MinigameShellCupTemplate, 5);
    ObjectPool::Warm(MinigameShellPoopTemplate, 4);
}

void MinigameShellLevelGeneratorController::GenerateLevel(int round)
{
    const bool isFirst = CupList.empty();
    const int cupCount = CupCountOfRound(round);
    _layout = ShellLayout::Of(cupCount);

    const int placeOfPet = isFirst ? Random::Range(0, cupCount) : -1;
    while (static_cast<int>(CupList.size()) < cupCount)
        AddCup(static_cast<int>(CupList.size()) == placeOfPet);
    ApproachAllCups(isFirst ? 0 : 0.5f);
}

void MinigameShellLevelGeneratorController::AddCup(bool isPet)
{
    const Vector3 place{DistanceBetweenCups * static_cast<float>(CupList.size()), _layout.ClosedCupYPosition};
    const Ref<MinigameShellCupController> cup =
        ObjectPool::Take<MinigameShellCupController>(MinigameShellCupTemplate, Object(), place);
    cup->SetHoldedItem(isPet ? SpawnPetCupItem() : ObjectPool::Take(MinigameShellPoopTemplate, Object()), isPet);
    CupList.push_back(cup);
}

SceneObject& MinigameShellLevelGeneratorController::SpawnPetCupItem()
{
    constexpr float petScale = 0.165f;
    const auto pet = AddAnimatedPet(Object(), "Pet");
    pet->InitializePet(_petGeneratorController->EquippedOrDefaultPet());
    pet->PetShadow->SetActive(false); // that of its cup is there
    pet->Object().SetLocalScale(petScale);
    pet->Object().Find<SortingGroup>()->Order = MinigameShellCupController::ItemOrder;
    return pet->Object();
}

// The camera draws back when there are more of them.
void MinigameShellLevelGeneratorController::ApproachAllCups(float seconds)
{
    const auto cupCount = static_cast<float>(CupList.size());
    const float middle = DistanceBetweenCups * (cupCount - 1) / 2;
    MoveTo(_gameCamera, {middle, 0}, seconds).SetEase(Ease::InOutSine).Start(this);
    TweenFloat(this, _cupsInSight, cupCount, seconds, [this](float cups) { _cupsInSight = cups; })
        .SetEase(Ease::InOutSine)
        .Start(this);
}

void MinigameShellLevelGeneratorController::ShowCups()
{
    constexpr Vector2 areaOfCup{1.95f, 3.46f};
    _gameCamera->SetArea(areaOfCup);
    _gameCamera->SetSize(_gameCamera->Size() * _cupsInSight + 0.075f * (_cupsInSight - 2));
}
