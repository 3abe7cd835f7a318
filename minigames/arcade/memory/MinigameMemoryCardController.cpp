#include "minigames/arcade/memory/MinigameMemoryCardController.h"

#include <numbers>
#include <string>

#include "engine/tween/TweenTargets.h"

void MinigameMemoryCardController::InitializeCard(MinigameMemoryCardTypes minigameMemoryCardType)
{
    _minigameMemoryCardType = minigameMemoryCardType;
    const std::string name = MinigameMemoryCardNames[static_cast<int>(minigameMemoryCardType)];
    _cardTypeSpriteRenderer->SetSprite("DovResources/" + name);
}

void MinigameMemoryCardController::ResetCard()
{
    _turn.Kill();
    _isOpened = false;
    _sides->SetLocalAngles({0, 180, 0});
    ShowTurn();
    SetColliderStatus(true);
}

void MinigameMemoryCardController::StartTurning(bool isOpened, Callback<> onComplete)
{
    constexpr float seconds = 0.485f;
    _isOpened = isOpened;
    _turn.Kill();
    _turn = RotateTo(_sides, Vector3{0, isOpened ? 0.0f : 180.0f, 0}, seconds)
                .SetEase({Ease::OutBack, 1.1f})
                .OnUpdate([this] { ShowTurn(); })
                .OnComplete(std::move(onComplete))
                .Start(this);
}

// It rises from the table while it turns, above its neighbours.
void MinigameMemoryCardController::ShowTurn()
{
    const float angle = _sides->LocalAngles().y * std::numbers::pi_v<float> / 180;
    const float height = std::fabs(std::sin(angle));
    const bool isFrontInSight = std::cos(angle) > 0;
    _sides->SetLocalScale(1 + 0.14f * height);
    _sides->SetLocalPosition({0, 0.09f * height});

    _frontSideSpriteRenderer->Object().SetActive(isFrontInSight);
    _backSideSpriteRenderer->Object().SetActive(!isFrontInSight);
    const int order = height > 0.01f ? 3 : 1;
    _frontSideSpriteRenderer->SetOrder(order);
    _backSideSpriteRenderer->SetOrder(order);
    _cardTypeSpriteRenderer->SetOrder(order + 1);
}

const Template MinigameMemoryCardTemplate{"MinigameMemoryCard", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Card");
    object.SetLayer(MinigameMemoryCardController::Layer);
    const auto card = object.Add<MinigameMemoryCardController>();
    card->_collider = object.Add<BoxCollider>();

    const auto add = [](SceneObject& below, const char* sprite, Vector2 place, Vector2 size)
    {
        const auto view = below.AddChild("Picture").Add<SpriteView>();
        view->SetSprite(sprite);
        view->SetSize(size);
        view->Object().SetLocalPosition(place);
        return view;
    };
    add(object, "memory/card_shadow", {0, -0.1f}, {0.885f, 0.885f});
    card->_sides = &object.AddChild("Sides");
    card->_backSideSpriteRenderer = add(*card->_sides, "memory/memory_card_back", {}, {0.94f, 0.98f});
    card->_backSideSpriteRenderer->Object().SetLocalAngles({0, 180, 0});
    card->_frontSideSpriteRenderer = add(*card->_sides, "memory/memory_card", {}, {0.94f, 0.98f});
    card->_cardTypeSpriteRenderer =
        add(card->_frontSideSpriteRenderer->Object(), "memory/memory_card", {0, 0.03f}, {0.79f, 0.79f});
    return card;
}};
