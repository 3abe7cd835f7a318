#include "tools/backend_server/rules/PetMaker.h"

#include <algorithm>
#include <limits>

#include "engine/core/Random.h"
#include "foundation/util/CustomRandom.h"
#include "pets/generator/PetColorRules.h"
#include "tools/backend_server/rules/Calendar.h"

namespace
{
using Draw = PetColorRules::Draw;

// The looks of each item, from Common to Legendary.

struct Shape
{
    const char* name;
    PetBodyShapes shape;
};
constexpr Shape Shapes[] = {{"Oval Body", PetBodyShapes::OvalBody},
                            {"Zig Zag Body", PetBodyShapes::ZigZagBody},
                            {"Soft Body", PetBodyShapes::SoftBody},
                            {"Fringed Body", PetBodyShapes::FringedBody},
                            {"Fluffy Body", PetBodyShapes::FluffyBody}};

struct Looks
{
    const char* name; // "Ear": the looks are called "Ear 1", and "Ear None" for 0
    std::vector<int> byRarity[5];
};
const Looks Ears{"Ear", {{0, 1}, {4, 9}, {3, 7}, {2, 6}, {5, 8}}};
const Looks Eyes{"Eye", {{1, 6}, {3, 8}, {4, 10}, {2, 7}, {5, 9}}};
const Looks Feet{"Foot", {{1, 2}, {4, 5}, {6, 10}, {3, 7}, {8, 9}}};
const Looks Hair{"Hair", {{1, 6}, {2, 4}, {5, 7}, {3, 8}, {9, 10}}};
const Looks Mouths{"Mouth", {{1, 2}, {8, 10}, {5, 6}, {3, 9}, {4, 7}}};
const Looks Tails{"Tail", {{1, 4}, {6, 7}, {2, 10}, {3, 8}, {5, 9}}};
const Looks Patterns{"Pattern", {{0}, {2}, {1}, {4}, {3}}};

// In thousandths, from Common to Legendary.
struct EggKind
{
    Egg egg;
    int32_t price;
    int odds[5];
};
constexpr EggKind Eggs[] = {{Egg::Bronze, 1'000, {700, 220, 60, 17, 3}},
                            {Egg::Silver, 10'000, {200, 450, 250, 80, 20}},
                            {Egg::Gold, 100'000, {0, 150, 450, 300, 100}}};

const EggKind* Find(Egg egg)
{
    const auto* const found =
        std::find_if(std::begin(Eggs), std::end(Eggs), [=](const EggKind& kind) { return kind.egg == egg; });
    return found == std::end(Eggs) ? nullptr : found;
}

size_t Row(PetRarityTitles rarity)
{
    return static_cast<size_t>(rarity) - 1;
}

PetRarityTitles NextRarity(PetRarityTitles rarity)
{
    return rarity == PetRarityTitles::Legendary ? rarity : static_cast<PetRarityTitles>(static_cast<int>(rarity) + 1);
}

template <class Part>
Part Pick(const Looks& looks, PetRarityTitles rarity, const Draw& draw)
{
    const auto& numbers = looks.byRarity[Row(rarity)];
    const int count = static_cast<int>(numbers.size());
    const int number = numbers[static_cast<size_t>(std::min(draw(0, count), count - 1))];
    const std::string name = std::string(looks.name) + " " + (number == 0 ? "None" : std::to_string(number));
    return {name, static_cast<float>(rarity), static_cast<decltype(Part::type)>(number), rarity};
}

BodyShapeDTO PickShape(PetRarityTitles rarity, const Draw& draw)
{
    draw(0, 1);
    const Shape& shape = Shapes[Row(rarity)];
    return {shape.name, static_cast<float>(rarity), shape.shape, rarity};
}

// An eighth of all stars, cut to what three characters hold.
float StarOf(float totalStar)
{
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
    draw(0, 1);
    pet.secondaryBodyColor = PetColorRules::Secondary(pet.mainBodyColor, draw);
    draw(0, 1);
    pet.lineBodyColor = PetColorRules::Line(pet.secondaryBodyColor);
    draw(0, 1);
    pet.eyeBodyColor = PetColorRules::Eye(draw);
    draw(0, 1);
    pet.bodyShape = PickShape(rarityOfItem(), draw);
    pet.earBodyPart = Pick<EarBodyPartDTO>(Ears, rarityOfItem(), draw);
    pet.eyeBodyPart = Pick<EyeBodyPartDTO>(Eyes, rarityOfItem(), draw);
    pet.footBodyPart = Pick<FootBodyPartDTO>(Feet, rarityOfItem(), draw);
    pet.hairBodyPart = Pick<HairBodyPartDTO>(Hair, rarityOfItem(), draw);
    pet.mouthBodyPart = Pick<MouthBodyPartDTO>(Mouths, rarityOfItem(), draw);
    pet.tailBodyPart = Pick<TailBodyPartDTO>(Tails, rarityOfItem(), draw);
    pet.patternBodyPart = Pick<PatternBodyPartDTO>(Patterns, rarityOfItem(), draw);

    for (const float star :
         {pet.bodyShape.star, pet.earBodyPart.star, pet.eyeBodyPart.star, pet.footBodyPart.star, pet.hairBodyPart.star,
          pet.mouthBodyPart.star, pet.tailBodyPart.star, pet.patternBodyPart.star})
        pet.totalStar += star;
    pet.star = StarOf(pet.totalStar);
    return pet;
}

Draw DrawWith(CustomRandom& random)
{
    return [&random](int from, int below) { return random.NextRange(from, below); };
}
}

PetDTO PetMaker::FromSeed(int64_t seed)
{
    CustomRandom random(seed);
    return Make(PetRarityTitles::Common, [] { return PetRarityTitles::Common; }, DrawWith(random));
}

int32_t PetMaker::PriceOf(Egg egg)
{
    const EggKind* const kind = Find(egg);
    return kind ? kind->price : 0;
}

PetDTO PetMaker::Hatch(Egg egg)
{
    int draw = Random::Range(0, 1'000);
    int row = 0;
    while (draw >= Find(egg)->odds[row])
        draw -= Find(egg)->odds[row++];
    return OfRarity(static_cast<PetRarityTitles>(row + 1), Random::Range(0, std::numeric_limits<int>::max()));
}

PetDTO PetMaker::OfRarity(PetRarityTitles rarity, int64_t seed)
{
    CustomRandom random(seed);
    const Draw draw = DrawWith(random);
    return Make(rarity, [&] { return draw(0, 4) == 0 ? NextRarity(rarity) : rarity; }, draw);
}
