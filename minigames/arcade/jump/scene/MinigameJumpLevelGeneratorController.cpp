/*
 * Turns the plans of the course into platforms and items from the pool, and gives them back when
 * their time is over. The course decides what comes and where, and its number links a plan, its
 * entry in the list and the callbacks. OnCreate has to run before anything else here, as it makes
 * the course. GenerateLevelUntilScreenFills fills the view at once, while OnUpdate goes on in
 * small steps as the camera rises.
 */
#include "minigames/arcade/jump/scene/MinigameJumpLevelGeneratorController.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/data/Assets.h"
#include "minigames/arcade/jump/platforms/BreakingPlatformController.h"
#include "minigames/arcade/jump/platforms/DisappearingPlatformController.h"
#include "minigames/arcade/jump/platforms/ExplodingPlatformController.h"

namespace
{
constexpr float MinYPositionOffset = 0.15f; // above the screen's lower edge, where a platform's time is over

const Template& TemplateOf(PlatformTypes type)
{
    switch (type)
    {
    case PlatformTypes::HorizontalMovingPlatform: return HorizontalMovingPlatformTemplate;
    case PlatformTypes::VerticalMovingPlatform: return VerticalMovingPlatformTemplate;
    case PlatformTypes::BreakingPlatform: return BreakingPlatformTemplate;
    case PlatformTypes::MovingBreakingPlatform: return MovingBreakingPlatformTemplate;
    case PlatformTypes::ExplodingPlatform: return ExplodingPlatformTemplate;
    case PlatformTypes::DisappearingPlatform: return DisappearingPlatformTemplate;
    default: return DefaultPlatformTemplate;
    }
}
} // namespace

void MinigameJumpLevelGeneratorController::OnCreate()
{
    MinigameJumpConfig config;
    Assets::Read("jump/course.json", config);
    // The course gets the source of chance as a function, and takes over the config.
    _course.emplace(std::move(config), &Random::Value);
    WarmPools();
}

void MinigameJumpLevelGeneratorController::WarmPools() const
{
    constexpr int count = 10;
    // Counts up from 0, so a type placed after DisappearingPlatform would not be warmed.
    for (int type = 0; type <= static_cast<int>(PlatformTypes::DisappearingPlatform); ++type)
        ObjectPool::Warm(TemplateOf(static_cast<PlatformTypes>(type)), count);
    ObjectPool::Warm(CoinPlatformItemTemplate, count);
    ObjectPool::Warm(CoilSpringPlatformItemTemplate, count);
}

void MinigameJumpLevelGeneratorController::PrepareStarterSpawnPositions()
{
    _course->PrepareStarterSpawnPositions(_gameCamera->WorldRect());
}

void MinigameJumpLevelGeneratorController::GenerateLevelUntilScreenFills()
{
    // Ends only because each Spawn takes up some of the space that is asked for.
    while (_course->IsAnySpaceAvailableForLevelGeneration(_gameCamera->WorldRect()))
        Spawn();
}

void MinigameJumpLevelGeneratorController::OnUpdate()
{
    if (!_levelGenerationStatus)
        return;
    // At most one platform goes and one comes in a frame.
    RemoveLowestPlatform();
    if (_course->IsAnySpaceAvailableForLevelGeneration(_gameCamera->WorldRect()))
        Spawn();
    if (_levelGeneratorInfoText)
        _levelGeneratorInfoText->SetText(_course->Patterns().Describe());
}

// What comes.

void MinigameJumpLevelGeneratorController::Spawn()
{
    const PlannedPlatform plan = _course->Spawn(Score(), _gameCamera->WorldRect());
    Placed placed{.number = plan.Number};
    placed.platform = ObjectPool::Take<PlatformController>(TemplateOf(plan.Type), *_platformContainer, plan.Place);
    // Comes after the platform was put in its place, since its direction is worked out from there.
    StartToMove(plan, *placed.platform);
    if (plan.Item)
        placed.item = SpawnItem(plan, *placed.platform);
    _activePlatformList.push_back(std::move(placed));
}

