#include "backend/consent/PluginAnswer.h"

#include <charconv>

#include "engine/core/Console.h"
#include "engine/core/Format.h"

int ReadPluginAnswer(const std::string& answer, std::string_view logName)
{
    constexpr int internalError = -10;
    int number = 0;
    const char* end = answer.data() + answer.size();
    const auto [stop, error] = std::from_chars(answer.data(), end, number);
    if (error != std::errc() || stop != end)
        return internalError;
    Console::Error(Format("{0} -> {1}", logName, number));
    return number > 0 ? 1 : number;
}
