/*
 * Shows a power-up that pops up and then floats, while its trigger waits for the ball. The ball
 * finds this component through the trigger's parents; the kind set by ShowPowerupItem can then be
 * asked for. The item has to be in its place before it is shown, as the floating starts from its
 * current height.
 */
#include "minigames/arcade/dunk/court/MinigameDunkPowerupItemController.h"

#include "engine/bodies/Body.h"
#include "engine/input/Collider.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

namespace
{
constexpr float RestingScale = 0.8f;
}

void MinigameDunkPowerupItemController::ShowPowerupItem(MinigameDunkPowerupTypes powerupType)
{
    _powerupType = powerupType;
    // The kind is the index into the list of names, so the enum and that list must keep the same
    // order.
    _picture->SetSprite(std::string("dunk/item_") + MinigameDunkPowerupSprites[static_cast<int>(powerupType)]);
    Object().SetLocalScale(0);
    Sequence()
        .Append(ScaleTo(this, 1.12f, 0.4f).SetEase(Ease::InSine))
        .Append(ScaleTo(this, RestingScale, 0.3f).SetEase(Ease::InSine))
        .Start(this);
    MoveYTo(this, Object().Position().y - 0.25f, 1).SetLoops(-1, true).Start(this);
}

const Template MinigameDunkPowerupItemTemplate{"MinigameDunkPowerupItem", [](SceneObject& parent)
{
    // Divided by the resting scale to make up for it: 168 / 148 / 0.8 = 1.42, which rests at 1.14.
    // The trigger uses the same diameter and fits the picture.
    constexpr float diameter = DunkCourt::InWorld(168) / RestingScale;
    SceneObject& object = parent.AddChild("PowerupItem");
    const auto item = object.Add<MinigameDunkPowerupItemController>();
    object.Add<Body>()->Kind = BodyKind::Static;
    const auto collider = object.Add<CircleCollider>();
    collider->Radius = diameter / 2;
    collider->IsTrigger = true;
    item->_picture = object.AddChild("Picture").Add<SpriteView>();
    item->_picture->SetSize({diameter, diameter});
    item->_picture->SetOrder(DunkCourt::HoopBacks);
    return item;
}};
