#include "pets/view/BodyShapeItemController.h"

void BodyShapeItemController::GenerateBodyShapeItem(const Template& itemPrefab, Vector2 position, PetColor main,
                                                    PetColor line)
{
    DestroyBodyShapeItem();
    Object().SetLocalPosition(position);
    _bodyShapeItem = Build<BodyShapeItem>(itemPrefab, Object());
    _bodyShapeItem->ChangeMainSpriteColors(main);
    _bodyShapeItem->ChangeLineSpriteColors(line);
}

void BodyShapeItemController::DestroyBodyShapeItem()
{
    if (_bodyShapeItem)
        _bodyShapeItem->Object().Destroy();
    _bodyShapeItem = nullptr;
}
