#pragma once
#include <cstdint>

#include "engine/data/Record.h"
#include "foundation/types/MinigameTypes.h"

// The best score in each game: ever, or in the current week of the leaderboards.
struct MinigameHighScores
{
    int32_t ZivivarHighScore = 0;
    int32_t ZuzAriroHighScore = 0;
    int32_t RudezeZodHighScore = 0;
    int32_t RedezoHighScore = 0;
    int32_t ZodOdoroHighScore = 0;
    int32_t SolitaireHighScore = 0;

    // Null for a number that is no game.
    int32_t* SlotOf(MinigameTypes minigameType);

    int Get(MinigameTypes minigameType) const;
    // A lower score changes nothing.
    void Raise(MinigameTypes minigameType, int highScore);

    bool operator==(const MinigameHighScores&) const = default;
    RECORD_FIELDS(ZivivarHighScore, ZuzAriroHighScore, RudezeZodHighScore, RedezoHighScore, ZodOdoroHighScore,
                  SolitaireHighScore)
};

using WeeklyMinigameLeaderboardHighScores = MinigameHighScores;

// As the back end answers them: it knows nothing of Solitaire.
struct MinigameHighScoresDTO
{
    int32_t zivivarHighScore = 0;
    int32_t zuzAriroHighScore = 0;
    int32_t rudezeZodHighScore = 0;
    int32_t redezoHighScore = 0;
    int32_t zodOdoroHighScore = 0;

    // Whatever stood there before; Solitaire's score stays.
    void CopyTo(MinigameHighScores& highScores) const;

    RECORD_FIELDS(zivivarHighScore, zuzAriroHighScore, rudezeZodHighScore, redezoHighScore, zodOdoroHighScore)
};

using WeeklyMinigameLeaderboardHighScoresDTO = MinigameHighScoresDTO;
