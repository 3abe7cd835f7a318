#pragma once
#include "engine/scene/Template.h"
#include "pets/parts/BodyPartItem.h"

// Holds the body of a pet.
class BodyShapeItemController : public Component
{
public:
    // Replaces the body that was there.
    void GenerateBodyShapeItem(const Template& itemPrefab, Vector2 position, PetColor main, PetColor line);
    void DestroyBodyShapeItem();

    Ref<BodyShapeItem> GetBodyShapeItem() const { return _bodyShapeItem; }
    void SetBodyShapeItem(Ref<BodyShapeItem> item) { _bodyShapeItem = item; }

private:
    Ref<BodyShapeItem> _bodyShapeItem;
};
