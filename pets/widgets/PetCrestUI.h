#pragma once
#include <map>

#include "foundation/types/PetRarityTitles.h"
#include "pets/widgets/PetStarsUI.h"

// What a pet is worth, at the top of its page: the stars on their panel and the badge above them.
class PetCrestUI : public Component
{
public:
    // Set by the template.
    Ref<UiRect> _starPanel;
    Ref<PetStarsUI> _stars;
    Ref<Text> _rarityText;
    std::map<PetRarityTitles, Ref<UiRect>> _rarityBadges; // hidden at first

    void FillStarsByStarValue(float star); // and the number
    Ref<UiRect> GetRarityBadge(float star) const;

    void Show(float star); // all of it, at once
};

namespace ui
{
// For the middle of a page. Where the panel grows into view, it is drawn for the scale at which that ends.
Ref<PetCrestUI> PetCrest(Parent page, float starPanelScale = 1);
} // namespace ui
