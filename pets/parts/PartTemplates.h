#pragma once
#include <string>

#include "engine/scene/Template.h"

// Where a part sits on a pet.
enum class PetSlots
{
    EarLeft,
    EarRight,
    EyeLeft,
    EyeRight,
    FootLeftFront,
    FootLeftBack,
    FootRightFront,
    FootRightBack,
    Hair,
    Mouth,
    Tail,
    Pattern
};

// Makes templates of the drawings below assets/sprites/pets. A drawing consists of layers whose
// names say all there is to know: "front_main_-1_low" lies before the body and wears the main colour,
// one step darker.
class PartTemplates
{
public:
    static constexpr float UnitsPerPetUnit = 50; // of the drawings, to one unit of the pet view

    static Template BodyShape(const std::string& drawing);
    // The drawing shows the right one of two; the left one is mirrored. Without a drawing: an empty part.
    static Template BodyPart(PetSlots slot, const std::string& drawing);
    static Template Shadow();
};
