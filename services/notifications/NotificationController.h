#pragma once
#include "engine/scene/Component.h"

// Reminds players who haven't played for some days: every return to the game plans the reminders anew,
// so somebody who plays daily never sees one.
class NotificationController : public Component
{
public:
    virtual void RegisterNotification();

    void StartScheduleNotifications();
    void StopScheduleNotifications() { _scheduleNotifications.Stop(); }
    void SetFreeGiftNotification(int day, bool repeats);

protected:
    void OnStart() override;
    void OnAppFocus(bool hasFocus) override;

private:
    bool _registerCompleted = false;
    RoutineHandle _scheduleNotifications;
};
