#pragma once
#include "engine/scene/Component.h"
#include "pets/parts/SpriteColorList.h"

// A part of a pet, made of white sprites that are tinted with the pet's colours.
class BaseBodyPartItem : public Component
{
public:
    // Set by the template.
    SpriteColorList _mainBodyPartItemSpriteColorList{SpriteColorList::Main};
    SpriteColorList _secondaryBodyPartItemSpriteColorList{SpriteColorList::Other};
    SpriteColorList _lineBodyPartItemSpriteColorList{SpriteColorList::Other};

    virtual void ChangeMainSpriteColors(PetColor color) { _mainBodyPartItemSpriteColorList.ChangeColor(color); }
    virtual void ChangeSecondarySpriteColors(PetColor color) { _secondaryBodyPartItemSpriteColorList.ChangeColor(color); }
    virtual void ChangeLineSpriteColors(PetColor color) { _lineBodyPartItemSpriteColorList.ChangeColor(color); }
};

using EarBodyPartItem = BaseBodyPartItem;
using FootBodyPartItem = BaseBodyPartItem;
using HairBodyPartItem = BaseBodyPartItem;
using MouthBodyPartItem = BaseBodyPartItem;
using TailBodyPartItem = BaseBodyPartItem;
using PatternBodyPartItem = BaseBodyPartItem;

// An eye has a colour of its own, and a soft shadow around it that a dark patch would show as a ring.
class EyeBodyPartItem : public BaseBodyPartItem
{
public:
    // Set by the template.
    SpriteColorList _eyeBodyPartItemSpriteColorList{SpriteColorList::Other};
    Ref<SpriteView> _eyeShadow;

    void ChangeEyeSpriteColors(PetColor color) { _eyeBodyPartItemSpriteColorList.ChangeColor(color); }
    void SetEyeShadowStatus(bool isShown);
};

// The body that carries the parts.
class BodyShapeItem : public Component
{
public:
    // Set by the template.
    SpriteColorList _mainBodyShapeItemSpriteColorList{SpriteColorList::Main};
    SpriteColorList _lineBodyShapeItemSpriteColorList{SpriteColorList::Other};

    void ChangeMainSpriteColors(PetColor color) { _mainBodyShapeItemSpriteColorList.ChangeColor(color); }
    void ChangeLineSpriteColors(PetColor color) { _lineBodyShapeItemSpriteColorList.ChangeColor(color); }
};
