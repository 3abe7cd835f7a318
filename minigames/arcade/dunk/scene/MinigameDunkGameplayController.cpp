#include "minigames/arcade/dunk/scene/MinigameDunkGameplayController.h"

#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkEffects.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"

void MinigameDunkGameplayController::OnCreate()
{
    ObjectPool::Warm(DunkEffects::Stars, 1);
    ObjectPool::Warm(DunkEffects::Burst, 1);
}

void MinigameDunkGameplayController::PrepareGameplay(std::vector<Ref<MinigameDunkHoopController>> hoops)
{
    _instantiatedHoopList = std::move(hoops);
    _currentHoopIndex = 0;
    _checkBallDeathStatus = false;
}

void MinigameDunkGameplayController::ShowHoop()
{
    const auto& hoop = _instantiatedHoopList[_currentHoopIndex];
    MinigameDunkFlipperController->FaceHoop(hoop->GetIsHoopOnLeftWall());
    hoop->ShowHoop();
}

void MinigameDunkGameplayController::ShowNextHoop(int dunkedHoopCount)
{
    constexpr float hideHoopDelay = 0.3f;
    const Ref<MinigameDunkHoopController> dunked = _instantiatedHoopList[_currentHoopIndex];
    _currentHoopIndex += dunkedHoopCount;
    dunked->StopMoveHoop();
    dunked->SwingNet();
    DunkEffects::Play(DunkEffects::Stars, Object(),
                      {MinigameDunkBallController->Object().Position().x, dunked->Object().Position().y});
    ShakePosition(_gameCamera, 0.25f, {0.5f, 0.5f}, {.count = 100}).SetEase(Ease::Linear).Start(this);

    const bool isLast = _currentHoopIndex >= static_cast<int>(_instantiatedHoopList.size());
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
