#include "menu/store/DailyGiftOfferUI.h"

#include "backend/account/UserController.h"
#include "economy/DailyGiftController.h"
#include "foundation/registry/ControllerManager.h"

void DailyGiftOfferUI::OnStart()
{
    _dailyGiftController = ControllerManager::Instance->DailyGiftController;
    ArrangeAppropriateUI();
    _dailyGiftController->OnClaimDailyGift.Subscribe(this, [this](DailyGiftTypes) { ArrangeAppropriateUI(); });
    _dailyGiftController->OnDailyGiftFinish.Subscribe(this, &DailyGiftOfferUI::ArrangeAppropriateUI);
    ControllerManager::Instance->UserController->OnUserAuthFlowCompleted.Subscribe(
        this, &DailyGiftOfferUI::ArrangeAppropriateUI);
}

void DailyGiftOfferUI::ArrangeAppropriateUI()
{
    const bool isAvailable = _dailyGiftController->IsDailyGiftOfferAvailable(_dailyGiftType);
    _countdown->StopCountdown();
    _claimButton->SetActive(isAvailable);
    _timer->SetActive(!isAvailable);
    if (_remainingUsagesCountText)
    {
        const int left = _dailyGiftController->GetThreeTimeWithAdDailyGiftRemainingUsageCount();
        _remainingUsagesCountText->SetText(std::to_string(left));
        _remainingUsagesCountText->Object().Parent()->SetActive(isAvailable);
    }
    if (isAvailable)
        return;
    _countdown->StartCountdown([this] { return _dailyGiftController->GetRemainingTimestampToDailyGiftFinish(); },
                               [this] { return _dailyGiftController->IsDailyGiftFinished(); },
                               [this] { ArrangeAppropriateUI(); });
}
