#include "minigames/blockpuzzle/rules/BlockPuzzleGame.h"

#include <algorithm>

bool BlockPuzzleGame::IsPiecePlaceable(int place, BlockCell corner) const
{
    return PieceAt(place) != BlockPieceTypes::None && _board.Fits(BlockShapes::Of(PieceAt(place)), corner);
}

bool BlockPuzzleGame::IsPiecePlaceable(int place) const
{
    return PieceAt(place) != BlockPieceTypes::None && _board.FitsSomewhere(BlockShapes::Of(PieceAt(place)));
}

bool BlockPuzzleGame::IsAnySpawnedPiecePlaceable() const
{
    return IsPiecePlaceable(0) || IsPiecePlaceable(1) || IsPiecePlaceable(2);
}

bool BlockPuzzleGame::HasPieces() const { return std::ranges::any_of(_pieces, &BlockShapes::Exists); }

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
