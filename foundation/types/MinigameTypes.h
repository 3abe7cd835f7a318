#pragma once
#include <string_view>

// The mini-games. Stored and sent as numbers.
enum class MinigameTypes : int
{
    Zivivar = 10,
    ZuzAriro = 20,
    RudezeZod = 30,
    Redezo = 40,
    ZodOdoro = 42,
    Solitaire = 50
};

// As it stands in logs; "" for any other number.
constexpr std::string_view NameOf(MinigameTypes minigameType)
{
    switch (minigameType)
    {
    case MinigameTypes::Zivivar: return "Zivivar";
    case MinigameTypes::ZuzAriro: return "ZuzAriro";
    case MinigameTypes::RudezeZod: return "RudezeZod";
    case MinigameTypes::Redezo: return "Redezo";
    case MinigameTypes::ZodOdoro: return "ZodOdoro";
    case MinigameTypes::Solitaire: return "Solitaire";
    }
    return "";
}

// As it stands in analytics events and in the names of stored entries; "" for any other number.
constexpr std::string_view LowerCaseName(MinigameTypes minigameType)
{
    switch (minigameType)
    {
    case MinigameTypes::Zivivar: return "zivivar";
    case MinigameTypes::ZuzAriro: return "zuzariro";
    case MinigameTypes::RudezeZod: return "rudezezod";
    case MinigameTypes::Redezo: return "redezo";
    case MinigameTypes::ZodOdoro: return "zododoro";
    case MinigameTypes::Solitaire: return "solitaire";
    }
    return "";
}
