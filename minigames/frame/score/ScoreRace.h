#pragma once

// The points of a game, beside the best that they may pass. Once passed, the best follows the points, also
// down again.
struct ScoreRace
{
    int score = 0;
    int best = 0;
    bool isBestPassed = false;

    void Begin(int storedBest) // a first game passes it at once
    {
        *this = {.best = storedBest, .isBestPassed = storedBest == 0};
    }

    void Increase(int amount)
    {
        score += amount;
        isBestPassed = isBestPassed || best < score;
        if (isBestPassed)
            best = score;
    }

    void MeetBest(int higherBest) // that nobody knew of when the game began
    {
        if (higherBest <= best)
            return;
        best = higherBest;
        isBestPassed = false;
    }

    void Restore(int savedScore) // reaching the best is enough
    {
        score = savedScore;
        if (score < best)
            return;
        isBestPassed = true;
        best = score;
    }
};

// Every game runs against two bests.
struct GameScores
{
    ScoreRace allTime;
    ScoreRace weekly;

    void Increase(int amount)
    {
        allTime.Increase(amount);
        weekly.Increase(amount);
    }
};
