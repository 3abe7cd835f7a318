/*
 * Gives each block color its sprite, its shades and its name in saved games, all from one table
 * indexed by the color's number. Reading a saved name goes through the same table and compares the
 * names it would write.
 */
#include "minigames/blast/board/BlastColors.h"

#include <array>

namespace
{
struct Look
{
    const char* name;
    Color light;
    Color dark;
    Color chips;
};

// By the colors' numbers. Without a color it is cyan.
constexpr Look Cyan{"cyan", Color::FromHex(0x4CBCE7), Color::FromHex(0x276076), Color::FromHex(0x5ACFF0)};
// The order must follow the numbers of the enum, since LookOf uses them as indexes. Entries 0 and
// 6 are both cyan.
constexpr std::array Looks{
    Cyan,
    Look{"blue", Color::FromHex(0x4C6AE7), Color::FromHex(0x273676), Color::FromHex(0x597EFD)},
    Look{"green", Color::FromHex(0x34A944), Color::FromHex(0x1B5623), Color::FromHex(0x23AB28)},
    Look{"purple", Color::FromHex(0x875ACE), Color::FromHex(0x452E69), Color::FromHex(0xAD72FF)},
    Look{"red", Color::FromHex(0xD43838), Color::FromHex(0x6C1D1D), Color::FromHex(0xFA3F25)},
    Look{"yellow", Color::FromHex(0xE7AC30), Color::FromHex(0x765818), Color::FromHex(0xF8C63F)},
    Cyan,
    Look{"orange", Color::FromHex(0xFF6600), Color::FromHex(0x823400), Color::FromHex(0xD16311)}};

// A number beyond the table makes at() throw instead of reading past its end.
const Look& LookOf(MinigameBlastBlockTypes color) { return Looks.at(static_cast<std::size_t>(color)); }

// Prefix and table name together form the saved name, so changing either makes older saves read as
// blue.
constexpr const char* SavedPrefix = "minigame-blast-block-";
} // namespace

Sprite BlastColors::BlockOf(MinigameBlastBlockTypes color) { return std::string("blast/block_") + LookOf(color).name; }
Color BlastColors::LightOf(MinigameBlastBlockTypes color) { return LookOf(color).light; }
Color BlastColors::DarkOf(MinigameBlastBlockTypes color) { return LookOf(color).dark; }
Color BlastColors::ChipsOf(MinigameBlastBlockTypes color) { return LookOf(color).chips; }
std::string BlastColors::SavedNameOf(MinigameBlastBlockTypes color) { return std::string(SavedPrefix) + LookOf(color).name; }

MinigameBlastBlockTypes BlastColors::FromSavedName(const std::string& name)
{
    // Starting at 1 skips the entry without a color, so the cyan name gives 6 and not 0.
    for (int i = 1; i < static_cast<int>(Looks.size()); ++i)
        if (SavedNameOf(static_cast<MinigameBlastBlockTypes>(i)) == name)
            return static_cast<MinigameBlastBlockTypes>(i);
    return MinigameBlastBlockTypes::Blue;
}
