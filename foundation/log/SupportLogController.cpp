#include "foundation/log/SupportLogController.h"

#include <filesystem>
#include <fstream>

#include "engine/app/Device.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/core/TypeName.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "foundation/time/DateTexts.h"
#include "foundation/util/Base64.h"

namespace
{
constexpr int KeptLines = 22000;
constexpr int LowStorageMegabytes = 200;
constexpr float DelayAfterSceneLoad = 0.4f;

std::string PathOf(const char* fileName)
{
    return Format("{0}/{1}", Device::DataFolder(), fileName);
}

std::string LogPath()
{
    return PathOf("support.log");
}

int64_t UtcNow()
{
    return static_cast<int64_t>(DeviceClock::UtcSeconds());
}

std::string WholeLog()
{
    std::string log;
    ReadFile(LogPath(), log);
    return log;
}

// Where the last `count` lines begin.
size_t BeginOfLastLines(std::string_view text, int count)
{
    size_t end = text.size();
    for (int line = 0; line < count && end != 0; ++line)
    {
        const size_t lineBreak = end < 2 ? std::string_view::npos : text.rfind('\n', end - 2);
        end = lineBreak == std::string_view::npos ? 0 : lineBreak + 1;
    }
    return end;
}
} // namespace

void SupportLogController::OnStart()
{
    Console::MessageLogged().Subscribe(this, &SupportLogController::KeepEngineError);
    Scenes::SceneLoaded().Subscribe(this, [this](const std::string&) { SaveAfterSceneLoad(); });
}

void SupportLogController::OnAppFocus(bool hasFocus)
{
    if (hasFocus)
        return;
    SaveLog();
    SpliceLog();
}

void SupportLogController::OnDestroy()
{
    SaveLog();
}

void SupportLogController::Log(std::string_view message, const std::type_info& classType, SupportLogType logType)
{
    const std::string now = ShortDateTimeText(DateTime::FromSeconds(UtcNow()));
    const std::string_view type = logType == SupportLogType::ERROR ? "ERROR" : "INFO";
    _cacheString += Format("{0} {1} [{2}] {3}\n", now, type, SimpleTypeName(classType), message);
}

void SupportLogController::KeepEngineError(const std::string& text, const std::string& stack, LogLevel level)
{
    if (level == LogLevel::Error)
        Log(text + "\n" + stack, typeid(SupportLogController), SupportLogType::ERROR);
}

void SupportLogController::SaveAfterSceneLoad()
{
    if (++_saveCallInSession >= 2)
        After(DelayAfterSceneLoad, [this] { SaveLog(); });
}

void SupportLogController::SaveLog()
{
    if (Device::FreeStorageMegabytes() <= LowStorageMegabytes)
    {
        std::error_code isMissing;
        std::filesystem::remove(LogPath(), isMissing);
    }
    if (!_cacheString.empty())
        AppendCachedLines();
}

void SupportLogController::AppendCachedLines()
{
    std::ofstream file(LogPath(), std::ios::binary | std::ios::app);
    file << _cacheString << std::flush;
    if (!file)
        return Console::Warning("Can't save support log!");

    _cacheString.clear();
}

void SupportLogController::SpliceLog()
{
    const std::string log = WholeLog();
    const size_t begin = BeginOfLastLines(log, KeptLines);
    if (begin != 0 && !ReplaceFile(LogPath(), std::string_view(log).substr(begin)))
        Console::Warning("Can't splice support log!");
}

std::string SupportLogController::GetBase64ProgressData()
{
    SaveLog();
    SpliceLog();

    const std::string path = PathOf("support64.log");
    return ReplaceFile(path, EncodeBase64(DeviceHeader() + WholeLog())) ? path : "";
}

std::string SupportLogController::DeviceHeader() const
{
    const int now = static_cast<int>(UtcNow());
    const DateTime update = DateTime::FromSeconds(Preferences::GetInt(StoredUpdateTime, now));
    return Format("Model: {1}{0}{0}OS: {2}{0}{0}Id: {3}{0}{0}ATT Status: {4}{0}{0}Update Date: {5}{0}{0}"
                  "Update Time: {6}{0}{0}Version: {7}{0}{0}________{0}",
                  "\n",
                  Device::Model(),
                  Device::System(),
                  UserId ? UserId() : "",
                  NameOf(TrackingStatus ? TrackingStatus() : ATTStatus::NotDetermined),
                  LongDateText(update),
                  LongTimeText(update),
                  AppSettings::Text("appVersion"));
}
