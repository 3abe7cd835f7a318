/*
 * Writes messages to the standard error stream and then passes them to listeners. All levels go
 * through Tell, which adds the mark and, from errors upwards, the call stack. Exceptions are first
 * turned into text with their type and place.
 */
#include "engine/core/Console.h"

#include <cstdio>
#include <cstdlib>
#include <execinfo.h>

#include "engine/core/TypeName.h"

namespace
{
std::string StackTrace()
{
    void* frames[48];
    const int count = backtrace(frames, std::size(frames));
    // The texts lie in one block with the array, so a single free releases them all.
    char** lines = backtrace_symbols(frames, count);
    if (!lines)
        return "";

    std::string text;
    for (int i = 2; i < count; i++) // without this function and Tell
        text.append(lines[i]).append("\n");
    std::free(lines);
    return text;
}

void Tell(LogLevel level, const char* mark, std::string_view message)
{
    const std::string text(message);
    const std::string line = mark + text + "\n";
    std::fwrite(line.data(), 1, line.size(), stderr);

    // A listener that logs isn't told of its own lines.
    static bool isTelling = false;
    // The line itself is already written. This also ends the circle when a listener throws, as
    // LogSubscriberFailure comes back here.
    if (isTelling)
        return;
    isTelling = true;
    // The comparison relies on the levels being declared from mild to severe.
    Console::MessageLogged().Raise(text, level >= LogLevel::Error ? StackTrace() : "", level);
    isTelling = false;
}
} // namespace

void Console::Log(std::string_view text)
{
    Tell(LogLevel::Log, "", text);
}

void Console::Warning(std::string_view text)
{
    Tell(LogLevel::Warning, "[WARNING] ", text);
}

void Console::Error(std::string_view text)
{
    Tell(LogLevel::Error, "[ERROR] ", text);
}

void Console::Exception(const std::exception& exception, std::string_view whose)
{
    const std::string place = whose.empty() ? "" : ", in " + std::string(whose);
    // Through the reference typeid gives the type that was really thrown, not the base.
    Tell(LogLevel::Exception, "[EXCEPTION] ", TypeName(typeid(exception)) + ": " + exception.what() + place);
}

void Console::CurrentException(std::string_view whose)
{
    try
    {
        // Throws the handled exception again to learn its type. Outside a handler this would end
        // the program.
        throw;
    }
    catch (const std::exception& exception)
    {
        Exception(exception, whose);
    }
    catch (...)
    {
        Tell(LogLevel::Exception, "[EXCEPTION] ", "something that is no exception object was thrown");
    }
}

void LogSubscriberFailure(const Referable* subscriber)
{
    const std::string name = subscriber ? subscriber->Describe() : "";
    Console::CurrentException(name.empty() ? "a subscriber" : name);
}

Event<const std::string&, const std::string&, LogLevel>& Console::MessageLogged()
{
    // Outlives every static object that logs.
    static auto& event = *new Event<const std::string&, const std::string&, LogLevel>;
    return event;
}
