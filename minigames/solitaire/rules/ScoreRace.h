#pragma once
#include <algorithm>

namespace solitaire
{
// The points of a game, beside the best that they may pass. Once passed, the best follows the points, also
// down again.
struct ScoreRace
{
    int score = 0; // never below 0
    int best = 0;
    bool isBestPassed = false;

    void Increase(int amount)
    {
        score = std::max(score + amount, 0);
        isBestPassed = isBestPassed || best < score;
        if (isBestPassed)
            best = score;
    }

    void Restore(int savedScore) // reaching the best is enough
    {
        score = savedScore;
        if (score < best)
            return;
        isBestPassed = true;
        best = score;
    }

    void BeginGame()
    {
        score = 0;
        isBestPassed = false;
    }
};
} // namespace solitaire
