/*
 * Serves two kinds of question about a pet's looks: which configuration belongs to a type, and at
 * what offset a part sits on a given body. The first is answered by searching the public lists,
 * the second from position tables built out of those lists when the component is created. Macros
 * generate the same accessors for every kind and slot, so a new kind needs a pack, a KIND line,
 * and a SLOT line and table for each of its slots.
 */
#pragma once
#include "engine/scene/Component.h"
#include "pets/body/BodyPartConfigs.h"
#include "pets/body/SlotOffsets.h"

// Knows which templates draw a pet's body and parts, and where each part sits on each body.
class BodyConfigController : public Component
{
public:
    // Left empty, they are filled with the game's own catalogue.
    BodyShapePackConfig _bodyShapePackConfig;
    // The lists of parts are filled together with the list of body shapes, and only when that one
    // is empty. Entries already present here would then be kept, with the catalogue's added behind
    // them.
    EarBodyPartPackConfig _earBodyPartPackConfig;
    EyeBodyPartPackConfig _eyeBodyPartPackConfig;
    FootBodyPartPackConfig _footBodyPartPackConfig;
    HairBodyPartPackConfig _hairBodyPartPackConfig;
    MouthBodyPartPackConfig _mouthBodyPartPackConfig;
    TailBodyPartPackConfig _tailBodyPartPackConfig;
    PatternBodyPartPackConfig _patternBodyPartPackConfig;

    // Three operations for each kind, for example ears:
    //
    //     FindEarBodyPartItemConfig(type)  what draws this type, or null; for this frame only
    //     GetEarBodyPartItemsConfig()      all of them
    //     GetEarBodyPartPackConfig()       the same as a record
#define KIND(Kind, Types, type, pack)                                                   \
    const Kind##ItemConfig* Find##Kind##ItemConfig(Types value) const                   \
    {                                                                                   \
        return FindFirst(pack.Kind##ItemConfigList, &Kind##ItemConfig::type, value);    \
    }                                                                                   \
    const std::vector<Kind##ItemConfig>& Get##Kind##ItemsConfig() const                 \
    {                                                                                   \
        return pack.Kind##ItemConfigList;                                               \
    }                                                                                   \
    const Kind##PackConfig& Get##Kind##PackConfig() const { return pack; }

    // The first argument is pasted into the names, so this line yields FindBodyShapeItemConfig,
    // GetBodyShapeItemsConfig and GetBodyShapePackConfig. The third is the field compared in the
    // search. Find returns a pointer into the vector, which no longer holds once the vector
    // reallocates.
    KIND(BodyShape, PetBodyShapes, BodyShape, _bodyShapePackConfig)
    KIND(EarBodyPart, PetEarTypes, EarType, _earBodyPartPackConfig)
    KIND(EyeBodyPart, PetEyeTypes, EyeType, _eyeBodyPartPackConfig)
    KIND(FootBodyPart, PetFootTypes, FootType, _footBodyPartPackConfig)
    KIND(HairBodyPart, PetHairTypes, HairType, _hairBodyPartPackConfig)
    KIND(MouthBodyPart, PetMouthTypes, MouthType, _mouthBodyPartPackConfig)
    KIND(TailBodyPart, PetTailTypes, TailType, _tailBodyPartPackConfig)
    KIND(PatternBodyPart, PetPatternTypes, PatternType, _patternBodyPartPackConfig)
#undef KIND

    // For each slot: GetEarLeftBodyPartPositionAsBodyShape(type, shape), (0, 0) for what isn't configured.
#define SLOT(Slot, Types, table)                                                            \
    Vector2 Get##Slot##BodyPartPositionAsBodyShape(Types type, PetBodyShapes shape) const   \
    {                                                                                       \
        return table.Get(type, shape);                                                      \
    }

    SLOT(EarLeft, PetEarTypes, _earLeftBodyPartPositionsAsBodyShapesDict)
    SLOT(EarRight, PetEarTypes, _earRightBodyPartPositionsAsBodyShapesDict)
    SLOT(EyeLeft, PetEyeTypes, _eyeLeftBodyPartPositionsAsBodyShapesDict)
    SLOT(EyeRight, PetEyeTypes, _eyeRightBodyPartPositionsAsBodyShapesDict)
    SLOT(FootLeftFront, PetFootTypes, _footLeftFrontBodyPartPositionsAsBodyShapesDict)
    SLOT(FootLeftBack, PetFootTypes, _footLeftBackBodyPartPositionsAsBodyShapesDict)
    SLOT(FootRightFront, PetFootTypes, _footRightFrontBodyPartPositionsAsBodyShapesDict)
    SLOT(FootRightBack, PetFootTypes, _footRightBackBodyPartPositionsAsBodyShapesDict)
    SLOT(Hair, PetHairTypes, _hairBodyPartPositionsAsBodyShapesDict)
    SLOT(Mouth, PetMouthTypes, _mouthBodyPartPositionsAsBodyShapesDict)
    SLOT(Tail, PetTailTypes, _tailBodyPartPositionsAsBodyShapesDict)
    SLOT(Pattern, PetPatternTypes, _patternBodyPartPositionsAsBodyShapesDict)
#undef SLOT

protected:
    // Before this has run the tables are empty, and every position asked for comes back as (0, 0).
    void OnCreate() override { InitializeVariables(); }

private:
    void InitializeVariables();
    // Meant to run once: the tables are not cleared, so a second run would report every type as
    // repeated and keep the old positions.
    void AssignBodyPartPositionsAsBodyShapes();

    // The pointer to member names the field that holds the type, which lets one search serve every
    // kind of item. It goes through the list in order and returns the first match, in line with
    // SlotOffsets, where the first of two equal entries holds as well.
    template <class Item, class Types>
    static const Item* FindFirst(const std::vector<Item>& items, Types Item::*type, Types value)
    {
        for (const Item& item : items)
            if (item.*type == value)
                return &item;
        // Null tells the caller that the type isn't configured, unlike the position getters, whose
        // (0, 0) could also be a real place.
        return nullptr;
    }

    // Copies of the positions, taken from the lists at creation. A later change to a public list
    // shows up in the Find methods but not here.
    SlotOffsets<PetEarTypes> _earLeftBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetEarTypes> _earRightBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetEyeTypes> _eyeLeftBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetEyeTypes> _eyeRightBodyPartPositionsAsBodyShapesDict;
    // Each foot has its own table under the same type, so the front and back feet of one type can
    // sit at different places on the same body.
    SlotOffsets<PetFootTypes> _footLeftFrontBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetFootTypes> _footLeftBackBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetFootTypes> _footRightFrontBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetFootTypes> _footRightBackBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetHairTypes> _hairBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetMouthTypes> _mouthBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetTailTypes> _tailBodyPartPositionsAsBodyShapesDict;
    SlotOffsets<PetPatternTypes> _patternBodyPartPositionsAsBodyShapesDict;
};
