#pragma once
#include <cstdint>

// What a pet can be made of. Stored and sent as one byte each; bytes without a name are kept as they come.

enum class PetBodyShapes : uint8_t
{
    OvalBody = 1,
    FringedBody = 2,
    SoftBody = 3,
    ZigZagBody = 4,
    FluffyBody = 5
};

enum class PetEarTypes : uint8_t
{
    None = 0,
    Ear1 = 1,
    Ear2,
    Ear3,
    Ear4,
    Ear5,
    Ear6,
    Ear7,
    Ear8,
    Ear9
};

enum class PetEyeTypes : uint8_t
{
    Eye1 = 1,
    Eye2,
    Eye3,
    Eye4,
    Eye5,
    Eye6,
    Eye7,
    Eye8,
    Eye9,
    Eye10
};

enum class PetFootTypes : uint8_t
{
    Foot1 = 1,
    Foot2,
    Foot3,
    Foot4,
    Foot5,
    Foot6,
    Foot7,
    Foot8,
    Foot9,
    Foot10
};

enum class PetHairTypes : uint8_t
{
    Hair1 = 1,
    Hair2,
    Hair3,
    Hair4,
    Hair5,
    Hair6,
    Hair7,
    Hair8,
    Hair9,
    Hair10
};

enum class PetMouthTypes : uint8_t
{
    Mouth1 = 1,
    Mouth2,
    Mouth3,
    Mouth4,
    Mouth5,
    Mouth6,
    Mouth7,
    Mouth8,
    Mouth9,
    Mouth10
};

enum class PetTailTypes : uint8_t
{
    Tail1 = 1,
    Tail2,
    Tail3,
    Tail4,
    Tail5,
    Tail6,
    Tail7,
    Tail8,
    Tail9,
    Tail10
};

enum class PetPatternTypes : uint8_t
{
    None = 0,
    Pattern1 = 1,
    Pattern2,
    Pattern3,
    Pattern4
};

// The kinds of parts.
enum class PetBodyParts : uint8_t
{
    Ear = 10,
    Eye = 20,
    Foot = 30,
    Hair = 40,
    Mouth = 50,
    Tail = 60,
    Pattern = 100
};

// In which order the player's pets are listed.
enum class PetInventorySortModes : uint8_t
{
    Rarity = 0,
    Latest = 1
};
