#pragma once
#include "foundation/ui/kit/Area.h"
#include "pets/eggs/pages/EggPage.h"

// What both egg pages consist of, beside the scenery and the egg.
class EggPageTemplate
{
public:
    // Hidden until the pet is there.
    static void AddPetControls(const ui::Area& screen, const Ref<EggPage>& page);
    static void AddPreloader(const ui::Area& screen, const Ref<EggPage>& page);
    // The hand points at these, one after the other.
    static void AddTutorial(const ui::Area& screen, const Ref<EggPage>& page, std::vector<Ref<UiRect>> steps);
    static Ref<UiRect> TutorialStep(const ui::Area& screen, float x, float y, float angle = 0);
};
