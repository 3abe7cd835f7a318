/*
 * Works out how many days have passed since the player registered and calls the matching
 * AnalyticsController method for each day mark that is reached but not yet sent. UserController
 * holds both the registration time and the last mark sent, so nothing is remembered here between
 * calls. The table of marks has to stay ascending, because the mark stored last is the one the
 * next call compares with.
 */
#include "services/analytics/RetentionEvents.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
struct RetentionEvent
{
    int day;
    void (AnalyticsController::*send)();
};

constexpr RetentionEvent Events[] = {
    {1, &AnalyticsController::SendDay1RetentionEvent},   {2, &AnalyticsController::SendDay2RetentionEvent},
    {3, &AnalyticsController::SendDay3RetentionEvent},   {4, &AnalyticsController::SendDay4RetentionEvent},
    {5, &AnalyticsController::SendDay5RetentionEvent},   {6, &AnalyticsController::SendDay6RetentionEvent},
    {7, &AnalyticsController::SendDay7RetentionEvent},   {14, &AnalyticsController::SendDay14RetentionEvent},
    {30, &AnalyticsController::SendDay30RetentionEvent},
};
} // namespace

void SendDueRetentionEvents()
{
    constexpr int secondsPerDay = 24 * 60 * 60;
    const auto& controllers = *ControllerManager::Instance;
    UserController& user = *controllers.UserController;
    const int today = static_cast<int>(controllers.TimeController->GetUTCTotalPassedDaysUntilNow());
    // Days change at midnight UTC, not 24 hours after registering: someone registered at 23:50 has
    // one passed day at 00:10.
    const int passedDays = today - user.GetRegisterTimestamp() / secondsPerDay;
    const int lastSentDay = user.GetLastRetentionSendDay();
    for (const auto& event : Events)
    {
        // A player back on day 8 with 3 sent last gets 4, 5, 6 and 7; 14 is still ahead.
        if (passedDays < event.day || lastSentDay >= event.day)
            continue;
        user.SetLastRetentionSendDay(event.day);
        ((*controllers.AnalyticsController).*event.send)();
    }
}
