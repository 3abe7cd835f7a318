#include "backend/firebase/AnalyticsService.h"
#include "plugins/providers/SimulatedService.h"

namespace
{
class SimulatedAnalytics : public AnalyticsService, SimulatedService
{
public:
    SimulatedAnalytics() : SimulatedService("analytics") {}

    void CheckAndFixDependencies(Callback<Dependencies, const std::string&> onEnd) override
    {
        Note("CheckAndFixDependencies");
        Answer([onEnd = std::move(onEnd)](bool isSuccess)
        {
            isSuccess ? onEnd(Dependencies::Available, "") : onEnd(Dependencies::Unresolved, "UnavailableOther");
        });
    }

    void SetCollectionEnabled(bool isEnabled) override { Note("SetCollectionEnabled", {{"isEnabled", isEnabled}}); }

    void LogEvent(const std::string& name, const ServiceValues& parameters) override
    {
        NoteEvent("LogEvent", name, parameters);
    }

    void LogCrashTrail(const std::string& line) override { ServiceJournal::Write("crashLog", "Log", {{"line", line}}); }
    void LogException(const std::string& description) override
    {
        ServiceJournal::Write("crashLog", "LogException", {{"description", description}});
    }
};
} // namespace

std::unique_ptr<AnalyticsService> AnalyticsService::Create()
{
    return std::make_unique<SimulatedAnalytics>();
}
