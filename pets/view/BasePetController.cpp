#include "pets/view/BasePetController.h"

#include "foundation/registry/ControllerManager.h"
#include "pets/body/BodyConfigController.h"

void BasePetController::InitializePet(SharedPet pet)
{
    if (!pet)
        return;
    _bodyConfigController = ControllerManager::Instance->BodyConfigController;
    PetData = std::move(pet);

    const BodyConfigController& catalogue = *_bodyConfigController;
    const BodyShapeItemConfig* shape = catalogue.FindBodyShapeItemConfig(PetData->bodyShape.shape);
    if (!shape)
        shape = catalogue.FindBodyShapeItemConfig(PetBodyShapes::OvalBody);
    GeneratePet({.BodyShape = shape,
                 .Ear = catalogue.FindEarBodyPartItemConfig(PetData->earBodyPart.type),
                 .Eye = catalogue.FindEyeBodyPartItemConfig(PetData->eyeBodyPart.type),
                 .Foot = catalogue.FindFootBodyPartItemConfig(PetData->footBodyPart.type),
                 .Hair = catalogue.FindHairBodyPartItemConfig(PetData->hairBodyPart.type),
                 .Mouth = catalogue.FindMouthBodyPartItemConfig(PetData->mouthBodyPart.type),
                 .Tail = catalogue.FindTailBodyPartItemConfig(PetData->tailBodyPart.type),
                 .Pattern = catalogue.FindPatternBodyPartItemConfig(PetData->patternBodyPart.type)},
                {.Main = PetData->mainBodyColor.color,
                 .Secondary = PetData->secondaryBodyColor.color,
                 .Line = PetData->lineBodyColor.color,
                 .Eye = PetData->eyeBodyColor.color});
}

void BasePetController::GeneratePet(const PetItemConfigs& configs, const PetColors& colors)
{
    const BodyConfigController& places = *_bodyConfigController;
    const PetBodyShapes shape = configs.BodyShape->BodyShape;
    const auto fill = [&colors](BaseBodyPartItemController& slot, const BodyPartItemConfig& item, Vector2 offset)
    {
        slot.SpawnBodyPartItem(item.ItemPrefab, offset);
        slot.InitializeBodyPartItem(colors.Main, colors.Secondary, colors.Line);
    };
    const auto fillEye = [&colors](EyeBodyPartItemController& slot, const BodyPartItemConfig& item, Vector2 offset,
                                   bool isShadowShown)
    {
        slot.SpawnBodyPartItem(item.ItemPrefab, offset);
        slot.InitializeBodyPartItem(colors.Main, colors.Secondary, colors.Line, colors.Eye, isShadowShown);
    };

    EmptySlots();
    BodyShapeItemController->GenerateBodyShapeItem(configs.BodyShape->ItemPrefab, configs.BodyShape->Position,
                                                   colors.Main, colors.Line);
    if (const auto* ear = configs.Ear)
    {
        fill(*EarLeftBodyPartItemController, ear->EarLeftItemConfig,
             places.GetEarLeftBodyPartPositionAsBodyShape(ear->EarType, shape));
        fill(*EarRightBodyPartItemController, ear->EarRightItemConfig,
             places.GetEarRightBodyPartPositionAsBodyShape(ear->EarType, shape));
    }
    if (const auto* eye = configs.Eye)
    {
        // The patches of these patterns would show the soft shadow as a ring.
        const auto pattern = configs.Pattern ? configs.Pattern->PatternType : PetPatternTypes::None;
        const bool isMasked = pattern == PetPatternTypes::Pattern4;
        const bool isLeftCovered = isMasked || pattern == PetPatternTypes::Pattern2;
        fillEye(*EyeLeftBodyPartItemController, eye->EyeLeftItemConfig,
                places.GetEyeLeftBodyPartPositionAsBodyShape(eye->EyeType, shape), !isLeftCovered);
        fillEye(*EyeRightBodyPartItemController, eye->EyeRightItemConfig,
                places.GetEyeRightBodyPartPositionAsBodyShape(eye->EyeType, shape), !isMasked);
    }
    if (const auto* foot = configs.Foot)
    {
        fill(*FootLeftFrontBodyPartItemController, foot->FootLeftFrontItemConfig,
             places.GetFootLeftFrontBodyPartPositionAsBodyShape(foot->FootType, shape));
        fill(*FootLeftBackBodyPartItemController, foot->FootLeftBackItemConfig,
             places.GetFootLeftBackBodyPartPositionAsBodyShape(foot->FootType, shape));
        fill(*FootRightFrontBodyPartItemController, foot->FootRightFrontItemConfig,
             places.GetFootRightFrontBodyPartPositionAsBodyShape(foot->FootType, shape));
        fill(*FootRightBackBodyPartItemController, foot->FootRightBackItemConfig,
             places.GetFootRightBackBodyPartPositionAsBodyShape(foot->FootType, shape));
    }
    if (const auto* hair = configs.Hair)
        fill(*HairBodyPartItemController, hair->HairItemConfig,
             places.GetHairBodyPartPositionAsBodyShape(hair->HairType, shape));
    if (const auto* mouth = configs.Mouth)
        fill(*MouthBodyPartItemController, mouth->MouthItemConfig,
             places.GetMouthBodyPartPositionAsBodyShape(mouth->MouthType, shape));
    if (const auto* tail = configs.Tail)
        fill(*TailBodyPartItemController, tail->TailItemConfig,
             places.GetTailBodyPartPositionAsBodyShape(tail->TailType, shape));
    if (const auto* pattern = configs.Pattern)
        fill(*PatternBodyPartItemController, pattern->PatternItemConfig,
             places.GetPatternBodyPartPositionAsBodyShape(pattern->PatternType, shape));
}

void BasePetController::EmptySlots()
{
    for (const Ref<BaseBodyPartItemController>& slot : std::initializer_list<Ref<BaseBodyPartItemController>>{
             EarLeftBodyPartItemController, EarRightBodyPartItemController, EyeLeftBodyPartItemController,
             EyeRightBodyPartItemController, FootLeftFrontBodyPartItemController, FootLeftBackBodyPartItemController,
             FootRightFrontBodyPartItemController, FootRightBackBodyPartItemController, HairBodyPartItemController,
             MouthBodyPartItemController, TailBodyPartItemController, PatternBodyPartItemController})
        slot->DestroyBodyPartItem();
}
