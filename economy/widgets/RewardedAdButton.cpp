#include "economy/widgets/RewardedAdButton.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/screens/BaseScreen.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/advertising/AdvertisementController.h"

void RewardedAdButton::OnCreate()
{
    _advertisementController = ControllerManager::Instance->AdvertisementController;
}

bool RewardedAdButton::IsAdLoaded() const
{
    return _advertisementController->IsRewardedVideoLoaded();
}

void RewardedAdButton::WaitForAd(Callback<> onLoaded)
{
    SetInteractableStatus(false);
    _waiting.Stop();
    _waiting = StartRoutine(LookForAd(std::move(onLoaded)));
}

Routine RewardedAdButton::LookForAd(Callback<> onLoaded)
{
    while (!IsAdLoaded())
        co_await RealSeconds(1);
    SetInteractableStatus(true);
    SafeInvoke(onLoaded);
}

void RewardedAdButton::WatchAd(const std::string& placement, Callback<bool> onClosed)
{
    SetInteractableStatus(false);
    SetScreenInteractable(false);
    _advertisementController->ShowRewardedVideo(this, placement, {}, [this, onClosed](bool isRewarded)
    {
        SetScreenInteractable(true);
        if (!isRewarded)
            SetInteractableStatus(true);
        SafeInvoke(onClosed, isRewarded);
    });
}

void RewardedAdButton::SetInteractableStatus(bool isInteractable)
{
    Button->SetInteractable(isInteractable);
    if (AdSign)
        AdSign->SetAlpha(isInteractable ? 1 : 160 / 255.f);
    if (Preloader)
        Preloader->SetActive(!isInteractable);
}

void RewardedAdButton::SetScreenInteractable(bool isInteractable)
{
    if (const auto screen = Object().FindInParents<BaseScreen>())
        if (const auto group = screen->Object().Find<UiGroup>())
            group->IsInteractable = isInteractable;
}

Ref<RewardedAdButton> ui::RewardedAd(Ref<::Button> button)
{
    const auto ad = button->Object().Add<::RewardedAdButton>();
    ad->Button = button;
    ad->AdSign = button->Sign;
    ad->Preloader = ButtonSpinner(button);
    return ad;
}
