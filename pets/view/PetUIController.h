#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

// One part of a pet that is made of images on a canvas.
class BodyPartItemUIController : public Component
{
public:
    // Set by the template.
    Ref<Image> _bodyPartItemImage;

    Sprite GetBodyPartItemSprite() const { return _bodyPartItemImage->GetSprite(); }
    // As large on the screen as the one before, measured by their widths.
    void SetBodyPartItemSprite(Sprite sprite);
};

// Unused: a pet made of images, an older kind of pet view.
class PetUIController : public Component
{
public:
    // Set by the template.
    Ref<SceneObject> _petParent;
    std::vector<Ref<BodyPartItemUIController>> _bodyPartItemUIControllersList;

    void FlipLeft() { _petParent->SetLocalAngles({}); }
    void FlipRight() { _petParent->SetLocalAngles({0, 180, 0}); }
    const std::vector<Ref<BodyPartItemUIController>>& GetBodyPartItemUIControllersList() const
    {
        return _bodyPartItemUIControllersList;
    }
};
