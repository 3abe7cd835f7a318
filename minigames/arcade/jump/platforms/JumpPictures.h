#pragma once
#include "engine/render/SpriteView.h"
#include "engine/scene/SceneObject.h"

// How the sprites of the course lie in its world.
class JumpPictures
{
public:
    enum Order
    {
        Platforms,
        Items,
        Blasts,
        Pet
    };

    static constexpr float UnitsPerWorldUnit = 64; // of the sprites' own
    static constexpr float Scale = SpriteView::UnitsPerWorldUnit / UnitsPerWorldUnit;

    static Ref<SpriteView> Add(SceneObject& parent, Sprite sprite, Order order, const char* name = "Picture")
    {
        SceneObject& object = parent.AddChild(name);
        object.SetLocalScale(Scale);
        const auto picture = object.Add<SpriteView>();
        picture->SetSprite(sprite);
        picture->SetOrder(order);
        return picture;
    }
};
