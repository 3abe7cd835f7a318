/*
 * Shows a full-screen test ad and tells its opener when the reward is earned and when the ad is
 * closed. Show builds it from the template, sets the countdown and returns it, so that the caller
 * can set the callbacks. OnUpdate counts down and reports the reward; the close button, which
 * doesn't wait for the countdown, destroys the ad, gives the focus back and then reports the
 * closing.
 */
#include "services/advertising/provider/TestAd.h"

#include <cmath>

#include "engine/app/FrameLoop.h"
#include "engine/core/Time.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/WholeScreenImage.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
// Fills the references that ShowRemainingTime draws with. Ring, number and sign are placed on the
// disc, so Show can switch the whole countdown off through it.
void AddCountdown(const ui::Area& screen, TestAd& ad)
{
    const auto disc = screen.Image(ui::TopLeft(40, 66), "test_ads/countdown");
    ad._countdown = &disc->Object();
    ad._ring = ui::Image(disc, ui::TopLeft(7, 7), "test_ads/countdown_ring");
    ad._ring->Fill = Image::FillFrom::Clock;
    ad._secondsText = ui::Label(disc, ui::Top(18, 100, 72), "", {FontWeight::ExtraBold, 56});
    ad._earnedSign = ui::Image(disc, ui::Top(26, 56, 56), "kit/sign_check");
}

const Template TestAdTemplate{"TestAd", [](SceneObject& parent)
{
    // Without a camera it lies in front of everything.
    const auto canvas = ui::Canvas(parent, "TestAd", {});
    canvas->FitTo = Canvas::Fit::Both;
    const auto ad = canvas->Object().Add<TestAd>();

    const auto picture = ui::WholeScreenImage(canvas, "test_ads/full_screen");
    const ui::Area words(ui::PictureCaption(picture, -636, 270));
    words.Label(ui::Top(0), TextStyle::Title, "Test Ad", 156);
    words.Label(ui::Bottom(0), TextStyle::Hud, "Nothing to buy here. Just pets!", 58);

    ui::Area screen(ui::Box(canvas, ui::Fill(), "SafeArea"));
    screen.Add<SafeArea>();
    AddCountdown(screen, *ad);
    screen.SpriteButton(ui::TopRight(40, 66, 108, 125), "close", [ad] { ad->OnCloseButtonClicked(); })->ClickSound = "";
    return ad;
}};
} // namespace

Ref<TestAd> TestAd::Show(float rewardSeconds)
{
    const auto ad = Build<TestAd>(TestAdTemplate, Scenes::PersistentRoot());
    ad->_rewardSeconds = ad->_remainingSeconds = rewardSeconds;
    ad->_countdown->SetActive(rewardSeconds > 0);
    ad->ShowRemainingTime();
    return ad;
}

void TestAd::OnStart()
{
    FrameLoop::LoseFocus();
}

void TestAd::OnUpdate()
{
    // Ends the counting after the reward, which is thus reported once; with a countdown of 0 it is
    // never reported.
    if (_remainingSeconds <= 0)
        return;
    _remainingSeconds -= Time::UnscaledDelta();
    ShowRemainingTime();
    if (_remainingSeconds <= 0)
        SafeInvoke(OnRewardEarned);
}

// The window may get the focus back, but the game doesn't as long as the ad lies over it.
void TestAd::OnAppFocus(bool hasFocus)
{
    if (hasFocus && !IsDestroyed())
        FrameLoop::LoseFocus();
}

void TestAd::OnCloseButtonClicked()
{
    if (IsDestroyed())
        return;
    // Destroyed first: OnAppFocus then leaves the regained focus alone, and a second click does
    // nothing.
    Object().Destroy();
    FrameLoop::RegainFocus();
    SafeInvoke(OnClosed);
}

void TestAd::ShowRemainingTime()
{
    const bool isEarned = _remainingSeconds <= 0;
    // Rounded up, so the number stays above 0 until the reward: 4.2 of 5 seconds shows 5, with the
    // ring at 0.84.
    _secondsText->SetText(isEarned ? "" : std::to_string(static_cast<int>(std::ceil(_remainingSeconds))));
    _ring->SetFillAmount(_rewardSeconds > 0 ? Clamp01(_remainingSeconds / _rewardSeconds) : 0);
    _earnedSign->Object().SetActive(isEarned);
}
