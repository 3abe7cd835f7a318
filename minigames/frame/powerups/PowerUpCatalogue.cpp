#include "minigames/frame/powerups/PowerUpCatalogue.h"

namespace
{
PowerUpConfig Describe(PowerUpTypes type, const std::string& name, const std::string& description,
                       const std::string& sprite)
{
    const Sprite picture = "powerups/" + sprite;
    return {type, name, description, picture, picture};
}

const char* const NewPieces = "New pieces in place of those on offer";
const char* const MovesTogether = "Pulls the blocks together";
} // namespace

std::vector<MinigamePowerUpConfig> PowerUpCatalogue()
{
    constexpr auto first = PowerUpTypes::Type1;
    constexpr auto second = PowerUpTypes::Type2;
    return {
        {MinigameTypes::Zivivar,
         {Describe(first, "Shuffle", NewPieces, "shuffle"), Describe(second, "Magnet", MovesTogether, "magnet")}},
        {MinigameTypes::ZuzAriro,
         {Describe(first, "Hammer", "Breaks a piece", "hammer"), Describe(second, "Bomb", "Clears all around a piece", "bomb")}},
        {MinigameTypes::RudezeZod,
         {Describe(first, "Ruler", "Widens the gaps", "ruler"), Describe(second, "Shield", "Flies through pipes", "shield")}},
        {MinigameTypes::Redezo,
         {Describe(first, "Shuffle", NewPieces, "shuffle"), Describe(second, "Dynamite", "Clears the lowest row", "dynamite")}},
        {MinigameTypes::ZodOdoro,
         {Describe(first, "Shuffle", NewPieces, "shuffle"), Describe(second, "Magnet", MovesTogether, "magnet")}},
    };
}
