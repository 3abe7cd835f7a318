/*
 * Writes the packed sprites as one JSON text. All helpers share a single streaming writer, so the
 * order of calls is the order of the output, and each object or array that is opened must be
 * closed before its parent goes on. The atlases come first, then the sprites that refer to them by
 * index, then the layers grouped by drawing.
 */
#include "tools/sprite_packer/SpriteTable.h"

#include <cmath>
#include <map>

#include "tools/common/Json.h"

namespace
{
using Writer = rapidjson::Writer<rapidjson::StringBuffer>;

void WriteNumbers(Writer& json, const char* key, std::initializer_list<double> numbers)
{
    json.Key(key);
    json.StartArray();
    // Whole numbers go out without a fraction, 200 and not 200.0, while 0.5 stays as it is. They
    // have to fit an int.
    for (double number : numbers)
        number == std::floor(number) ? json.Int(static_cast<int>(number)) : json.Double(number);
    json.EndArray();
}

void WriteAtlas(Writer& json, const Atlas& atlas)
{
    json.StartObject();
    json.Key("file");
    json.String(atlas.file.c_str());
    json.Key("width");
    json.Int(atlas.picture.width);
    json.Key("height");
    json.Int(atlas.picture.height);
    json.Key("isFlat");
    json.Bool(atlas.isFlat);
    json.EndObject();
}

void WriteSprite(Writer& json, const Sprite& sprite)
{
    // The names are bound by position, so they must follow the order of Sprite's members.
    const auto& [source, drawing, atlas, x, y] = sprite;
    json.Key(source.name.c_str());
    json.StartObject();
    json.Key("atlas");
    json.Uint64(atlas);
    WriteNumbers(json, "rect", {double(x), double(y), double(drawing.picture.width), double(drawing.picture.height)});
    WriteNumbers(json, "size", {drawing.width, drawing.height});
    if (const auto& border = source.border)
        WriteNumbers(json, "border", {border->left, border->top, border->right, border->bottom});
    if (const auto& pivot = source.pivot)
        WriteNumbers(json, "pivot", {pivot->x, pivot->y});
    json.EndObject();
}

void WriteLayers(Writer& json, const std::vector<Sprite>& sprites)
{
    // What stands before the last slash is the drawing: pets/ear_1/back_line_0 goes under
    // pets/ear_1. The map sorts the drawings, while the names under each keep their order in
    // sprites.
    std::map<std::string, std::vector<std::string>> layers;
    for (const auto& sprite : sprites)
        if (const std::string& name = sprite.source.name; sprite.source.isLayered)
            layers[name.substr(0, name.rfind('/'))].push_back(name);

    json.StartObject();
    for (const auto& [drawing, names] : layers)
    {
        json.Key(drawing.c_str());
        json.StartArray();
        for (const auto& name : names)
            json.String(name.c_str());
        json.EndArray();
    }
    json.EndObject();
}
}

std::string SpriteTable(const std::vector<Sprite>& sprites, const std::vector<Atlas>& atlases)
{
    rapidjson::StringBuffer text;
    Writer json(text);
    json.StartObject();
    json.Key("atlases");
    json.StartArray();
    for (const auto& atlas : atlases)
        WriteAtlas(json, atlas);
    json.EndArray();
    json.Key("sprites");
    json.StartObject();
    for (const auto& sprite : sprites)
        WriteSprite(json, sprite);
    json.EndObject();
    json.Key("layers");
    WriteLayers(json, sprites);
    json.EndObject();
    return text.GetString();
}
