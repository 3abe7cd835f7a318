#pragma once
#include "backend/records/PetDTO.h"
#include "pets/view/AnimatedPetController.h"
#include "pets/widgets/PetStarsUI.h"

// Whose account it is: a name, and the pet that goes with it.
class PetCardUI : public Component
{
public:
    // Set by the template.
    Ref<Text> _petNameText;
    Ref<PetInventoryPetController> _petInventoryPetController;
    Ref<Text> _petStarValueText;
    Ref<Image> _rarityBadge;
    Ref<PetStarsUI> _stars;

    // Without a pet the first one of all players; without a name that of the pet.
    void Show(SharedPet pet, const std::string& name);
};

namespace ui
{
Ref<::PetCardUI> PetCard(Parent panel, Place place); // 764 x 300 units
} // namespace ui
