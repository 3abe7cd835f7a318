#include "pets/leaderboard/PetBoard.h"

#include <algorithm>
#include <stdexcept>

#include "foundation/util/Base64.h"

namespace
{
PetBoard ReadPets(std::vector<uint8_t>& bytes)
{
    Serializer serializer(SerializationMode::Read, bytes);
    const int count = serializer.ReadShort();
    if (count < 0)
        throw std::out_of_range("A board can't have a negative count.");
    PetBoard pets;
    for (int i = 0; i < count; ++i)
        pets.push_back(std::make_shared<PetDTO>(PetDTO::Deserialize(serializer)));
    return pets;
}
} // namespace

std::optional<PetBoard> ReadPetBoard(std::string_view base64Leaderboard)
{
    auto bytes = DecodeBase64(base64Leaderboard);
    if (!bytes)
        return {};
    try
    {
        PetBoard pets = ReadPets(*bytes);
        std::stable_sort(pets.begin(), pets.end(), [](const auto& a, const auto& b) { return a->star > b->star; });
        return pets;
    }
    catch (const std::logic_error&) // fewer bytes than it takes
    {
        return {};
    }
}
