#pragma once
#include <stdexcept>

// A key that is missing or has a value of the wrong type throws, so that the tool can say where.
inline void RequireJson(bool isAsExpected)
{
    if (!isAsExpected)
        throw std::runtime_error("a key is missing or has a value of the wrong type");
}
#define RAPIDJSON_ASSERT(x) RequireJson(x)

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
