#include "minigames/redezo/rules/RedezoDealer.h"

#include <algorithm>

#include "minigames/blockpuzzle/rules/BlockWeights.h"

namespace
{
using enum BlockPieceTypes;
using Weight = BlockWeight;

// A draw runs through them in this order.
constexpr std::array Weights{
    Weight{HorizontalFourBlocks, 7.2465873f}, Weight{VerticalFourBlocks, 7.2465873f}, Weight{HorizontalS, 7.2984524f},
    Weight{HorizontalZ, 6.9478445f}, Weight{VerticalS, 7.2984524f}, Weight{VerticalZ, 6.9478445f},
    Weight{ShortT0Degree, 3.5050414f}, Weight{ShortT90Degree, 3.5050414f}, Weight{ShortT180Degree, 3.5050414f},
    Weight{ShortT270Degree, 3.5050414f}, Weight{LongJ0Degree, 3.5527573f}, Weight{LongJ90Degree, 3.5527573f},
    Weight{LongJ180Degree, 3.5527573f}, Weight{LongJ270Degree, 3.5527573f}, Weight{LongL0Degree, 3.600473f},
    Weight{LongL90Degree, 3.600473f}, Weight{LongL180Degree, 3.600473f}, Weight{LongL270Degree, 3.600473f},
    Weight{Square2x2Blocks, 14.381146f}};

// When a drawn shape doesn't fit, these are tried in this order.
constexpr std::array Helpers{
    VerticalFourBlocks, Square2x2Blocks, ShortT0Degree, ShortT90Degree, ShortT180Degree, ShortT270Degree, HorizontalS,
    HorizontalZ, VerticalS, VerticalZ, LongJ0Degree, LongJ90Degree, LongJ180Degree, LongJ270Degree, LongL0Degree,
    LongL90Degree, LongL180Degree, LongL270Degree, HorizontalFourBlocks};

bool Fits(const BlockBoard& board, BlockPieceTypes type)
{
    return type != None && board.FitsSomewhere(BlockShapes::Of(type));
}
} // namespace

RedezoDealer::Set RedezoDealer::SpawnPieces() const
{
    Set set;
    std::ranges::generate(set, [this] { return GetRandomSpawnablePieceType(); });
    return set;
}

RedezoDealer::Set RedezoDealer::ShufflePieces(const BlockBoard& board, const Set& old)
{
    const auto fits = [&board](BlockPieceTypes type) { return Fits(board, type); };
    _taken.assign(old.begin(), old.end());

    Set set{FindPlaceable(board), GetRandomSpawnablePieceType(), GetRandomSpawnablePieceType()};
    const auto backup = std::ranges::find_if(old, fits);
    if (backup != old.end() && std::ranges::none_of(set, fits))
        set[0] = *backup;
    return set;
}

BlockPieceTypes RedezoDealer::FindPlaceable(const BlockBoard& board) const
{
    const BlockPieceTypes drawn = GetRandomSpawnablePieceType();
    if (Fits(board, drawn))
        return drawn;
    const auto helper = std::ranges::find_if(Helpers, [&](BlockPieceTypes type)
    { return IsSpawnable(type) && Fits(board, type); });
    return helper != Helpers.end() ? *helper : GetRandomSpawnablePieceType();
}

// A draw that falls on what can't be had is repeated, so the others keep their shares.
BlockPieceTypes RedezoDealer::GetRandomSpawnablePieceType() const
{
    BlockPieceTypes type;
    do
        type = DrawByWeight(Weights, _random(), [](BlockPieceTypes) { return true; });
    while (type == None || !IsSpawnable(type));
    return type;
}

bool RedezoDealer::IsSpawnable(BlockPieceTypes type) const { return std::ranges::count(_taken, type) == 0; }
