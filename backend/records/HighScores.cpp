/*
 * Looks up, raises and overwrites best scores; SlotOf maps a game to its field, and Get and Raise
 * both go through it.
 */
#include "backend/records/HighScores.h"

int32_t* MinigameHighScores::SlotOf(MinigameTypes minigameType)
{
    switch (minigameType)
    {
    case MinigameTypes::Zivivar: return &ZivivarHighScore;
    case MinigameTypes::ZuzAriro: return &ZuzAriroHighScore;
    case MinigameTypes::RudezeZod: return &RudezeZodHighScore;
    case MinigameTypes::Redezo: return &RedezoHighScore;
    case MinigameTypes::ZodOdoro: return &ZodOdoroHighScore;
    case MinigameTypes::Solitaire: return &SolitaireHighScore;
    }
    // Reached by a number outside the enumeration: Get then gives 0 and Raise does nothing.
    return nullptr;
}

int MinigameHighScores::Get(MinigameTypes minigameType) const
{
    // The cast lets a const method share SlotOf; the slot is only read here.
    const auto* slot = const_cast<MinigameHighScores*>(this)->SlotOf(minigameType);
    return slot ? *slot : 0;
}

void MinigameHighScores::Raise(MinigameTypes minigameType, int highScore)
{
    auto* slot = SlotOf(minigameType);
    // With 120 stored, 90 and 120 change nothing and 150 is stored.
    if (slot && highScore > *slot)
        *slot = highScore;
}

void MinigameHighScoresDTO::CopyTo(MinigameHighScores& highScores) const
{
    // Assigns without comparing, unlike Raise: an answered 200 replaces a stored 300.
    highScores.ZivivarHighScore = zivivarHighScore;
    highScores.ZuzAriroHighScore = zuzAriroHighScore;
    highScores.RudezeZodHighScore = rudezeZodHighScore;
    highScores.RedezoHighScore = redezoHighScore;
    highScores.ZodOdoroHighScore = zodOdoroHighScore;
}
