#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenSlot.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "minigames/zuzariro/rules/Pieces.h"

// A colour to collect, and how many are still missing. Pieces fly to it; it counts when they arrive.
class MinigameSwapRemainingTargetsController : public Component
{
public:
    // Set by the scene.
    Ref<Text> _remainingTargetsText;
    Ref<Image> _remainingTargetsIcon;
    Ref<Image> _tick;
    Ref<SceneObject> _sky; // of the board

    void InitializeRemainingTargets(MinigameSwapPieceTypes targetPieceType, int remainingTargetsCount);
    void CollectTargetItemFromGivenPosition(Vector2 position, float moveDownDistance, float duration, float delay,
                                            Callback<> onNoVisibleRemainingTargetsLeft);

    MinigameSwapPieceTypes GetTargetPieceType() const { return _targetPieceType; }
    int GetVisibleRemainingTargetsCount() const { return _visibleRemainingTargetsCount; }
    Vector2 GetTargetIconPosition() const { return _remainingTargetsIcon->Object().Position().XY(); }
    bool IsCollecting() const { return _spawnedTargetPieceItemsCount > 0 || _collectTargetItemShakeScaleTween.IsRunning(); }

private:
    void Arrive(const Callback<>& onNoVisibleRemainingTargetsLeft);
    void ShowCount();

    MinigameSwapPieceTypes _targetPieceType{};
    int _spawnedTargetPieceItemsCount = 0;
    int _visibleRemainingTargetsCount = 0;
    TweenSlot _collectTargetItemShakeScaleTween{this};
};
