#pragma once
#include <initializer_list>
#include <vector>

#include "tools/common/Json.h"

// The keys of a recipe or layer. Where the first object lacks one, the next counts.
class Settings
{
public:
    Settings(std::initializer_list<const rapidjson::Value*> objects) : _objects(objects) {}
    void FallBackOn(const rapidjson::Value& object) { _objects.push_back(&object); }

    const rapidjson::Value* Find(const char* key) const;
    double Number(const char* key, double fallback) const;

private:
    std::vector<const rapidjson::Value*> _objects;
};
