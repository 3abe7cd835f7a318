#include "minigames/solitaire/rules/GameTexts.h"

namespace solitaire
{
namespace
{
std::string WithZeros(int number, std::size_t digits)
{
    const std::string text = std::to_string(number);
    return text.size() < digits ? std::string(digits - text.size(), '0') + text : text;
}
} // namespace

std::string ClockText(int seconds)
{
    return WithZeros(seconds % 3600 / 60, 2) + ":" + WithZeros(seconds % 60, 2);
}

std::string ScoreText(int score)
{
    return WithZeros(score, 6);
}
} // namespace solitaire
