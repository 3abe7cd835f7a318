/*
 * Resolves a name once, at construction, to a pointer into the shared sprite table; the accessors
 * read through that pointer and fall back to an empty name or a default size when it is null.
 */
#include "engine/render/Sprite.h"

#include <set>

#include "engine/core/Console.h"
#include "engine/render/SpriteTable.h"

namespace
{
void ReportMissing(std::string_view name)
{
    static std::set<std::string, std::less<>> reported;
    // The second value tells whether the name was new, so repeated requests stay quiet.
    if (reported.emplace(name).second)
        Console::Error("There is no sprite \"" + std::string(name) + "\"");
}
} // namespace

Sprite::Sprite(std::string_view name)
{
    if (name.empty())
        return;
    _data = SpriteTable::Get().Find(name);
    if (!_data)
        ReportMissing(name);
}

bool Sprite::Exists(std::string_view name)
{
    return SpriteTable::Get().Find(name) != nullptr;
}

const std::string& Sprite::Name() const
{
    static const std::string none;
    return _data ? _data->name : none;
}

Vector2 Sprite::Size() const
{
    return _data ? _data->size : Vector2{};
}
