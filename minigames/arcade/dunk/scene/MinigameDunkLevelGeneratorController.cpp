#include "minigames/arcade/dunk/scene/MinigameDunkLevelGeneratorController.h"

#include "engine/core/Random.h"
#include "engine/render/Visual.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

void MinigameDunkLevelGeneratorController::OnCreate()
{
    constexpr int mostHoops = 7;
    ObjectPool::Warm(MinigameDunkHoopTemplate, mostHoops);
}

void MinigameDunkLevelGeneratorController::PrepareLevelGeneration(int level)
{
    ChooseBackground();
    for (const DunkLevels::Hoop& hoop : _levels.HoopsOf(level))
        SpawnHoop(hoop);
}

void MinigameDunkLevelGeneratorController::ChooseBackground()
{
    static constexpr Color tints[] = {Color::White(), Color::FromHex(0xF0D2FF), Color::FromHex(0xD2FFE6)};
    _backgroundRenderer->SetColor(tints[Random::Range(0, static_cast<int>(std::size(tints)))]);
}

void MinigameDunkLevelGeneratorController::SpawnHoop(const DunkLevels::Hoop& hoop)
{
    using Heights = std::vector<float>;
    const float height = Lerp(DunkCourt::LowestRim, DunkCourt::HighestRim, hoop.height);
    const auto spawned = ObjectPool::Take<MinigameDunkHoopController>(MinigameDunkHoopTemplate, Object());
    spawned->InitializeHoop(hoop.isOnLeftWall,
                            hoop.isMoving ? Heights{DunkCourt::HighestRim, DunkCourt::LowestRim} : Heights{height});
    _instantiatedHoopList.push_back(spawned);
}

void MinigameDunkLevelGeneratorController::DestroyLevelGeneration()
{
    for (const auto& hoop : _instantiatedHoopList)
        ObjectPool::Return(hoop);
    _instantiatedHoopList.clear();
}

std::vector<Ref<MinigameDunkHoopController>> MinigameDunkLevelGeneratorController::GetInstantiatedHoopList() const
{
    return {_instantiatedHoopList.begin(), _instantiatedHoopList.end()};
}
