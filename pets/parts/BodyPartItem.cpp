#include "pets/parts/BodyPartItem.h"

void EyeBodyPartItem::SetEyeShadowStatus(bool isShown)
{
    if (_eyeShadow)
        _eyeShadow->SetEnabled(isShown);
}
