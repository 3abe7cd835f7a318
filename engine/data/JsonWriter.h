/*
 * Appends a value to one growing text, with its type choosing the JSON form at compile time. Write
 * starts the recursion in WriteValue; a record sends its fields back through VisitField, which
 * calls WriteValue again. All levels share _text, and its last character is what tells whether a
 * comma is due.
 */
#pragma once
#include <charconv>
#include <cmath>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/data/RecordFields.h"

// Writes records as compact JSON, straight into one text. Use ToJson and ToLogText of Record.h.
class JsonWriter
{
public:
    enum class Secrets
    {
        Written,
        LeftOut
    };

    template <class T>
    static std::string Write(const T& value, Secrets secrets)
    {
        JsonWriter writer(secrets);
        writer.WriteValue(value);
        // A plain return would copy a member, so it is moved out; the writer ends here anyway.
        return std::move(writer._text);
    }

    template <class T>
    void VisitField(std::string_view name, const T& value)
    {
        // Decided before BeginItem, so that a field left out leaves no comma and no name.
        if (std::is_same_v<T, SecretText> && _secrets == Secrets::LeftOut)
            return;
        BeginItem();
        _text += '"';
        // Names come from the field list as C++ identifiers and need no escaping, unlike the keys
        // of a map.
        _text += name;
        _text += "\":";
        WriteValue(value);
    }

private:
    explicit JsonWriter(Secrets secrets) : _secrets(secrets) {}

    template <class T>
    void WriteValue(const T& value);
    template <class T>
    void WriteNumber(T number);
    void WriteText(std::string_view text);

    // A comma, except after an opening bracket. Texts end in a quote, so the last character tells.
    void BeginItem()
    {
        // WriteValue has put an opening bracket in before, so there is a last character.
        if (_text.back() != '{' && _text.back() != '[')
            _text += ',';
    }

    const Secrets _secrets;
    std::string _text;
};

template <class T>
void JsonWriter::WriteValue(const T& value)
{
    // bool comes before the arithmetic types, being one itself. What no other branch takes is an
    // optional or shared_ptr: null when empty, else the value it holds.
    if constexpr (std::is_same_v<T, bool>)
        _text += value ? "true" : "false";
    else if constexpr (std::is_enum_v<T>)
        WriteNumber(static_cast<std::underlying_type_t<T>>(value));
    else if constexpr (std::is_arithmetic_v<T>)
        WriteNumber(value);
    else if constexpr (std::is_convertible_v<T, std::string_view>)
        WriteText(value);
    else if constexpr (RecordType<T>)
    {
        _text += '{';
        value.VisitFields(*this);
        _text += '}';
    }
    else if constexpr (MapType<T>)
    {
        _text += '{';
        for (const auto& [name, item] : value)
        {
            BeginItem();
            WriteText(name);
            _text += ':';
            WriteValue(item);
        }
        _text += '}';
    }
    else if constexpr (ListType<T>)
    {
        _text += '[';
        // The type is spelled out because a vector<bool> hands out proxies, which this turns into
        // plain bools.
        for (const typename T::value_type& item : value)
        {
            BeginItem();
            WriteValue(item);
        }
        _text += ']';
    }
    else if constexpr (IsVariant<T>)
        std::visit([this](const auto& item) { WriteValue(item); }, value);
    else if (value)
        WriteValue(*value);
    else
        _text += "null";
}

template <class T>
void JsonWriter::WriteNumber(T number)
{
    // JSON has no word for them.
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(number))
        {
            // Read back, this leaves a number field with what it had.
            _text += "null";
            return;
        }

    // The shortest form that reads back as the same number.
    char digits[32];
    // One-byte types come out as numbers, 65 and not A. A whole float gets no point: 2.0f is
    // written as 2.
    if constexpr (std::is_integral_v<T> && sizeof(T) == 1)
        _text.append(digits, std::to_chars(digits, std::end(digits), static_cast<int>(number)).ptr);
    else
        _text.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
}
