#pragma once
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "foundation/ui/GameLayers.h"

class CollectItemController;
class DailyLimitController;
class UserController;

// The crystals of this game, beside those of today and the most that a day brings.
class MinigameCrystalBarUI : public Component
{
public:
    // Set by the template.
    Ref<Text> _crystalCountText;
    Ref<Text> _dailyLimitProgressText;
    Ref<Image> _crystalImage;       // where crystals fly to; shakes at each arrival
    Template _crystalItemTemplate;  // with a CollectItemController
    Color _dailyLimitSlashColor = Color::White();

    Ease _collectCrystalSequenceMoveXEase = Ease::InOutSine;
    Ease _collectCrystalSequenceMoveYEase = Ease::InBack;
    Ease _collectCrystalSequenceScaleEase = Ease::InQuad;
    Ease _crystalIncreasingTweenEase = Ease::Linear;
    Ease _dailyLimitCrystalIncreasingTweenEase = Ease::Linear;
    float _crystalIncreasingTweenDuration = 0.2f;
    float _dailyLimitCrystalIncreasingTweenDuration = 0.2f;
    float _collectCrystalSequenceDuration = 0.65f;
    float _collectCrystalAfterSequenceShakeDuration = 0.3f;
    float _collectCrystalAfterSequenceShakeStrength = 0.4f;
    std::string _collectItemDefaultSortingLayerName = GameLayers::Board;
    std::string _collectItemTargetSortingLayerName = GameLayers::Hud; // from half-way on

    void SetCrystalCount(int collectedCrystalCount); // adds them at once, as for a restored game
    void CollectCrystalFromGivenPosition(float crystalValue, Vector3 crystalPosition); // a place in the world
    void IncreaseCrystal(float amount);
    void SetDailyLimitCollectedCrystalCount(int count);
    void SetDailyLimitProgressText(const std::string& text) { _dailyLimitProgressText->SetText(text); }

    int CollectedCrystalCount() const { return _collectedCrystalCount; }

protected:
    void OnCreate() override;

private:
    void OnCrystalArrived(Ref<CollectItemController> crystal, float crystalValue);
    void WriteCrystalCount(int count);
    void WriteDailyLimitProgress(int collected);

    Ref<UserController> _userController;
    Ref<DailyLimitController> _dailyLimitController;

    // What is shown, and the exact values behind it: a flying crystal may be worth 2.4.
    int _collectedCrystalCount = 0;
    int _dailyLimitCollectedCrystalCount = 0;
    float _collectedCrystalValue = 0;
    float _dailyLimitCollectedCrystalValue = 0;
    Tween _crystalIncreasingTween;
    Tween _dailyLimitCrystalIncreasingTween;
};
