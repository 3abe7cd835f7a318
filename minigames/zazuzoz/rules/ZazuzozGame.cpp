#include "minigames/zazuzoz/rules/ZazuzozGame.h"

#include <algorithm>

std::optional<ZazuzozClear> ZazuzozGame::Place(int place, BlockCell corner)
{
    _board.Place(BlockShapes::Of(TakePiece(place)), corner);
    auto clear = ClearMatches();
    if (!clear)
        MatchStreakCount = 0;
    return clear;
}

void ZazuzozGame::SpawnPieces() { Offer(_dealer.SpawnPieces(_board)); }

void ZazuzozGame::ShufflePieces() { Offer(_dealer.ShufflePieces(_board, {_pieces.begin(), _pieces.end()})); }

void ZazuzozGame::SpawnPiecesAfterRevive()
{
    bool isAssisted = false;
    Offer(_dealer.SpawnPiecesAfterRevive(_board, isAssisted));
    OccuredAssistCount += isAssisted;
}

void ZazuzozGame::Clear()
{
    BlockPuzzleGame::Clear();
    MatchStreakCount = 0;
}

void ZazuzozGame::Offer(const ZazuzozDealer::Set& set) { std::ranges::copy(set, _pieces.begin()); }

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

    for (const auto& match : clear.matches)
        for (const BlockCell cell : match)
            _board.Free(cell);
    return clear;
}

void ZazuzozGame::PutBlock(BlockCell cell)
{
    if (_board.Contains(cell))
        _board.Fill(cell);
}
