#include "minigames/zuzariro/hud/MinigameSwapRoundTransitionUI.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Area.h"

void MinigameSwapRoundTransitionUI::SetRoundNumberText(int round)
{
    _roundNumberText->SetText("Round " + std::to_string(round));
}

Tween MinigameSwapRoundTransitionUI::StartRoundTransitionSequence()
{
    SceneObject& banner = *_roundTransitionUIParent;
    banner.SetLocalScale(0);
    banner.SetActive(true);
    return _roundTransitionSequence.Start(Sequence()
        .Append(ScaleTo(banner, 1, 0.3f).SetEase(Ease::OutBack))
        .AppendInterval(0.6f)
        .Append(ScaleTo(banner, 0, 0.25f).SetEase(Ease::InBack))
        .AppendCallback([this] { _roundTransitionUIParent->SetActive(false); }));
}

Ref<MinigameSwapRoundTransitionUI> ui::RoundBanner(Parent hud)
{
    const Area place = Area(hud).Box(At(0, -137), "RoundTransition");
    const auto banner = place.Add<MinigameSwapRoundTransitionUI>();
    const auto picture = Image(place, At(0, 0, 1060, 518), "match/round_banner");
    banner->_roundTransitionUIParent = &picture->Object();
    banner->_roundNumberText = Area(picture).Label(At(0, 5, 900, 200), TextStyle::Title, "", 150);
    picture->Object().SetActive(false);
    return banner;
}
