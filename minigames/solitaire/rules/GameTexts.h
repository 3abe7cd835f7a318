#pragma once
#include <string>

// Numbers as the game writes them.
namespace solitaire
{
std::string ClockText(int seconds); // "07:05"; whole hours are dropped
std::string ScoreText(int score);   // "000045"
} // namespace solitaire
