#include "foundation/util/Serializer.h"

#include <bit>
#include <stdexcept>

#include "foundation/util/Utf8.h"

namespace
{
constexpr size_t LongestText = 255;

// One byte for each UTF-16 unit, as the other side counts them.
std::string Encoded(std::string_view text)
{
    std::string ascii;
    for (char32_t character : DecodeUtf8(text))
        if (character < 0x80)
            ascii += static_cast<char>(character);
        else
            ascii.append(character > 0xFFFF ? 2 : 1, '?');

    if (ascii.size() > LongestText)
        throw std::invalid_argument("String is to big to be serialized");
    return ascii;
}
} // namespace

Serializer::Serializer(SerializationMode serializationMode, std::span<uint8_t> serializerBuffer)
    : _serializationMode(serializationMode), _serializerBuffer(serializerBuffer)
{
}

uint16_t Serializer::StringSize(std::string_view str)
{
    Encoded(str); // throws when it is too long
    return static_cast<uint16_t>(str.size() + 1);
}

int Serializer::WriteByte(uint8_t b)
{
    Write(b, ByteSize);
    return ByteSize;
}

int Serializer::WriteShort(int16_t val)
{
    Write(static_cast<uint16_t>(val), ShortSize);
    return ShortSize;
}

int Serializer::WriteInt(int32_t val)
{
    Write(static_cast<uint32_t>(val), IntSize);
    return IntSize;
}

int Serializer::WriteFloat(float val)
{
    Write(std::bit_cast<uint32_t>(val), FloatSize);
    return FloatSize;
}

int Serializer::WriteString(std::string_view s)
{
    const std::string ascii = Encoded(s);
    if (Left() <= 1 + ascii.size())
        throw std::out_of_range("Buffer is too small to serialize that data.");

    Write(static_cast<uint8_t>(ascii.size()), ByteSize);
    for (char c : ascii)
        Write(static_cast<uint8_t>(c), ByteSize);
    return static_cast<int>(1 + ascii.size());
}

uint8_t Serializer::ReadByte()
{
    return static_cast<uint8_t>(Read(ByteSize));
}

int16_t Serializer::ReadShort()
{
    return static_cast<int16_t>(Read(ShortSize));
}

int32_t Serializer::ReadInt()
{
    return static_cast<int32_t>(Read(IntSize));
}

float Serializer::ReadFloat()
{
    return std::bit_cast<float>(Read(FloatSize));
}

std::string Serializer::ReadString()
{
    if (Left() < 2)
        throw std::out_of_range("Buffer is too small to read.");
    const size_t count = ReadByte();
    if (Left() <= count)
        throw std::out_of_range("Buffer is too small to read.");

    const std::string text(reinterpret_cast<const char*>(&_serializerBuffer[_serializerCursor]), count);
    _serializerCursor += count;
    return EncodeUtf8(DecodeUtf8(text));
}

void Serializer::Write(uint32_t value, size_t size)
{
    if (Left() < size)
        throw std::out_of_range("Buffer is too small to serialize that data.");
    for (size_t i = 0; i < size; ++i)
        _serializerBuffer[_serializerCursor++] = static_cast<uint8_t>(value >> (8 * i));
}

uint32_t Serializer::Read(size_t size)
{
    if (Left() < size)
        throw std::out_of_range("Buffer is too small to read the data.");
    uint32_t value = 0;
    for (size_t i = 0; i < size; ++i)
        value |= uint32_t{_serializerBuffer[_serializerCursor++]} << (8 * i);
    return value;
}
