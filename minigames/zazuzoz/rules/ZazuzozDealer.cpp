#include "minigames/zazuzoz/rules/ZazuzozDealer.h"

#include <algorithm>
#include <array>

#include "minigames/blockpuzzle/rules/BlockWeights.h"
#include "minigames/zazuzoz/rules/ZazuzozMatches.h"

namespace
{
using enum BlockPieceTypes;
using Weight = BlockWeight;

constexpr int Places = 3;

// A draw runs through them in this order.
constexpr std::array Weights{Weight{SingleBlock, 10.7f},
                             Weight{HorizontalTwoBlocks, 8.5f},
                             Weight{HorizontalThreeBlocks, 7.9f},
                             Weight{HorizontalFourBlocks, 5.5f},
                             Weight{HorizontalFiveBlocks, 2.4f},
                             Weight{VerticalTwoBlocks, 6.7f},
                             Weight{VerticalThreeBlocks, 9.1f},
                             Weight{VerticalFourBlocks, 6.7f},
                             Weight{VerticalFiveBlocks, 2.4f},
                             Weight{ShortL2x2Blocks0Degree, 3},
                             Weight{ShortL2x2Blocks90Degree, 3.6f},
                             Weight{ShortL2x2Blocks180Degree, 4.8f},
                             Weight{ShortL2x2Blocks270Degree, 3},
                             Weight{ShortL3x3Blocks0Degree, 1.8f},
                             Weight{ShortL3x3Blocks90Degree, 1.2f},
                             Weight{ShortL3x3Blocks180Degree, 1.8f},
                             Weight{ShortL3x3Blocks270Degree, 1.2f},
                             Weight{Square2x2Blocks, 12.7f},
                             Weight{Square3x3Blocks, 7}};

bool Fits(const BlockBoard& board, BlockPieceTypes type) { return board.FitsSomewhere(BlockShapes::Of(type)); }
} // namespace

ZazuzozDealer::Set ZazuzozDealer::SpawnPieces(const BlockBoard& board)
{
    Begin();
    while (_set.size() < Places)
        AddRandomPiece();
    if (std::ranges::none_of(_set, [&](BlockPieceTypes type) { return Fits(board, type); }))
        _set[Below(Places)] = SingleBlock;
    return _set;
}

ZazuzozDealer::Set ZazuzozDealer::ShufflePieces(const BlockBoard& board, const Set& old)
{
    Begin();
    for (const BlockPieceTypes type : old)
        RemoveFromSpawnable(type);

    const BlockPieceTypes first = FindSpawnable([&](BlockPieceTypes type) { return Fits(board, type); });
    _set.push_back(first != None ? first : SingleBlock);
    RemoveFromSpawnable(_set.front());
    while (_set.size() < Places)
        AddRandomPiece();
    return _set;
}

ZazuzozDealer::Set ZazuzozDealer::SpawnPiecesAfterRevive(const BlockBoard& board, bool& isAssisted)
{
    Begin();
    while (_set.size() < Places)
        AddRandomPiece();
    for (BlockPieceTypes& piece : _set)
    {
        if (Fits(board, piece))
            continue;
        isAssisted = true;
        piece = FindSpawnable([&](BlockPieceTypes type) { return ZazuzozMatches::IsPieceMatchable(board, type); });
        if (piece == None)
            piece = FindSpawnable([&](BlockPieceTypes type) { return Fits(board, type); });
        if (piece == None)
            piece = SingleBlock;
        RemoveFromSpawnable(piece);
    }
    return _set;
}

void ZazuzozDealer::Begin()
{
    _set.clear();
    _spawnable.clear();
    for (int type = 1; type <= BlockShapes::Count; ++type)
        _spawnable.push_back(static_cast<BlockPieceTypes>(type));
}

void ZazuzozDealer::AddRandomPiece()
{
    CheckForRepetitiveLPieces();
    _set.push_back(GetRandomSpawnablePieceType());
    RemoveFromSpawnable(_set.back());
}

// Two angles of a size are enough.
void ZazuzozDealer::CheckForRepetitiveLPieces()
{
    for (const auto& [first, last] : {std::pair{ShortL2x2Blocks0Degree, ShortL2x2Blocks270Degree},
                                      std::pair{ShortL3x3Blocks0Degree, ShortL3x3Blocks270Degree}})
    {
        const auto isAngle = [first, last](BlockPieceTypes type) { return type >= first && type <= last; };
        if (std::ranges::count_if(_set, isAngle) >= 2)
            std::erase_if(_spawnable, isAngle);
    }
}

BlockPieceTypes ZazuzozDealer::GetRandomSpawnablePieceType()
{
    BlockPieceTypes type;
    do
        type = DrawByWeight(Weights, _random(), [](BlockPieceTypes) { return true; });
    while (std::ranges::count(_set, type) > 0);
    return type != None ? type : _spawnable[Below(_spawnable.size())];
}

BlockPieceTypes ZazuzozDealer::FindSpawnable(const Condition& isWanted)
{
    std::vector<BlockPieceTypes> wanted;
    std::ranges::copy_if(_spawnable, std::back_inserter(wanted), isWanted);
    return wanted.empty() ? None : wanted[Below(wanted.size())];
}

std::size_t ZazuzozDealer::Below(std::size_t count)
{
    return std::min(count - 1, static_cast<std::size_t>(_random() * static_cast<float>(count)));
}
