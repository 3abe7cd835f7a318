#pragma once
#include <cstdint>
#include <string>
#include <string_view>

enum class KivoLogLevels : uint8_t
{
    Log = 10,
    Warning = 20,
    Error = 30,
    Exception = 40,
    None = 100
};

// A class's own logger: writes to the engine's console with the class's name in front, and drops
// what lies below its level.
class KivoLogController
{
public:
    // For all loggers at once.
    static inline bool IsLoggingEnabled = false;

    KivoLogController(KivoLogLevels logLevel, std::string logBase);
    void SetLogBase(std::string logBase) { _currentLogBase = std::move(logBase); }
    void SetLogLevel(KivoLogLevels logLevel) { _currentLogLevel = logLevel; }

    void Log(std::string_view log) const; // at the logger's own level
    void Log(KivoLogLevels logLevel, std::string_view log) const;
    void Log(KivoLogLevels logLevel, std::string_view log, std::string_view logBase) const;

private:
    KivoLogLevels _currentLogLevel;
    std::string _currentLogBase;
};
