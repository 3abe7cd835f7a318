#include "pets/parts/PartTemplates.h"

#include <sstream>
#include <vector>

#include "engine/render/SpriteTable.h"
#include "pets/parts/BodyPartItem.h"

namespace
{
// Where the layers of a slot lie among those of the whole pet. Order 0 is free for an outline.
struct SlotDepths
{
    static constexpr int NotShown = -100;

    int Back;
    int Front;
};

constexpr int BodyDepth = 50;
constexpr int ShadowDepth = -1;
constexpr Color ShadowColor = Color::FromHex(0x2B2A4C);

SlotDepths DepthsOf(PetSlots slot)
{
    switch (slot)
    {
    case PetSlots::Tail:
        return {10, 10};
    case PetSlots::FootLeftBack:
    case PetSlots::FootRightBack:
        return {20, SlotDepths::NotShown};
    case PetSlots::Hair:
        return {30, 110};
    case PetSlots::EarLeft:
    case PetSlots::EarRight:
        return {40, 70};
    case PetSlots::Pattern:
        return {60, 60};
    case PetSlots::Mouth:
        return {80, 80};
    case PetSlots::EyeLeft:
    case PetSlots::EyeRight:
        return {90, 90};
    case PetSlots::FootLeftFront:
    case PetSlots::FootRightFront:
        return {120, 130};
    }
    return {BodyDepth, BodyDepth};
}

bool IsLeft(PetSlots slot)
{
    return slot == PetSlots::EarLeft || slot == PetSlots::EyeLeft || slot == PetSlots::FootLeftFront ||
           slot == PetSlots::FootLeftBack;
}

// What the name of a layer says: "front_main_-1_low".
struct Layer
{
    bool IsInFront = false;
    std::string Color; // main, second, line, eye, or own: not tinted
    int DensityVolume = 0;
    std::string Name;

    explicit Layer(const std::string& sprite)
    {
        std::istringstream words(sprite.substr(sprite.rfind('/') + 1));
        std::string place, step;
        std::getline(words, place, '_');
        std::getline(words, Color, '_');
        std::getline(words, step, '_');
        std::getline(words, Name);
        IsInFront = place == "front";
        DensityVolume = std::stoi(step);
    }
};

// All layers of a part are components of one object: they share its place.
SceneObject& AddPart(SceneObject& parent, const std::string& drawing)
{
    SceneObject& part = parent.AddChild(drawing);
    part.SetLocalScale(SpriteView::UnitsPerWorldUnit / PartTemplates::UnitsPerPetUnit);
    return part;
}

Ref<SpriteView> AddSprite(SceneObject& part, const std::string& sprite, int depth)
{
    const auto view = part.Add<SpriteView>();
    view->SetSprite(sprite);
    view->SetOrder(depth);
    return view;
}

void AddToColor(BaseBodyPartItem& item, const Layer& layer, Ref<SpriteView> sprite)
{
    if (layer.Color == "main")
        item._mainBodyPartItemSpriteColorList.Add(sprite, layer.DensityVolume);
    if (layer.Color == "second")
        item._secondaryBodyPartItemSpriteColorList.Add(sprite, layer.DensityVolume);
    if (layer.Color == "line")
        item._lineBodyPartItemSpriteColorList.Add(sprite, layer.DensityVolume);
}

void AddToColor(EyeBodyPartItem& item, const Layer& layer, Ref<SpriteView> sprite)
{
    AddToColor(static_cast<BaseBodyPartItem&>(item), layer, sprite);
    if (layer.Color == "eye")
        item._eyeBodyPartItemSpriteColorList.Add(sprite, layer.DensityVolume);
    if (layer.Name == "shadow")
        item._eyeShadow = sprite;
}

template <class Item>
Template PartTemplate(PetSlots slot, const std::string& drawing)
{
    const bool isLeft = IsLeft(slot);
    const auto layers = SpriteTable::Get().LayersOf("pets/" + drawing);
    return {drawing + " " + std::to_string(static_cast<int>(slot)), [=](SceneObject& parent)
    {
        SceneObject& part = AddPart(parent, drawing);
        const auto item = part.Add<Item>();
        auto [back, front] = DepthsOf(slot);
        for (const std::string& name : layers)
        {
            const Layer layer(name);
            int& depth = layer.IsInFront ? front : back;
            if (depth == SlotDepths::NotShown)
                continue;
            const auto sprite = AddSprite(part, name, depth++);
            // Both eyes catch the same light.
            sprite->SetFlip(isLeft && layer.Name != "glint");
            AddToColor(*item, layer, sprite);
        }
        return item;
    }};
}
} // namespace

Template PartTemplates::BodyPart(PetSlots slot, const std::string& drawing)
{
    const bool isEye = slot == PetSlots::EyeLeft || slot == PetSlots::EyeRight;
    return isEye ? PartTemplate<EyeBodyPartItem>(slot, drawing) : PartTemplate<BaseBodyPartItem>(slot, drawing);
}

Template PartTemplates::BodyShape(const std::string& drawing)
{
    return {drawing, [layers = SpriteTable::Get().LayersOf("pets/" + drawing), drawing](SceneObject& parent)
    {
        SceneObject& body = AddPart(parent, drawing);
        const auto item = body.Add<BodyShapeItem>();
        int depth = BodyDepth;
        for (const std::string& name : layers)
        {
            const Layer layer(name);
            const auto sprite = AddSprite(body, name, depth++);
            auto& colored = layer.Color == "line" ? item->_lineBodyShapeItemSpriteColorList
                                                  : item->_mainBodyShapeItemSpriteColorList;
            colored.Add(sprite, layer.DensityVolume);
        }
        return item;
    }};
}

Template PartTemplates::Shadow()
{
    return {"PetShadow", [](SceneObject& parent)
    {
        SceneObject& shadow = AddPart(parent, "PetShadow");
        AddSprite(shadow, "pets/shadow/front_main_0", ShadowDepth)->SetColor(ShadowColor);
        return &shadow;
    }};
}
