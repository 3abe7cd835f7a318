#pragma once
#include <functional>

#include "backend/records/PetDTO.h"

// The colours of a new pet: a bright main colour, a darker second one, an outline darker still, and dark eyes.
class PetColorRules
{
public:
    // Draws a whole number from the first bound up to the second, the second left out.
    using Draw = std::function<int(int from, int below)>;

    static MainBodyColorDTO Main(const Draw& draw);
    static SecondaryBodyColorDTO Secondary(const MainBodyColorDTO& main, const Draw& draw);
    static LineBodyColorDTO Line(const SecondaryBodyColorDTO& secondary);
    static EyeBodyColorDTO Eye(const Draw& draw);
};
