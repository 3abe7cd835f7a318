/*
 * Fills a C++ value from JSON by walking both together, with the C++ type choosing at compile time
 * how a JSON value is read. Read parses the text and hands the root to ReadValue. For a record,
 * that makes a reader for the object, whose VisitField is called back for the fields and goes into
 * ReadValue again. The answer of Read speaks for the root alone: a mismatch deeper in a record,
 * list or map doesn't make it false.
 */
#pragma once
#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>

#include "engine/data/JsonValue.h"
#include "engine/data/RecordFields.h"

// Fills records from JSON. Use FromJson of Record.h.
class JsonReader
{
public:
    template <class T>
    static bool Read(std::string_view text, T& into, std::string* error)
    {
        // The values only point into the document, so it has to live until ReadValue is done.
        const JsonDocument document(text);
        if (document.IsBroken())
        {
            if (error)
                *error = document.Error();
            return false;
        }
        if (!ReadValue(document.Root(), into))
        {
            if (error)
                *error = "the text holds another kind of value";
            return false;
        }
        return true;
    }

    template <class T>
    void VisitField(std::string_view name, T& value)
    {
        // A missing member leaves the field alone, while a member that is null counts as found and
        // so empties an optional.
        if (const JsonValue member = TakeMember(name))
            ReadValue(member, value);
    }

private:
    explicit JsonReader(JsonValue object) : _object(object) {}

    // Members mostly come in the order of the fields, so the next one is tried first.
    JsonValue TakeMember(std::string_view name)
    {
        // _next moves only on a match. With members a, c, b and fields a, b, c, the b is searched
        // for while _next stays at c, which the next field then takes. Past the last member the
        // name is empty, so the search decides.
        if (_object.MemberName(_next) != name)
            return _object.Find(name);
        return _object.Member(_next++);
    }

    // False, and nothing is changed, when the value is of another type.
    template <class T>
    static bool ReadValue(JsonValue json, T& into);
    template <class T>
    static bool ReadNumber(JsonValue json, T& into);
    template <class T>
    static bool ReadList(JsonValue json, T& into);
    template <class T>
    static bool ReadMap(JsonValue json, T& into);
    template <class T>
    static bool ReadAbsentable(JsonValue json, T& into);
    template <class... Types>
    static bool ReadVariant(JsonValue json, std::variant<Types...>& into);

    JsonValue _object;
    int _next = 0;
};

template <class T>
bool JsonReader::ReadValue(JsonValue json, T& into)
{
    // bool has to come before the arithmetic types, being one itself.
    if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, std::string>)
        return json.Get(into);
    else if constexpr (std::is_same_v<T, SecretText>)
        return json.Get(static_cast<std::string&>(into));
    else if constexpr (std::is_enum_v<T>)
    {
        std::underlying_type_t<T> number;
        if (!ReadNumber(json, number))
            return false;
        into = static_cast<T>(number);
        return true;
    }
    else if constexpr (std::is_arithmetic_v<T>)
        return ReadNumber(json, into);
    else if constexpr (RecordType<T>)
    {
        if (!json.IsObject())
            return false;
        // A reader of its own, as _next counts within one object. Mismatched fields don't change
        // the answer.
        JsonReader reader(json);
        into.VisitFields(reader);
        return true;
    }
    else if constexpr (MapType<T>)
        return ReadMap(json, into);
    else if constexpr (ListType<T>)
        return ReadList(json, into);
    else if constexpr (IsVariant<T>)
        return ReadVariant(json, into);
    else
        return ReadAbsentable(json, into);
}

template <class T>
bool JsonReader::ReadNumber(JsonValue json, T& into)
{
    // The widest type of the kind, then whether it fits.
    using WidestInt = std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>;
    std::conditional_t<std::is_floating_point_v<T>, double, WidestInt> number;
    // Checked before the cast, which could change the number: 300 is refused for an int8_t, 1e39
    // for a float.
    if (!json.Get(number) || number > std::numeric_limits<T>::max() || number < std::numeric_limits<T>::lowest())
        return false;
    into = static_cast<T>(number);
    return true;
}

template <class T>
bool JsonReader::ReadList(JsonValue json, T& into)
{
    if (!json.IsList())
        return false;
    T list;
    for (int i = 0; i < json.Count(); i++)
    {
        typename T::value_type item{};
        // The answer is ignored so that items keep their places: [1, "x", 3] read as ints gives 1,
        // 0, 3.
        ReadValue(json.Item(i), item);
        list.push_back(std::move(item));
    }
    into = std::move(list);
    return true;
}

template <class T>
bool JsonReader::ReadMap(JsonValue json, T& into)
{
    if (!json.IsObject())
        return false;
    T map;
    for (int i = 0; i < json.Count(); i++)
    {
        typename T::mapped_type item{};
        // A mismatched member is left out, having no place to keep. Of several members with one
        // name, the last that fits wins.
        if (ReadValue(json.Member(i), item))
            map[std::string(json.MemberName(i))] = std::move(item);
    }
    into = std::move(map);
    return true;
}

// A new value, never a change of the old one: others may share it.
template <class T>
bool JsonReader::ReadAbsentable(JsonValue json, T& into)
{
    if (json.IsNull())
    {
        into.reset();
        return true;
    }
    // Starts from the defaults, so what the text lacks isn't taken over from the old value.
    std::remove_cvref_t<decltype(*into)> value{};
    if (!ReadValue(json, value))
        return false;
    if constexpr (requires { into.emplace(std::move(value)); })
        into.emplace(std::move(value));
    else
        into = std::make_shared<decltype(value)>(std::move(value));
    return true;
}

// The first of the types that the value fits.
template <class... Types>
bool JsonReader::ReadVariant(JsonValue json, std::variant<Types...>& into)
{
    const auto tryType = [&]<class T>(T value)
    {
        if (!ReadValue(json, value))
            return false;
        into = std::move(value);
        return true;
    };
    // Stops at the first success, so the order of the types matters: with int, float, string, 3
    // becomes an int and 2.5 a float.
    return (tryType(Types{}) || ...);
}
