#include "minigames/arcade/dunk/powerups/MinigameDunkPowerupController.h"

#include "engine/core/Random.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/arcade/dunk/court/DunkEffects.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/hud/MinigameDunkActivePowerupUI.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkDoubleDunkController.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkTeleporterController.h"

using enum MinigameDunkPowerupTypes;

void MinigameDunkPowerupController::PreparePowerups()
{
    StopPowerups();
    ObjectPool::Return(_instantiatedPowerupItem);
    _activatedPowerupType = None;
    MinigameDunkTeleporterController->HidePortals();
    MinigameDunkDoubleDunkController->Object().SetActive(false);
}

void MinigameDunkPowerupController::StopPowerups()
{
    _spawnPowerupTimer.Stop();
    MinigameDunkActivePowerupUI->HideActivePowerupUI();
}

void MinigameDunkPowerupController::HideActivePowerupUI()
{
    DunkEffects::Play(DunkEffects::Sparkle, Object(), MinigameDunkActivePowerupUI->Object().Position().XY());
    MinigameDunkActivePowerupUI->HideActivePowerupUI();
}

void MinigameDunkPowerupController::StartSpawnPowerupTimer()
{
    constexpr float secondsUntilItem = 8.87f;
    _spawnPowerupTimer.Stop();
    _spawnPowerupTimer = After(secondsUntilItem, [this] { SpawnRandomPowerupItem(); });
}

void MinigameDunkPowerupController::SpawnRandomPowerupItem()
{
    const auto type = static_cast<MinigameDunkPowerupTypes>(Random::Range(1, 6));
    const float x = Random::Range(-0.5f, 0.5f);
    const Vector2 place{x, std::min(3 + Random::Range(-0.5f, 0.5f), _highestItem)};
    _instantiatedPowerupItem =
        ObjectPool::Take<MinigameDunkPowerupItemController>(MinigameDunkPowerupItemTemplate, Object(), place);
    _instantiatedPowerupItem->ShowPowerupItem(type);
    DunkEffects::Play(DunkEffects::Sparkle, Object(), place);
}

void MinigameDunkPowerupController::ActivateInstantiatedPowerup(
    const std::vector<Ref<MinigameDunkHoopController>>& hoops, int currentHoopIndex)
{
    constexpr float secondsOfHelp = 15;
    if (!_instantiatedPowerupItem)
        return;
    ControllerManager::Instance->AudioController->PlaySoundOneShot("ui_reward");
    DunkEffects::Play(DunkEffects::Stars, Object(), _instantiatedPowerupItem->Object().Position().XY());
    _activatedPowerupType = _instantiatedPowerupItem->GetPowerupType();
    ObjectPool::Return(_instantiatedPowerupItem);

    _hoops = hoops;
    if (_activatedPowerupType == BigBall)
        MinigameDunkBallController->StartScaleBall(1.4f);
    else if (_activatedPowerupType == SmallBall)
        MinigameDunkBallController->StartScaleBall(0.75f);
    else if (_activatedPowerupType == ExpandedHoop)
        SetHoopsAreWide(true);
    else if (_activatedPowerupType == Teleporter)
        MinigameDunkTeleporterController->StartShowBottomPortals();
    else if (currentHoopIndex < static_cast<int>(hoops.size()))
        MinigameDunkDoubleDunkController->StartShowDoubleDunkIndicator(hoops[currentHoopIndex]);

    MinigameDunkActivePowerupUI->ShowActivePowerupUI(_activatedPowerupType, secondsOfHelp, [this]
    {
        DeactivateActivatedPowerup();
        HideActivePowerupUI();
        StartSpawnPowerupTimer();
    });
}

// Also those that are still to come.
void MinigameDunkPowerupController::SetHoopsAreWide(bool areWide)
{
    for (const auto& hoop : _hoops)
        areWide ? hoop->StartExpandHoop() : hoop->StartShrinkHoop();
}

void MinigameDunkPowerupController::UseDoubleDunk()
{
    constexpr float secondsUntilItIsGone = 0.3f;
    HideActivePowerupUI();
    StartSpawnPowerupTimer();
    After(secondsUntilItIsGone, [this] { DeactivateActivatedPowerup(); });
}

void MinigameDunkPowerupController::DeactivateActivatedPowerup()
{
    const auto type = std::exchange(_activatedPowerupType, None);
    if (type == BigBall || type == SmallBall)
        MinigameDunkBallController->StartScaleBall(1);
    else if (type == ExpandedHoop)
        SetHoopsAreWide(false);
    else if (type == Teleporter)
        MinigameDunkTeleporterController->HidePortals();
    else if (type == DoubleDunk)
        MinigameDunkDoubleDunkController->StartHideDoubleDunkIndicator();
}
