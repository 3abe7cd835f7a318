/*
 * Makes pets out of a stream of seeded draws. FromSeed, OfRarity and Hatch settle the rarity and
 * how each item gets its own, then Make draws name, colours, shape and parts in a fixed order and
 * sums their stars. The draws share one generator, so adding, dropping or moving one changes what
 * is drawn after it, for existing seeds too. The id and the creation time don't come from the
 * seed.
 */
#include "tools/backend_server/rules/PetMaker.h"

#include <algorithm>
#include <limits>

#include "engine/core/Random.h"
#include "foundation/util/CustomRandom.h"
#include "pets/generator/PetColorRules.h"
#include "pets/offers/EggOffer.h"
#include "pets/offers/PetRarityTable.h"
#include "tools/backend_server/rules/Calendar.h"

namespace
{
using Draw = PetColorRules::Draw;

const char* NameOf(PetBodyShapes shape)
{
    switch (shape)
    {
    case PetBodyShapes::OvalBody:
        return "Oval Body";
    case PetBodyShapes::FringedBody:
        return "Fringed Body";
    case PetBodyShapes::SoftBody:
        return "Soft Body";
    case PetBodyShapes::ZigZagBody:
        return "Zig Zag Body";
    case PetBodyShapes::FluffyBody:
        return "Fluffy Body";
    }
    return "";
}

PetRarityTitles NextRarity(PetRarityTitles rarity)
{
    return rarity == PetRarityTitles::Legendary ? rarity : static_cast<PetRarityTitles>(static_cast<int>(rarity) + 1);
}

template <class Types>
Types PickLook(PetRarityTitles rarity, const Draw& draw)
{
    const std::vector<Types> looks = PetRarityTable::LooksOf<Types>(rarity);
    const int count = static_cast<int>(looks.size());
    // The list needs at least one look, and min keeps the index inside it should a draw give count
    // itself.
    return looks[static_cast<size_t>(std::min(draw(0, count), count - 1))];
}

// Called "Ear 1", or "Ear None" for 0.
template <class Part>
Part Pick(const std::string& kind, PetRarityTitles rarity, const Draw& draw)
{
    const auto look = PickLook<decltype(Part::type)>(rarity, draw);
    const int number = static_cast<int>(look);
    return {kind + " " + (number == 0 ? "None" : std::to_string(number)), static_cast<float>(rarity), look, rarity};
}

BodyShapeDTO PickShape(PetRarityTitles rarity, const Draw& draw)
{
    const auto shape = PickLook<PetBodyShapes>(rarity, draw);
    return {NameOf(shape), static_cast<float>(rarity), shape, rarity};
}

// An eighth of all stars, cut to what three characters hold.
float StarOf(float totalStar)
{
    // Cut, not rounded: a total of 26 gives 260 / 8 = 32.5, so 32 tenths and 3.2 stars. From 10 on
    // the decimal goes: 105 tenths become 10.
    const int tenths = static_cast<int>(totalStar * 10 / 8);
    return tenths < 100 ? static_cast<float>(tenths) / 10 : static_cast<float>(tenths / 10);
}

// The order of the draws decides what a seed looks like. Each choice is a draw, also one out of one.
PetDTO Make(PetRarityTitles rarity, const std::function<PetRarityTitles()>& rarityOfItem, const Draw& draw)
{
    PetDTO pet;
    pet.petId = Entropy::NewGuid();
    pet.rarity = rarity;
    pet.createdTimestamp = Calendar::Now();
    pet.name = "Pet" + std::to_string(draw(10'000, 99'999));
    pet.mainBodyColor = PetColorRules::Main(draw);
    // The result is dropped, but the draw must stay, like the three others below: without it the
    // later choices would get different numbers.
    draw(0, 1);
    pet.secondaryBodyColor = PetColorRules::Secondary(pet.mainBodyColor, draw);
    draw(0, 1);
    pet.lineBodyColor = PetColorRules::Line(pet.secondaryBodyColor);
    draw(0, 1);
    pet.eyeBodyColor = PetColorRules::Eye(draw);
    draw(0, 1);
    // rarityOfItem may draw too, and does so before the look is drawn, so an item can take two
    // draws.
    pet.bodyShape = PickShape(rarityOfItem(), draw);
    pet.earBodyPart = Pick<EarBodyPartDTO>("Ear", rarityOfItem(), draw);
    pet.eyeBodyPart = Pick<EyeBodyPartDTO>("Eye", rarityOfItem(), draw);
    pet.footBodyPart = Pick<FootBodyPartDTO>("Foot", rarityOfItem(), draw);
    pet.hairBodyPart = Pick<HairBodyPartDTO>("Hair", rarityOfItem(), draw);
    pet.mouthBodyPart = Pick<MouthBodyPartDTO>("Mouth", rarityOfItem(), draw);
    pet.tailBodyPart = Pick<TailBodyPartDTO>("Tail", rarityOfItem(), draw);
    pet.patternBodyPart = Pick<PatternBodyPartDTO>("Pattern", rarityOfItem(), draw);

    for (const float star :
         {pet.bodyShape.star, pet.earBodyPart.star, pet.eyeBodyPart.star, pet.footBodyPart.star, pet.hairBodyPart.star,
          pet.mouthBodyPart.star, pet.tailBodyPart.star, pet.patternBodyPart.star})
        pet.totalStar += star;
    pet.star = StarOf(pet.totalStar);
    return pet;
}

// The returned function holds a reference, so the generator has to outlive it.
Draw DrawWith(CustomRandom& random)
{
    return [&random](int from, int below) { return random.NextRange(from, below); };
}
}

PetDTO PetMaker::FromSeed(int64_t seed)
{
    CustomRandom random(seed);
    // Here an item's rarity takes no draw, unlike in OfRarity.
    return Make(PetRarityTitles::Common, [] { return PetRarityTitles::Common; }, DrawWith(random));
}

PetDTO PetMaker::Hatch(PetEggTypes egg)
{
    const auto odds = EggOffer::Of(egg).Odds;
    int draw = Random::Range(0, 1'000);
    size_t row = 0;
    // Walks the rows until the draw falls into one: with odds of 700, 250 and 50, a draw of 820
    // leaves 120 and stops at row 1, which is rarity 2. The odds have to add up to 1,000, or the
    // walk could leave the table.
    while (draw >= odds[row])
        draw -= odds[row++];
    return OfRarity(static_cast<PetRarityTitles>(row + 1), Random::Range(0, std::numeric_limits<int>::max()));
}

PetDTO PetMaker::OfRarity(PetRarityTitles rarity, int64_t seed)
{
    CustomRandom random(seed);
    const Draw draw = DrawWith(random);
    return Make(rarity, [&] { return draw(0, 4) == 0 ? NextRarity(rarity) : rarity; }, draw);
}
