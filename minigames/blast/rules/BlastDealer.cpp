/*
 * Picks shapes by weighted chance and by simulated play. A bundle comes from weighted draws, is
 * scored by random games on copies of the board, and the best of several bundles is dealt. The
 * helper searches look instead for a single shape that fits or completes a line, first among the
 * frequent shapes by weight, then among the rare ones in a fixed order. Both ways respect the
 * spawnable flags, so a caller that wants shapes left out must set these before it asks.
 */
#include "minigames/blast/rules/BlastDealer.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "minigames/blockpuzzle/rules/BlockWeights.h"

namespace
{
using enum BlockPieceTypes;
using Weight = BlockWeight;

// A draw runs through them in this order.
constexpr std::array DefaultWeights{
    Weight{SingleBlock, 0.48f}, Weight{HorizontalTwoBlocks, 4.2f}, Weight{HorizontalThreeBlocks, 6.54f},
    Weight{HorizontalFourBlocks, 2.6f}, Weight{HorizontalFiveBlocks, 11.39f}, Weight{VerticalTwoBlocks, 4.44f},
    Weight{VerticalThreeBlocks, 1.53f}, Weight{VerticalFourBlocks, 6.79f}, Weight{VerticalFiveBlocks, 0.97f},
    Weight{ShortL2x2Blocks0Degree, 0.24f}, Weight{ShortL2x2Blocks90Degree, 4.85f},
    Weight{ShortL2x2Blocks180Degree, 1.21f}, Weight{ShortL2x2Blocks270Degree, 0.97f},
    Weight{ShortL3x3Blocks0Degree, 0.16f}, Weight{ShortL3x3Blocks90Degree, 0.73f},
    Weight{ShortL3x3Blocks180Degree, 11.39f}, Weight{ShortL3x3Blocks270Degree, 0.89f}, Weight{Square2x2Blocks, 5.33f},
    Weight{Square3x3Blocks, 7.51f}, Weight{HorizontalS, 1.62f}, Weight{HorizontalZ, 0.08f}, Weight{VerticalS, 1.13f},
    Weight{VerticalZ, 0.4f}, Weight{LongJ0Degree, 5.25f}, Weight{LongJ90Degree, 0.57f}, Weight{LongJ180Degree, 1.37f},
    Weight{LongJ270Degree, 0.4f}, Weight{LongL0Degree, 1.29f}, Weight{LongL90Degree, 0.65f},
    Weight{LongL180Degree, 0.73f}, Weight{LongL270Degree, 0.48f}, Weight{ShortT0Degree, 4.85f},
    Weight{ShortT90Degree, 0.4f}, Weight{ShortT180Degree, 0.65f}, Weight{ShortT270Degree, 0.89f},
    Weight{LeftDiagonalTwoBlocks, 0.48f}, Weight{LeftDiagonalThreeBlocks, 0.16f},
    Weight{RightDiagonalTwoBlocks, 0.57f}, Weight{RightDiagonalThreeBlocks, 0.08f},
    Weight{HorizontalRectangle, 3.31f}, Weight{VerticalRectangle, 2.42f}};

// Helpers: the frequent ones are drawn by weight, then the rare ones are tried in their order.
constexpr std::array FrequentHelpers{
    HorizontalTwoBlocks, HorizontalThreeBlocks, HorizontalFourBlocks, HorizontalFiveBlocks, VerticalTwoBlocks,
    VerticalFourBlocks, ShortL2x2Blocks90Degree, ShortL3x3Blocks180Degree, Square2x2Blocks, Square3x3Blocks,
    LongJ0Degree, ShortT0Degree, HorizontalRectangle, VerticalRectangle};
// SingleBlock stands last, so it is given only when no other rare shape helps.
constexpr std::array RareHelpers{
    HorizontalS, VerticalThreeBlocks, LongJ180Degree, LongL0Degree, ShortL2x2Blocks180Degree, VerticalS,
    VerticalFiveBlocks, ShortL2x2Blocks270Degree, ShortT270Degree, LongL180Degree, ShortL3x3Blocks270Degree,
    ShortL3x3Blocks90Degree, LongL90Degree, ShortT180Degree, LongJ90Degree, LongL270Degree, VerticalZ, LongJ270Degree,
    ShortT90Degree, ShortL2x2Blocks0Degree, ShortL3x3Blocks0Degree, HorizontalZ, LeftDiagonalTwoBlocks,
    RightDiagonalTwoBlocks, LeftDiagonalThreeBlocks, RightDiagonalThreeBlocks, SingleBlock};

constexpr int Tries = 20;

// To place, one fitting spot anywhere is enough. To match, the corners for the shape are tried
// until one would complete at least one row or column; the board itself isn't changed.
bool Helps(const BlockBoard& board, BlockPieceTypes type, bool isToMatch)
{
    const BlockShape& shape = BlockShapes::Of(type);
    if (!isToMatch)
        return board.FitsSomewhere(shape);
    return std::ranges::any_of(board.CornersFor(shape), [&](BlockCell corner)
    { return board.FindMatchesWith(shape, corner).Count() > 0; });
}
} // namespace

// An index from 0 to count - 1. The min catches a random value of exactly 1: with a count of 8
// that gives 8, which becomes 7. The count must be at least 1, since 0 would give -1.
int BlastDealer::Below(int count) const
{
    return std::min(count - 1, static_cast<int>(_random() * static_cast<float>(count)));
}

BlockPieceTypes BlastDealer::GetRandomSpawnablePieceType() const
{
    return DrawByWeight(DefaultWeights, _random(), [this](BlockPieceTypes type) { return IsSpawnable(type); });
}

