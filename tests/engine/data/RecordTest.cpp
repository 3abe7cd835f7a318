#include "engine/data/Record.h"

#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <variant>
#include <vector>

namespace
{
enum class Rarity : uint8_t
{
    Common = 1,
    Legendary = 5
};

struct Part
{
    int32_t id = 0;
    std::string color;

    bool operator==(const Part&) const = default;
    RECORD_FIELDS(id, color)
};

struct Animal
{
    int64_t seed = 0;
    bool isTame = false;

    RECORD_FIELDS(seed, isTame)
};

struct Pet : Animal
{
    std::string name;
    SecretText token;
    Rarity rarity = Rarity::Common;
    float star = 0;
    double weight = 0;
    Part head;
    std::vector<Part> parts;
    std::vector<bool> marks;
    std::optional<Part> hat;
    std::shared_ptr<Part> friendPart;
    std::map<std::string, int> counts;

    RECORD_FIELDS_AFTER(Animal, name, token, rarity, star, weight, head, parts, marks, hat,
                        friendPart, counts)
};

struct EmptyRequest : Animal
{
};

Pet FullPet()
{
    Pet pet;
    pet.seed = std::numeric_limits<int64_t>::min();
    pet.isTame = true;
    pet.name = "Zo\xC3\xAB \"\\\n\x01{";
    pet.token = "hush";
    pet.rarity = Rarity::Legendary;
    pet.star = 1.1f;
    pet.weight = 0.1;
    pet.head = {7, "red"};
    pet.parts = {{1, "blue"}, {2, ""}};
    pet.marks = {true, false};
    pet.friendPart = std::make_shared<Part>(Part{3, "green"});
    pet.counts = {{"a", 1}, {"b", -2}};
    return pet;
}
} // namespace

TEST(Record, IsWrittenInTheOrderOfItsFieldsWithTheBaseFirst)
{
    EXPECT_EQ(ToJson(FullPet()),
              R"({"seed":-9223372036854775808,"isTame":true,"name":"Zo)" "\xC3\xAB" R"( \"\\\n\u0001{","token":"hush",)"
              R"("rarity":5,"star":1.1,"weight":0.1,"head":{"id":7,"color":"red"},)"
              R"("parts":[{"id":1,"color":"blue"},{"id":2,"color":""}],"marks":[true,false],"hat":null,)"
              R"("friendPart":{"id":3,"color":"green"},"counts":{"a":1,"b":-2}})");
    EXPECT_EQ(ToJson(EmptyRequest()), R"({"seed":0,"isTame":false})");
}

TEST(Record, ReadsBackEqual)
{
    const Pet pet = FullPet();
    Pet copy;
    copy.hat = Part{9, "gone"};
    ASSERT_TRUE(FromJson(ToJson(pet), copy));
    EXPECT_EQ(ToJson(copy), ToJson(pet));
    EXPECT_EQ(*copy.friendPart, *pet.friendPart);
    EXPECT_FALSE(copy.hat);
}

TEST(Record, LeavesSecretsOutOfLogs)
{
    const std::string log = ToLogText(std::vector{FullPet()});
    EXPECT_EQ(log.find("hush"), log.npos);
    EXPECT_EQ(log.find("token"), log.npos);
    EXPECT_NE(log.find("\"rarity\":5"), log.npos);
}

TEST(Record, FloatsComeBackExactly)
{
    for (uint32_t bits = 1; bits < 0x7F800000; bits += 99991)
    {
        const std::vector<float> numbers{std::bit_cast<float>(bits)};
        std::vector<float> copy;
        ASSERT_TRUE(FromJson(ToJson(numbers), copy));
        ASSERT_EQ(copy, numbers) << ToJson(numbers);
    }
    EXPECT_EQ(ToJson(std::vector{NAN, INFINITY}), "[null,null]");
}

TEST(Record, ReadsNumbersExactlyOrNotAtAll)
{
    const struct { const char* text; const char* read; } cases[] = {
        {"[9007199254740993,-9223372036854775808]", "[9007199254740993,-9223372036854775808]"},
        {"[18446744073709551615]", "[18446744073709551615]"},
        {"[1e3,-0.5E-1,5e-324,1.7976931348623157e308]", "[1000,-0.05,5e-324,1.7976931348623157e+308]"},
        {"[1.2345678901234567e-341]", ""},
        {"[1,1e400]", ""},
        {"[1e]", ""},
    };
    for (const auto& c : cases)
    {
        std::vector<std::variant<int64_t, uint64_t, double>> numbers;
        EXPECT_EQ(FromJson(c.text, numbers) ? ToJson(numbers) : "", c.read) << c.text;
    }
}

TEST(Record, KeepsWhatTheTextDoesNotHave)
{
    const struct { const char* name; const char* text; } cases[] = {
        {"nothing", "{}"},
        {"unknown members", R"({"age":3,"more":{"name":"no"}})"},
        {"other types", R"({"name":5,"rarity":"rare","star":"x","isTame":1,"parts":{},"head":[],"hat":7,"seed":1.5})"},
        {"numbers that don't fit", R"({"rarity":256,"star":1e300,"seed":9223372036854775808,"head":{"id":4294967296}})"},
        {"null for what can't be absent", R"({"name":null,"parts":null,"head":null,"isTame":null})"},
    };
    for (const auto& c : cases)
    {
        Pet pet = FullPet();
        pet.hat = Part{4, "hat"};
        const std::string before = ToJson(pet);
        EXPECT_TRUE(FromJson(c.text, pet)) << c.name;
        EXPECT_EQ(ToJson(pet), before) << c.name;
    }
}

TEST(Record, BrokenTextIsAnErrorAndChangesNothing)
{
    const std::string whole = ToJson(FullPet());
    const std::string deep = std::string(400000, '[');
    const std::string texts[] = {"", "null", "[]", "{\"name\":\"new\"", "{\"name\":\"new\"} x",
                                 whole.substr(0, whole.size() / 2), deep, "{\"name\":\"new\",\"x\":" + deep};
    for (const std::string& text : texts)
    {
        Pet pet;
        pet.name = "old";
        std::string error;
        EXPECT_FALSE(FromJson(text, pet, &error)) << text.substr(0, 40);
        EXPECT_NE(error, "");
        EXPECT_EQ(pet.name, "old");
    }
}

TEST(Record, ReadingNeverChangesWhatOthersShare)
{
    Pet pet = FullPet();
    const std::shared_ptr<Part> shared = pet.friendPart;
    ASSERT_TRUE(FromJson(R"({"friendPart":{"id":8}})", pet));
    EXPECT_EQ(*shared, (Part{3, "green"}));
    EXPECT_EQ(*pet.friendPart, (Part{8, ""}));
}
