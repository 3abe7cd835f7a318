#include "pets/view/PetUIController.h"

#include "engine/render/SpriteTable.h"
#include "engine/scene/UiRect.h"

void BodyPartItemUIController::SetBodyPartItemSprite(Sprite sprite)
{
    UiRect& rectangle = *_bodyPartItemImage->Object().Rectangle();
    const float scale = rectangle.Size().x / GetBodyPartItemSprite().Size().x;
    rectangle.SetSize(sprite.Size() * scale);
    rectangle.SetPivot(sprite.Data()->pivot);
    _bodyPartItemImage->SetSprite(sprite);
}
