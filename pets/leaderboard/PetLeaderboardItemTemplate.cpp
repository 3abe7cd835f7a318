#include "foundation/ui/kit/Area.h"
#include "pets/leaderboard/PetLeaderboardItemUI.h"
#include "pets/view/PetTemplates.h"

namespace
{
// The middle of an element, from the row's upper left corner.
ui::Place InRow(float x, float y, float width = 0, float height = 0)
{
    return ui::At(x - PetLeaderboardItemSize.x / 2, PetLeaderboardItemSize.y / 2 - y, width, height);
}

Ref<Text> AddFittingLabel(const ui::Area& row, ui::Place place, TextStyle style, float size)
{
    const auto label = row.Label(place, style, "", size);
    label->IsWrapped = false;
    label->IsAutoSized = true;
    return label;
}
} // namespace

const Template PetLeaderboardItemTemplate{"PetLeaderboardItem", [](SceneObject& parent)
{
    const ui::Place whole = ui::At(0, 0, PetLeaderboardItemSize.x, PetLeaderboardItemSize.y);
    const ui::Area row(ui::Box(parent, whole, "PetLeaderboardItem"));
    const auto item = row.Add<PetLeaderboardItemUI>();
    item->_defaultBackgroundImage = row.Image(ui::Fill(), "pet_leaderboard/pet_row");
    item->_selectedBackgroundImage = row.Image(ui::Fill(), "pet_leaderboard/pet_row_own");
    item->_petRankText = AddFittingLabel(row, InRow(56, 86, 96, 80), TextStyle::Heading, 64);

    item->_petNameText = AddFittingLabel(row, InRow(535, 58, 390, 72), TextStyle::Heading, 56);
    item->_petNameText->AlignX = Align::Left;
    item->_petNameText->HasTags = false;
    item->_stars = ui::PetStars(row, InRow(484, 122, 294, 52));
    item->_petStarValueText = AddFittingLabel(row, InRow(700, 121, 80, 64), TextStyle::Heading, 50);

    const ui::Area plate(row.Image(InRow(868, 86, 236, 64), "pet_leaderboard/rarity_plate"));
    item->_petRarityText = AddFittingLabel(plate, ui::Fill({16, 0, 16, 0}), TextStyle::Hud, 42);

    const auto pet = AddAnimatedPet(row.Object(), "Pet");
    pet->Object().SetLocalPosition({208 - PetLeaderboardItemSize.x / 2, PetLeaderboardItemSize.y / 2 - 92});
    pet->Object().SetLocalScale(25);
    item->_petLeaderboardPetController = pet;
    return item;
}};
