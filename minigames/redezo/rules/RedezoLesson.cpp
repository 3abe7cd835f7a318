#include "minigames/redezo/rules/RedezoLesson.h"

#include <string_view>

namespace
{
using enum BlockPieceTypes;

constexpr std::string_view BlockLetters = "bgpry"; // by the blocks' numbers
constexpr char Closed = '#';
constexpr char Target = '*';

struct Step
{
    std::array<std::string_view, RedezoGame::Rows> rows; // from the top: a block's letter, open '.', '#' or '*'
    std::string_view tenthColumn;                          // of a wider board, from the bottom
    RedezoDealer::Set pieces;
};

constexpr std::array LessonSteps{
    Step{{"#########", "#########", "####**###", "####**###", "####..###", "####..###", "####..###", "####..###",
          "####..###", "rrrb..ybg", "grbb..ybb"},
         "rg",
         {ShortT180Degree, Square2x2Blocks, HorizontalFourBlocks}},
    Step{{"*########", "*########", "*########", "*########", ".########", ".########", ".rrr###r#", ".yr#bbrrr",
          ".yyyrbb#y", ".##rrrbby", ".ggggbbyy"},
         "gggg",
         {LongJ0Degree, VerticalFourBlocks, VerticalS}},
    Step{{"#########", "#########", "#########", "#########", "#########", "#########", "#####rrr#", "ppyyy#rbb",
          "pp**yrbbr", "y**pprrrr", "yyyppr##r"},
         "gggg",
         {HorizontalFourBlocks, HorizontalS, LongJ0Degree}}};

char SignAt(const Step& step, BlockCell cell)
{
    const auto row = static_cast<std::size_t>(cell.row);
    if (cell.column >= RedezoGame::Columns)
        return row < step.tenthColumn.size() ? step.tenthColumn[row] : Closed;
    return cell.row < RedezoGame::Rows ? step.rows[step.rows.size() - 1 - row][static_cast<std::size_t>(cell.column)] : Closed;
}
} // namespace

void RedezoLesson::LayOut(RedezoGame& game, int step)
{
    game.Clear();
    const Step& lesson = LessonSteps.at(static_cast<std::size_t>(step));
    for (int row = 0; row < game.Board().Height(); ++row)
        for (int column = 0; column < game.Board().Width(); ++column)
        {
            const BlockCell cell{column, row};
            const char sign = SignAt(lesson, cell);
            const std::size_t block = BlockLetters.find(sign);
            if (sign == Closed)
                game.Close(cell);
            if (block != std::string_view::npos)
                game.PutBlock(cell, static_cast<RedezoBlockTypes>(block + 1));
        }
    for (int place = 0; const BlockPieceTypes type : lesson.pieces)
        game.PutPiece(place++, type);
}

std::vector<BlockCell> RedezoLesson::TargetsOf(int step)
{
    std::vector<BlockCell> targets;
    for (int row = 0; row < RedezoGame::Rows; ++row)
        for (int column = 0; column < RedezoGame::Columns; ++column)
            if (SignAt(LessonSteps.at(static_cast<std::size_t>(step)), {column, row}) == Target)
                targets.push_back({column, row});
    return targets;
}
