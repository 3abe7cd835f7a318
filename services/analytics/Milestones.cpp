// Events for round numbers: minutes played, games, crystals, and what the player has brought in.
#include <algorithm>

#include "backend/account/UserController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
constexpr int PlayTimeMinutes[] = {1, 2, 3, 5, 10, 30, 60, 120, 300};
// Has to stay ascending: SendCrystalMilestones stores each number it sends, and the last one
// stored must be the greatest.
constexpr int CrystalMilestones[] = {500, 1000, 2000, 3000, 5000, 8000, 13000};
constexpr struct
{
    int dollars;
    AnalyticsEvent event;
} LifeTimeValues[] = {{1, events::OneDollar}, {3, events::ThreeDollar}};
} // namespace

// Once in a run of the app: the minutes of earlier runs don't count.
void AnalyticsController::OnUserDataLoaded()
{
    // Without this, data loaded again in the same run would start a second set of timers beside
    // the first, and each minute would be reported twice.
    _userController->OnUserDataLoaded.Unsubscribe(this);
    StartRoutine(ReportEveryMinute());
    // Each remaining mark gets a routine of its own, and all of them count side by side. With 5 as
    // the last one sent, 10, 30, 60, 120 and 300 are started; with 300, none.
    for (const int minutes : PlayTimeMinutes)
        if (minutes > _userController->GetLastPlayTimeSendMinutes())
            StartRoutine(ReportPlayTime(minutes));
}

Routine AnalyticsController::ReportEveryMinute()
{
    // The first minute is counted from here on, so the wait for Firebase isn't part of it.
    co_await Until([this] { return IsFirebaseInitialized(); });
    while (true)
    {
        co_await Seconds(60);
        Send(events::Play60Seconds);
    }
}

Routine AnalyticsController::ReportPlayTime(int minutes)
{
    co_await Until([this] { return IsFirebaseInitialized(); });
    co_await Seconds(minutes * 60.0f);
    // The game may just be starting anew.
    co_await Until([this] { return _userController && _userController->IsUserDataLoaded(); });
    // OnUserDataLoaded compares with this number in the next run, so a mark once reached isn't
    // timed again.
    _userController->SetLastPlayTimeSendMinutes(minutes);
    SendNamed(events::PlayMinutes, minutes);
}

void AnalyticsController::SendMinigameTotalPlayCountEvent()
{
    SendPlayCount(events::TotalPlay, {1, 3, 5, 7, 10, 12, 15, 18, 20, 25, 30, 35, 40, 45, 50, 60},
                  _userController->GetMinigameTotalPlayCount());
}

void AnalyticsController::SendMinigameBlastPlayCountEvent()
{
    SendPlayCount(events::BlastPlay, {1, 3, 5, 7, 10}, _userController->GetMinigameBlastPlayCount());
}

void AnalyticsController::SendMinigameSolitairePlayCountEvent()
{
    SendPlayCount(events::SolitairePlay, {1, 3, 5, 7, 10}, _userController->GetMinigameSolitairePlayCount());
}

void AnalyticsController::SendMinigameRedezoPlayCountEvent()
{
    SendPlayCount(events::RedezoPlay, {1, 3, 5, 7, 10}, _userController->GetMinigameRedezoPlayCount());
}

void AnalyticsController::SendMinigameZazuzozPlayCountEvent()
{
    SendPlayCount(events::ZazuzozPlay, {1, 3, 5, 10}, _userController->GetMinigameZazuzozPlayCount());
}

// Games are counted one by one, so each number comes once.
void AnalyticsController::SendPlayCount(const AnalyticsEvent& event, std::initializer_list<int> milestones,
                                        int playCount)
{
    // Only an exact match is sent, so this must be called after each game: with 1, 3, 5, 7, 10 a
    // count of 5 is sent and 6 isn't, and a 7 that passed without a call is not made up for later.
    if (std::find(milestones.begin(), milestones.end(), playCount) != milestones.end())
        SendNamed(event, playCount);
}

void AnalyticsController::SendMinigameTotalCrystalCollectCountEvent()
{
    // The total, the last number sent and the setter must belong to the same counter, or the
    // milestone would be sent again on the next call.
    SendCrystalMilestones(events::TotalCrystal, _userController->GetMinigameTotalCrystalCollectCount(),
                          _userController->GetLastMinigameTotalCrystalCollectSendCount(),
                          &UserController::SetLastMinigameTotalCrystalCollectSendCount);
}

void AnalyticsController::SendMinigameRedezoCrystalCollectCountEvent()
{
    SendCrystalMilestones(events::RedezoCrystal, _userController->GetMinigameRedezoCrystalCollectCount(),
                          _userController->GetLastMinigameRedezoCrystalCollectSendCount(),
                          &UserController::SetLastMinigameRedezoCrystalCollectSendCount);
}

void AnalyticsController::SendMinigameZazuzozCrystalCollectCountEvent()
{
    SendCrystalMilestones(events::ZazuzozCrystal, _userController->GetMinigameZazuzozCrystalCollectCount(),
                          _userController->GetLastMinigameZazuzozCrystalCollectSendCount(),
                          &UserController::SetLastMinigameZazuzozCrystalCollectSendCount);
}

// Sends all milestones reached since the last one stored. With 2500 collected and 500 sent before,
// 500 is skipped, 1000 and 2000 go out, and 2000 is what stays stored. The setter's type names
// UserValues, so a function declared in UserController itself would not fit.
void AnalyticsController::SendCrystalMilestones(const AnalyticsEvent& event, int collected, int lastSent,
                                                void (UserValues::*setLastSent)(int))
{
    for (const int milestone : CrystalMilestones)
    {
        if (collected < milestone || lastSent >= milestone)
            continue;
        (*_userController.*setLastSent)(milestone);
        SendNamed(event, milestone);
    }
}

// Works like the crystal milestones, in dollars: a value of 3.50 with nothing sent before sends
// OneDollar and then ThreeDollar, while 2.99 sends only the first.
void AnalyticsController::SendTotalLifeTimeValueEvent()
{
    const float value = _userController->GetTotalLifeTimeValue();
    const int lastSent = _userController->GetLastLifeTimeValueSendPrice();
    for (const auto& milestone : LifeTimeValues)
    {
        if (value < static_cast<float>(milestone.dollars) || lastSent >= milestone.dollars)
            continue;
        _userController->SetLastLifeTimeValueSendPrice(milestone.dollars);
        Send(milestone.event);
    }
}
