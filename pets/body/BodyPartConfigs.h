/*
 * Plain records that tie each type of body or part to its templates and positions. An item for a
 * paired part holds one BodyPartItemConfig per slot, each with its own template and list of
 * places, and a pack gathers all items of one kind. BodyCatalogue can fill them, and
 * BodyConfigController searches them and indexes their places.
 */
#pragma once
#include <vector>

#include "backend/records/PetTypes.h"
#include "engine/scene/Template.h"

// What a pet can be put together of: for each type of a part the templates that draw it, and where
// they sit on each body. Places are in units of the pet view.

struct BodyPartItemPositionConfig
{
    PetBodyShapes BodyShape{};
    Vector2 PositionAsBody;
};

struct BodyPartItemConfig
{
    Template ItemPrefab;
    // One entry per body shape: SlotOffsets keeps the first of two for the same shape and answers
    // (0, 0) for a shape that has none.
    std::vector<BodyPartItemPositionConfig> BodyPartPositionConfigList;
};

struct BodyShapeItemConfig
{
    PetBodyShapes BodyShape{};
    Template ItemPrefab;
    // The catalogue leaves this at its default, as parts are placed relative to the body.
    Vector2 Position;
};

// BodyCatalogue fills these records by position, so reordering fields of the same type would
// silently swap sides.
struct EarBodyPartItemConfig
{
    PetEarTypes EarType{};
    BodyPartItemConfig EarLeftItemConfig;
    BodyPartItemConfig EarRightItemConfig;
};

struct EyeBodyPartItemConfig
{
    PetEyeTypes EyeType{};
    BodyPartItemConfig EyeLeftItemConfig;
    BodyPartItemConfig EyeRightItemConfig;
};

struct FootBodyPartItemConfig
{
    PetFootTypes FootType{};
    BodyPartItemConfig FootLeftFrontItemConfig;
    BodyPartItemConfig FootLeftBackItemConfig;
    BodyPartItemConfig FootRightFrontItemConfig;
    BodyPartItemConfig FootRightBackItemConfig;
};

struct HairBodyPartItemConfig
{
    PetHairTypes HairType{};
    BodyPartItemConfig HairItemConfig;
};

struct MouthBodyPartItemConfig
{
    PetMouthTypes MouthType{};
    BodyPartItemConfig MouthItemConfig;
};

struct TailBodyPartItemConfig
{
    PetTailTypes TailType{};
    BodyPartItemConfig TailItemConfig;
};

struct PatternBodyPartItemConfig
{
    PetPatternTypes PatternType{};
    BodyPartItemConfig PatternItemConfig;
};

// PACK(EarBodyPart) makes EarBodyPartPackConfig with a vector EarBodyPartItemConfigList. The KIND
// macro in BodyConfigController builds the same names, so both must change together.
#define PACK(Kind)                                    \
    struct Kind##PackConfig                           \
    {                                                 \
        std::vector<Kind##ItemConfig> Kind##ItemConfigList; \
    };
PACK(BodyShape)
PACK(EarBodyPart)
PACK(EyeBodyPart)
PACK(FootBodyPart)
PACK(HairBodyPart)
PACK(MouthBodyPart)
PACK(TailBodyPart)
PACK(PatternBodyPart)
#undef PACK
