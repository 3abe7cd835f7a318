/*
 * Gets the body configuration ready for use: it fills the lists from the catalogue where needed,
 * then indexes every part's positions by type and body shape. The lists are the source and the
 * tables are derived from them, with a separate table for each slot so that left and right, front
 * and back can differ.
 */
#include "pets/body/BodyConfigController.h"

#include "pets/body/BodyCatalogue.h"

void BodyConfigController::InitializeVariables()
{
    // The list of body shapes alone decides: if it has entries, the catalogue isn't read, even
    // when lists of parts are empty.
    if (_bodyShapePackConfig.BodyShapeItemConfigList.empty())
        BodyCatalogue::Fill(*this);
    // Has to follow the filling, since it reads the lists as they are now.
    AssignBodyPartPositionsAsBodyShapes();
}

void BodyConfigController::AssignBodyPartPositionsAsBodyShapes()
{
    for (const auto& ear : GetEarBodyPartItemsConfig())
    {
        _earLeftBodyPartPositionsAsBodyShapesDict.Add(ear.EarType, ear.EarLeftItemConfig);
        _earRightBodyPartPositionsAsBodyShapesDict.Add(ear.EarType, ear.EarRightItemConfig);
    }
    for (const auto& eye : GetEyeBodyPartItemsConfig())
    {
        _eyeLeftBodyPartPositionsAsBodyShapesDict.Add(eye.EyeType, eye.EyeLeftItemConfig);
        _eyeRightBodyPartPositionsAsBodyShapesDict.Add(eye.EyeType, eye.EyeRightItemConfig);
    }
    // One foot type goes into four tables, so a type listed twice is reported four times, once for
    // each slot.
    for (const auto& foot : GetFootBodyPartItemsConfig())
    {
        _footLeftFrontBodyPartPositionsAsBodyShapesDict.Add(foot.FootType, foot.FootLeftFrontItemConfig);
        _footLeftBackBodyPartPositionsAsBodyShapesDict.Add(foot.FootType, foot.FootLeftBackItemConfig);
        _footRightFrontBodyPartPositionsAsBodyShapesDict.Add(foot.FootType, foot.FootRightFrontItemConfig);
        _footRightBackBodyPartPositionsAsBodyShapesDict.Add(foot.FootType, foot.FootRightBackItemConfig);
    }
    for (const auto& hair : GetHairBodyPartItemsConfig())
        _hairBodyPartPositionsAsBodyShapesDict.Add(hair.HairType, hair.HairItemConfig);
    for (const auto& mouth : GetMouthBodyPartItemsConfig())
        _mouthBodyPartPositionsAsBodyShapesDict.Add(mouth.MouthType, mouth.MouthItemConfig);
    for (const auto& tail : GetTailBodyPartItemsConfig())
        _tailBodyPartPositionsAsBodyShapesDict.Add(tail.TailType, tail.TailItemConfig);
    for (const auto& pattern : GetPatternBodyPartItemsConfig())
        _patternBodyPartPositionsAsBodyShapesDict.Add(pattern.PatternType, pattern.PatternItemConfig);
}
