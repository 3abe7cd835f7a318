#include "minigames/arcade/shell/MinigameShellCupController.h"

#include "engine/core/Time.h"
#include "engine/input/Collider.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"

namespace
{
constexpr float ClosingSeconds = 0.525f;
constexpr float FlyingXSeconds = 0.275f;
constexpr float FlyingYSeconds = 0.2f;
constexpr float PetXOffset = -0.04f;
const Vector2 CupSize{1.46f, 1.48f};

enum Order
{
    Shadows,
    Items = MinigameShellCupController::ItemOrder,
    Ghosts,
    Cups
};

// Several places take hardly longer than one.
float SecondsPerPlace(int shiftCount)
{
    constexpr float forOne = 0.3625f;
    return std::min(forOne, forOne * 1.425f / static_cast<float>(shiftCount));
}
} // namespace

void MinigameShellCupController::SetHoldedItem(SceneObject& holdedItem, bool isPet)
{
    _holdedItemObject = &holdedItem;
    _holdedItemScale = holdedItem.LocalScale();
    _ghostPlaces.fill(Object().Position());
    _isHoldedItemPet = isPet;
    holdedItem.SetActive(false);
}

void MinigameShellCupController::StartOpeningCup(float openedYPosition, float itemYPosition)
{
    _itemYPosition = itemYPosition;
    const Vector3 itemPlace{Object().Position().x + (_isHoldedItemPet ? PetXOffset : 0), itemYPosition};
    if (!_holdedItemObject->IsActive())
        _holdedItemObject->SetPosition(itemPlace);
    _holdedItemObject->SetActive(true);
    _holdedItemObject->SetLocalScale(_holdedItemScale);
    MoveTo(_holdedItemObject, itemPlace, OpeningSeconds).SetEase(Ease::OutQuart).Start(this);
    Move(Sequence().Append(MoveYTo(this, openedYPosition, OpeningSeconds).SetEase(Ease::OutQuart)));
}

void MinigameShellCupController::LetHoldedItemJump()
{
    PunchScale(_holdedItemObject, Vector3{-0.12f, 0.22f} * _holdedItemScale.x, OpeningSeconds, 5).Start(this);
}

void MinigameShellCupController::StartClosingCup(float closedYPosition)
{
    constexpr float duckedScale = 0.82f; // or a tail would stick out
    ScaleTo(_holdedItemObject, _holdedItemScale * duckedScale, ClosingSeconds / 2).Start(this);
    Move(Sequence()
             .Append(MoveYTo(this, closedYPosition, ClosingSeconds).SetEase(Ease::OutQuart))
             .AppendCallback([this] { _holdedItemObject->SetActive(false); }));
}

void MinigameShellCupController::StartShiftingCup(float targetXPosition, int shiftCount)
{
    const float x = Object().Position().x;
    const float seconds = SecondsPerPlace(shiftCount);
    Sequence movement;
    for (int i = 1; i <= shiftCount; ++i)
    {
        const float share = static_cast<float>(i) / static_cast<float>(shiftCount);
        movement.Append(MoveXTo(this, Lerp(x, targetXPosition, share), seconds).SetEase(Ease::OutQuart));
    }
    Move(movement);
    Bow(targetXPosition > x ? 0.14f : -0.14f, seconds * static_cast<float>(shiftCount));
}

// Cups that slide past each other do it one behind the other.
void MinigameShellCupController::Bow(float depth, float seconds)
{
    Sequence()
        .Append(LocalMoveYTo(_cup, depth, seconds * 0.2f))
        .Append(LocalMoveYTo(_cup, 0, seconds * 0.8f).SetEase(Ease::InOutSine))
        .Start(this);
}

void MinigameShellCupController::StartFlyingCup(float targetXPosition, float flyingYOffset)
{
    const float y = Object().Position().y;
    Move(Sequence()
             .Append(MoveYTo(this, y + flyingYOffset, FlyingYSeconds).SetEase(Ease::OutQuart))
             .Append(MoveXTo(this, targetXPosition, FlyingXSeconds).SetEase(Ease::OutQuart))
             .Append(MoveYTo(this, y, FlyingYSeconds).SetEase(Ease::OutQuart)));
}

void MinigameShellCupController::Move(Sequence movement)
{
    _movement.Kill();
    _movement = movement.Start(this);
}

void MinigameShellCupController::OnLateUpdate()
{
    FollowWithGhosts();
    PlaceShadow();
}

void MinigameShellCupController::FollowWithGhosts()
{
    constexpr float secondsBehind = 0.06f;
    const float share = 1 - std::exp(-Time::Delta() / secondsBehind);
    Vector3 ahead = _cup->Object().Position();
    for (size_t i = 0; i < _ghosts.size(); ++i)
    {
        ahead = _ghostPlaces[i] = Lerp(_ghostPlaces[i], ahead, share);
        _ghosts[i]->Object().SetPosition(ahead);
    }
}

// It stays on the cloth, smaller the higher the cup is.
void MinigameShellCupController::PlaceShadow()
{
    const float foot = Object().Position().y - CupSize.y / 2;
    const float cloth = std::min(foot, _itemYPosition - 0.49f);
    const float height = Clamp01(foot - cloth);
    _shadow->Object().SetPosition({Object().Position().x, cloth + 0.03f});
    _shadow->SetSize({Lerp(1.7f, 1, height), 0.2f});
    _shadow->SetColor(Palette::Ink.WithAlpha(Lerp(0.18f, 0.15f, height)));
}

namespace
{
Ref<SpriteView> AddPicture(SceneObject& parent, const char* sprite, Vector2 size, Order order, float alpha = 1)
{
    const auto view = parent.AddChild("Picture").Add<SpriteView>();
    view->SetSprite(sprite);
    view->SetSize(size);
    view->SetOrder(order);
    view->SetAlpha(alpha);
    return view;
}
} // namespace

const Template MinigameShellCupTemplate{"MinigameShellCup", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Cup");
    object.SetLayer(MinigameShellCupController::Layer);
    object.Add<BoxCollider>()->Size = CupSize;
    const auto cup = object.Add<MinigameShellCupController>();
    cup->_shadow = AddPicture(object, "effects/fx_dot", CupSize, Shadows);
    cup->_ghosts = {AddPicture(object, "shell/cup", CupSize, Ghosts, 0.2f),
                    AddPicture(object, "shell/cup", CupSize, Ghosts, 0.12f)};
    cup->_cup = AddPicture(object, "shell/cup", CupSize, Cups);
    return cup;
}};

const Template MinigameShellPoopTemplate{"MinigameShellPoop", [](SceneObject& parent)
{
    return AddPicture(parent, "shell/poop", {0.84f, 0.71f}, Items);
}};
