#include "minigames/frame/scene/AdBreak.h"

#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/BoardInput.h"
#include "foundation/ui/screens/PageController.h"
#include "minigames/frame/powerups/PausableGame.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/advertising/AdvertisementController.h"

namespace
{
constexpr double SecondsBetweenAds = 240;
constexpr const char* Placement = AdvertisementController::AdBreak;
} // namespace

void AdBreak::OnCreate()
{
    _advertisementController = ControllerManager::Instance->AdvertisementController;
    _pageController = ControllerManager::Instance->PageController;
    // Also between two rounds, where nobody plays.
    _advertisementController->OnInterstitialAdClosed.Subscribe(this, &AdBreak::RestartClock);
    _advertisementController->OnRewardedAdClosed.Subscribe(this, &AdBreak::RestartClock);
}

bool AdBreak::IsDue() const
{
    return !_preparation.IsRunning() && _advertisementController->IsInterstitialShowAvailable(Placement) &&
           _advertisementController->IsInterstitialLoaded() &&
           Time::UnscaledNow() >= _lastAdBreakInterstitialWatchTime + SecondsBetweenAds;
}

void AdBreak::RestartClock()
{
    _lastAdBreakInterstitialWatchTime = Time::UnscaledNow();
}

void AdBreak::Show(Callback<> onClosed)
{
    Input->Lock.Hold(this);
    _preparation.Stop();
    _preparation = StartRoutine(PrepareThenShow(std::move(onClosed)));
}

Routine AdBreak::PrepareThenShow(Callback<> onClosed)
{
    const double begin = Time::UnscaledNow();
    co_await Seconds(0.5f);
    if (_lastAdBreakInterstitialWatchTime > begin) // The player has paused meanwhile, and seen one there.
    {
        GoOn(onClosed);
        co_return;
    }
    Game->HideBanner();
    _isPageShown = true;
    _pageController->ShowAdBreakPage({});
    co_await Seconds(1);

    _advertisementController->ShowInterstitial(this, Placement, [this](bool isOpened)
    {
        OnAdOpened(isOpened);
        ClosePage();
    }, [this, onClosed](bool) { GoOn(onClosed); });
}

void AdBreak::GoOn(const Callback<>& onClosed)
{
    Input->Lock.Release(this);
    Game->ShowBanner();
    SafeInvoke(onClosed);
}

void AdBreak::ShowAtOnce()
{
    _advertisementController->ShowInterstitial(this, Placement, [this](bool isOpened) { OnAdOpened(isOpened); }, {});
}

// Without an ad the next one is due as soon as it has loaded.
void AdBreak::OnAdOpened(bool isOpened)
{
    if (isOpened)
        RestartClock();
}

void AdBreak::ClosePage()
{
    if (std::exchange(_isPageShown, false))
        _pageController->CloseActivePage(true);
}

void AdBreak::Drop()
{
    if (!_preparation.IsRunning())
        return;
    _preparation.Stop();
    ClosePage();
    Input->Lock.Release(this);
}
