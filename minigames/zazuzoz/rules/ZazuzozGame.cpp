#include "minigames/zazuzoz/rules/ZazuzozGame.h"

#include <algorithm>

bool ZazuzozGame::Fits(int place, BlockCell corner) const
{
    return PieceAt(place) != BlockPieceTypes::None && _board.Fits(BlockShapes::Of(PieceAt(place)), corner);
}

bool ZazuzozGame::FitsSomewhere(int place) const
{
    return PieceAt(place) != BlockPieceTypes::None && _board.FitsSomewhere(BlockShapes::Of(PieceAt(place)));
}

bool ZazuzozGame::HasPieces() const { return std::ranges::any_of(_pieces, &BlockShapes::Exists); }

bool ZazuzozGame::IsLost() const { return HasPieces() && !FitsSomewhere(0) && !FitsSomewhere(1) && !FitsSomewhere(2); }

std::optional<ZazuzozClear> ZazuzozGame::Place(int place, BlockCell corner)
{
    _board.Place(BlockShapes::Of(PieceAt(place)), corner);
    _pieces[static_cast<std::size_t>(place)] = BlockPieceTypes::None;
    auto clear = ClearMatches();
    if (!clear)
        MatchStreakCount = 0;
    return clear;
}

void ZazuzozGame::Deal() { Offer(_dealer.SpawnPieces(_board)); }

void ZazuzozGame::Shuffle() { Offer(_dealer.ShufflePieces(_board, {_pieces.begin(), _pieces.end()})); }

void ZazuzozGame::DealAfterRevive() { Offer(_dealer.SpawnPiecesAfterRevive(_board)); }

void ZazuzozGame::Offer(const ZazuzozDealer::Set& set) { std::ranges::copy(set, _pieces.begin()); }

std::vector<ZazuzozFall> ZazuzozGame::ShiftDownBlocks()
{
    std::vector<ZazuzozFall> falls;
    BlockBoard fallen(ZazuzozMatches::Size, ZazuzozMatches::Size);
    for (int column = 0; column < ZazuzozMatches::Size; ++column)
        for (int row = 0, lowest = 0; row < ZazuzozMatches::Size; ++row)
        {
            if (!_board.IsFilled({column, row}))
                continue;
            if (row != lowest)
                falls.push_back({{column, row}, {column, lowest}});
            fallen.Fill({column, lowest++});
        }
    _board = fallen;
    return falls;
}

std::optional<ZazuzozClear> ZazuzozGame::ClearMatches()
{
    ZazuzozClear clear{.matches = ZazuzozMatches::FindMatches(_board)};
    if (clear.matches.empty())
        return {};

    clear.streak = ++MatchStreakCount;
    const int count = static_cast<int>(clear.matches.size());
    const int bonuses = count - 1 + clear.streak - 1;
    clear.points = 2 * ZazuzozMatches::Size * count + 10 * bonuses;
    clear.crystals = 4 * count + 5 * bonuses;

    BlockBoard left(ZazuzozMatches::Size, ZazuzozMatches::Size);
    for (int row = 0; row < ZazuzozMatches::Size; ++row)
        for (int column = 0; column < ZazuzozMatches::Size; ++column)
        {
            const BlockCell cell{column, row};
            const auto holdsIt = [cell](const auto& match) { return std::ranges::count(match, cell) > 0; };
            if (_board.IsFilled(cell) && std::ranges::none_of(clear.matches, holdsIt))
                left.Fill(cell);
        }
    _board = left;
    return clear;
}

void ZazuzozGame::PutBlock(BlockCell cell)
{
    if (_board.Contains(cell))
        _board.Fill(cell);
}

void ZazuzozGame::PutPiece(int place, BlockPieceTypes type)
{
    if (place >= 0 && place < Places && BlockShapes::Exists(type))
        _pieces[static_cast<std::size_t>(place)] = type;
}
