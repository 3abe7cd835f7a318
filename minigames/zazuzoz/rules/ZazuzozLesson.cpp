#include "minigames/zazuzoz/rules/ZazuzozLesson.h"

#include <string_view>

namespace
{
using enum BlockPieceTypes;

constexpr char Block = 'o';
constexpr char Target = '*';

struct Step
{
    std::array<std::string_view, ZazuzozMatches::Size> rows; // from the top; all else is closed
    ZazuzozDealer::Set pieces;

    char SignAt(BlockCell cell) const
    {
        return rows[rows.size() - 1 - static_cast<std::size_t>(cell.row)][static_cast<std::size_t>(cell.column)];
    }
};

const std::array LessonSteps{
    Step{{".........", ".........", ".........", ".........", "oooo*oooo",
          ".........", ".........", ".........", "........."},
         {U90Degree, SingleBlock, ShortL2x2Blocks90Degree}},
    Step{{"..o......", "..o......", "..o......", "..o......", "..*......",
          "..*......", "..*......", "..o......", "..o......"},
         {U270Degree, VerticalThreeBlocks, VerticalZ}},
    Step{{".........", ".........", ".........", "...*oo...", "...*oo...",
          "...**o...", ".........", ".........", "........."},
         {HorizontalFourBlocks, LongL90Degree, LongJ0Degree}}};

std::vector<BlockCell> CellsWith(char sign, int step)
{
    std::vector<BlockCell> cells;
    for (int row = 0; row < ZazuzozMatches::Size; ++row)
        for (int column = 0; column < ZazuzozMatches::Size; ++column)
            if (LessonSteps.at(static_cast<std::size_t>(step)).SignAt({column, row}) == sign)
                cells.push_back({column, row});
    return cells;
}
} // namespace

void ZazuzozLesson::LayOut(ZazuzozGame& game, int step)
{
    game.Clear();
    for (const BlockCell cell : CellsWith(Block, step))
        game.PutBlock(cell);
    for (const BlockCell cell : CellsWith('.', step))
        game.Close(cell);
    for (int place = 0; const BlockPieceTypes type : LessonSteps.at(static_cast<std::size_t>(step)).pieces)
        game.PutPiece(place++, type);
}

std::vector<BlockCell> ZazuzozLesson::TargetsOf(int step) { return CellsWith(Target, step); }
