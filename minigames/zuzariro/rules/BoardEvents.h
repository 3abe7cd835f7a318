#pragma once
#include "minigames/zuzariro/rules/Pieces.h"

// What has begun on the board, for those who show it.
struct BoardEvent
{
    enum Kind
    {
        Swapped,              // place: between the two; isUpright: one above the other
        SwappedBack,
        MoveTaken,
        Matched,              // amount: how many in this cascade
        Created,              // type: the special piece to come
        Cleared,              // a colour piece leaves the board
        Collected,            // likewise, one of a target's, needed or not; order of amount pieces
        RocketSetOff,         // type tells its direction
        TNTSetOff,            // amount: how many cells far
        PropellerSetOff,
        PropellerArrived,
        LightballSetOff,
        MarkerSent,           // from place to goal
        PieceMarked,
        LightballExploded,    // type: what it leaves; amount: of two, how many cells far
        PairJoined,           // type and other: of the two; amount: steps until they go off
        TNTAndRocketCollided,
        Shuffled,
        ShuffleFailed,        // new colours instead
        PhaseStarted,
        PhaseCompleted,
        RoundWon,
        RoundLost
    };

    Kind kind{};
    MinigameSwapPieceTypes type = MinigameSwapPieceTypes::None;
    Vector2 place;
    Vector2 goal; // of a line that is collected: its middle piece
    int order = 0;
    int amount = 0;
    bool isUpright = false;
    MinigameSwapPieceTypes other = MinigameSwapPieceTypes::None;
};
