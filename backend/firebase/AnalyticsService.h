#pragma once
#include <memory>
#include <string>

#include "engine/core/Callback.h"
#include "plugins/providers/ServiceValue.h"

// The outside analytics service and the crash-log service that comes with it, as far as the game uses them.
class AnalyticsService
{
public:
    enum class Dependencies
    {
        Available,
        Canceled,
        Faulted,
        Unresolved
    };

    // The one that the settings name.
    static std::unique_ptr<AnalyticsService> Create();
    virtual ~AnalyticsService() = default;

    // The text says what is wrong.
    virtual void CheckAndFixDependencies(Callback<Dependencies, const std::string&> onEnd) = 0;
    virtual void SetCollectionEnabled(bool isEnabled) = 0;
    virtual void LogEvent(const std::string& name, const ServiceValues& parameters) = 0;

    virtual void LogCrashTrail(const std::string& line) = 0;
    virtual void LogException(const std::string& description) = 0;
};
