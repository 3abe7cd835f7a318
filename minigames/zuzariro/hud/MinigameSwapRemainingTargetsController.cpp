#include "minigames/zuzariro/hud/MinigameSwapRemainingTargetsController.h"

#include <algorithm>

#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"

namespace
{
constexpr float FallSeconds = 0.3f;

const Template CollectItemTemplate{"MatchCollectItem", [](SceneObject& parent)
{
    return parent.AddChild("CollectItem").Add<SpriteView>();
}};
} // namespace

void MinigameSwapRemainingTargetsController::InitializeRemainingTargets(MinigameSwapPieceTypes targetPieceType,
                                                                        int remainingTargetsCount)
{
    _targetPieceType = targetPieceType;
    _visibleRemainingTargetsCount = remainingTargetsCount;
    _remainingTargetsIcon->SetSprite(BoardPictures::TargetOf(targetPieceType));
    Object().SetActive(true);
    ShowCount();
}

void MinigameSwapRemainingTargetsController::CollectTargetItemFromGivenPosition(Vector2 position, float moveDownDistance,
                                                                                float duration, float delay,
                                                                                Callback<> onNoVisibleRemainingTargetsLeft)
{
    const auto item = ObjectPool::Take<SpriteView>(CollectItemTemplate, *_sky, position);
    item->SetSprite(BoardPictures::TargetOf(_targetPieceType));
    item->SetSize({1.38f, 1.38f});
    item->SetOrder(MinigameSwapConstants::TOKEN_PIECE_COLLECT_ITEM_SPRITE_ORDER + _spawnedTargetPieceItemsCount++);

    // First a little down, then up to the icon.
    const Ref<SpriteView> view = item;
    const Vector2 icon = GetTargetIconPosition();
    const float rise = std::max(0.1f, duration - FallSeconds);
    Sequence()
        .Insert(delay, MoveXTo(view, icon.x, duration).SetEase(Ease::InQuad))
        .Insert(delay, MoveYTo(view, position.y - moveDownDistance, FallSeconds).SetEase(Ease::OutQuad))
        .Insert(delay + FallSeconds, MoveYTo(view, icon.y, rise).SetEase(Ease::InQuad))
        .Insert(delay + FallSeconds, ScaleTo(view, 0.6f, rise).SetEase(Ease::InSine))
        .Insert(delay, RotateTo(view, 5, 0.171f).SetEase(Ease::OutSine))
        .Insert(delay + 0.342f, RotateTo(view, 0, 0.256f).SetEase(Ease::InSine))
        .AppendCallback([this, item, onNoVisibleRemainingTargetsLeft]
        {
            ObjectPool::Return(item);
            Arrive(onNoVisibleRemainingTargetsLeft);
        })
        .Start(this);
}

void MinigameSwapRemainingTargetsController::Arrive(const Callback<>& onNoVisibleRemainingTargetsLeft)
{
    --_spawnedTargetPieceItemsCount;
    _collectTargetItemShakeScaleTween.Stop();
    _remainingTargetsIcon->Object().SetLocalScale(1);
    _collectTargetItemShakeScaleTween.Start(ShakeScale(_remainingTargetsIcon, 0.3f, {0.17f, 0.17f, 0}).SetUnscaled());
    if (_visibleRemainingTargetsCount == 0)
        return;
    --_visibleRemainingTargetsCount;
    ShowCount();
    if (_visibleRemainingTargetsCount == 0)
        onNoVisibleRemainingTargetsLeft();
}

void MinigameSwapRemainingTargetsController::ShowCount()
{
    const bool isDone = _visibleRemainingTargetsCount <= 0;
    _remainingTargetsText->SetText(std::to_string(_visibleRemainingTargetsCount));
    _remainingTargetsText->Object().SetActive(!isDone);
    _tick->Object().SetActive(isDone);
}
