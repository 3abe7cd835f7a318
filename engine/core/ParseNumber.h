#pragma once
#include <charconv>
#include <optional>
#include <string_view>

// The number that a text is from its first letter to its last; any other text is none.
template <class T = int>
std::optional<T> ParseNumber(std::string_view text)
{
    T number{};
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end)
        return {};
    return number;
}
