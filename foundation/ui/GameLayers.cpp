#include "foundation/ui/GameLayers.h"

#include "engine/render/Sorting.h"

namespace
{
struct Definition
{
    Definition()
    {
        SortingLayers::Define({GameLayers::Board, GameLayers::Hud, GameLayers::Pages, GameLayers::Popups,
                               GameLayers::GoldBar, GameLayers::Warnings, GameLayers::InformationTexts,
                               GameLayers::SceneCover});
    }
};
const Definition atProgramStart;
} // namespace
