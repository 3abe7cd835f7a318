#pragma once
#include "plugins/kivo/KivoSingleton.h"
#include "plugins/kivo/platform/ReminderService.h"

// Plans notifications on the game's one channel.
class KivoLocalNotificationController : public KivoSingleton<KivoLocalNotificationController>
{
public:
    std::unique_ptr<ReminderService> _service = ReminderService::Create();

    // At each start of the game: the ids of what is pending go when the player's data is wiped. What is planned or
    // cancelled before the first is dropped.
    void Initialize(bool cancelPendingNotifications);
    void RegisterForLocalNotifications() {} // nobody has to be asked on this platform

    // The delay is in seconds, and a repeated one comes again after as long. Answers the notification's
    // id, or "" when there is none.
    std::string ScheduleNotification(LocalNotification notification, int delay, bool repeats);
    void CancelNotification(const std::string& id);
    void CancelAllNotifications();

private:
    bool _isInitialized = false;
    std::string _androidChannelId = "channel_id";
};
