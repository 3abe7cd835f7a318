#include "app/startup/StarterOptimization.h"

#include "backend/crypto/HashStringHelper.h"
#include "engine/core/Console.h"
#include "engine/tween/TweenTargets.h"
#include "engine/ui/UiBuilder.h"

void StarterOptimization::OnStart()
{
    AfterFrame([this]
    {
        UseDigests();
        UseTweens();
    });
}

void StarterOptimization::UseDigests()
{
    constexpr const char* salt = "00000000-0000-0000-0000-000000000000player";
    HashStringHelper::GetSha256Hash("testdata", salt);
    HashStringHelper::GetSha1Hash("testdata", salt);
}

void StarterOptimization::UseTweens()
{
    Sequence()
        .Join(MoveXTo(_tweenSample1, 1, 0.25f))
        .Join(ScaleTo(_tweenSample2, 1, 0.25f))
        .Join(ScaleTo(_tweenSample4, 1, 0.25f))
        .Join(ColorTo(_tweenSample6, Color::Black(), 0.25f))
        .Join(ColorTo(_tweenSample7, Color::Black(), 0.25f))
        .Join(FadeTo(_tweenSample8, 1, 0.2f))
        .OnComplete([] { Console::Log("Optimization Completed!"); })
        .Start(this);
}

void ui::AddStarterOptimization(SceneObject& scene)
{
    auto& samples = scene.AddChild("StarterOptimization");
    const auto optimization = samples.Add<StarterOptimization>();
    optimization->_tweenSample1 = &samples.AddChild("Place");
    optimization->_tweenSample2 = Box(samples, Centre(1, 1));
    optimization->_tweenSample4 = Box(samples, Centre(1, 1));
    optimization->_tweenSample6 = Block(samples, Centre(1, 1), Color::Clear());
    optimization->_tweenSample7 = samples.AddChild("Sprite").Add<SpriteView>();
    optimization->_tweenSample8 = Box(samples, Centre(1, 1))->Object().Add<UiGroup>();
}
