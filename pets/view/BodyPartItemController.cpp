#include "pets/view/BodyPartItemController.h"

void BaseBodyPartItemController::SpawnBodyPartItem(const Template& itemPrefab, Vector2 offset)
{
    DestroyBodyPartItem();
    Object().SetLocalPosition(offset);
    _bodyPartItem = Build<BaseBodyPartItem>(itemPrefab, Object());
}

void BaseBodyPartItemController::DestroyBodyPartItem()
{
    if (_bodyPartItem)
        _bodyPartItem->Object().Destroy();
    _bodyPartItem = nullptr;
}

void BaseBodyPartItemController::InitializeBodyPartItem(PetColor main, PetColor secondary, PetColor line)
{
    _bodyPartItem->ChangeMainSpriteColors(main);
    _bodyPartItem->ChangeSecondarySpriteColors(secondary);
    _bodyPartItem->ChangeLineSpriteColors(line);
}

void EyeBodyPartItemController::InitializeBodyPartItem(PetColor main, PetColor secondary, PetColor line, PetColor eye,
                                                       bool isEyeShadowShown)
{
    BaseBodyPartItemController::InitializeBodyPartItem(main, secondary, line);
    const auto item = GetBodyPartItem().As<EyeBodyPartItem>();
    item->ChangeEyeSpriteColors(eye);
    item->SetEyeShadowStatus(isEyeShadowShown);
}
