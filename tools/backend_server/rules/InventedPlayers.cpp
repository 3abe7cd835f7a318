#include "tools/backend_server/rules/InventedPlayers.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "tools/backend_server/rules/PetMaker.h"

namespace
{
constexpr int Count = 300;

// What a very good player reaches in one game; the last on the board has a hundredth of it.
int32_t BestScoreOf(int32_t minigameType)
{
    switch (minigameType)
    {
    case 10: return 20'000; // Zivivar
    case 20: return 40;     // ZuzAriro: rounds
    case 30: return 150;    // RudezeZod
    case 40: return 3'000;  // Redezo
    case 42: return 50'000; // ZodOdoro: clear after clear
    default: return 735;    // Solitaire, in little more than a minute
    }
}

std::string Name(std::mt19937& random)
{
    static const char* const Starts[] = {"Mi", "Lu", "Ka", "Ben", "So", "Tom", "An", "Ela", "Ro", "Nor", "Ju", "Fi"};
    static const char* const Ends[] = {"ra", "na", "lo", "mi", "ka", "ni", "to", "la", "vi", "sa", "ko", "ri"};
    std::string name = Starts[random() % std::size(Starts)];
    name += Ends[random() % std::size(Ends)];
    return random() % 3 ? name : name + std::to_string(random() % 90 + 10);
}
}

InventedPlayers::InventedPlayers(int32_t minigameType, const std::string& board)
{
    static const char* const Countries[] = {"DE", "FR", "US", "BR", "JP", "TR", "ES", "IT", "GB", "PL", "IN", "MX"};
    const std::string name = board + "-" + std::to_string(minigameType);
    std::seed_seq seed(name.begin(), name.end());
    std::mt19937 random(seed);
    for (int i = 0; i < Count; i++)
    {
        const int32_t score = ScoreAt(i + random() % 100 / 100.0, minigameType);
        _all.push_back({name + "-" + std::to_string(i), Name(random), Countries[random() % std::size(Countries)],
                        score, static_cast<int64_t>(random())});
    }
}

int InventedPlayers::RankOf(int32_t score) const
{
    const auto isBetter = [=](const Person& person) { return person.Score > score; };
    return 1 + static_cast<int>(std::count_if(_all.begin(), _all.end(), isBetter));
}

// Evenly spread from place to place, not from point to point: few are very good.
int32_t InventedPlayers::ScoreAt(double place, int32_t minigameType)
{
    return std::max(static_cast<int32_t>(BestScoreOf(minigameType) * std::pow(0.01, place / Count)), 1);
}

PetDTO InventedPlayers::Person::Pet() const
{
    const auto rarity = static_cast<PetRarityTitles>(1 + PetSeed % 3);
    PetDTO pet = PetMaker::OfRarity(rarity, PetSeed);
    pet.petId = UserId + "-pet";
    pet.userId = UserId;
    return pet;
}

std::vector<PetDTO> InventedPlayers::BestPets()
{
    constexpr int Count = 100;
    std::vector<PetDTO> pets;
    for (int i = 0; i < Count; i++)
    {
        // One in twenty is legendary, one in five epic.
        using enum PetRarityTitles;
        const auto rarity = i % 20 == 0 ? Legendary : i % 4 == 0 ? Epic : Rare;
        PetDTO pet = PetMaker::OfRarity(rarity, i);
        pet.petId = "best-pet-" + std::to_string(i);
        pet.userId = pet.petId + "-owner";
        pets.push_back(std::move(pet));
    }
    return pets;
}
