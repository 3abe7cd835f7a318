#include "minigames/blockpuzzle/rules/BlockPuzzleGame.h"

#include <algorithm>

bool BlockPuzzleGame::Fits(int place, BlockCell corner) const
{
    return PieceAt(place) != BlockPieceTypes::None && _board.Fits(BlockShapes::Of(PieceAt(place)), corner);
}

bool BlockPuzzleGame::FitsSomewhere(int place) const
{
    return PieceAt(place) != BlockPieceTypes::None && _board.FitsSomewhere(BlockShapes::Of(PieceAt(place)));
}

bool BlockPuzzleGame::HasPieces() const { return std::ranges::any_of(_pieces, &BlockShapes::Exists); }

bool BlockPuzzleGame::IsLost() const
{
    return HasPieces() && !FitsSomewhere(0) && !FitsSomewhere(1) && !FitsSomewhere(2);
}

void BlockPuzzleGame::Clear()
{
    _board = BlockBoard(_board.Width(), _board.Height());
    OpenAll();
    _pieces = {};
}

bool BlockPuzzleGame::IsOpenFor(int place, BlockCell corner) const
{
    return _closed.Fits(BlockShapes::Of(PieceAt(place)), corner);
}

void BlockPuzzleGame::PutPiece(int place, BlockPieceTypes type)
{
    if (place >= 0 && place < Places && PieceAt(place) == BlockPieceTypes::None && BlockShapes::Exists(type))
        _pieces[static_cast<std::size_t>(place)] = type;
}
