#pragma once
#include <cmath>

#include "lobby/link/LobbyRecords.h"

// Where pets can be. The middle of the island is the world's.
namespace Island
{
constexpr float HalfWidth = 12;
constexpr float HalfHeight = 15;

inline bool Holds(const LobbyClientPosition& place)
{
    return std::abs(place.x) <= HalfWidth && std::abs(place.y) <= HalfHeight; // false for what is no number, too
}

// Looks at every place in a record, however deep.
struct PlaceVisitor
{
    bool areGood = true;

    template <class T>
    void VisitField(std::string_view, const T& value)
    {
        if constexpr (std::is_same_v<T, LobbyClientPosition>)
            areGood = areGood && Holds(value);
        else if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (ListType<T>)
            for (const auto& item : value)
                VisitField({}, item);
    }
};

// What comes from outside is refused when it names a place elsewhere.
template <class Record>
bool HoldsAllPlacesOf(const Record& record)
{
    PlaceVisitor visitor;
    record.VisitFields(visitor);
    return visitor.areGood;
}
}
