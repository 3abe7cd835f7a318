#pragma once
#include <string>

#include "engine/core/Event.h"

// The trail of steps that a crash report brings along, and reports of what went wrong without a crash.
// The crash-log service listens.
class CrashLog
{
public:
    static void Log(const std::string& line) { Logged.Raise(line); }
    static void LogException(const std::string& description) { ExceptionLogged.Raise(description); }

    static inline Event<const std::string&> Logged;
    static inline Event<const std::string&> ExceptionLogged;
};
