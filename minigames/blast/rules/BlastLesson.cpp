/*
 * Sets up a ready-made board for a step: it clears the game, reads a picture made of letters cell
 * by cell, closing or filling as it goes, and offers one piece in the middle place. The goal cells
 * are written down separately, so they must be changed together with the pictures.
 */
#include "minigames/blast/rules/BlastLesson.h"

#include <string_view>

namespace
{
using enum MinigameBlastBlockTypes;

struct Board
{
    std::array<std::string_view, BlastGame::Size> rows; // from the top: a color's letter, open '.', closed '#'
    BlockPieceTypes piece;
    MinigameBlastBlockTypes color;
};

constexpr std::array Boards{
    Board{{"###rrr##", "###ooo##", "###yyy##", "###ggg##", "###...##", "###ccc##", "###bbb##", "###ppp##"},
          BlockPieceTypes::HorizontalThreeBlocks, Orange},
    Board{{"########", "########", "ro.ygcbp", "ro.ygcbp", "ro.ygcbp", "########", "########", "########"},
          BlockPieceTypes::VerticalThreeBlocks, Orange},
    Board{{"...rr...", "...rr...", "...yy...", "rry..yrr", "rry..yrr", "...yy...", "...rr...", "...rr..."},
          BlockPieceTypes::Square2x2Blocks, Blue}};

constexpr std::string_view ColorLetters = "bgpryco"; // by the colors' numbers
} // namespace

int BlastLesson::LayOut(BlastGame& game, int step)
{
    game.Clear();
    const Board& board = Boards.at(static_cast<std::size_t>(step));
    int blocks = 0;
    for (int row = 0; row < BlastGame::Size; ++row)
        for (int column = 0; column < BlastGame::Size; ++column)
        {
            // Pictures start at the top, but row 0 is the lowest: it reads rows[7].
            const char sign = board.rows[static_cast<std::size_t>(BlastGame::Size - 1 - row)][static_cast<std::size_t>(column)];
            const std::size_t color = ColorLetters.find(sign);
            if (sign == '#')
                game.Close({column, row});
            if (color == std::string_view::npos)
                continue;
            // The + 1 skips None: 'r' has index 3, and Red is 4.
            game.PutBlock({column, row}, static_cast<MinigameBlastBlockTypes>(color + 1));
            ++blocks;
        }
    game.Offer(1, board.piece, board.color);
    return blocks;
}

BlockCell BlastLesson::GoalOf(int step)
{
    // The gap of step 0 is columns 3 to 5 of row 3; that of step 1 is column 2, rows 3 to 5.
    return step == 0 ? BlockCell{3, 3} : BlockCell{2, 3};
}
