#include "minigames/arcade/dunk/scene/MinigameDunkGameplayController.h"

#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"
#include "minigames/arcade/dunk/court/DunkEffects.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"

void MinigameDunkGameplayController::OnCreate()
{
    constexpr int mostHoops = 7;
    ObjectPool::Warm(MinigameDunkHoopTemplate, mostHoops);
    ObjectPool::Warm(DunkEffects::Stars, 1);
    ObjectPool::Warm(DunkEffects::Burst, 1);
}

void MinigameDunkGameplayController::PrepareGameplay(const std::vector<DunkLevels::Hoop>& hoops)
{
    for (const auto& hoop : _hoops)
        ObjectPool::Return(hoop);
    _hoops.clear();
    for (const DunkLevels::Hoop& hoop : hoops)
        _hoops.push_back(SpawnHoop(hoop));
    _currentHoopIndex = 0;
    _checkBallDeathStatus = false;
}

Pooled<MinigameDunkHoopController> MinigameDunkGameplayController::SpawnHoop(const DunkLevels::Hoop& hoop)
{
    using Heights = std::vector<float>;
    const float height = Lerp(DunkCourt::LowestRim, DunkCourt::HighestRim, hoop.height);
    const auto spawned = ObjectPool::Take<MinigameDunkHoopController>(MinigameDunkHoopTemplate, Object());
    spawned->InitializeHoop(hoop.isOnLeftWall,
                            hoop.isMoving ? Heights{DunkCourt::HighestRim, DunkCourt::LowestRim} : Heights{height});
    return spawned;
}

void MinigameDunkGameplayController::ShowHoop()
{
    const auto& hoop = _hoops[_currentHoopIndex];
    MinigameDunkFlipperController->FaceHoop(hoop->GetIsHoopOnLeftWall());
    hoop->ShowHoop();
}

void MinigameDunkGameplayController::ShowNextHoop(int dunkedHoopCount)
{
    constexpr float hideHoopDelay = 0.3f;
    const Ref<MinigameDunkHoopController> dunked = _hoops[_currentHoopIndex];
    _currentHoopIndex += dunkedHoopCount;
    dunked->StopMoveHoop();
    dunked->SwingNet();
    DunkEffects::Play(DunkEffects::Stars, Object(),
                      {MinigameDunkBallController->Object().Position().x, dunked->Object().Position().y});
    ShakePosition(_gameCamera, 0.25f, {0.5f, 0.5f}, {.count = 100}).SetEase(Ease::Linear).Start(this);

    const bool isLast = _currentHoopIndex >= static_cast<int>(_hoops.size());
    After(hideHoopDelay, [this, dunked, isLast]
    {
        dunked->HideHoop([this, isLast]
        {
            if (!isLast)
                ShowHoop();
        });
    });
    if (isLast)
        OnAllHoopsDunked.Raise();
}

// What flies off the top comes back.
void MinigameDunkGameplayController::OnUpdate()
{
    constexpr float borderOffset = 0.25f;
    if (!_checkBallDeathStatus)
        return;
    const Vector2 place = MinigameDunkBallController->Object().Position().XY();
    const float left = -_gameCamera->Size() * _gameCamera->Aspect();
    if (place.x < left - borderOffset || place.y < -_gameCamera->Size() - borderOffset)
        OnBallDied.Raise();
}
