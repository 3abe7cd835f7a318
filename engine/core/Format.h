#pragma once
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

// One value for Format: a number or a text.
class FormatArgument
{
public:
    template <std::integral T>
    FormatArgument(T value) : _kind(std::is_same_v<T, bool> ? Kind::Bool : Kind::Integer), _integer(static_cast<long long>(value))
    {
    }
    FormatArgument(double value) : _kind(Kind::Real), _real(value) {}
    FormatArgument(float value);
    FormatArgument(std::string_view value) : _kind(Kind::Text), _text(value) {}
    FormatArgument(const std::string& value) : _kind(Kind::Text), _text(value) {}
    FormatArgument(const char* value) : _kind(Kind::Text), _text(value) {}

    std::string Write(std::string_view pattern) const;

private:
    enum class Kind
    {
        Bool,
        Integer,
        Real,
        Text
    };
    Kind _kind;
    long long _integer = 0;
    double _real = 0;
    std::string _text;
};

// Fills the game's text patterns: "{0}", "{1:D2}" (at least two digits), "{0:0.00}" (two decimals),
// "{0:N0}" (thousands with commas), "{0:0.#}" (at most one decimal). "{{" and "}}" stand for braces.
std::string FormatText(std::string_view pattern, std::initializer_list<FormatArgument> arguments);

template <class... Args>
std::string Format(std::string_view pattern, const Args&... args)
{
    return FormatText(pattern, {FormatArgument(args)...});
}
