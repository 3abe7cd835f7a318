#include "engine/core/Random.h"
#include "plugins/kivo/platform/ReminderService.h"
#include "plugins/providers/SimulatedService.h"

namespace
{
class SimulatedReminders : public ReminderService, SimulatedService
{
public:
    SimulatedReminders() : SimulatedService("reminders") {}

    void RegisterChannel(const NotificationChannel& channel) override
    {
        Note("RegisterChannel", {{"id", channel.id},
                                 {"name", channel.name},
                                 {"description", channel.description},
                                 {"importance", channel.importance}});
    }

    std::optional<int> Schedule(const LocalNotification& notification, const std::string& channelId) override
    {
        // Other runs have planned some too.
        const int id = static_cast<int>(Entropy::Next() % 1'000'000'000);
        Note("Schedule", {{"id", id},
                          {"fireTime", notification.fireTime},
                          {"repeatInterval", notification.repeatInterval},
                          {"title", notification.title},
                          {"text", notification.text},
                          {"channel", channelId}});
        return Exists() ? std::optional(id) : std::nullopt;
    }

    void Cancel(int id) override { Note("Cancel", {{"id", id}}); }
    void CancelAll() override { Note("CancelAll"); }
};
} // namespace

std::unique_ptr<ReminderService> ReminderService::Create()
{
    return std::make_unique<SimulatedReminders>();
}
