#pragma once
#include "engine/ui/Controls.h"

class AdvertisementController;

// Makes a button worth an ad. While none is loaded it waits for one, and the player presses again:
//
//     if (!_reviveButton->IsAdLoaded())
//         return _reviveButton->WaitForAd();
//     _reviveButton->WatchAd("ReviveOffer", [this](bool isRewarded) { OnRewardedClosed(isRewarded); });
class RewardedAdButton : public Component
{
public:
    // Set by the template.
    Ref<::Button> Button;
    Ref<Image> AdSign;           // dimmed while the button is busy; optional
    Ref<SceneObject> Preloader;  // shown then; optional

    bool IsAdLoaded() const;
    void WaitForAd(Callback<> onLoaded = {}); // looks once a second, also while the game is paused

    // From now until the ad has closed its whole screen takes no input, nor the back key: a tap in between can't
    // give up what the player watches for. Without the reward the button works again.
    void WatchAd(const std::string& placement, Callback<bool> onClosed);

    void SetInteractableStatus(bool isInteractable); // false: busy

protected:
    void OnCreate() override;

private:
    Routine LookForAd(Callback<> onLoaded);
    void SetScreenInteractable(bool isInteractable);

    Ref<AdvertisementController> _advertisementController;
    RoutineHandle _waiting;
};

namespace ui
{
// Its spinner stands at the button's right end.
Ref<::RewardedAdButton> RewardedAd(Ref<::Button> button);
} // namespace ui
