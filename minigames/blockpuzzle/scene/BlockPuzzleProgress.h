#pragma once
#include "engine/data/Record.h"
#include "plugins/kivo/grid/KivoGridPoint.h"

// A block on the board, as saved games hold it.
struct BlockPuzzleSlotItem
{
    std::string SlotSpriteName;
    KivoGridPoint GridPoint;

    RECORD_FIELDS(SlotSpriteName, GridPoint)
};

// An offered piece. The numbers of the shapes are each game's own.
struct BlockPuzzlePieceItem
{
    int32_t PieceType = 0;
    int32_t PieceOrder = 0; // from the left

    RECORD_FIELDS(PieceType, PieceOrder)
};
