#include "economy/widgets/MenuDailyLimitBarUI.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "economy/DailyLimitController.h"
#include "engine/core/Format.h"
#include "foundation/registry/ControllerManager.h"

void MenuDailyLimitBarUI::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _networkController = ControllerManager::Instance->NetworkController;
    _dailyLimitController = ControllerManager::Instance->DailyLimitController;
}

void MenuDailyLimitBarUI::OnStart()
{
    ArrangeAppropriateUI();
    _userController->OnCollectedCrystalUpdated.Subscribe(this, [this](int, int) { ArrangeAppropriateUI(); });
    _userController->OnEquippedPetChanged.Subscribe(this, &MenuDailyLimitBarUI::ArrangeAppropriateUI);
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &MenuDailyLimitBarUI::ArrangeAppropriateUI);
}

void MenuDailyLimitBarUI::ArrangeAppropriateUI()
{
    StopDailyLimitCountdownRoutine();
    // First: it may begin a new period, and with it a new count.
    const bool isFinished = _dailyLimitController->IsDailyLimitFinished();
    const bool isPassed = _dailyLimitController->IsDailyLimitPassed();
    const bool isOnline = _networkController->IsNetworkConnectionAvailable();
    SetProgressBarStatus(true);
    UpdateProgressBar();
    if (isPassed && !(isFinished && isOnline))
        StartDailyLimitCountdownRoutine();
}

void MenuDailyLimitBarUI::UpdateProgressBar()
{
    const int collected = _userController->GetCollectedCrystalAmount();
    const int limit = _dailyLimitController->GetDailyLimit();
    SetProgressText(Format("{0}/{1}", collected, limit));
    SetProgressFillAmount(static_cast<float>(collected) / static_cast<float>(limit));
}

void MenuDailyLimitBarUI::StartDailyLimitCountdownRoutine()
{
    _countdown->StartCountdown([this] { return _dailyLimitController->GetRemainingTimestampToDailyLimitFinish(); },
                               [this] { return _dailyLimitController->IsDailyLimitFinished(); },
                               [this] { ArrangeAppropriateUI(); });
}

void MenuDailyLimitBarUI::SetProgressText(const std::string& text)
{
    for (const auto& label : _progressBarTexts)
        label->SetText(text);
}
