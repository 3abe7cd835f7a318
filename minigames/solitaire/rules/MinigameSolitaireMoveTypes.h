#pragma once

// What the player can do with the cards.
enum class MinigameSolitaireMoveTypes : int
{
    PlaceCard = 0,
    DrawCard = 1,
    ResetPack = 2,
    Shuffle = 3
};
