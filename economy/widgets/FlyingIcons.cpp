#include "economy/widgets/FlyingIcons.h"

#include <algorithm>

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"

void FlyingIcons::OnCreate()
{
    _targetScale = Target->Object().LocalScale();
    if (!AmountText)
        return;
    _amountPlace = AmountText->Object().Rectangle()->AnchoredPosition();
    AmountText->Object().SetActive(false);
}

void FlyingIcons::SetNumber(int number)
{
    _number = number;
    NumberText->SetText(Format(NumberPattern, number));
}

void FlyingIcons::Fly(int amount, int finalNumber, Vector2 from, Callback<> onArrived)
{
    Land();
    if (amount < 1)
        return SafeInvoke(onArrived);
    _awaited = std::min(amount, MostIcons);
    _share = amount / _awaited;
    _finalNumber = finalNumber;
    _onArrived = std::move(onArrived);
    _sending = StartRoutine(Send(_awaited, from));
}

Routine FlyingIcons::Send(int count, Vector2 from)
{
    co_await Pause(StartDelay);
    for (int i = 0; i < count; ++i)
    {
        SendIcon(from);
        co_await Pause(IconInterval);
    }
}

Wait FlyingIcons::Pause(float seconds) const
{
    return SendsInRealTime ? RealSeconds(seconds) : Seconds(seconds);
}

void FlyingIcons::SendIcon(Vector2 from)
{
    SceneObject& icon = ObjectPool::Take(Icon, Start->Object());
    if (from != Vector2())
        icon.SetPosition({from.x, from.y, 0});
    const Vector3 scatter{Random::Range(-Scatter.x, Scatter.x), Random::Range(-Scatter.y, Scatter.y), 0};
    icon.SetLocalPosition(icon.LocalPosition() + scatter);
    icon.SetParent(*Target->Object().Parent()); // beside the bar's icon, in front of the bar
    icon.SetLocalScale(0);

    const Ref<SceneObject> flying = &icon;
    Sequence flight;
    flight.Append(ScaleTo(icon, GrownScale, GrowSeconds))
        .Append(ScaleTo(icon, ArrivalScale, ShrinkSeconds))
        .Insert(0, LocalMoveTo(icon, Target->Object().LocalPosition(), GrowSeconds + ShrinkSeconds)
                       .SetEase({Ease::InBack, Overshoot}));
    flight.SetUnscaled().OnComplete([this, flying] { Arrive(flying); }).Start(this);
    _flying.push_back({flying, flight});
}

void FlyingIcons::Arrive(Ref<SceneObject> icon)
{
    std::erase_if(_flying, [&](const FlyingIcon& flying) { return flying.icon == icon; });
    ObjectPool::Return(icon);

    KillTweensOf(&Target->Object());
    Target->Object().SetLocalScale(_targetScale);
    ShakeScale(Target, 0.2f, {0.3f, 0.3f, 0.3f}).SetUnscaled().Start(this);
    if (const auto audio = ControllerManager::Instance->AudioController; audio && !ArrivalSound.empty())
        audio->PlaySoundOneShot(ArrivalSound);

    SetNumber(--_awaited > 0 ? _number + _share : _finalNumber);
    if (_awaited == 0)
        SafeInvoke(std::exchange(_onArrived, {}));
}

void FlyingIcons::Land()
{
    _sending.Stop();
    while (!_flying.empty())
    {
        FlyingIcon last = _flying.back();
        _flying.pop_back();
        last.flight.Complete();
    }
}

void FlyingIcons::ShowAmount(int amount)
{
    SceneObject& label = AmountText->Object();
    KillTweensOf(&label);
    AmountText->SetText(Format("+{0}", amount));
    AmountText->SetAlpha(1);
    label.Rectangle()->SetAnchoredPosition(_amountPlace);
    label.SetLocalScale(0);
    label.SetActive(true);

    const float height = _amountPlace.y + AmountRise;
    ScaleTo(label, 1, 0.2f).SetUnscaled().Start(this);
    AnchoredMoveYTo(label, height, AmountRiseSeconds).SetEase(Ease::InCubic).SetUnscaled().Start(this);
    FadeTo(Ref<Visual>(AmountText), 0, 0.25f)
        .SetDelay(AmountFadeDelay)
        .SetEase(Ease::InCubic)
        .SetUnscaled()
        .OnComplete([this] { AmountText->Object().SetActive(false); })
        .Start(this);
}
