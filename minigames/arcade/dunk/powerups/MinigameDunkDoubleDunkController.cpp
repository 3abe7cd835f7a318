#include "minigames/arcade/dunk/powerups/MinigameDunkDoubleDunkController.h"

#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

namespace
{
constexpr float RestingScale = 4.75f;
}

void MinigameDunkDoubleDunkController::StartShowDoubleDunkIndicator(Ref<MinigameDunkHoopController> hoop)
{
    const auto scaleTo = [this](float scale, float seconds)
    { return ScaleTo(this, scale, seconds).SetEase(Ease::OutSine); };
    _hoop = hoop;
    Object().SetActive(true);
    Object().SetLocalScale(0);
    SetAlpha(1);
    FollowHoop();

    // The words stand away from the wall.
    const float distance = DunkCourt::InWorld(314) / RestingScale;
    _2XSpriteRenderer->Object().SetLocalPosition({hoop->GetIsHoopOnLeftWall() ? distance : -distance, 0});

    _animation.Kill();
    _animation = Sequence()
                     .Append(scaleTo(RestingScale + 0.07f, 0.435f))
                     .Append(scaleTo(RestingScale - 0.555f, 0.15f))
                     .Append(scaleTo(RestingScale, 0.083f))
                     .Start(this);
}

void MinigameDunkDoubleDunkController::FollowHoop()
{
    if (_hoop)
        Object().SetPosition({_hoop->_topPartParent->Position().x, _hoop->Object().Position().y});
}

void MinigameDunkDoubleDunkController::StartHideDoubleDunkIndicator()
{
    constexpr float seconds = 0.5f;
    SetAlpha(1);
    _animation.Kill();
    _animation =
        Sequence()
            .Append(ScaleTo(this, 11.5f, seconds).SetEase(Ease::OutSine))
            .Join(TweenFloat(this, 1, 0, seconds, [this](float alpha) { SetAlpha(alpha); }).SetEase(Ease::OutSine))
            .AppendCallback([this] { Object().SetActive(false); })
            .Start(this);
}

void MinigameDunkDoubleDunkController::SetAlpha(float alpha)
{
    _circleSpriteRenderer->SetAlpha(alpha);
    _2XSpriteRenderer->SetAlpha(alpha);
}

Ref<MinigameDunkDoubleDunkController> AddDoubleDunkIndicator(SceneObject& scene)
{
    SceneObject& object = scene.AddChild("DoubleDunk");
    const auto indicator = object.Add<MinigameDunkDoubleDunkController>();
    const auto addPicture = [&object](const char* sprite, float width)
    {
        const auto view = object.AddChild("Picture").Add<SpriteView>();
        view->SetSprite(sprite);
        const float size = DunkCourt::InWorld(width) / RestingScale;
        view->SetSize({size, size});
        view->SetOrder(DunkCourt::Effects);
        return view;
    };
    indicator->_circleSpriteRenderer = addPicture("dunk/double_ring", 394);
    indicator->_2XSpriteRenderer = addPicture("dunk/power_double_dunk", 160);
    object.SetActive(false);
    return indicator;
}
