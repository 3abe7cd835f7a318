/*
 * Converts between cells of the board and points in the world, and looks up sprites, shades and
 * saved names by color. PlaceOf and CellAt are opposites over the same FirstCell and Pitch, so a
 * change to either constant keeps them in step.
 */
#include "minigames/blast/board/BlastMeasures.h"

#include <array>
#include <cmath>

namespace
{
struct Look
{
    const char* name;
    Color light;
    Color dark;
};

// By the colors' numbers. Without a color it is cyan.
constexpr std::array Looks{Look{"cyan", Color::FromHex(0x4CBCE7), Color::FromHex(0x276076)},
                           Look{"blue", Color::FromHex(0x4C6AE7), Color::FromHex(0x273676)},
                           Look{"green", Color::FromHex(0x34A944), Color::FromHex(0x1B5623)},
                           Look{"purple", Color::FromHex(0x875ACE), Color::FromHex(0x452E69)},
                           Look{"red", Color::FromHex(0xD43838), Color::FromHex(0x6C1D1D)},
                           Look{"yellow", Color::FromHex(0xE7AC30), Color::FromHex(0x765818)},
                           Look{"cyan", Color::FromHex(0x4CBCE7), Color::FromHex(0x276076)},
                           Look{"orange", Color::FromHex(0xFF6600), Color::FromHex(0x823400)}};

// The color's number is the index, so the table must keep the order of the enum; a number outside
// it throws.
const Look& LookOf(MinigameBlastBlockTypes color) { return Looks.at(static_cast<std::size_t>(color)); }

constexpr const char* SavedPrefix = "minigame-blast-block-";
} // namespace

Vector2 BlastMeasures::PlaceOf(BlockCell cell)
{
    // Cell places are middles, not edges: column 0 lies at x -4.17 and column 7 at -4.17 + 7 *
    // 1.1925 = 4.1775.
    return FirstCell + Vector2{static_cast<float>(cell.column), static_cast<float>(cell.row)} * Pitch;
}

BlockCell BlastMeasures::CellAt(Vector2 world)
{
    const Vector2 cell = (world - FirstCell) / Pitch;
    // Adding a half before floor rounds to the nearest cell, below zero too. At -0.7 cells this
    // gives -1, which is off the board, where a plain cast would give 0 and pull the point onto
    // it.
    return {static_cast<int>(std::floor(cell.x + 0.5f)), static_cast<int>(std::floor(cell.y + 0.5f))};
}

Vector2 BlastMeasures::MiddleOf(const BlockBoard::Lines& lines)
{
    constexpr float middle = (BlastGame::Size - 1) / 2.0f;
    Vector2 sum;
    for (const int row : lines.rows)
        sum += {middle, static_cast<float>(row)};
    for (const int column : lines.columns)
        sum += {static_cast<float>(column), middle};
    // The average of the lines' middles, worked out in cells and turned into world units last. On
    // a board of eight, row 2 and column 5 give (3.5, 2) + (5, 3.5), halved to (4.25, 2.75). There
    // must be at least one line, as their count is the divisor.
    return FirstCell + sum / static_cast<float>(lines.Count()) * Pitch;
}

Sprite BlastMeasures::BlockOf(MinigameBlastBlockTypes color) { return std::string("blast/block_") + LookOf(color).name; }
Color BlastMeasures::LightOf(MinigameBlastBlockTypes color) { return LookOf(color).light; }
Color BlastMeasures::DarkOf(MinigameBlastBlockTypes color) { return LookOf(color).dark; }
std::string BlastMeasures::SavedNameOf(MinigameBlastBlockTypes color) { return std::string(SavedPrefix) + LookOf(color).name; }

MinigameBlastBlockTypes BlastMeasures::FromSavedName(const std::string& name)
{
    // Entry 0 is left out because it shares its name with entry 6, and a saved cyan block must
    // come back as a real color.
    for (int i = 1; i < static_cast<int>(Looks.size()); ++i)
        if (SavedNameOf(static_cast<MinigameBlastBlockTypes>(i)) == name)
            return static_cast<MinigameBlastBlockTypes>(i);
    return MinigameBlastBlockTypes::Blue;
}
