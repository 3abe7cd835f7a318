#pragma once
#include <cstdint>
#include <memory>
#include <rapidjson/fwd.h>
#include <string>
#include <string_view>

// One value of a parsed text, to look at while its JsonDocument lives. A missing one reads like null.
// Records need none of this: see Record.h.
class JsonValue
{
public:
    JsonValue() = default;
    explicit JsonValue(const rapidjson::Value* value) : _value(value) {}
    explicit operator bool() const { return _value; } // whether there is one

    // False, and nothing is changed, when the value is of another type or doesn't fit.
    bool Get(bool& into) const;
    bool Get(int64_t& into) const;
    bool Get(uint64_t& into) const;
    bool Get(double& into) const;
    bool Get(std::string& into) const;

    bool IsNull() const;
    bool IsList() const;
    bool IsObject() const;

    int Count() const; // of a list's items or an object's members, else 0
    JsonValue Item(int index) const;
    std::string_view MemberName(int index) const;
    JsonValue Member(int index) const;
    JsonValue Find(std::string_view memberName) const;

private:
    const rapidjson::Value* _value = nullptr;
};

// A parsed text. Size and depth are bounded, so that texts of strangers can be read.
class JsonDocument
{
public:
    static constexpr std::size_t MaxSize = 64 * 1024 * 1024;
    static constexpr int MaxDepth = 64;

    explicit JsonDocument(std::string_view text);
    ~JsonDocument();

    bool IsBroken() const { return !_error.empty(); }
    const std::string& Error() const { return _error; }
    JsonValue Root() const;

private:
    std::unique_ptr<rapidjson::Document> _document;
    std::string _error;
};
