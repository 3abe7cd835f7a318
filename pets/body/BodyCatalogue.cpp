/*
 * Reads the pet catalogue from a JSON asset and expands its compact entries into the full
 * configuration lists of a BodyConfigController. The file gives each body one place per slot and
 * each part one optional shift; Expansion combines them into an offset for every pairing of part
 * and body. Paired slots share one place, which is mirrored for the left side. The file record
 * lives only during Fill, and the controller keeps the expanded results.
 */
#include "pets/body/BodyCatalogue.h"

#include "engine/data/Assets.h"
#include "pets/body/BodyConfigController.h"
#include "pets/parts/PartTemplates.h"

namespace
{
struct Place
{
    float x = 0;
    float y = 0;

    RECORD_FIELDS(x, y)
};

// Ears and eyes have one place for both sides, and feet have one for the front pair and one for
// the back pair.
struct SlotPlaces
{
    Place Ear;
    Place Eye;
    Place FootFront;
    Place FootBack;
    Place Hair;
    Place Mouth;
    Place Tail;
    Place Pattern;

    RECORD_FIELDS(Ear, Eye, FootFront, FootBack, Hair, Mouth, Tail, Pattern)
};

struct BodyEntry
{
    PetBodyShapes BodyShape{};
    std::string Drawing;
    SlotPlaces Slots;

    RECORD_FIELDS(BodyShape, Drawing, Slots)
};

// Type is a bare number because all kinds of part share this record; Fill casts it to the enum of
// the list it came from.
struct PartEntry
{
    int Type = 0;
    std::string Drawing; // none: nothing is drawn
    // Added to the slot's place on every body; left out, it stays (0, 0) and the part sits exactly
    // on its slot.
    Place Moved;

    RECORD_FIELDS(Type, Drawing, Moved)
};

struct CatalogueFile
{
    std::vector<BodyEntry> Bodies;
    std::vector<PartEntry> Ears;
    std::vector<PartEntry> Eyes;
    std::vector<PartEntry> Feet;
    std::vector<PartEntry> Hair;
    std::vector<PartEntry> Mouths;
    std::vector<PartEntry> Tails;
    std::vector<PartEntry> Patterns;

    RECORD_FIELDS(Bodies, Ears, Eyes, Feet, Hair, Mouths, Tails, Patterns)
};

// Factors for the x offset: -1 mirrors a place to the left of the middle, 1 leaves it on the
// right.
constexpr float Left = -1;
constexpr float Right = 1;

// Spreads the entries out to templates and places for every slot and body.
class Expansion
{
public:
    explicit Expansion(const std::vector<BodyEntry>& bodies) : _bodies(bodies) {}

    // The pointer to member picks which slot's place to read from each body, so one method serves
    // all slots. With no bodies the list of positions stays empty.
    BodyPartItemConfig Part(PetSlots slot, const PartEntry& part, Place SlotPlaces::*place, float side = Right) const
    {
        BodyPartItemConfig config{PartTemplates::BodyPart(slot, part.Drawing), {}};
        for (const BodyEntry& body : _bodies)
        {
            const Place& at = body.Slots.*place;
            // The shift is added before mirroring, so a pair moves apart or together evenly, and y
            // is negated to turn down into up. For example, place (30, 20) with shift (2, -5)
            // gives (32, -15) on the right and (-32, -15) on the left, before the division into
            // pet units.
            const Vector2 offset{side * (at.x + part.Moved.x), -(at.y + part.Moved.y)};
            config.BodyPartPositionConfigList.push_back({body.BodyShape, offset / PartTemplates::UnitsPerPetUnit});
        }
        return config;
    }

private:
    // Only a reference, so the list must outlive the Expansion.
    const std::vector<BodyEntry>& _bodies;
};
} // namespace

// Appends to the controller's lists without clearing them, so a second call would repeat every
// entry.
void BodyCatalogue::Fill(BodyConfigController& controller)
{
    CatalogueFile file;
    Assets::Read("pets/catalogue.json", file);
    const Expansion expand(file.Bodies);

    for (const BodyEntry& body : file.Bodies)
        controller._bodyShapePackConfig.BodyShapeItemConfigList.push_back(
            {body.BodyShape, PartTemplates::BodyShape(body.Drawing), {}});
    for (const PartEntry& ear : file.Ears)
        controller._earBodyPartPackConfig.EarBodyPartItemConfigList.push_back(
            {PetEarTypes(ear.Type), expand.Part(PetSlots::EarLeft, ear, &SlotPlaces::Ear, Left),
             expand.Part(PetSlots::EarRight, ear, &SlotPlaces::Ear)});
    for (const PartEntry& eye : file.Eyes)
        controller._eyeBodyPartPackConfig.EyeBodyPartItemConfigList.push_back(
            {PetEyeTypes(eye.Type), expand.Part(PetSlots::EyeLeft, eye, &SlotPlaces::Eye, Left),
             expand.Part(PetSlots::EyeRight, eye, &SlotPlaces::Eye)});
    // The order must match the fields of FootBodyPartItemConfig: left front, left back, right
    // front, right back. All four have the same type, so a swap would still compile.
    for (const PartEntry& foot : file.Feet)
        controller._footBodyPartPackConfig.FootBodyPartItemConfigList.push_back(
            {PetFootTypes(foot.Type), expand.Part(PetSlots::FootLeftFront, foot, &SlotPlaces::FootFront, Left),
             expand.Part(PetSlots::FootLeftBack, foot, &SlotPlaces::FootBack, Left),
             expand.Part(PetSlots::FootRightFront, foot, &SlotPlaces::FootFront),
             expand.Part(PetSlots::FootRightBack, foot, &SlotPlaces::FootBack)});
    for (const PartEntry& hair : file.Hair)
        controller._hairBodyPartPackConfig.HairBodyPartItemConfigList.push_back(
            {PetHairTypes(hair.Type), expand.Part(PetSlots::Hair, hair, &SlotPlaces::Hair)});
    for (const PartEntry& mouth : file.Mouths)
        controller._mouthBodyPartPackConfig.MouthBodyPartItemConfigList.push_back(
            {PetMouthTypes(mouth.Type), expand.Part(PetSlots::Mouth, mouth, &SlotPlaces::Mouth)});
    for (const PartEntry& tail : file.Tails)
        controller._tailBodyPartPackConfig.TailBodyPartItemConfigList.push_back(
            {PetTailTypes(tail.Type), expand.Part(PetSlots::Tail, tail, &SlotPlaces::Tail)});
    for (const PartEntry& pattern : file.Patterns)
        controller._patternBodyPartPackConfig.PatternBodyPartItemConfigList.push_back(
            {PetPatternTypes(pattern.Type), expand.Part(PetSlots::Pattern, pattern, &SlotPlaces::Pattern)});
}
