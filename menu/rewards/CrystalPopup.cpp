/*
 * Runs the choice between taking the crystals as they are and stopping a moving pointer for more.
 * While the pointer swings, each update stores the multiplier beneath it, and a click on the
 * larger claim freezes that value. The extra is then worked out under the daily limit: with none
 * left the claim goes through without an ad, otherwise a rewarded ad comes first. Both claims
 * report to the caller before the popup closes.
 */
#include "menu/rewards/CrystalPopup.h"

#include "backend/account/UserController.h"
#include "economy/CurrencyDataController.h"
#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "menu/rewards/CrystalMultiplier.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void CrystalPopup::ArrangePopup(const PopupArgs& args)
{
    _args = args.As<CrystalPopupArgs>();
    _scoreText->SetText(std::to_string(_args.Score));
    _crystals->SetNumber(_args.CrystalCount);
    StartGamificationSequence();
}

// Starts the swing afresh from the right end, at first and again after an ad without a reward. One
// way takes 0.8 seconds, so a full round takes 1.6.
void CrystalPopup::StartGamificationSequence()
{
    constexpr float rightEnd = 1240;
    constexpr float seconds = 0.8f;
    const auto indicator = _gamificationIndicatorRectTransform;
    indicator->SetAnchoredPosition({rightEnd, indicator->AnchoredPosition().y});
    // Sets text and value for the new position at once, before the first update: 1240 is above
    // 974, so it shows x1.4.
    ShowMultiplier();
    // Ends a swing that may still run, so that two never move the pointer together.
    StopGamificationSequence();
    _gamificationSequence = Sequence();
    _gamificationSequence.Append(AnchoredMoveXTo(indicator, -rightEnd, seconds).SetEase(Ease::InOutSine))
        .Append(AnchoredMoveXTo(indicator, rightEnd, seconds).SetEase(Ease::InOutSine))
        .SetLoops(-1)
        .OnUpdate([this] { ShowMultiplier(); })
        .Start(this);
}

void CrystalPopup::ShowMultiplier()
{
    _claimMultiplier = CrystalMultiplier::At(_gamificationIndicatorRectTransform->AnchoredPosition().x);
    _claimMultiplierText->SetText(Format("x{0:0.0}", _claimMultiplier));
}

void CrystalPopup::OnClaimX1CrystalButtonClicked()
{
    // Both buttons are locked before anything is paid out, so the reward cannot be claimed twice.
    _claimX1Button->SetInteractable(false);
    _claimXMoreButton->SetInteractable(false);
    StopGamificationSequence();
    ControllerManager::Instance->AnalyticsController->CrystalPopupClaimX1ClickedEvent();
    SafeInvoke(_args.OnClaimX1, _args.CrystalCount);
    ClosePopup(false, _args.OnPopupClose);
}

void CrystalPopup::OnClaimXMoreCrystalButtonClicked()
{
    const auto& controllers = *ControllerManager::Instance;
    controllers.SupportLogController->Log("OnClaimX3MoreButtonClicked", typeid(*this), SupportLogType::INFO);
    // From here on _claimMultiplier stays as it is, since only ShowMultiplier changes it; the
    // extra below is worked out from this value.
    StopGamificationSequence();
    // An ad would bring the player nothing more, so none is asked for.
    if (GetExtraCrystalCount() <= 0)
        return ClaimMore();
    if (!_rewardedAd->IsAdLoaded())
        return _rewardedAd->WaitForAd();
    controllers.AnalyticsController->CrystalPopupClaimX2ClickedEvent();
    _rewardedAd->WatchAd("CrystalOffer", [this](bool isRewarded) { OnRewardedClosed(isRewarded); });
}

void CrystalPopup::OnRewardedClosed(bool isRewarded)
{
    // The answer comes later, and a popup that has closed meanwhile must neither pay out nor start
    // its pointer again.
    if (IsPopupClosed())
        return;
    if (isRewarded)
        ClaimMore();
    else
        StartGamificationSequence();
}

// No more than the player can still collect.
int CrystalPopup::GetExtraCrystalCount() const
{
    // The extra is what comes on top of the base: 7 crystals at 1.4 make 9.8, rounded up to 10, so
    // the extra is 3 before the daily limit is applied.
    const int extra = CrystalMultiplier::Total(_args.CrystalCount, _claimMultiplier) - _args.CrystalCount;
    const CurrencyDataController& currency = *ControllerManager::Instance->CurrencyDataController;
    return std::max(0, currency.ArrangeEarnedCrystalAmountPerDailyLimit(extra));
}

void CrystalPopup::ClaimMore()
{
    _claimX1Button->SetInteractable(false);
    _claimXMoreButton->SetInteractable(false);
    // Worked out once, before the caller's callback can change what is left of the daily limit, so
    // the payout and the number shown agree.
    const int extra = GetExtraCrystalCount();
    const int total = _args.CrystalCount + extra;
    const auto& controllers = *ControllerManager::Instance;
    const UserController& player = *controllers.UserController;
    controllers.SupportLogController->Log(Format("Crystal Popup Rewarded Success -> User Crystal Amount: {0} - Earned "
                                                 "Crystal Amount: {1} - Equipped Pet Star: {2}",
                                                 player.GetCrystal(), extra, player.GetEquippedPetStar()),
                                          typeid(*this), SupportLogType::INFO);
    SafeInvoke(_args.OnClaimX3, _claimMultiplier, total, extra);
    // Nothing to fly, so the popup closes straight away.
    if (extra <= 0)
        return ClosePopup(false, _args.OnPopupClose);
    _crystals->Fly(extra, total, {}, [this]
    {
        constexpr float timeToSeeIt = 0.3f;
        InvokeActionAfterGivenTime(timeToSeeIt, [this] { ClosePopup(false, _args.OnPopupClose); });
    });
}
