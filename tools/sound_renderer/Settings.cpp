#include "tools/sound_renderer/Settings.h"

const rapidjson::Value* Settings::Find(const char* key) const
{
    for (const auto* object : _objects)
        if (const auto member = object->FindMember(key); member != object->MemberEnd())
            return &member->value;
    return nullptr;
}

double Settings::Number(const char* key, double fallback) const
{
    const auto* value = Find(key);
    return value ? value->GetDouble() : fallback;
}
