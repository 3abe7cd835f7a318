/*
 * Edits JSON text by parsing it, changing the document and writing it out again, so the spacing
 * may differ from the input. One edit drops secret members at any depth, the other shortens lists.
 * Rebuilt objects take their memory from the document's own allocator.
 */
#include "tools/backend_server/wire/JsonEdits.h"

#include <algorithm>

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include "engine/data/JsonParser.h"

namespace
{
constexpr const char* Secrets[] = {"password", "facebookAccessToken", "appleIdentityToken", "appleAuthorizationCode",
                                   "googleIdToken"};

bool IsSecret(const rapidjson::Value& name)
{
    // The whole name must match, with the same capitals.
    return std::ranges::any_of(Secrets, [&](const char* secret) { return name == secret; });
}

void RemoveSecrets(rapidjson::Value& value, rapidjson::Document::AllocatorType& memory)
{
    if (value.IsObject())
    {
        rapidjson::Value rest(rapidjson::kObjectType); // much faster than taking out one after the other
        // AddMember moves name and value, so nothing is copied, and the old object is left with
        // nulls until it is replaced below.
        for (auto& member : value.GetObject())
            if (!IsSecret(member.name))
                rest.AddMember(member.name, member.value, memory);
        value = rest;
        for (auto& member : value.GetObject())
            RemoveSecrets(member.value, memory);
    }
    if (value.IsArray())
        for (auto& item : value.GetArray())
            RemoveSecrets(item, memory);
}

std::string Written(const rapidjson::Document& document)
{
    rapidjson::StringBuffer text;
    rapidjson::Writer<rapidjson::StringBuffer> writer(text);
    document.Accept(writer);
    return {text.GetString(), text.GetSize()};
}

rapidjson::Document Parsed(const std::string& json)
{
    std::string ignored;
    return ParseJson(json, ignored);
}
}

std::string WithoutSecrets(const std::string& json)
{
    auto document = Parsed(json);
    RemoveSecrets(document, document.GetAllocator());
    return Written(document);
}

std::string WithHalfOfLists(const std::string& json)
{
    auto document = Parsed(json);
    // The text must hold an object. Lists deeper down keep their length; a list of 5 keeps 2
    // items, a list of 1 becomes empty.
    for (auto& member : document.GetObject())
        if (member.value.IsArray())
            member.value.Erase(member.value.Begin() + member.value.Size() / 2, member.value.End());
    return Written(document);
}
