#include "engine/data/JsonParser.h"

#include <algorithm>
#include <rapidjson/error/en.h>

#include "engine/core/ParseNumber.h"
#include "engine/data/JsonValue.h"

namespace
{
// The parser calls itself for each open bracket, so they are counted first.
bool IsTooDeep(std::string_view text)
{
    int depth = 0;
    bool isInText = false;
    for (std::size_t i = 0; i < text.size(); i++)
    {
        const char c = text[i];
        if (isInText && c == '\\')
            i++;
        else if (c == '"')
            isInText = !isInText;
        else if (!isInText && (c == '[' || c == '{') && ++depth > JsonDocument::MaxDepth)
            return true;
        else if (!isInText && (c == ']' || c == '}'))
            depth--;
    }
    return false;
}

// Takes the numbers as texts and reads them itself: for tiny ones the library reads outside its tables.
class NumberReader : public rapidjson::Document
{
public:
    bool RawNumber(const char* text, rapidjson::SizeType length, bool)
    {
        const std::string_view digits(text, length);
        if (const auto whole = ParseNumber<int64_t>(digits))
            return Int64(*whole);
        if (const auto large = ParseNumber<uint64_t>(digits))
            return Uint64(*large);
        const auto number = ParseNumber<double>(digits);
        return number && Double(*number); // false ends the parsing
    }
};

std::string Describe(const rapidjson::ParseResult& result)
{
    const bool isOwnNumber = result.Code() == rapidjson::kParseErrorTermination;
    return "at byte " + std::to_string(result.Offset()) + ": " +
           (isOwnNumber ? "Number out of range." : rapidjson::GetParseError_En(result.Code()));
}

// Parses a copy, in which the document's texts can stay.
rapidjson::ParseResult Parse(std::string_view text, NumberReader& document)
{
    if (text.starts_with("\xEF\xBB\xBF")) // some editors' mark for UTF-8
        text.remove_prefix(3);
    char* const copy = static_cast<char*>(document.GetAllocator().Malloc(text.size() + 1));
    *std::ranges::copy(text, copy).out = '\0';

    constexpr unsigned flags = rapidjson::kParseInsituFlag | rapidjson::kParseNumbersAsStringsFlag;
    rapidjson::InsituStringStream stream(copy);
    rapidjson::ParseResult result;
    const auto parse = [&](rapidjson::Document&)
    {
        result = rapidjson::Reader().Parse<flags>(stream, document);
        return !result.IsError();
    };
    document.Populate(parse);
    return result;
}
} // namespace

rapidjson::Document ParseJson(std::string_view text, std::string& error)
{
    NumberReader document;
    if (text.size() > JsonDocument::MaxSize)
        error = "the text is too long";
    else if (IsTooDeep(text))
        error = "the text is nested too deep";
    else if (const auto result = Parse(text, document); result.IsError())
        error = Describe(result);
    return document;
}
