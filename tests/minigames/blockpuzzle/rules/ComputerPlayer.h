#pragma once
#include <functional>
#include <random>

// Chances that can be repeated.
inline std::function<float()> Seeded(unsigned seed)
{
    return [generator = std::mt19937(seed)]() mutable
    { return std::uniform_real_distribution<float>(0, 1)(generator); };
}

// The leftmost piece that fits goes to its first place. `place` puts it there and returns the points of the move.
template <class Game, class Move>
int PlayWholeGame(Game& game, Move place)
{
    int score = 0;
    game.SpawnPieces();
    while (!game.IsLost())
    {
        int piece = 0;
        while (!game.IsPiecePlaceable(piece))
            ++piece;
        score += place(piece);
        if (!game.HasPieces())
            game.SpawnPieces();
    }
    return score;
}
