#pragma once
#include <vector>

#include "engine/ui/UiBuilder.h"

// A row of five stars, filled from the left by a pet's star value.
class PetStarsUI : public Component
{
public:
    std::vector<Ref<Image>> _stars;

    void FillStarsByStarValue(float starValue); // 2.3: full, full, 0.3, empty, empty
    void LetStarsPop(float delay);              // what is filled comes in one star after the other, each with its note
};

namespace ui
{
// The place is that of the whole row; each star is as high as it.
Ref<PetStarsUI> PetStars(Parent parent, Place place);
} // namespace ui
