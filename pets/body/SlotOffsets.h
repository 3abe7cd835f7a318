#pragma once
#include <map>

#include "engine/core/Console.h"
#include "engine/core/Format.h"
#include "pets/body/BodyPartConfigs.h"

// Where one slot sits, by the type of the part in it and the body that carries it.
template <class Types>
class SlotOffsets
{
public:
    // Of what is configured twice, the first holds.
    void Add(Types type, const BodyPartItemConfig& config)
    {
        const auto [offsets, isNew] = _offsets.try_emplace(type);
        if (!isNew)
            return Report("type", static_cast<int>(type), config);
        for (const auto& [shape, offset] : config.BodyPartPositionConfigList)
            if (!offsets->second.try_emplace(shape, offset).second)
                Report("place on body", static_cast<int>(shape), config);
    }

    Vector2 Get(Types type, PetBodyShapes shape) const
    {
        const auto offsets = _offsets.find(type);
        if (offsets == _offsets.end())
            return {};
        const auto offset = offsets->second.find(shape);
        return offset == offsets->second.end() ? Vector2{} : offset->second;
    }

private:
    static void Report(const char* what, int value, const BodyPartItemConfig& config)
    {
        const std::string& part = config.ItemPrefab.Name();
        Console::Error(Format("The body catalogue repeats the {0} {1} of \"{2}\"", what, value, part));
    }

    std::map<Types, std::map<PetBodyShapes, Vector2>> _offsets;
};
