#include "minigames/redezo/rules/MinigameRedezoPieceTypes.h"

#include <algorithm>
#include <array>

namespace
{
using enum BlockPieceTypes;
using RedezoBlockTypes::Blue, RedezoBlockTypes::Green, RedezoBlockTypes::Purple, RedezoBlockTypes::Red,
    RedezoBlockTypes::Yellow;

struct Piece
{
    BlockPieceTypes type;
    RedezoBlockTypes block;
};

// In the order of their numbers.
constexpr std::array Pieces{
    Piece{HorizontalFourBlocks, Green},
    Piece{VerticalFourBlocks, Green},
    Piece{HorizontalS, Blue},
    Piece{HorizontalZ, Blue},
    Piece{VerticalS, Blue},
    Piece{VerticalZ, Blue},
    Piece{ShortT0Degree, Red},
    Piece{ShortT90Degree, Red},
    Piece{ShortT180Degree, Red},
    Piece{ShortT270Degree, Red},
    Piece{LongJ0Degree, Yellow},
    Piece{LongJ90Degree, Yellow},
    Piece{LongJ180Degree, Yellow},
    Piece{LongJ270Degree, Yellow},
    Piece{LongL0Degree, Yellow},
    Piece{LongL90Degree, Yellow},
    Piece{LongL180Degree, Yellow},
    Piece{LongL270Degree, Yellow},
    Piece{Square2x2Blocks, Purple},
    Piece{SingleBlock, Green},
    Piece{HorizontalTwoBlocks, Green},
    Piece{HorizontalThreeBlocks, Green},
    Piece{HorizontalFiveBlocks, Green},
    Piece{VerticalTwoBlocks, Green},
    Piece{VerticalThreeBlocks, Green},
    Piece{VerticalFiveBlocks, Green},
    Piece{LeftDiagonalTwoBlocks, Blue},
    Piece{LeftDiagonalThreeBlocks, Blue},
    Piece{LeftDiagonalFourBlocks, Blue},
    Piece{RightDiagonalTwoBlocks, Blue},
    Piece{RightDiagonalThreeBlocks, Blue},
    Piece{RightDiagonalFourBlocks, Blue},
    Piece{ShortL2x2Blocks0Degree, Yellow},
    Piece{ShortL2x2Blocks90Degree, Yellow},
    Piece{ShortL2x2Blocks180Degree, Yellow},
    Piece{ShortL2x2Blocks270Degree, Yellow},
    Piece{ShortL3x3Blocks0Degree, Yellow},
    Piece{ShortL3x3Blocks90Degree, Yellow},
    Piece{ShortL3x3Blocks180Degree, Yellow},
    Piece{ShortL3x3Blocks270Degree, Yellow},
    Piece{LongT0Degree, Red},
    Piece{LongT90Degree, Red},
    Piece{LongT180Degree, Red},
    Piece{LongT270Degree, Red},
    Piece{U0Degree, Red},
    Piece{U90Degree, Red},
    Piece{U180Degree, Red},
    Piece{U270Degree, Red},
    Piece{Square3x3Blocks, Purple},
    Piece{HorizontalRectangle, Purple},
    Piece{VerticalRectangle, Purple},
    Piece{Plus, Red},
};

auto Find(BlockPieceTypes type) { return std::ranges::find(Pieces, type, &Piece::type); }
} // namespace

int32_t MinigameRedezoPieceTypes::NumberOf(BlockPieceTypes type)
{
    const auto piece = Find(type);
    return piece == Pieces.end() ? 0 : static_cast<int32_t>(piece - Pieces.begin()) + 1;
}

BlockPieceTypes MinigameRedezoPieceTypes::FromNumber(int32_t number)
{
    const bool exists = number >= 1 && number <= static_cast<int32_t>(Pieces.size());
    return exists ? Pieces[static_cast<std::size_t>(number - 1)].type : BlockPieceTypes::None;
}

RedezoBlockTypes MinigameRedezoPieceTypes::BlockOf(BlockPieceTypes type)
{
    const auto piece = Find(type);
    return piece == Pieces.end() ? RedezoBlockTypes::None : piece->block;
}
