#include "minigames/frame/boards/NewBestBadgeUI.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/frame/results/Confetti.h"

namespace
{
constexpr Vector2 LandedSize{92, 98};
constexpr float LandedScale = 0.135f;

void PlaySound(const char* name)
{
    ControllerManager::Instance->AudioController->PlaySoundOneShot(name);
}
} // namespace

void NewBestBadgeUI::FlyTo(Vector3 place, Callback<> onLanded)
{
    SceneObject& badge = _badgeImage->Object();
    badge.SetActive(true);
    badge.SetLocalScale(0);
    badge.Rectangle()->SetAnchoredPosition({});

    const Vector3 from = badge.Position();
    const UiRect& screen = *Object().Rectangle();
    const auto corners = screen.WorldCorners();
    const float sag = 400 * (corners[1].y - corners[0].y) / screen.Size().y;
    const Vector3 between{(from.x + place.x) / 2, (from.y + place.y) / 2 - sag, 0};

    _confetti->Clear();
    _landingStars->Clear();
    _flight.Start(Sequence()
        .Append(ScaleTo(badge, 1, 0.35f).SetEase(Ease::OutQuad))
        .AppendCallback([this]
    {
        _confetti->Play();
        PlaySound("result_confetti");
    })
        .AppendInterval(0.8f)
        .Append(ScaleTo(badge, LandedScale, 0.45f).SetEase(Ease::InSine))
        .Join(MoveAlong(badge, {from, between, place}, 0.45f).SetEase(Ease::InSine))
        .OnComplete([this, place, onLanded] { Land(place, onLanded); }));
}

void NewBestBadgeUI::Land(Vector3 place, const Callback<>& onLanded)
{
    _badgeImage->Object().SetActive(false);
    _landingStars->Object().SetPosition(place);
    _landingStars->Play();
    PlaySound("result_badge");
    onLanded();
}

void NewBestBadgeUI::Stop()
{
    _flight.Stop();
    _badgeImage->Object().SetActive(false);
}

Ref<NewBestBadgeUI> ui::NewBestBadge(const Area& screen)
{
    const Area area = screen.Box(Fill(), "NewBestBadge");
    const auto badge = area.Add<NewBestBadgeUI>();
    badge->_confetti = Confetti(area, {.Burst = 22, .Speed = {500, 1900}, .Gravity = 1500, .Drag = 0.85f, .Life = {1, 1.8f}});
    badge->_badgeImage = area.Image(Centre(LandedSize.x / LandedScale, LandedSize.y / LandedScale), "boards/badge_best");
    badge->_badgeImage->Object().SetActive(false);
    badge->_landingStars = area.Box(Centre(), "Landing").Add<ParticleEffect>();
    badge->_landingStars->Settings = {.Picture = "effects/fx_star",
                                      .Burst = 10,
                                      .Speed = {200, 420},
                                      .Drag = 0.9f,
                                      .Life = {0.4f, 0.6f},
                                      .Size = {30, 44},
                                      .EndSize = 0.3f,
                                      .Colors = {Palette::Yellow, Palette::Paper},
                                      .Spin = {-200, 200}};
    return badge;
}
