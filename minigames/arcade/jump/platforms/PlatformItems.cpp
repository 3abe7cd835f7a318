/*
 * Holds the two things a platform can carry. A coin waits for the pet to touch its trigger and
 * then calls its callback. A spring is no trigger: its upper end is a platform controller of its
 * own, which is asked for landings like other platforms and changes its pictures when one happens.
 */
#include "minigames/arcade/jump/platforms/PlatformItems.h"

#include "minigames/arcade/jump/platforms/JumpPictures.h"
#include "pets/view/BasePetController.h"
#include "plugins/kivo/KivoActionExtension.h"

void CoinPlatformItemController::OnTriggerEntered(Collider& other)
{
    // The callback is taken out before it runs, so a second contact finds it empty and the coin
    // counts once.
    if (other.Object().FindInParents<BasePetController>())
        SafeInvoke(std::exchange(_onCoinGained, {}));
}

namespace
{
// Its place is the middle of the spring's upper end.
class CoilSpringPlatformController : public PlatformController
{
protected:
    void InitializeVariables() override
    {
        PlatformController::InitializeVariables();
        // A reset can come in the middle of a stretch, with another picture still showing.
        _platformSpriteRenderer->SetSprite("jump/spring");
    }
    void ShowLanding() override
    {
        // Otherwise the earlier routine would go on and change the picture in the middle of the
        // new stretch.
        _stretching.Stop();
        _stretching = StartRoutine(Stretch());
    }

private:
    Routine Stretch()
    {
        _platformSpriteRenderer->SetSprite("jump/spring_pressed");
        co_await Seconds(0.04f);
        _platformSpriteRenderer->SetSprite("jump/spring_out");
        co_await Seconds(0.35f);
        _platformSpriteRenderer->SetSprite("jump/spring");
    }

    RoutineHandle _stretching;
};
} // namespace

const Template CoinPlatformItemTemplate{"JumpCoin", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Coin");
    const auto coin = object.Add<CoinPlatformItemController>();
    coin->_platformItemType = PlatformItemTypes::CoinPlatformItem;
    // Replaces the scale that Add has just set.
    JumpPictures::Add(object, "kit/coin", JumpPictures::Items)->Object().SetLocalScale(JumpPictures::Scale * 0.84f);
    const auto collider = object.Add<CircleCollider>();
    collider->Radius = 0.66f;
    collider->IsTrigger = true;
    return coin;
}};

const Template CoilSpringPlatformItemTemplate{"JumpSpring", [](SceneObject& parent)
{
    constexpr float foot = -0.8f;
    constexpr float height = 1.2f;
    SceneObject& object = parent.AddChild("Spring");
    const auto item = object.Add<CoilSpringPlatformItemController>();
    item->_platformItemType = PlatformItemTypes::CoilSpringPlatformItem;

    SceneObject& end = object.AddChild("UpperEnd");
    // The end lies at -0.8 + 1.2 = 0.4 above the item's place. The controller sits here because
    // landings are measured from its own object.
    end.SetLocalPosition({0, foot + height});
    const auto spring = end.Add<CoilSpringPlatformController>();
    // Height grows with the square of the speed: (70.3 / 42.6)² is about 2.7 times that of a plain
    // platform.
    spring->_jumpForce = 70.3f;
    spring->_halfWidth = 0.75f;
    spring->_landingSound = "toy_spring";
    spring->_platformSpriteRenderer = JumpPictures::Add(object, "jump/spring", JumpPictures::Items);
    spring->_platformSpriteRenderer->Object().SetLocalPosition({0, foot});
    spring->_platformSpriteRenderer->Object().SetLocalScale(JumpPictures::Scale * 0.96f);
    item->_coilSpringPlatformController = spring;
    return item;
}};
