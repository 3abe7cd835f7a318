/*
 * Checks a binary serializer that reads and writes at a moving cursor in a byte buffer owned by
 * the caller. Values must be read in the order they were written, since the bytes carry no type
 * marks. The tests pin the exact layout, then go to the edges of the buffer and compare error
 * messages through a small helper.
 */
#include "foundation/util/Serializer.h"

#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>
#include <vector>

namespace
{
using Bytes = std::vector<uint8_t>;

// An empty result means that nothing was thrown, so one comparison covers success and failure
// alike.
std::string ErrorOf(const std::function<void()>& action)
{
    try
    {
        action();
    }
    catch (const std::exception& error)
    {
        return error.what();
    }
    return "";
}

// Moves the cursor by writing zero bytes, which overwrites the front of the buffer. The buffer
// must hold at least cursor bytes.
Serializer At(Bytes& buffer, size_t cursor)
{
    Serializer serializer(SerializationMode::Write, buffer);
    for (size_t i = 0; i < cursor; ++i)
        serializer.WriteByte(0);
    return serializer;
}
} // namespace

TEST(Serializer, WritesLittleEndianAndReadsItBack)
{
    Bytes buffer(16);
    Serializer writer(SerializationMode::Write, buffer);
    writer.WriteShort(0x1234);
    writer.WriteFloat(1);
    writer.WriteInt(-2);
    writer.WriteByte(200);
    EXPECT_EQ(writer.WriteString("né"), 3);
    // In order: the short, the float 1 (0x3F800000), the int -2, the byte 200, then the text as
    // its length 2 and two characters. The é has no place in a single byte and turns into 0x3F, a
    // question mark. The last two bytes were never written.
    EXPECT_EQ(buffer, (Bytes{0x34, 0x12, 0, 0, 0x80, 0x3F, 0xFE, 0xFF, 0xFF, 0xFF, 200, 2, 0x6E, 0x3F, 0, 0}));

    Serializer reader(SerializationMode::Read, buffer);
    EXPECT_EQ(reader.ReadShort(), 0x1234);
    EXPECT_EQ(reader.ReadFloat(), 1);
    EXPECT_EQ(reader.ReadInt(), -2);
    EXPECT_EQ(reader.ReadByte(), 200);
    EXPECT_EQ(reader.ReadString(), "n?");
}

TEST(Serializer, CountsTextsInUtf16Units)
{
    Bytes buffer(300);
    // One character of four UTF-8 bytes but two UTF-16 units, so a length byte and two more are
    // written.
    EXPECT_EQ(At(buffer, 0).WriteString("\xF0\x9F\x90\xB6"), 3); // a dog's face
    EXPECT_EQ(Serializer::StringSize("né"), 4);

    // 255 is the most that the single length byte can hold.
    EXPECT_EQ(At(buffer, 0).WriteString(std::string(255, 'a')), 256);
    const std::string tooLong(256, 'a');
    EXPECT_EQ(ErrorOf([&] { At(buffer, 0).WriteString(tooLong); }), "String is to big to be serialized");
    EXPECT_EQ(ErrorOf([&] { Serializer::StringSize(tooLong); }), "String is to big to be serialized");
}

TEST(Serializer, RefusesWhatDoesNotFit)
{
    Bytes buffer(20);
    const size_t length = buffer.size();
    const auto writeInt = [&](size_t cursor) { return ErrorOf([&] { At(buffer, cursor).WriteInt(1); }); };
    const auto writeText = [&](size_t cursor) { return ErrorOf([&] { At(buffer, cursor).WriteString("abc"); }); };

    // An int starting at 16 ends exactly at the buffer's end, while one starting at 17 would run
    // past it.
    EXPECT_EQ(writeInt(length - 4), "");
    EXPECT_EQ(writeInt(length - 3), "Buffer is too small to serialize that data.");
    // The check for "abc" asks for five free bytes: 15 of 20 passes and 16 throws.
    EXPECT_EQ(writeText(length - 5), "");
    EXPECT_EQ(writeText(length - 4), "Buffer is too small to serialize that data.");
}

TEST(Serializer, SurvivesHostileBuffers)
{
    const auto readText = [](Bytes buffer) { return Serializer(SerializationMode::Read, buffer).ReadString(); };
    // All five letters are there, yet the read throws: one more byte must follow the text, as the
    // 0 does in the last case.
    EXPECT_EQ(ErrorOf([&] { readText({5, 'a', 'b', 'c', 'd', 'e'}); }), "Buffer is too small to read.");
    EXPECT_EQ(ErrorOf([&] { readText({255, 'a'}); }), "Buffer is too small to read.");
    EXPECT_EQ(ErrorOf([&] { readText({}); }), "Buffer is too small to read.");
    // 0xC3 opens a two-byte character, but b cannot continue it. Each bad byte becomes one
    // replacement character and the b is kept.
    EXPECT_EQ(readText({4, 'a', 0xFF, 0xC3, 'b', 0}), "a\uFFFD\uFFFDb");

    Bytes empty;
    const auto readInt = [&] { Serializer(SerializationMode::Read, empty).ReadInt(); };
    EXPECT_EQ(ErrorOf(readInt), "Buffer is too small to read the data.");
}
