#include "minigames/zuzariro/pieces/BoardPictures.h"

#include <array>

namespace
{
const char* NameOf(MinigameSwapPieceTypes colour)
{
    static constexpr std::array names{"cheese", "strawberry", "clover", "yarn", "fish"};
    return names[static_cast<std::size_t>(colour) - 1];
}
} // namespace

Sprite BoardPictures::Of(MinigameSwapPieceTypes type)
{
    using enum MinigameSwapPieceTypes;
    switch (type)
    {
    case HorizontalRocket: return "match/special_rocket_h";
    case VerticalRocket: return "match/special_rocket_v";
    case Propeller: return "match/special_propeller";
    case TNT: return "match/special_tnt";
    case Lightball: return "match/special_lightball";
    default: return std::string("match/piece_") + NameOf(type);
    }
}

Sprite BoardPictures::TargetOf(MinigameSwapPieceTypes colour)
{
    return std::string("match/target_") + NameOf(colour);
}

Sprite BoardPictures::OutlineOf(MinigameSwapPieceTypes colour)
{
    return std::string("match/outline_") + NameOf(colour);
}

Color BoardPictures::ColorOf(MinigameSwapPieceTypes colour)
{
    static constexpr std::array<uint32_t, 5> colors{0xFFD95A, 0xFF7A72, 0x6FE38F, 0xFF9FCB, 0x7CC2FF};
    return IsColour(colour) ? Color::FromHex(colors[static_cast<std::size_t>(colour) - 1]) : Color::White();
}
