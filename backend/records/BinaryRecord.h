/*
 * Turns a record into bytes and back with one visitor for each job: BinarySizes counts,
 * BinaryWriter writes and BinaryReader reads. A type derives from BinaryRecord with itself as the
 * argument, and its VisitFields leads the visitor through the fields. Nested records and list
 * items come back to the same VisitField. The three visitors have to treat a type alike, since the
 * bytes hold no names or types by which a reader could find its place again.
 */
#pragma once
#include <stdexcept>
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

    // Has nothing of its own to compare; a defaulted == in a derived record also compares the base
    // and needs this one.
    bool operator==(const BinaryRecord&) const = default;
};

// Numbers and enumerations take as many bytes as in memory, unless this says otherwise.
template <class T>
inline constexpr size_t BinaryBytes = sizeof(T);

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
        else if constexpr (ListType<T>)
        {
            // A list is a short count and then its items: three items of one byte take ShortSize +
            // 3, an empty list takes ShortSize.
            total += Serializer::ShortSize;
            for (const auto& item : value)
                VisitField({}, item);
        }
        else
            total += BinaryBytes<T>;
    }
};

struct BinaryWriter
{
    Serializer& serializer;
    int written = 0;

    template <class T>
    void VisitField(std::string_view, const T& value)
    {
        // Floats are picked out before sizes are looked at, because the last branch would cut 2.5
        // down to the integer 2.
        if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (std::is_base_of_v<std::string, T>)
            written += serializer.WriteString(value);
        else if constexpr (std::is_same_v<T, float>)
            written += serializer.WriteFloat(value);
        else if constexpr (ListType<T>)
        {
            // The count is a signed 16-bit number, so a list may have at most 32767 items.
            written += serializer.WriteShort(static_cast<int16_t>(value.size()));
            for (const auto& item : value)
                VisitField({}, item);
        }
        else if constexpr (BinaryBytes<T> == 1)
            written += serializer.WriteByte(static_cast<uint8_t>(value));
        else if constexpr (BinaryBytes<T> == 2)
            written += serializer.WriteShort(static_cast<int16_t>(value));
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
        // Mirrors the branches of BinaryWriter. A change to one needs its match in the other and
        // in BinarySizes, or the fields that follow are read from the wrong place.
        if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (std::is_base_of_v<std::string, T>)
            value = serializer.ReadString();
        else if constexpr (std::is_same_v<T, float>)
            value = serializer.ReadFloat();
        else if constexpr (ListType<T>)
            ReadList(value);
        else if constexpr (BinaryBytes<T> == 1)
            value = static_cast<T>(serializer.ReadByte());
        else if constexpr (BinaryBytes<T> == 2)
            value = static_cast<T>(serializer.ReadShort());
        else
            value = static_cast<T>(serializer.ReadInt());
    }

    // Grows while it reads: the count is only somebody's claim.
    template <class List>
    void ReadList(List& list)
    {
        const int count = serializer.ReadShort();
        if (count < 0)
            throw std::out_of_range("A list can't have a negative count.");
        list.clear();
        // Each item is made by its default constructor and then filled in place, so item types
        // need one.
        for (int i = 0; i < count; ++i)
            VisitField({}, list.emplace_back());
    }
};

template <class Record>
int BinaryRecord<Record>::GetTotalBufferSize() const
{
    BinarySizes sizes;
    // Holds because Record derives from BinaryRecord<Record>; with another type as the argument
    // the cast would be wrong.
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
    // Filled as a local, so when the reader throws, the caller gets no half-read record.
    Record record;
    BinaryReader reader{serializer};
    record.VisitFields(reader);
    return record;
}
