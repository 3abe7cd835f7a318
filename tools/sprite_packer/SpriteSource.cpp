/*
 * Turns a folder of SVG drawings into the list of sprites to draw. FindSprites gathers drawings
 * and settings files in one walk, sorts the drawings by name, lets ApplySettings change them in
 * place and then splits the layered ones. That order matters: settings only reach drawings that
 * are already gathered, and the split copies what they have set into each layer.
 */
#include "tools/sprite_packer/SpriteSource.h"

#include <algorithm>
#include <regex>
#include <stdexcept>

#include <fnmatch.h>

#include "tools/common/Errors.h"
#include "tools/common/Files.h"

namespace fs = std::filesystem;

namespace
{
std::vector<double> ReadNumbers(const rapidjson::Value& value, std::size_t count)
{
    std::vector<double> numbers;
    for (const auto& number : value.GetArray())
        numbers.push_back(number.GetDouble());
    if (numbers.size() != count)
        throw std::runtime_error(std::to_string(count) + " numbers are expected");
    return numbers;
}

void ApplySetting(SpriteSource& sprite, const std::string& key, const rapidjson::Value& value)
{
    if (key == "scale")
    {
        sprite.scale = value.GetDouble();
    }
    else if (key == "border")
    {
        const auto numbers = ReadNumbers(value, 4);
        sprite.border = {numbers[0], numbers[1], numbers[2], numbers[3]};
    }
    else if (key == "pivot")
    {
        const auto numbers = ReadNumbers(value, 2);
        sprite.pivot = {numbers[0], numbers[1]};
    }
    else if (key == "layers")
    {
        sprite.isLayered = value.GetBool();
    }
    else if (key == "flat")
    {
        sprite.isFlat = value.GetBool();
    }
    else if (key == "group")
    {
        sprite.group = value.GetString();
    }
    else
    {
        throw std::runtime_error("there is no setting " + key);
    }
}

// An entry is for every file of the folder that its name fits ("button_*"); later entries win.
void ApplySettings(std::vector<SpriteSource>& sprites, const fs::path& settingsFile)
{
    const auto settings = ReadJson(settingsFile);
    for (const auto& entry : settings.GetObject())
    {
        const std::string pattern = entry.name.GetString();
        bool isUsed = false;
        for (auto& sprite : sprites)
        {
            // Settings reach only drawings directly in their own folder, not those in folders
            // below it. The pattern is held against the name without extension, so "button_*" fits
            // button_red.svg; fnmatch returns 0 for a match.
            if (sprite.file.parent_path() != settingsFile.parent_path() ||
                fnmatch(pattern.c_str(), sprite.file.stem().c_str(), 0) != 0)
                continue;
            isUsed = true;
            for (const auto& setting : entry.value.GetObject())
                ApplySetting(sprite, setting.name.GetString(), setting.value);
        }
        // A pattern that fits nothing is an error, so a misspelt name cannot go unnoticed.
        if (!isUsed)
            throw std::runtime_error("no sprite is called " + pattern);
    }
}

std::vector<SpriteSource> CutIntoLayers(const SpriteSource& drawing)
{
    static const std::regex group("<g id=\"([^\"]+)\"");
    const std::string text = ReadFile(drawing.file);
    std::vector<SpriteSource> layers;
    for (std::sregex_iterator found(text.begin(), text.end(), group), end; found != end; ++found)
    {
        // Each layer starts as a copy of its drawing and so keeps the scale, the group and
        // isLayered, by which the sprite table gathers the layers again. The id front_main_0 in
        // pets/ear_1 gives the name pets/ear_1/front_main_0.
        layers.push_back(drawing);
        layers.back().layer = (*found)[1];
        layers.back().name += "/" + layers.back().layer;
    }
    return layers;
}
}

std::vector<SpriteSource> FindSprites(const fs::path& folder)
{
    std::vector<SpriteSource> sprites;
    std::vector<fs::path> settingsFiles;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
    {
        const fs::path& file = entry.path();
        if (file.filename() == "sprites.json")
            settingsFiles.push_back(file);
        if (file.extension() != ".svg")
            continue;
        // kit/panel.svg becomes kit/panel in the group kit; a panel.svg at the top is called panel
        // and gets a group of that same name.
        const fs::path name = file.lexically_relative(folder).replace_extension();
        sprites.push_back({.file = file, .name = name.string(), .group = name.begin()->string()});
    }
    // The directory walk has no fixed order, so sorting makes the result repeatable. Layers are
    // added later and not sorted again, which keeps them in the order of the drawing.
    std::sort(sprites.begin(), sprites.end(), [](const auto& a, const auto& b) { return a.name < b.name; });
    for (const auto& file : settingsFiles)
        WorkAt(file.string(), [&] { ApplySettings(sprites, file); });

    std::vector<SpriteSource> all;
    for (const SpriteSource& sprite : sprites)
    {
        const auto layers = sprite.isLayered ? CutIntoLayers(sprite) : std::vector{sprite};
        all.insert(all.end(), layers.begin(), layers.end());
    }
    return all;
}
