#include "lobby/hud/LobbyDailyLimitBarUI.h"

#include <cmath>

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "economy/DailyLimitController.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

void LobbyDailyLimitBarUI::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _dailyLimitController = controllers.DailyLimitController;
    ArrangeAppropriateUI();
    _userController->OnCollectedCrystalUpdated.Subscribe(this, [this](int, int) { ArrangeAppropriateUI(); });
    _userController->OnEquippedPetChanged.Subscribe(this, &LobbyDailyLimitBarUI::ArrangeAppropriateUI);
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &LobbyDailyLimitBarUI::ArrangeAppropriateUI);
}

void LobbyDailyLimitBarUI::ArrangeAppropriateUI()
{
    _dailyLimitCountdownRoutine.Stop();
    // First: it may begin a new period, and with it a new count.
    const bool isFinished = _dailyLimitController->IsDailyLimitFinished();
    const bool isPassed = _dailyLimitController->IsDailyLimitPassed();
    const bool isOnline = _networkController->IsNetworkConnectionAvailable();
    const bool isCounting = isPassed && !(isFinished && isOnline);

    _progressBarRectTransform->SetActive(!isCounting);
    _countdownTimerRectTransform->SetActive(isCounting);
    if (!isCounting)
        return UpdateProgressBar();
    SetCountdownTimerText(_timeController->GetPrettyTimeTextAlternate(
        _dailyLimitController->GetRemainingTimestampToDailyLimitFinish(), true));
    _dailyLimitCountdownRoutine = StartRoutine(CountDown());
}

void LobbyDailyLimitBarUI::UpdateProgressBar()
{
    const int collected = _userController->GetCollectedCrystalAmount();
    const int limit = _dailyLimitController->GetDailyLimit();
    _progressBarText->SetText(Format("{0}/{1}", collected, limit));
    _progressBarSlider->SetShare(static_cast<float>(collected) / static_cast<float>(limit));
}

Routine LobbyDailyLimitBarUI::CountDown()
{
    co_await RealSeconds(static_cast<float>(std::fmod(Time::UnscaledNow(), 1)));
    while (true)
    {
        UpdateDailyLimitCountdownText();
        co_await RealSeconds(1);
    }
}

void LobbyDailyLimitBarUI::UpdateDailyLimitCountdownText()
{
    SetCountdownTimerText(_timeController->GetPrettyTimeTextAlternate(
        _dailyLimitController->GetRemainingTimestampToDailyLimitFinish(), true));
    if (_dailyLimitController->IsDailyLimitFinished())
        ArrangeAppropriateUI();
}

void LobbyDailyLimitBarUI::SetCountdownTimerText(const std::string& text)
{
    constexpr size_t lengthWithHours = 8;
    _countdownTimerText->SetText(text);
    _clockRectTransform->SetAnchoredPosition(text.size() == lengthWithHours ? _sixDigitTimeClockAnchoredPosition
                                                                            : _fourDigitTimeClockAnchoredPosition);
}
