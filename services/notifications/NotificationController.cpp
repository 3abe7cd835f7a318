/*
 * Plans reminders for one, three and seven days ahead whenever the app gains focus, in place of
 * those planned before. The id of each is kept in Preferences under a key for its day, so that a
 * later run of the app can still cancel it.
 */
#include "services/notifications/NotificationController.h"

#include "engine/core/Format.h"
#include "engine/data/Preferences.h"
#include "plugins/kivo/platform/KivoLocalNotificationController.h"

namespace
{
constexpr int SecondsOfDay = 24 * 60 * 60;
}

void NotificationController::OnStart()
{
    KivoLocalNotificationController::Instance()->Initialize(true);
}

void NotificationController::RegisterNotification()
{
    if (_registerCompleted)
        return;
    KivoLocalNotificationController::Instance()->RegisterForLocalNotifications();
    _registerCompleted = true;
}

void NotificationController::OnAppFocus(bool hasFocus)
{
    if (hasFocus)
        StartScheduleNotifications();
}

void NotificationController::StartScheduleNotifications()
{
    // Drops a plan that is still waiting, so that quick changes of focus lead to one round of
    // scheduling.
    StopScheduleNotifications();
    _scheduleNotifications = After(1, [this]
    {
        SetFreeGiftNotification(1, false);
        SetFreeGiftNotification(3, false);
        SetFreeGiftNotification(7, true);
    });
}

void NotificationController::SetFreeGiftNotification(int day, bool repeats)
{
    const auto notifications = KivoLocalNotificationController::Instance();
    const std::string storedId = Format("Day{0}NotificationId", day);
    // Has to come before the new id is stored, or the old reminder would stay and its id would be
    // lost.
    if (Preferences::Has(storedId))
        notifications->CancelNotification(Preferences::GetText(storedId));

    LocalNotification reminder;
    reminder.title = "Tovaro";
    reminder.text = "💪 Challenge yourself and beat your high score today!";
    reminder.smallIcon = "ic_stat_onesignal_default";
    reminder.largeIcon = "ic_onesignal_large_icon_default";
    // Day 3 is 3 * 86400 = 259200 seconds from now.
    const std::string id = notifications->ScheduleNotification(reminder, day * SecondsOfDay, repeats);
    if (id.empty())
        Preferences::Delete(storedId);
    else
        Preferences::SetText(storedId, id);
}
