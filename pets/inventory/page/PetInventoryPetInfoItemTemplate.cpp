#include "foundation/ui/kit/Area.h"
#include "pets/inventory/page/PetInventoryPetInfoItemUI.h"
#include "pets/view/PetTemplates.h"

const Template PetInventoryPetInfoItemTemplate{"PetInventoryPetInfoItem", [](SceneObject& parent)
{
    const auto button = ui::Button(parent, ui::Centre(), "pet_inventory/cell_common", {});
    button->PressedScale = 0.96f;
    const auto item = button->Object().Add<PetInventoryPetInfoItemUI>();
    item->_button = button;
    item->_background = button->Face;

    const ui::Area cell(button->Content);
    item->_petEquippedOutline = &cell.Image(ui::At(6.5f, 11), "pet_inventory/cell_equipped")->Object();
    const auto pet = AddAnimatedPet(cell.Object(), "Pet");
    pet->Object().SetLocalPosition({-8, 41});
    pet->Object().SetLocalScale(31);
    item->_petInventoryPetController = pet;
    item->_stars = ui::PetStars(cell, ui::At(0, -87, 234, 40));
    item->_petStarValueText = cell.Label(ui::At(0, -133), TextStyle::Hud, "", 38);
    return item;
}};
