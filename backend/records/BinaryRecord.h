#pragma once
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/data/RecordFields.h"
#include "foundation/util/Serializer.h"

// The binary form of a record: its fields in their order with nothing between them, so there is no
// room for a field that older programs don't know. Fails as the Serializer does, by throwing.
template <class Record>
struct BinaryRecord
{
    int GetTotalBufferSize() const;
    int Serialize(Serializer& serializer) const; // answers the number of bytes written
    static Record Deserialize(Serializer& serializer);

    bool operator==(const BinaryRecord&) const = default;
};

struct BinarySizes
{
    int total = 0;

    template <class T>
    void VisitField(std::string_view, const T& value)
    {
        if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (std::is_base_of_v<std::string, T>)
            total += Serializer::StringSize(value);
        else
            total += sizeof(T);
    }
};

struct BinaryWriter
{
    Serializer& serializer;
    int written = 0;

    template <class T>
    void VisitField(std::string_view, const T& value)
    {
        if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (std::is_base_of_v<std::string, T>)
            written += serializer.WriteString(value);
        else if constexpr (std::is_same_v<T, float>)
            written += serializer.WriteFloat(value);
        else if constexpr (sizeof(T) == 1)
            written += serializer.WriteByte(static_cast<uint8_t>(value));
        else
            written += serializer.WriteInt(static_cast<int32_t>(value));
    }
};

struct BinaryReader
{
    Serializer& serializer;

    template <class T>
    void VisitField(std::string_view, T& value)
    {
        if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (std::is_base_of_v<std::string, T>)
            value = serializer.ReadString();
        else if constexpr (std::is_same_v<T, float>)
            value = serializer.ReadFloat();
        else if constexpr (sizeof(T) == 1)
            value = static_cast<T>(serializer.ReadByte());
        else
            value = static_cast<T>(serializer.ReadInt());
    }
};

template <class Record>
int BinaryRecord<Record>::GetTotalBufferSize() const
{
    BinarySizes sizes;
    static_cast<const Record&>(*this).VisitFields(sizes);
    return sizes.total;
}

template <class Record>
int BinaryRecord<Record>::Serialize(Serializer& serializer) const
{
    BinaryWriter writer{serializer};
    static_cast<const Record&>(*this).VisitFields(writer);
    return writer.written;
}

template <class Record>
Record BinaryRecord<Record>::Deserialize(Serializer& serializer)
{
    Record record;
    BinaryReader reader{serializer};
    record.VisitFields(reader);
    return record;
}
