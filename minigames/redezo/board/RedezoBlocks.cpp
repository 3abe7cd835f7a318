#include "minigames/redezo/board/RedezoBlocks.h"

#include <array>

namespace
{
constexpr std::array Names{"blue", "green", "purple", "red", "yellow"}; // by the blocks' numbers, from 1 on

std::string NameOf(RedezoBlockTypes block) { return Names.at(static_cast<std::size_t>(block) - 1); }
} // namespace

Sprite RedezoBlocks::PictureOf(RedezoBlockTypes block) { return "redezo/block_" + NameOf(block); }
std::string RedezoBlocks::SavedNameOf(RedezoBlockTypes block) { return "minigame-redezo-block-" + NameOf(block); }

RedezoBlockTypes RedezoBlocks::FromSavedName(const std::string& name)
{
    using enum RedezoBlockTypes;
    for (const RedezoBlockTypes block : {Green, Purple, Red, Yellow})
        if (SavedNameOf(block) == name)
            return block;
    return Blue;
}
