#pragma once
#include <string_view>

// The eggs that crystals buy. Sent as numbers.
enum class PetEggTypes : int
{
    Bronze = 10,
    Silver = 20,
    Gold = 30
};

// As it stands in analytics events; "" for any other number.
constexpr std::string_view LowerCaseName(PetEggTypes petEggType)
{
    switch (petEggType)
    {
    case PetEggTypes::Bronze: return "bronze";
    case PetEggTypes::Silver: return "silver";
    case PetEggTypes::Gold: return "gold";
    }
    return "";
}
