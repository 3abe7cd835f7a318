/*
 * Answers what a mini-game is called, which scene it has and where its icon lies, all from one
 * constant table. Each method looks the game up with Find and returns an empty value when it has
 * no row, so callers needn't check the type first.
 */
#include "minigames/frame/catalogue/MinigameInfoController.h"

#include <algorithm>
#include <iterator>

#include "foundation/registry/GameConstants.h"

namespace
{
struct Entry
{
    MinigameTypes type;
    const char* scene;
    const char* name;
    const char* icon;
};

// A new game needs a row here, or all its lookups come back empty. The order is free, as rows are
// found by type. Scene constants don't always carry the game's name, so take care when pairing
// them.
constexpr Entry Catalogue[]{
    {MinigameTypes::Zivivar, GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, "Zivivar", "zivivar"},
    {MinigameTypes::ZuzAriro, GameConstants::TOKEN_SCENE_NAME_MINIGAME_SWAP, "Zuz Ariro", "zuz_ariro"},
    {MinigameTypes::RudezeZod, GameConstants::TOKEN_SCENE_NAME_MINIGAME_FLAP, "Rudeze Zod", "rudeze_zod"},
    {MinigameTypes::Redezo, GameConstants::TOKEN_SCENE_NAME_MINIGAME_REDEZO, "Redezo", "redezo"},
    {MinigameTypes::ZodOdoro, GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, "Zod Odoro", "zod_odoro"},
    {MinigameTypes::Solitaire, GameConstants::TOKEN_SCENE_NAME_MINIGAME_SOLITAIRE, "Solitaire", "solitaire"},
};

// The result points into the constant table and stays valid as long as the program runs.
const Entry* Find(MinigameTypes minigameType)
{
    const auto* found = std::ranges::find(Catalogue, minigameType, &Entry::type);
    return found == std::end(Catalogue) ? nullptr : found;
}
} // namespace

std::string MinigameInfoController::GetAppropriateMinigameSceneName(MinigameTypes minigameType) const
{
    const Entry* entry = Find(minigameType);
    return entry ? entry->scene : "";
}

std::string MinigameInfoController::GetAppropriateMinigameName(MinigameTypes minigameType) const
{
    const Entry* entry = Find(minigameType);
    return entry ? entry->name : "";
}

// The size picks the folder and the row the file: Solitaire at Res172x172 gives
// "minigame_icons/172/solitaire".
Sprite MinigameInfoController::GetAppropriateMinigameIcon(MinigameTypes minigameType,
                                                          MinigameIconResolutions minigameIconResolution) const
{
    const Entry* entry = Find(minigameType);
    if (!entry)
        return {};
    switch (minigameIconResolution)
    {
    case MinigameIconResolutions::Res172x172:
        return std::string("minigame_icons/172/") + entry->icon;
    case MinigameIconResolutions::Res300x300:
        return std::string("minigame_icons/300/") + entry->icon;
    }
    // Reached only with a number that is neither of the two resolutions.
    return {};
}
