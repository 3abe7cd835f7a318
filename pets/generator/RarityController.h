#pragma once
#include <vector>

#include "backend/records/PetDTO.h"
#include "engine/scene/Component.h"
#include "pets/generator/RarityTable.h"

// What pets that are made on the device consist of. Only common items are known here: pets of a
// higher rarity come from the back end.
//
// A pick is one draw, from the engine's random generator or from a seeded one; also a pick from a
// list of one, which counts for what a seed looks like.
class RarityController : public Component
{
public:
    // Items. Each kind has three operations, for example ears:
    //
    //     GetAppropriateEarBodyPartsFromRarityTitle(rarity)    the candidates; without any, those of Common
    //     GetDefaultRandomEarBodyPart()                        a common one
    //     GetDefaultRandomEarBodyPartWithCustomRandom(random)  the same from a seed
#define ITEM(Kind, table)                                                                                            \
    const std::vector<Kind##DTO>& GetAppropriate##Kind##sFromRarityTitle(PetRarityTitles rarity) const               \
    {                                                                                                                \
        return table.For(rarity);                                                                                    \
    }                                                                                                                \
    Kind##DTO GetDefaultRandom##Kind() const { return table.Pick(); }                                                \
    Kind##DTO GetDefaultRandom##Kind##WithCustomRandom(CustomRandom& random) const { return table.Pick(random); }

    ITEM(BodyShape, _bodyShapes)
    ITEM(EarBodyPart, _ears)
    ITEM(EyeBodyPart, _eyes)
    ITEM(FootBodyPart, _feet)
    ITEM(HairBodyPart, _hair)
    ITEM(MouthBodyPart, _mouths)
    ITEM(TailBodyPart, _tails)
    ITEM(PatternBodyPart, _patterns)
#undef ITEM

    // Colours: a list with one new colour, and a pick from such a list.
    std::vector<MainBodyColorDTO> GetAppropriateMainBodyColorsFromRarityTitle() const;
    std::vector<SecondaryBodyColorDTO>
    GetAppropriateSecondaryBodyColorsFromRarityTitle(const MainBodyColorDTO& main) const;
    std::vector<LineBodyColorDTO>
    GetAppropriateLineBodyColorsFromRarityTitle(const SecondaryBodyColorDTO& secondary) const;
    std::vector<EyeBodyColorDTO> GetAppropriateEyeBodyColorsFromRarityTitle() const;

    MainBodyColorDTO GetDefaultRandomMainBodyColor() const;
    SecondaryBodyColorDTO GetDefaultRandomSecondaryBodyColor(const MainBodyColorDTO& main) const;
    LineBodyColorDTO GetDefaultRandomLineBodyColor(const SecondaryBodyColorDTO& secondary) const;
    EyeBodyColorDTO GetDefaultRandomEyeBodyColor() const;

    std::vector<MainBodyColorDTO>
    GetAppropriateMainBodyColorsFromRarityTitleWithCustomRandom(CustomRandom& random) const;
    std::vector<SecondaryBodyColorDTO>
    GetAppropriateSecondaryBodyColorsFromRarityTitleWithCustomRandom(const MainBodyColorDTO& main,
                                                                     CustomRandom& random) const;
    std::vector<LineBodyColorDTO>
    GetAppropriateLineBodyColorsFromRarityTitleWithCustomRandom(const SecondaryBodyColorDTO& secondary,
                                                                CustomRandom& random) const;
    std::vector<EyeBodyColorDTO> GetAppropriateEyeBodyColorsFromRarityTitleWithCustomRandom(CustomRandom& random) const;

    MainBodyColorDTO GetDefaultRandomMainBodyColorWithCustomRandom(CustomRandom& random) const;
    SecondaryBodyColorDTO GetDefaultRandomSecondaryBodyColorWithCustomRandom(const MainBodyColorDTO& main,
                                                                             CustomRandom& random) const;
    LineBodyColorDTO GetDefaultRandomLineBodyColorWithCustomRandom(const SecondaryBodyColorDTO& secondary,
                                                                   CustomRandom& random) const;
    EyeBodyColorDTO GetDefaultRandomEyeBodyColorWithCustomRandom(CustomRandom& random) const;

private:
    const RarityTable<BodyShapeDTO, PetBodyShapes> _bodyShapes{{"Oval Body", PetBodyShapes::OvalBody}};
    const RarityTable<EarBodyPartDTO, PetEarTypes> _ears{{"Ear None", PetEarTypes::None}, {"Ear 1", PetEarTypes::Ear1}};
    const RarityTable<EyeBodyPartDTO, PetEyeTypes> _eyes{{"Eye 1", PetEyeTypes::Eye1}, {"Eye 6", PetEyeTypes::Eye6}};
    const RarityTable<FootBodyPartDTO, PetFootTypes> _feet{{"Foot 1", PetFootTypes::Foot1},
                                                           {"Foot 2", PetFootTypes::Foot2}};
    const RarityTable<HairBodyPartDTO, PetHairTypes> _hair{{"Hair 1", PetHairTypes::Hair1},
                                                           {"Hair 6", PetHairTypes::Hair6}};
    const RarityTable<MouthBodyPartDTO, PetMouthTypes> _mouths{{"Mouth 1", PetMouthTypes::Mouth1},
                                                               {"Mouth 2", PetMouthTypes::Mouth2}};
    const RarityTable<TailBodyPartDTO, PetTailTypes> _tails{{"Tail 1", PetTailTypes::Tail1},
                                                            {"Tail 4", PetTailTypes::Tail4}};
    const RarityTable<PatternBodyPartDTO, PetPatternTypes> _patterns{{"Pattern None", PetPatternTypes::None}};
};
