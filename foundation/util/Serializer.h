#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

enum class SerializationMode
{
    Read = 0,
    Write = 1
};

// A cursor over a buffer that the caller owns: writes or reads little-endian values one after
// another. What doesn't fit throws: std::out_of_range, for a text that is too long
// std::invalid_argument.
//
// A text is a count byte and as many ASCII characters ("?" for others), and one more byte must
// follow it: allocate the size of the record plus one.
class Serializer
{
public:
    static constexpr uint16_t ByteSize = 1;
    static constexpr uint16_t ShortSize = 2;
    static constexpr uint16_t IntSize = 4;
    static constexpr uint16_t UIntSize = 4;
    static constexpr uint16_t FloatSize = 4;
    static uint16_t StringSize(std::string_view str); // room that is always enough

    Serializer(SerializationMode serializationMode, std::span<uint8_t> serializerBuffer);
    std::span<uint8_t> GetSerializerBuffer() const { return _serializerBuffer; }

    // Each answers with the number of bytes written.
    int WriteByte(uint8_t b);
    int WriteShort(int16_t val);
    int WriteInt(int32_t val);
    int WriteFloat(float val);
    int WriteString(std::string_view s);

    uint8_t ReadByte();
    int16_t ReadShort();
    int32_t ReadInt();
    float ReadFloat();
    std::string ReadString();

private:
    void Write(uint32_t value, size_t size);
    uint32_t Read(size_t size);
    size_t Left() const { return _serializerBuffer.size() - _serializerCursor; }

    SerializationMode _serializationMode;
    size_t _serializerCursor = 0;
    std::span<uint8_t> _serializerBuffer;
};
