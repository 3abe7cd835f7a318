#include "pets/widgets/PetCrestUI.h"

#include "foundation/ui/kit/Area.h"
#include "pets/offers/PetRarityTable.h"
#include "pets/widgets/PetRarity.h"

namespace
{
// Placed by the middle of its plate: feathers and signs stand out.
Ref<UiRect> AddBadge(ui::Parent parent, PetRarityTitles rarity)
{
    const ui::Area badge(ui::Box(parent, ui::At(0, 764, 500, 122), NameOf(rarity)));
    badge.Image(ui::Bottom(-8), RaritySprite("pet_widgets/badge_", rarity));
    badge.Label(ui::At(0, -2, 440, 122), TextStyle::Title, NameOf(rarity), 78);
    badge.Object().SetActive(false);
    return badge.Object().Rectangle();
}
} // namespace

void PetCrestUI::FillStarsByStarValue(float star)
{
    _rarityText->SetText(RarityText(star));
    _stars->FillStarsByStarValue(star);
}

Ref<UiRect> PetCrestUI::GetRarityBadge(float star) const
{
    return _rarityBadges.at(RarityBadgeOf(star));
}

void PetCrestUI::Show(float star)
{
    FillStarsByStarValue(star);
    for (const auto& [rarity, badge] : _rarityBadges)
        badge->Object().SetActive(rarity == RarityBadgeOf(star));
}

Ref<PetCrestUI> ui::PetCrest(Parent page, float starPanelScale)
{
    const auto box = Box(page, Centre(), "Crest");
    const auto crest = box->Object().Add<PetCrestUI>();

    const auto panelPlace = Box(box, At(0, 616), "StarPanelPlace");
    panelPlace->Object().SetLocalScale(1 / starPanelScale);
    const Area panel(Area(panelPlace).Image(Centre(), "pet_widgets/star_panel"));
    panel.Object().SetLocalScale(starPanelScale);
    crest->_starPanel = panel.Object().Rectangle();
    crest->_stars = PetStars(panel, Top(49, 546, 94));
    crest->_rarityText = panel.Label(Top(149, 600, 66), TextStyle::Hud, "", 50);

    for (const PetRarityTitles rarity : AllRarities)
        crest->_rarityBadges[rarity] = AddBadge(box, rarity);
    return crest;
}
