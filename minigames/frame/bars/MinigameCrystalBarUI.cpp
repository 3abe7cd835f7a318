#include "minigames/frame/bars/MinigameCrystalBarUI.h"

#include <algorithm>
#include <cmath>

#include "backend/account/UserController.h"
#include "economy/DailyLimitController.h"
#include "engine/core/Format.h"
#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/frame/bars/CollectItemController.h"

namespace
{
int Rounded(float value)
{
    return static_cast<int>(std::nearbyint(value)); // a half goes to the even number
}

std::string HexDigits(const Color& color)
{
    char digits[7];
    const auto byte = [](float share) { return static_cast<unsigned>(std::clamp(share, 0.f, 1.f) * 255 + 0.5f); };
    std::snprintf(digits, sizeof digits, "%02X%02X%02X", byte(color.r), byte(color.g), byte(color.b));
    return digits;
}
} // namespace

void MinigameCrystalBarUI::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _dailyLimitController = ControllerManager::Instance->DailyLimitController;
    _dailyLimitController->IsDailyLimitFinished(); // a new period may have begun
    SetDailyLimitCollectedCrystalCount(_userController->GetCollectedCrystalAmount());
    WriteCrystalCount(_collectedCrystalCount);
    // Of the new period's crystals, only those of this game are there yet.
    _dailyLimitController->OnDailyLimitFinish.Subscribe(
        this, [this] { SetDailyLimitCollectedCrystalCount(_collectedCrystalCount); });
}

void MinigameCrystalBarUI::SetCrystalCount(int collectedCrystalCount)
{
    _collectedCrystalCount += collectedCrystalCount;
    _collectedCrystalValue = static_cast<float>(_collectedCrystalCount);
    WriteCrystalCount(_collectedCrystalCount);
    SetDailyLimitCollectedCrystalCount(_dailyLimitCollectedCrystalCount + collectedCrystalCount);
}

void MinigameCrystalBarUI::SetDailyLimitCollectedCrystalCount(int count)
{
    _dailyLimitCollectedCrystalCount = count;
    _dailyLimitCollectedCrystalValue = static_cast<float>(count);
    WriteDailyLimitProgress(count);
}

void MinigameCrystalBarUI::CollectCrystalFromGivenPosition(float crystalValue, Vector3 crystalPosition)
{
    SceneObject& icon = _crystalImage->Object();
    const auto crystal = ObjectPool::Take<CollectItemController>(_crystalItemTemplate, *icon.Parent(), crystalPosition);
    SceneObject& flying = crystal->Object();
    flying.SetLocalScale(1);
    crystal->SetSortingLayerName(_collectItemDefaultSortingLayerName);

    const float seconds = _collectCrystalSequenceDuration;
    const Vector3 target = icon.LocalPosition();
    Sequence flight;
    flight.Insert(0, ScaleTo(flying, 0.5f, seconds).SetEase(_collectCrystalSequenceScaleEase))
        .Insert(0, LocalMoveXTo(flying, target.x, seconds).SetEase(_collectCrystalSequenceMoveXEase))
        .Insert(0, LocalMoveYTo(flying, target.y, seconds).SetEase(_collectCrystalSequenceMoveYEase))
        .InsertCallback(seconds / 2, [this, crystal]
        {
            crystal->SetSortingLayerName(_collectItemTargetSortingLayerName);
        })
        .OnComplete([this, crystal, crystalValue] { OnCrystalArrived(crystal, crystalValue); })
        .Start(this);
}

void MinigameCrystalBarUI::OnCrystalArrived(Ref<CollectItemController> crystal, float crystalValue)
{
    ObjectPool::Return(crystal->Object());

    SceneObject& icon = _crystalImage->Object();
    KillTweensOf(&icon);
    icon.SetLocalScale(1);
    const float strength = _collectCrystalAfterSequenceShakeStrength;
    ShakeScale(icon, _collectCrystalAfterSequenceShakeDuration, {strength, strength, strength}).Start(this);
    if (const auto audio = ControllerManager::Instance->AudioController)
        audio->PlaySoundOneShot("ui_crystal");
    IncreaseCrystal(crystalValue);
}

void MinigameCrystalBarUI::IncreaseCrystal(float amount)
{
    const int oldCount = _collectedCrystalCount;
    const int oldDailyCount = _dailyLimitCollectedCrystalCount;
    _collectedCrystalValue += amount;
    _dailyLimitCollectedCrystalValue += amount;
    _collectedCrystalCount = Rounded(_collectedCrystalValue);
    _dailyLimitCollectedCrystalCount = Rounded(_dailyLimitCollectedCrystalValue);

    _crystalIncreasingTween.Kill();
    _crystalIncreasingTween = TweenFloat(this, 0, 1, _crystalIncreasingTweenDuration, [this, oldCount](float t)
    {
        WriteCrystalCount(Rounded(std::lerp(oldCount, _collectedCrystalCount, t)));
    }).SetEase(_crystalIncreasingTweenEase).Start(this);

    _dailyLimitCrystalIncreasingTween.Kill();
    _dailyLimitCrystalIncreasingTween =
        TweenFloat(this, 0, 1, _dailyLimitCrystalIncreasingTweenDuration, [this, oldDailyCount](float t)
    {
        WriteDailyLimitProgress(Rounded(std::lerp(oldDailyCount, _dailyLimitCollectedCrystalCount, t)));
    }).SetEase(_dailyLimitCrystalIncreasingTweenEase).Start(this);
}

void MinigameCrystalBarUI::WriteCrystalCount(int count)
{
    _crystalCountText->SetText(std::to_string(count));
}

void MinigameCrystalBarUI::WriteDailyLimitProgress(int collected)
{
    const int cap = _dailyLimitController->GetDailyLimit();
    SetDailyLimitProgressText(Format("{0}<color=#{1}> / </color>{2}", std::min(collected, cap),
                                     HexDigits(_dailyLimitSlashColor), cap));
}
