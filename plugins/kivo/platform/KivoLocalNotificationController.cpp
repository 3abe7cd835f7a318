#include "plugins/kivo/platform/KivoLocalNotificationController.h"

#include "engine/core/ParseNumber.h"
#include "engine/core/Time.h"

void KivoLocalNotificationController::Initialize(bool cancelPendingNotifications)
{
    if (!std::exchange(_isInitialized, true))
        _service->RegisterChannel({_androidChannelId, "Default Channel", "Generic notifications", 4});
    if (cancelPendingNotifications)
        _service->CancelAll();
}

std::string KivoLocalNotificationController::ScheduleNotification(LocalNotification notification, int delay,
                                                                  bool repeats)
{
    if (!_isInitialized)
        return "";
    notification.fireTime = static_cast<int64_t>(DeviceClock::UtcSeconds()) + DeviceClock::UtcOffsetSeconds() + delay;
    notification.repeatInterval = repeats ? delay : 0;
    const auto id = _service->Schedule(notification, _androidChannelId);
    return id ? std::to_string(*id) : "";
}

void KivoLocalNotificationController::CancelNotification(const std::string& id)
{
    const auto number = ParseNumber(id);
    if (_isInitialized && number)
        _service->Cancel(*number);
}

void KivoLocalNotificationController::CancelAllNotifications()
{
    if (_isInitialized)
        _service->CancelAll();
}
