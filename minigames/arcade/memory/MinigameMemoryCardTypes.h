#pragma once

// What the cards show. Each has a picture of its name.
#define MEMORY_FOODS(FOOD) \
    FOOD(Apple) FOOD(AppleJuice) FOOD(Apricot) FOOD(Artichoke) FOOD(AvocadoMaki) FOOD(Bacon) FOOD(Banana)       \
    FOOD(BananaDonut) FOOD(BlackberryJuice) FOOD(Broccoli) FOOD(Burger) FOOD(Cabbage) FOOD(CaliforniaTemaki)    \
    FOOD(CandyCane) FOOD(CandyStick) FOOD(Carrot) FOOD(CheeseCake) FOOD(CheeseCroissant) FOOD(Cherries)         \
    FOOD(ChickenLeg) FOOD(ChickenSoup) FOOD(ChiliPepper) FOOD(ChocolateBalls) FOOD(ChocolateBar)                \
    FOOD(ChocolateCake) FOOD(ChocolateCereal) FOOD(ChocolateCroissant) FOOD(ChocolateDonut)                     \
    FOOD(ChocolateIcecream) FOOD(ChocolateSpread) FOOD(Coke) FOOD(Cookie) FOOD(Corn) FOOD(Cucumber)             \
    FOOD(Dumpling) FOOD(EelTemaki) FOOD(Egg) FOOD(Fig) FOOD(Fries) FOOD(FruitCereal) FOOD(Gingerbread)          \
    FOOD(Gummybears) FOOD(HoneyCracker) FOOD(Hotdog) FOOD(IcedTea) FOOD(JellyBeans) FOOD(Kiwi) FOOD(Lemonade)   \
    FOOD(LemonCupcake) FOOD(Lobster) FOOD(Lollipop) FOOD(Mango) FOOD(Marshmallow) FOOD(Milk) FOOD(Milkshake)    \
    FOOD(Mussel) FOOD(Noodles) FOOD(Octopus) FOOD(OctopusSushi) FOOD(OnionRings) FOOD(OrangeFruit)              \
    FOOD(OrangeJuice) FOOD(Pancakes) FOOD(PeachJam) FOOD(PeanutButter) FOOD(Pear) FOOD(Pineapple) FOOD(Pizza)   \
    FOOD(PotatoChips) FOOD(Pretzel) FOOD(PumpkinSoup) FOOD(RamenSoup) FOOD(Raspberry) FOOD(RaspberryJuice)      \
    FOOD(SalmonMaki) FOOD(SalmonSushi) FOOD(SalmonTemaki) FOOD(SaltyCracker) FOOD(Sardine) FOOD(Sausages)       \
    FOOD(Scallop) FOOD(Shrimp) FOOD(ShrimpSushi) FOOD(Soda) FOOD(Squid) FOOD(Strawberry) FOOD(StrawberryCake)   \
    FOOD(StrawberryCupcake) FOOD(StrawberryDonut) FOOD(StrawberryIcecream) FOOD(StrawberryJam)                  \
    FOOD(StrawberryJuice) FOOD(Tomato) FOOD(TortillaChips) FOOD(TunaMaki) FOOD(TunaSushi) FOOD(VanillaIcecream) \
    FOOD(VegetableSoup) FOOD(Waffles) FOOD(Water) FOOD(Watermelon) FOOD(WontonSoup)

enum class MinigameMemoryCardTypes
{
#define FOOD(Name) Name,
    MEMORY_FOODS(FOOD)
#undef FOOD
};

inline constexpr const char* MinigameMemoryCardNames[] = {
#define FOOD(Name) #Name,
    MEMORY_FOODS(FOOD)
#undef FOOD
};
