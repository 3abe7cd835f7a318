#include "backend/records/PetDTO.h"

#include <gtest/gtest.h>
#include <stdexcept>

namespace
{
PetDTO SomePet()
{
    PetDTO pet;
    pet.petId = "0b2f";
    pet.name = "Momo";
    pet.star = 1.5f;
    pet.totalStar = 12;
    pet.rarity = PetRarityTitles::Rare;
    pet.createdTimestamp = -2;
    pet.mainBodyColor = {"Main", 1, {255, 163, 164, 250}};
    pet.earBodyPart = {"Ear", 2, static_cast<PetEarTypes>(200), PetRarityTitles::Epic}; // newer than this program
    return pet;
}

std::vector<uint8_t> ToBytes(const PetDTO& pet, int spare = 0)
{
    std::vector<uint8_t> bytes(pet.GetTotalBufferSize() + spare);
    Serializer serializer(SerializationMode::Write, bytes);
    EXPECT_EQ(pet.Serialize(serializer), pet.GetTotalBufferSize());
    return bytes;
}
}

TEST(PetBinaryForm, ReadsBackEqual)
{
    const struct { const char* name; PetDTO pet; int size; } cases[] = {
        {"an empty pet", PetDTO(), 110},
        {"a filled one", SomePet(), 110 + 15},
    };
    for (const auto& c : cases)
    {
        auto bytes = ToBytes(c.pet);
        EXPECT_EQ(bytes.size(), c.size) << c.name;
        Serializer serializer(SerializationMode::Read, bytes);
        EXPECT_EQ(PetDTO::Deserialize(serializer), c.pet) << c.name;
    }
}

// The back end and the lobby read and write the same bytes.
TEST(PetBinaryForm, HasItsFieldsInOrder)
{
    BodyColorDTO color{"ab", 1, {255, 163, 164, 250}};
    std::vector<uint8_t> bytes(color.GetTotalBufferSize());
    Serializer serializer(SerializationMode::Write, bytes);
    color.Serialize(serializer);
    EXPECT_EQ(bytes, (std::vector<uint8_t>{2, 'a', 'b', 0, 0, 0x80, 0x3F, 0xFF, 0xA3, 0xA4, 0xFA}));
}

TEST(PetBinaryForm, RefusesWhatIsCutOff)
{
    const auto whole = ToBytes(SomePet());
    for (size_t length = 0; length < whole.size(); length++)
    {
        // A copy of exactly this length, so that a read past its end is seen by the sanitizer.
        std::vector<uint8_t> bytes(whole.begin(), whole.begin() + length);
        Serializer serializer(SerializationMode::Read, bytes);
        EXPECT_THROW(PetDTO::Deserialize(serializer), std::out_of_range) << length;
    }
}

TEST(PetBinaryForm, RefusesTextsOf256Characters)
{
    PetDTO pet;
    pet.name = std::string(255, 'x');
    ToBytes(pet);
    pet.name += 'x';
    EXPECT_THROW(pet.GetTotalBufferSize(), std::invalid_argument);
}

TEST(PetJson, HasNestedRecordsAndNumbers)
{
    const auto json = ToJson(SomePet());
    EXPECT_EQ(json.find("{\"petId\":\"0b2f\",\"userId\":\"\",\"token\":\"\",\"name\":\"Momo\""), 0u);
    EXPECT_NE(json.find(R"("mainBodyColor":{"name":"Main","star":1,"color":{"r":255,"g":163,"b":164,"a":250}})"), json.npos);
    EXPECT_NE(json.find(R"("earBodyPart":{"name":"Ear","star":2,"type":200,"rarity":4})"), json.npos);

    PetDTO back;
    ASSERT_TRUE(FromJson(json, back));
    EXPECT_EQ(back, SomePet());
}
