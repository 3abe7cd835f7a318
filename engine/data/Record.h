#pragma once
#include <string>
#include <string_view>

#include "engine/data/JsonReader.h"
#include "engine/data/JsonWriter.h"

// A record is a plain struct that lists its fields once, after them and in their order:
//
//     struct Pet : LivingThing
//     {
//         int32_t id = 0;
//         std::string name;
//         std::vector<PetPart> parts;
//         std::optional<Gift> gift;
//         SecretText token;
//
//         RECORD_FIELDS_AFTER(LivingThing, id, name, parts, gift, token)
//     };
//
// From that list come its JSON (one member per field, under the field's name), its reading and its
// form for logs. A field may be a bool, a number, an enumeration (as its number), a text, a record,
// or a vector, map by text, optional or shared_ptr of these (the last two absent: null).
#define RECORD_FIELDS(...)          \
    RECORD_VISITOR(, , __VA_ARGS__) \
    RECORD_VISITOR(const, , __VA_ARGS__)

// For a record with a base record, whose fields come first.
#define RECORD_FIELDS_AFTER(Base, ...)                         \
    RECORD_VISITOR(, Base::VisitFields(visitor);, __VA_ARGS__) \
    RECORD_VISITOR(const, Base::VisitFields(visitor);, __VA_ARGS__)

#define RECORD_VISITOR(Constness, BaseFirst, ...)                    \
    template <class Visitor>                                         \
    void VisitFields(Visitor& visitor) Constness                     \
    {                                                                \
        BaseFirst                                                    \
        VisitEach(visitor, #__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__); \
    }

// Works with whatever a field can hold, not with records only.
template <class T>
std::string ToJson(const T& value)
{
    return JsonWriter::Write(value, JsonWriter::Secrets::Written);
}

// For logs: as ToJson, without the SecretText fields.
template <class T>
std::string ToLogText(const T& value)
{
    return JsonWriter::Write(value, JsonWriter::Secrets::LeftOut);
}

// Fills what the text has. Unknown members are ignored; fields whose member is missing or of the
// wrong type keep what they had. Broken text changes nothing: the answer is false, and `error`
// says what is wrong.
template <class T>
bool FromJson(std::string_view text, T& into, std::string* error = nullptr)
{
    return JsonReader::Read(text, into, error);
}
