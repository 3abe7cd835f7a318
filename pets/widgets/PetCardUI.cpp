#include "pets/widgets/PetCardUI.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Area.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/view/PetTemplates.h"
#include "pets/widgets/PetRarity.h"

void PetCardUI::Show(SharedPet pet, const std::string& name)
{
    if (!pet)
        pet = ControllerManager::Instance->PetGeneratorController->DefaultPetDTO;
    _petNameText->SetText(name.empty() ? pet->name : name);
    _petInventoryPetController->InitializePet(pet);
    _stars->FillStarsByStarValue(pet->star);
    _petStarValueText->SetText(RarityText(pet->star));
    _rarityBadge->SetSprite(RaritySprite("eggs/rarity_", RarityBadgeOf(pet->star)));
}

Ref<PetCardUI> ui::PetCard(Parent panel, Place place)
{
    const Area well = Area(panel).Inset(place);
    const auto card = well.Add<::PetCardUI>();
    well.Image(At(-238, 0, 330, 330), "effects/fx_glow");
    const auto pet = AddAnimatedPet(well.Box(At(-236, -4)).Object(), "Pet");
    pet->Object().SetLocalScale(34);
    card->_petInventoryPetController = pet;

    card->_petNameText = well.Label(At(120, 86, 460, 90), TextStyle::Heading, "", 68);
    card->_petNameText->HasTags = false;
    card->_petNameText->IsAutoSized = true;
    card->_petNameText->IsWrapped = false;
    card->_stars = PetStars(well, At(120, 12, 314, 56));
    const Area row = well.Box(At(120, -76, 460, 80), "Rarity");
    row.Add<HorizontalLayout>()->Spacing.x = 18;
    card->_rarityBadge = row.Image(Centre(72, 72), "eggs/rarity_common");
    card->_rarityBadge->KeepsAspect = true;
    card->_petStarValueText = row.Label(Centre(), TextStyle::Heading, "", 50);
    card->_petStarValueText->IsWrapped = false;
    card->_petStarValueText->Object().Add<TextFit>();
    return card;
}
