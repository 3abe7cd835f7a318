#pragma once
#include "engine/scene/Template.h"
#include "pets/parts/BodyPartItem.h"

// A slot of a pet: holds the part that is in it, at its place on the body.
class BaseBodyPartItemController : public Component
{
public:
    // Replaces the part that was there.
    virtual void SpawnBodyPartItem(const Template& itemPrefab, Vector2 offset);
    void DestroyBodyPartItem();

    Ref<BaseBodyPartItem> GetBodyPartItem() const { return _bodyPartItem; }
    void SetBodyPartItem(Ref<BaseBodyPartItem> item) { _bodyPartItem = item; }

    void InitializeBodyPartItem(PetColor main, PetColor secondary, PetColor line);

private:
    Ref<BaseBodyPartItem> _bodyPartItem;
};

using EarBodyPartItemController = BaseBodyPartItemController;
using FootBodyPartItemController = BaseBodyPartItemController;
using HairBodyPartItemController = BaseBodyPartItemController;
using MouthBodyPartItemController = BaseBodyPartItemController;
using TailBodyPartItemController = BaseBodyPartItemController;
using PatternBodyPartItemController = BaseBodyPartItemController;

class EyeBodyPartItemController : public BaseBodyPartItemController
{
public:
    void InitializeBodyPartItem(PetColor main, PetColor secondary, PetColor line, PetColor eye, bool isEyeShadowShown);
};
