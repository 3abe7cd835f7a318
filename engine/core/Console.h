#pragma once
#include <exception>
#include <string>
#include <string_view>

#include "engine/core/Event.h"

enum class LogLevel
{
    Log,
    Warning,
    Error,
    Exception
};

// The engine's console: one line for each message on the standard error stream, warnings and worse
// with their level in front ("[ERROR] ..."), and an event for whoever keeps them.
class Console
{
public:
    static void Log(std::string_view text);
    static void Warning(std::string_view text);
    static void Error(std::string_view text);
    static void Exception(const std::exception& exception, std::string_view whose = "");
    // For a catch-all: describes the exception being handled, and whose callback threw it.
    static void CurrentException(std::string_view whose = "");

    // Text, stack, level. The stack is filled for errors and exceptions.
    static Event<const std::string&, const std::string&, LogLevel>& MessageLogged();
};
