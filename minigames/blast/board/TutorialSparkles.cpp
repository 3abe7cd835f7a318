/*
 * Pulses a few small sprites around a point. They are created once, hidden, at fixed offsets from
 * this object; showing them moves the object, so the offsets carry over, and starts one endless
 * tween for each child. Hiding ends the tweens and deactivates the children.
 */
#include "minigames/blast/board/TutorialSparkles.h"

#include "engine/render/SpriteView.h"
#include "engine/tween/TweenTargets.h"

namespace
{
struct Sparkle
{
    Vector2 place;
    float size;
};
constexpr std::array Sparkles{Sparkle{{-1.2f, 0.58f}, 0.46f}, Sparkle{{1.28f, -0.5f}, 0.54f},
                              Sparkle{{1.02f, 0.74f}, 0.3f}, Sparkle{{-1.04f, -0.66f}, 0.28f}};
} // namespace

void TutorialSparkles::OnCreate()
{
    for (const Sparkle& sparkle : Sparkles)
    {
        const auto view = Object().AddChild("Sparkle").Add<SpriteView>();
        view->SetSprite("effects/fx_spark");
        view->SetSize({sparkle.size, sparkle.size});
        view->SetColor(Color::FromHex(0xFFE9A8));
        view->SetOrder(6);
        view->Object().SetLocalPosition(sparkle.place);
        view->Object().SetActive(false);
    }
}

void TutorialSparkles::Show(Vector2 place)
{
    // A second call must first end the earlier endless tweens, or two would drive the same scale.
    Hide();
    Object().SetPosition(place);
    for (int i = 0; i < Object().ChildCount(); ++i)
    {
        SceneObject& sparkle = Object().Child(i);
        sparkle.SetActive(true);
        sparkle.SetLocalScale(0);
        // The delays are 0, 0.2, 0.4 and 0.6 s, so they don't pulse together.
        ScaleTo(sparkle, 1, 0.6f).SetEase(Ease::InOutSine).SetDelay(0.2f * static_cast<float>(i)).SetLoops(-1, true).Start(this);
    }
}

void TutorialSparkles::Hide()
{
    KillTweensInside(Object());
    for (int i = 0; i < Object().ChildCount(); ++i)
        Object().Child(i).SetActive(false);
}
