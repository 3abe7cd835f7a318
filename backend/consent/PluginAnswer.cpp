#include "backend/consent/PluginAnswer.h"

#include "engine/core/Console.h"
#include "engine/core/Format.h"
#include "engine/core/ParseNumber.h"

int ReadPluginAnswer(const std::string& answer, std::string_view logName)
{
    constexpr int internalError = -10;
    const auto number = ParseNumber(answer);
    if (!number)
        return internalError;
    Console::Error(Format("{0} -> {1}", logName, *number));
    return *number > 0 ? 1 : *number;
}
