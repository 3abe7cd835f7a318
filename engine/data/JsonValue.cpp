/*
 * Lets callers look into a RapidJSON tree without checking first: a question that doesn't suit the
 * value gives false, 0 or an empty result, where RapidJSON itself would assert. Empty values
 * answer in the same way, so lookups can be chained. JsonDocument parses in its constructor and
 * owns the tree; the values are bare pointers into it.
 */
#include "engine/data/JsonValue.h"

#include "engine/data/JsonParser.h"

bool JsonValue::Get(bool& into) const
{
    if (!_value || !_value->IsBool())
        return false;
    into = _value->GetBool();
    return true;
}

bool JsonValue::Get(int64_t& into) const
{
    if (!_value || !_value->IsInt64())
        return false;
    into = _value->GetInt64();
    return true;
}

bool JsonValue::Get(uint64_t& into) const
{
    if (!_value || !_value->IsUint64())
        return false;
    into = _value->GetUint64();
    return true;
}

bool JsonValue::Get(double& into) const
{
    // Whole numbers pass too; beyond 2^53 they may be rounded.
    if (!_value || !_value->IsNumber())
        return false;
    into = _value->GetDouble();
    return true;
}

bool JsonValue::Get(std::string& into) const
{
    if (!_value || !_value->IsString())
        return false;
    into.assign(_value->GetString(), _value->GetStringLength());
    return true;
}

bool JsonValue::IsNull() const
{
    return !_value || _value->IsNull();
}

bool JsonValue::IsList() const
{
    return _value && _value->IsArray();
}

bool JsonValue::IsObject() const
{
    return _value && _value->IsObject();
}

int JsonValue::Count() const
{
    if (IsList())
        return static_cast<int>(_value->Size());
    return IsObject() ? static_cast<int>(_value->MemberCount()) : 0;
}

JsonValue JsonValue::Item(int index) const
{
    if (!IsList() || index < 0 || index >= Count())
        return {};
    return JsonValue(&(*_value)[static_cast<rapidjson::SizeType>(index)]);
}

std::string_view JsonValue::MemberName(int index) const
{
    // JsonReader counts on the empty name when its index has passed the last member.
    if (!IsObject() || index < 0 || index >= Count())
        return {};
    const auto& name = (_value->MemberBegin() + index)->name;
    return {name.GetString(), name.GetStringLength()};
}

JsonValue JsonValue::Member(int index) const
{
    if (!IsObject() || index < 0 || index >= Count())
        return {};
    return JsonValue(&(_value->MemberBegin() + index)->value);
}

JsonValue JsonValue::Find(std::string_view memberName) const
{
    // A linear search, in which the first of several members with one name wins.
    for (int i = 0; i < Count(); i++)
        if (IsObject() && MemberName(i) == memberName)
            return Member(i);
    return {};
}

JsonDocument::JsonDocument(std::string_view text) : _document(std::make_unique<rapidjson::Document>())
{
    *_document = ParseJson(text, _error);
}

// Defined here because the header only declares rapidjson::Document, and deleting it needs the
// whole type.
JsonDocument::~JsonDocument() = default;

JsonValue JsonDocument::Root() const
{
    return IsBroken() ? JsonValue() : JsonValue(_document.get());
}
