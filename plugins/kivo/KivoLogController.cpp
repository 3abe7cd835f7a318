#include "plugins/kivo/KivoLogController.h"

#include <stdexcept>

#include "engine/core/Console.h"
#include "engine/core/Format.h"

KivoLogController::KivoLogController(KivoLogLevels logLevel, std::string logBase)
    : _currentLogLevel(logLevel), _currentLogBase(std::move(logBase))
{
}

void KivoLogController::Log(std::string_view log) const
{
    Log(_currentLogLevel, log, _currentLogBase);
}

void KivoLogController::Log(KivoLogLevels logLevel, std::string_view log) const
{
    Log(logLevel, log, _currentLogBase);
}

void KivoLogController::Log(KivoLogLevels logLevel, std::string_view log, std::string_view logBase) const
{
    if (!IsLoggingEnabled || logLevel < _currentLogLevel)
        return;

    const std::string line = (logBase.empty() ? "" : Format("[{0}] -> ", logBase)) + std::string(log);
    switch (logLevel)
    {
    case KivoLogLevels::Warning: return Console::Warning(line);
    case KivoLogLevels::Error: return Console::Error(line);
    case KivoLogLevels::Exception: return Console::Exception(std::runtime_error(line));
    default: return Console::Log(line);
    }
}
