/*
 * Turns values into text and fills them into patterns. FormatText finds the places in braces and
 * lets each argument write itself. Numbers become decimal digits first, and rounding, padding and
 * grouping then work on those characters, so no further floating-point error comes in. The sign
 * travels apart and is put back by Join.
 */
#include "engine/core/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace
{
// A number's digits, without its sign.
struct Digits
{
    std::string whole;
    std::string fraction;

    bool IsZero() const { return (whole + fraction).find_first_not_of('0') == std::string::npos; }
};

template <class T>
std::string Shortest(T value)
{
    char text[400]; // the longest double, written out
    // Without a precision to_chars gives the fewest digits that read back as the same value, and
    // fixed keeps exponents out.
    return {text, std::to_chars(text, std::end(text), value, std::chars_format::fixed).ptr};
}

Digits DigitsOf(double value)
{
    const std::string text = Shortest(std::abs(value));
    const auto point = text.find('.');
    // 12.5 becomes "12" and "5"; 3 becomes "3" and an empty fraction.
    return {text.substr(0, point), point == text.npos ? "" : text.substr(point + 1)};
}

template <class T>
T Parse(std::string_view text)
{
    // Stays 0 when the text doesn't start with a number, so "N" alone means no decimals.
    T value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

// To so many decimals as a person rounds: a half goes up.
void Round(Digits& digits, std::size_t decimals)
{
    // Read before the resize below cuts this digit off.
    const bool isRoundedUp = digits.fraction.size() > decimals && digits.fraction[decimals] >= '5';
    digits.fraction.resize(decimals, '0');
    if (!isRoundedUp)
        return;

    // The zero in front takes a carry out of the whole part and ends the loop. 9.996 to two
    // decimals is "0999" here, becomes "1000" and splits into "10" and "00".
    std::string all = "0" + digits.whole + digits.fraction;
    std::size_t i = all.size() - 1;
    for (; all[i] == '9'; i--)
        all[i] = '0';
    all[i]++;
    if (all[0] == '0')
        all.erase(0, 1);
    digits.whole = all.substr(0, all.size() - decimals);
    digits.fraction = all.substr(all.size() - decimals);
}

void PadWhole(Digits& digits, std::size_t length)
{
    if (digits.whole.size() < length)
        digits.whole.insert(0, length - digits.whole.size(), '0');
}

void GroupThousands(Digits& digits)
{
    // From the right, so that a comma doesn't shift the places still to come: 1234567 becomes
    // 1234,567 and then 1,234,567.
    for (int i = static_cast<int>(digits.whole.size()) - 3; i > 0; i -= 3)
        digits.whole.insert(static_cast<std::size_t>(i), ",");
}

std::string Join(const Digits& digits, bool isNegative)
{
    // Checked after rounding: -0.004 by "0.00" is written as 0.00, without a minus.
    const std::string sign = isNegative && !digits.IsZero() ? "-" : "";
    return sign + digits.whole + (digits.fraction.empty() ? "" : "." + digits.fraction);
}

// "D2", "N0", "0.00", "0.#"
std::string ApplyPattern(Digits digits, bool isNegative, std::string_view pattern)
{
    // The pattern must not be empty; Write deals with that case itself.
    const auto number = Parse<std::size_t>(pattern.substr(1));
    if (pattern[0] == 'D')
    {
        PadWhole(digits, number);
        return Join(digits, isNegative);
    }
    if (pattern[0] == 'N')
    {
        Round(digits, number);
        GroupThousands(digits);
        return Join(digits, isNegative);
    }

    const auto point = pattern.find('.');
    const auto decimals = point == pattern.npos ? "" : pattern.substr(point + 1);
    Round(digits, decimals.size());
    // Each '0' is a decimal that stays, the rest may go when they are zero. By "0.#" 2.04 is
    // rounded to 2.0 and written as 2.
    const auto needed = static_cast<std::size_t>(std::count(decimals.begin(), decimals.end(), '0'));
    while (digits.fraction.size() > needed && digits.fraction.back() == '0')
        digits.fraction.pop_back();
    // The characters before the point give the least number of whole digits: "00.0" makes 5 into
    // 05.0.
    PadWhole(digits, std::min(point, pattern.size()));
    return Join(digits, isNegative);
}
} // namespace

// Through its own digits: 1.1f is 1.1 to the player, and not 1.10000002384.
FormatArgument::FormatArgument(float value)
    : _kind(Kind::Real), _real(std::isfinite(value) ? Parse<double>(Shortest(value)) : value)
{
}

std::string FormatArgument::Write(std::string_view pattern) const
{
    if (_kind == Kind::Text)
        return _text;
    if (_kind == Kind::Bool)
        return _integer ? "True" : "False";
    if (_kind == Kind::Integer)
    {
        const std::string text = std::to_string(_integer);
        const bool isNegative = _integer < 0;
        // Skips the minus, if there is one. Cutting it from the text also works for the smallest
        // integer, whose positive value wouldn't fit.
        return pattern.empty() ? text : ApplyPattern({text.substr(isNegative), ""}, isNegative, pattern);
    }
    if (!std::isfinite(_real))
        return std::isnan(_real) ? "NaN" : _real < 0 ? "-Infinity" : "Infinity";
    return pattern.empty() ? Join(DigitsOf(_real), _real < 0) : ApplyPattern(DigitsOf(_real), _real < 0, pattern);
}

std::string FormatText(std::string_view pattern, std::initializer_list<FormatArgument> arguments)
{
    std::string text;
    for (std::size_t i = 0; i < pattern.size(); i++)
    {
        const char c = pattern[i];
        const bool isDoubled = i + 1 < pattern.size() && pattern[i + 1] == c;
        const auto end = pattern.find('}', i);
        // Comes before the search for a place, so "{{0}}" gives {0} and takes no argument.
        if ((c == '{' || c == '}') && isDoubled)
        {
            text += c;
            i++;
        }
        else if (c != '{' || end == pattern.npos)
            text += c;
        else
        {
            // "0" or "0:D2"
            const auto place = pattern.substr(i + 1, end - i - 1);
            const auto colon = place.find(':');
            // Starts out of range, so a place without a number is copied as it stands.
            std::size_t index = arguments.size();
            std::from_chars(place.data(), place.data() + place.size(), index);
            if (index < arguments.size())
                text += arguments.begin()[index].Write(colon == place.npos ? "" : place.substr(colon + 1));
            else
                text += pattern.substr(i, end - i + 1); // nothing to fill in: as it stands
            // The loop's own step then moves past the closing brace.
            i = end;
        }
    }
    return text;
}
