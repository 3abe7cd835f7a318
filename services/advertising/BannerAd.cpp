#include "services/advertising/BannerAd.h"

#include "engine/core/Format.h"
#include "foundation/log/CrashLog.h"
#include "services/advertising/AdvertisementController.h"

void BannerAd::ListenToService()
{
    AdEvents& service = _controller._service->Banner;
    _loading = service.Loaded.Subscribe(&_controller, [this](const AdInfo& info) { OnAdLoaded(info); });
    service.LoadFailed.Subscribe(&_controller, [this](const AdError& error)
    {
        _controller.Log(Format("MAXBannerOnAdLoadFailedEvent -> AdUnitId: {0} - ErrorCode: {1} - Error Message: {2}",
                               AdUnit, error.code, error.message));
    });
    service.RevenuePaid.Subscribe(&_controller, [this](const AdInfo& info)
    {
        _controller.OnAdRevenuePaid(info);
        _controller.OnBannerRevenuePaidEvent.Raise(AdUnit, info);
    });
}

void BannerAd::LoadAfter(float seconds)
{
    _loadWait.Begin(_controller, seconds, [this] { Load(); });
}

void BannerAd::Load()
{
    if (!_controller.AreAdsWanted())
        return LoadAfter(3);
    AdvertisingService& service = *_controller._service;
    service.CreateBanner(AdUnit);
    service.SetBannerExtraParameter(AdUnit, "adaptive_banner", "false");
    MakeBackgroundClear();
    Hide();
}

// Later ones take its place by themselves.
void BannerAd::OnAdLoaded(const AdInfo& info)
{
    _loading.End();
    _controller.Log(Format("MAXBannerOnAdLoadedEvent -> {0} - Network -> {1} - Creative Identifier -> {2}", AdUnit,
                           info.networkName, info.creativeIdentifier));
    CrashLog::Log(Format("MAXBannerOnAdLoadedEvent -> {0}, Network -> {1}", AdUnit, info.networkName));
    _isLoaded = true;
    _controller.OnBannerAdLoaded.Raise();
    if (_isShown)
        Show();
}

void BannerAd::Show()
{
    if (_controller.IsAdsRemoved())
        return Hide();
    _isShown = true;
    if (!_isLoaded)
        return;
    _controller.LogInfo("Show Banner Ad");
    MakeBackgroundClear();
    _controller._service->ShowBanner(AdUnit);
    _controller._service->StartBannerAutoRefresh(AdUnit);
}

void BannerAd::Hide()
{
    _isShown = false;
    if (!_isLoaded)
        return;
    MakeBackgroundClear();
    _controller._service->HideBanner(AdUnit);
    _controller._service->StopBannerAutoRefresh(AdUnit);
}

void BannerAd::Destroy()
{
    _isShown = false;
    if (!std::exchange(_isLoaded, false))
        return;
    MakeBackgroundClear();
    _controller._service->DestroyBanner(AdUnit);
}

void BannerAd::MakeBackgroundClear()
{
    _controller._service->SetBannerBackgroundColor(AdUnit, Color::White().WithAlpha(0));
}
