#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/core/Console.h"
#include "engine/scene/Component.h"
#include "foundation/types/ATTStatus.h"

enum class SupportLogType
{
    INFO = 0,
    ERROR = 1
};

// Keeps what helps the developers to help a player: a line for each noteworthy event, gathered in
// memory, appended to "support.log" when the app loses focus and after scene loads, and attached to
// support mails. It is trimmed when the app goes away: that takes longer than a frame. Errors of the engine are kept too.
class SupportLogController : public Component
{
public:
    static constexpr const char* StoredUpdateTime = "LastUpdateTimestamp"; // start-up notes it there

    // Set by the start-up scene; they fill the header of the mail's log.
    std::function<std::string()> UserId;
    std::function<ATTStatus()> TrackingStatus;

    // For example: Log("ShowRevivePopup", typeid(*this), SupportLogType::INFO);
    void Log(std::string_view message, const std::type_info& classType, SupportLogType logType);

    // Writes "support64.log", a device header and the whole log in base64, and answers with its
    // path; with "" when it can't be written.
    std::string GetBase64ProgressData();

    std::string GetTagString() const { return "#tovaro#support1"; }

protected:
    void OnStart() override;
    void OnAppFocus(bool hasFocus) override;
    void OnDestroy() override;

private:
    void KeepEngineError(const std::string& text, const std::string& stack, LogLevel level);
    void SaveAfterSceneLoad();
    void SaveLog();
    void AppendCachedLines();
    void SpliceLog();
    std::string DeviceHeader() const;

    std::string _cacheString;
    int _saveCallInSession = 0;
};