// The three are drawn independently, so a bundle can hold the same shape twice. A draw can yield
// None while other shapes are still spawnable, so it is repeated until it gives a shape; at least
// one weighted shape must therefore be spawnable, or the loop doesn't end.
BlastDealer::Bundle BlastDealer::CreateRandomBundle() const
{
    Bundle bundle;
    for (BlockPieceTypes& type : bundle)
        do
            type = GetRandomSpawnablePieceType();
        while (type == None);
    return bundle;
}

BlastDealer::Bundle BlastDealer::StartFindBundleAlgorithm(const BlockBoard& board) const
{
    Bundle best = CreateRandomBundle();
    int bestScore = FindBundleAlgorithm(board, best);
    // Below(8) gives 0 to 7, so 2 to 9 rivals follow the first bundle and 3 to 10 are compared in
    // all.
    for (int others = 2 + Below(8); others > 0; --others)
    {
        const Bundle bundle = CreateRandomBundle();
        const int score = FindBundleAlgorithm(board, bundle);
        // On a tie the earlier bundle stays. A bundle that scored -1 can't replace another, but
        // the first one is dealt even at -1 if none does better.
        if (score <= bestScore)
            continue;
        best = bundle;
        bestScore = score;
    }
    return best;
}

// Play chooses its corners at random, so one run says little about a bundle; the best of the runs
// counts. With up to 10 bundles of 20 runs, a deal costs up to 200 simulated games. The result is
// -1 only if no run placed all three.
int BlastDealer::FindBundleAlgorithm(const BlockBoard& board, const Bundle& bundle) const
{
    int best = -1;
    for (int i = 0; i < Tries; ++i)
        best = std::max(best, Play(board, bundle));
    return best;
}

// Each piece goes to a random place. Who finds none waits for a line to clear. -1: not all found one.
int BlastDealer::Play(BlockBoard board, const Bundle& bundle) const
{
    int score = 0;
    std::array<bool, 3> isPlaced{};
    // The exchange reads the flag and resets it, so another pass runs only after one that cleared
    // a line. Without a clear the board has only become fuller, and a piece that found no room
    // won't find any now. The loop ends because each clear uses up a piece.
    for (bool hasCleared = true; std::exchange(hasCleared, false);)
        for (std::size_t i = 0; i < bundle.size(); ++i)
        {
            const BlockShape& shape = BlockShapes::Of(bundle[i]);
            const std::vector<BlockCell> corners = isPlaced[i] ? std::vector<BlockCell>{} : board.CornersFor(shape);
            if (corners.empty())
                continue;
            isPlaced[i] = true;
            board.Place(shape, corners[static_cast<std::size_t>(Below(static_cast<int>(corners.size())))]);
            // Clearing before the next piece is tried lets that piece use the freed cells.
            const BlockBoard::Lines lines = board.FindMatches();
            board.Clear(lines);
            hasCleared = hasCleared || lines.Count() > 0;
            // A point for each block plus 2 to the power of the lines: a piece of 4 blocks scores
            // 4 + 1 = 5 without a line and 4 + 4 = 8 with two.
            score += static_cast<int>(shape.cells.size()) + (1 << lines.Count());
        }
    return std::ranges::all_of(isPlaced, std::identity{}) ? score : -1;
}

BlockPieceTypes BlastDealer::FindPlaceableHelper(const BlockBoard& board) const
{
    const BlockPieceTypes frequent = FindFrequentHelper(board, Need::Place);
    return frequent != None ? frequent : FindRareHelper(board, Need::Place);
}

// A frequent shape that merely fits goes before a rare one that would complete a line: if only
// HorizontalS could complete one but Square2x2Blocks fits, a frequent shape is given.
BlockPieceTypes BlastDealer::FindMatchableHelper(const BlockBoard& board) const
{
    if (const auto type = FindFrequentHelper(board, Need::Match); type != None)
        return type;
    if (const auto type = FindFrequentHelper(board, Need::Place); type != None)
        return type;
    const BlockPieceTypes rare = FindRareHelper(board, Need::Match);
    return rare != None ? rare : FindRareHelper(board, Need::Place);
}

BlockPieceTypes BlastDealer::FindFrequentHelper(const BlockBoard& board, Need need) const
{
    std::vector<Weight> left;
    // Filtered from DefaultWeights, so that each helper keeps its weight and its position in the
    // draw.
    std::ranges::copy_if(DefaultWeights, std::back_inserter(left),
                         [](const Weight& entry) { return std::ranges::find(FrequentHelpers, entry.type) != FrequentHelpers.end(); });
    while (!left.empty())
    {
        const BlockPieceTypes type =
            DrawByWeight(left, _random(), [this](BlockPieceTypes one) { return IsSpawnable(one); });
        // A shape that doesn't help is struck from the list and the next draw is among the rest,
        // so each is tested at most once. A draw of None ends the search at once.
        if (type == None || Helps(board, type, need == Need::Match))
            return type;
        std::erase_if(left, [type](const Weight& entry) { return entry.type == type; });
    }
    return None;
}

// No chance is involved: the same board and the same flags give the same shape.
BlockPieceTypes BlastDealer::FindRareHelper(const BlockBoard& board, Need need) const
{
    const auto helper = std::ranges::find_if(RareHelpers, [&](BlockPieceTypes type)
    { return IsSpawnable(type) && Helps(board, type, need == Need::Match); });
    return helper == RareHelpers.end() ? None : *helper;
}
