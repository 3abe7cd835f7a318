#include "tools/backend_server/wire/JsonEdits.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

namespace
{
constexpr const char* Secrets[] = {"password", "facebookAccessToken", "appleIdentityToken", "appleAuthorizationCode",
                                   "googleIdToken"};

void RemoveSecrets(rapidjson::Value& value)
{
    if (value.IsObject())
    {
        for (const char* secret : Secrets)
            while (value.EraseMember(secret)) // and leave the others in their order
                ;
        for (auto& member : value.GetObject())
            RemoveSecrets(member.value);
    }
    if (value.IsArray())
        for (auto& item : value.GetArray())
            RemoveSecrets(item);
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
    rapidjson::Document document;
    document.Parse<rapidjson::kParseIterativeFlag>(json.data(), json.size());
    if (document.HasParseError())
        document.SetNull();
    return document;
}
}

std::string WithoutSecrets(const std::string& json)
{
    auto document = Parsed(json);
    RemoveSecrets(document);
    return Written(document);
}

std::string WithHalfOfLists(const std::string& json)
{
    auto document = Parsed(json);
    for (auto& member : document.GetObject())
        if (member.value.IsArray())
            member.value.Erase(member.value.Begin() + member.value.Size() / 2, member.value.End());
    return Written(document);
}
