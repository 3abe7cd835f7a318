#include "minigames/frame/older/RewardedPopup.h"

#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/advertising/AdvertisementController.h"

namespace
{
void SetActive(const std::vector<Ref<SceneObject>>& groups, bool isActive)
{
    for (const auto& group : groups)
        group->SetActive(isActive);
}
} // namespace

void RewardedPopup::OnCreate()
{
    _advertisementController = ControllerManager::Instance->AdvertisementController;
}

void RewardedPopup::OnStart()
{
    SetActive({_goldBar, _middleVideoGroup, _middleGoldGroup, _bottomVideoGroup}, false);
    _middleGoldAmountText->SetText(std::to_string(_goldPrice));
    for (const auto& text : _extraSecondsTexts)
        text->SetText(Format("+{0}", _extraSecondsReward));

    _closeButton->Face->SetAlpha(0);
    _closeButton->SetInteractable(false);
    _closeButtonTimer = After(2.5f, [this] { ShowCloseButton(); });
    ArrangeHeader();
}

void RewardedPopup::ArrangeHeader()
{
    const bool isTimeOver = FailType == FailTypes::TimeOver;
    _headerText->SetText(isTimeOver ? "Time is Up!" : "Out of Box!");
    SetActive(_timeOverGroups, isTimeOver);
    SetActive(_cleanBoxGroups, !isTimeOver);
}

void RewardedPopup::ShowCloseButton()
{
    _closeButton->SetInteractable(true);
    FadeTo(Ref<Visual>(_closeButton->Face), 0.27f, 1.5f).Start(this);
}

void RewardedPopup::OnPopupScaleCompleted()
{
    if (!_isOneTimeRewardedVideoABActive)
        _goldBar->SetActive(true);
    if (!_bottomVideoGroup->IsActiveSelf())
        return;
    _bottomGoldAmountText->SetText(Format("+{0}", 10));
    _rewardedVideoLimit->Object().SetActive(true);
    _bottomPanel->Object().SetActive(true);
    AnchoredMoveYTo(_bottomPanel, 0, 0.2f).Start(this);
}

void RewardedPopup::OnPopupHideStarted()
{
    SetActive({_goldBar, &_bottomPanel->Object(), _oneMoreChancePanel}, false);
}

void RewardedPopup::OnDestroy()
{
    if (!_isStoreOpening && _advertisementController)
        _advertisementController->ShowBanner();
}

void RewardedPopup::OnRewardedButtonClicked()
{
    if (std::exchange(_rewardedClicked, true))
        return;
    _closeButtonTimer.Stop();
    if (_middleVideoGroup->IsActiveSelf())
        Watch(_middleButton, AdvertisementController::EndGame);
}

void RewardedPopup::OnBotPanelClicked()
{
    if (std::exchange(_rewardedClicked, true))
        return;
    if (_bottomVideoGroup->IsActiveSelf())
        Watch(_bottomButton, "EndGameFreeGold");
}

void RewardedPopup::Watch(Ref<RewardedAdButton> button, const std::string& placement)
{
    if (button->IsAdLoaded())
        button->WatchAd(placement, [this, button](bool)
        {
            button->SetInteractableStatus(true); // also after a whole ad: the offer stays
            _rewardedClicked = false;
        });
    else
        button->WaitForAd([this] { _rewardedClicked = false; });
}

void RewardedPopup::OnRetryButtonClicked()
{
    SafeInvoke(OnNotGetMoreMoves);
}

void RewardedPopup::OnCloseButtonClicked()
{
    if (_oneMoreChancePanel->IsActive())
        return SafeInvoke(OnNotGetMoreMoves);
    SetActive({_crownRushGroup, _starGroup}, false);
}

void RewardedPopup::OnGoldUpdated(int change, int gold)
{
    if (change <= 0)
        return;
    _coins->Fly(change, gold);
    _coins->ShowAmount(change);
}