void MinigameJumpLevelGeneratorController::StartToMove(const PlannedPlatform& plan, PlatformController& platform)
{
    // With a speed of 0 it stands.
    if (plan.MovingSpeed > 0)
        platform.StartMovement(plan.MovingSpeed, plan.StartsWithFirstPoint, plan.FirstPoint, plan.SecondPoint);

    // Holds the number and not the platform: by the time a fuse ends, the platform may be gone and
    // its object in use again. Remove does nothing for a number no longer in the list.
    const auto end = [this, number = plan.Number] { Remove(number); };
    // Asks for the class and not the type, since the standing and the moving breaking platform
    // share one controller.
    if (auto* const breaking = dynamic_cast<BreakingPlatformController*>(&platform))
        breaking->InitializePlatform(end);
    if (auto* const disappearing = dynamic_cast<DisappearingPlatformController*>(&platform))
        disappearing->InitializePlatform(end);
    if (auto* const exploding = dynamic_cast<ExplodingPlatformController*>(&platform))
    {
        exploding->InitializePlatform(end);
        exploding->StartChargingTimer(plan.ExplosionTimerDuration);
    }
}

Pooled<BasePlatformItemController> MinigameJumpLevelGeneratorController::SpawnItem(const PlannedPlatform& plan,
                                                                                   PlatformController& platform)
{
    const bool isCoin = plan.Item == PlatformItemTypes::CoinPlatformItem;
    // The item becomes a child of the platform and so rides along with it. The place is the
    // platform's planned one plus the offset.
    const auto item = ObjectPool::Take<BasePlatformItemController>(
        isCoin ? CoinPlatformItemTemplate : CoilSpringPlatformItemTemplate, platform.Object(), plan.Place + plan.ItemOffset);
    // A coin forgets its callback when it goes back to the pool, so it needs a new one each time
    // it is taken.
    if (isCoin)
        item->Object().Find<CoinPlatformItemController>()->SetOnCoinGainedAction([this, number = plan.Number] { TakeCoin(number); });
    return item;
}

// What goes.

void MinigameJumpLevelGeneratorController::TakeCoin(int number)
{
    // Only the coin goes back. Its platform stays in the list and can still be landed on.
    for (const Placed& placed : _activePlatformList)
        if (placed.number == number)
            ObjectPool::Return(placed.item);
    OnCoinGained.Raise();
}

void MinigameJumpLevelGeneratorController::RemoveLowestPlatform()
{
    if (_activePlatformList.empty())
        return;
    // The front is the oldest entry. Only this one is looked at, so a platform behind it waits
    // until it has gone, even if it is lower.
    const Placed& lowest = _activePlatformList.front();
    // With the lower edge at 20, it goes once it is below 20.15.
    if (lowest.platform->Object().Position().y < _gameCamera->WorldRect().min.y + MinYPositionOffset)
        Remove(lowest.number);
}

void MinigameJumpLevelGeneratorController::Remove(int number)
{
    const auto placed = std::find_if(_activePlatformList.begin(), _activePlatformList.end(),
                                     [number](const Placed& one) { return one.number == number; });
    // Can happen when the platform was already cleared away from below.
    if (placed == _activePlatformList.end())
        return;
    // The item hangs on the platform's object, so it goes back before its parent does.
    ObjectPool::Return(placed->item);
    ObjectPool::Return(placed->platform);
    _activePlatformList.erase(placed);
    _course->Remove(number);
}

// What the pet meets.

Ref<PlatformController> MinigameJumpLevelGeneratorController::FindLanding(const Body& pet) const
{
    Ref<PlatformController> highest;
    const auto ask = [&](const Ref<PlatformController>& platform)
    {
        // IsLandedOnBy has to stand first. If the heights were compared first, some platforms
        // would not be asked in this step and would keep an old height of the feet. When the feet
        // cross a platform at 12 and a spring's end at 13 in one step, the spring wins.
        if (platform->IsLandedOnBy(pet) && (!highest || platform->Object().Position().y > highest->Object().Position().y))
            highest = platform;
    };
    for (const Placed& placed : _activePlatformList)
    {
        ask(placed.platform);
        // A coin has no such controller, so it is passed over.
        if (placed.item)
            if (const auto spring = placed.item->Object().Find<CoilSpringPlatformItemController>())
                ask(spring->_coilSpringPlatformController);
    }
    return highest;
}

std::vector<Ref<PlatformController>> MinigameJumpLevelGeneratorController::GetActivePlatformControllerList() const
{
    // A list of its own, so a caller can go through it while platforms are removed from the
    // course.
    std::vector<Ref<PlatformController>> all;
    for (const Placed& placed : _activePlatformList)
        all.push_back(placed.platform);
    return all;
}
