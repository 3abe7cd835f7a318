#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

struct NotificationChannel
{
    std::string id;
    std::string name;
    std::string description;
    int importance = 0; // 4: high
    int lockScreenVisibility = 0;
    bool canBypassDnd = false;
    bool canShowBadge = false;
    bool enableLights = false;
    bool enableVibration = false;
};

struct LocalNotification
{
    std::string title;
    std::string text;
    int64_t fireTime = 0; // the device's wall clock, in seconds since 1970-01-01
    std::string smallIcon;
    std::string largeIcon;
    std::string intentData;
    int64_t repeatInterval = 0; // seconds; 0: once
};

// The platform's notifications that come at a set time, also when the game doesn't run.
class ReminderService
{
public:
    // The one that the settings name.
    static std::unique_ptr<ReminderService> Create();
    virtual ~ReminderService() = default;

    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    virtual std::optional<int> Schedule(const LocalNotification& notification,
                                        const std::string& channelId) = 0; // its id
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0; // planned and shown ones
};
