#pragma once
#include "services/advertising/LoadWait.h"
#include "services/advertising/provider/AdvertisingService.h"

class AdvertisementController;

// The banner: created once, then shown and hidden by the games.
class BannerAd
{
public:
    explicit BannerAd(AdvertisementController& controller) : _controller(controller) {}

    std::string AdUnit;

    void ListenToService();
    void LoadAfter(float seconds);

    void Show(); // or as soon as it has loaded
    void Hide();
    void Destroy();
    bool IsShown() const { return _isShown; } // somebody wants it
    bool IsLoaded() const { return _isLoaded; }

private:
    void Load();
    void OnAdLoaded(const AdInfo& info);
    void MakeBackgroundClear();

    AdvertisementController& _controller;
    LoadWait _loadWait;
    Subscription _loading;
    bool _isShown = false;
    bool _isLoaded = false;
};
