/*
 * Supplies the colours of pets made on the device, while the items come from the tables in the
 * header. Each colour has an unseeded and a seeded path, and both have two steps: build a list
 * with one colour from PetColorRules, then pick from that list. The paths differ only in the
 * source of the numbers, which the two helpers below wrap as a Draw. Secondary needs the main
 * colour of the same pet, and Line its secondary one.
 */
#include "pets/generator/RarityController.h"

#include "pets/generator/PetColorRules.h"

namespace
{
int DrawWithEngine(int from, int below)
{
    return Random::Range(from, below);
}

// The generator is captured by reference, so each draw moves the caller's own sequence on. A copy
// would repeat the same numbers for the next colour. The returned Draw mustn't outlive the
// generator.
PetColorRules::Draw DrawWith(CustomRandom& random)
{
    return [&random](int from, int below) { return random.NextRange(from, below); };
}
}

// Not a fixed catalogue: each call draws a new colour, so two calls usually give different lists.
std::vector<MainBodyColorDTO> RarityController::GetAppropriateMainBodyColorsFromRarityTitle() const
{
    return {PetColorRules::Main(DrawWithEngine)};
}

MainBodyColorDTO RarityController::GetDefaultRandomMainBodyColor() const
{
    // With one candidate the pick can only return the colour just made.
    return CommonUtil::GetRandomElementFromList(GetAppropriateMainBodyColorsFromRarityTitle());
}

std::vector<MainBodyColorDTO>
RarityController::GetAppropriateMainBodyColorsFromRarityTitleWithCustomRandom(CustomRandom& random) const
{
    return {PetColorRules::Main(DrawWith(random))};
}

MainBodyColorDTO RarityController::GetDefaultRandomMainBodyColorWithCustomRandom(CustomRandom& random) const
{
    // The list is complete before the pick begins, so the three channels are drawn first and the
    // pick comes fourth. Swapping these would change what a seed looks like.
    return CommonUtil::GetRandomElementFromListWithCustomRandom(
        GetAppropriateMainBodyColorsFromRarityTitleWithCustomRandom(random), random);
}

std::vector<SecondaryBodyColorDTO>
RarityController::GetAppropriateSecondaryBodyColorsFromRarityTitle(const MainBodyColorDTO& main) const
{
    // The main colour has to be the one the pet really wears, or the second one may turn out
    // brighter than it.
    return {PetColorRules::Secondary(main, DrawWithEngine)};
}

SecondaryBodyColorDTO RarityController::GetDefaultRandomSecondaryBodyColor(const MainBodyColorDTO& main) const
{
    return CommonUtil::GetRandomElementFromList(GetAppropriateSecondaryBodyColorsFromRarityTitle(main));
}

std::vector<SecondaryBodyColorDTO>
RarityController::GetAppropriateSecondaryBodyColorsFromRarityTitleWithCustomRandom(const MainBodyColorDTO& main,
                                                                                   CustomRandom& random) const
{
    return {PetColorRules::Secondary(main, DrawWith(random))};
}

SecondaryBodyColorDTO RarityController::GetDefaultRandomSecondaryBodyColorWithCustomRandom(const MainBodyColorDTO& main,
                                                                                           CustomRandom& random) const
{
    // Three channel draws and then the pick, as for the main colour, but with bounds that depend
    // on main.
    return CommonUtil::GetRandomElementFromListWithCustomRandom(
        GetAppropriateSecondaryBodyColorsFromRarityTitleWithCustomRandom(main, random), random);
}

std::vector<LineBodyColorDTO>
RarityController::GetAppropriateLineBodyColorsFromRarityTitle(const SecondaryBodyColorDTO& secondary) const
{
    // Calculated from the secondary colour alone, so the same input always gives the same outline.
    return {PetColorRules::Line(secondary)};
}

LineBodyColorDTO RarityController::GetDefaultRandomLineBodyColor(const SecondaryBodyColorDTO& secondary) const
{
    return CommonUtil::GetRandomElementFromList(GetAppropriateLineBodyColorsFromRarityTitle(secondary));
}

std::vector<LineBodyColorDTO>
RarityController::GetAppropriateLineBodyColorsFromRarityTitleWithCustomRandom(const SecondaryBodyColorDTO& secondary,
                                                                              CustomRandom&) const
{
    // The generator stays unnamed because the outline takes no draws; the parameter only keeps the
    // signature in line with the other seeded lists.
    return {PetColorRules::Line(secondary)};
}

LineBodyColorDTO RarityController::GetDefaultRandomLineBodyColorWithCustomRandom(const SecondaryBodyColorDTO& secondary,
                                                                                 CustomRandom& random) const
{
    // Here the generator serves the pick alone. Returning the colour directly would leave out that
    // draw and shift the eye colour and all parts that follow it for every seed.
    return CommonUtil::GetRandomElementFromListWithCustomRandom(
        GetAppropriateLineBodyColorsFromRarityTitleWithCustomRandom(secondary, random), random);
}

std::vector<EyeBodyColorDTO> RarityController::GetAppropriateEyeBodyColorsFromRarityTitle() const
{
    // Eyes depend on no other colour, so nothing is passed in but the source of numbers.
    return {PetColorRules::Eye(DrawWithEngine)};
}

EyeBodyColorDTO RarityController::GetDefaultRandomEyeBodyColor() const
{
    return CommonUtil::GetRandomElementFromList(GetAppropriateEyeBodyColorsFromRarityTitle());
}

std::vector<EyeBodyColorDTO>
RarityController::GetAppropriateEyeBodyColorsFromRarityTitleWithCustomRandom(CustomRandom& random) const
{
    return {PetColorRules::Eye(DrawWith(random))};
}

EyeBodyColorDTO RarityController::GetDefaultRandomEyeBodyColorWithCustomRandom(CustomRandom& random) const
{
    // Again three channels and a pick. In a seeded pet this is the last colour, and the draws for
    // body shape and parts continue from here.
    return CommonUtil::GetRandomElementFromListWithCustomRandom(
        GetAppropriateEyeBodyColorsFromRarityTitleWithCustomRandom(random), random);
}
