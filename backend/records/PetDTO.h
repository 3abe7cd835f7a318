/*
 * Defines what a pet is made of and how it goes to bytes and back. The shape, the colours and the
 * parts each derive from BinaryRecord, so they can be serialized alone; inside PetDTO they are
 * nested records whose bytes follow one another without a frame. Inserting, removing or moving an
 * entry in RECORD_FIELDS therefore shifts all the bytes after it.
 */
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "backend/records/BinaryRecord.h"
#include "backend/records/PetTypes.h"
#include "engine/data/Record.h"
#include "foundation/types/PetRarityTitles.h"

// A pet: a body shape, four colours and seven parts, each with its stars. The order of the fields is
// that of the binary form too, which other programs read: see BinaryRecord.

struct PetColor
{
    // Four fields of one byte each, so the values 1, 2, 3, 4 are written as just those bytes. The
    // struct is no BinaryRecord itself and is written as part of a BodyColorDTO.
    uint8_t r = 0;
    uint8_t g = 0;
    uint8_t b = 0;
    uint8_t a = 0;

    bool operator==(const PetColor&) const = default;
    RECORD_FIELDS(r, g, b, a)
};

struct BodyShapeDTO : BinaryRecord<BodyShapeDTO>
{
    std::string name;
    float star = 0;
    PetBodyShapes shape{};
    PetRarityTitles rarity{};

    // Declaring the other constructor takes away the implicit default one, which Deserialize needs
    // for the record it fills.
    BodyShapeDTO() = default;
    BodyShapeDTO(std::string name, float star, PetBodyShapes shape, PetRarityTitles rarity)
        : name(std::move(name)), star(star), shape(shape), rarity(rarity)
    {
    }
    bool operator==(const BodyShapeDTO&) const = default;
    RECORD_FIELDS(name, star, shape, rarity)
};

// Has no rarity, unlike shapes and parts, so code that goes over rarities has to leave colours
// out.
struct BodyColorDTO : BinaryRecord<BodyColorDTO>
{
    std::string name;
    float star = 0;
    PetColor color;

    BodyColorDTO() = default;
    BodyColorDTO(std::string name, float star, PetColor color) : name(std::move(name)), star(star), color(color) {}
    bool operator==(const BodyColorDTO&) const = default;
    RECORD_FIELDS(name, star, color)
};

using MainBodyColorDTO = BodyColorDTO;
using SecondaryBodyColorDTO = BodyColorDTO;
using LineBodyColorDTO = BodyColorDTO;
using EyeBodyColorDTO = BodyColorDTO;

template <class PartTypes>
struct BodyPartDTO : BinaryRecord<BodyPartDTO<PartTypes>>
{
    std::string name;
    float star = 0;
    // Its width in the binary form is BinaryBytes<PartTypes>, so changing the enumeration's
    // underlying type can change the bytes.
    PartTypes type{};
    PetRarityTitles rarity{};

    BodyPartDTO() = default;
    BodyPartDTO(std::string name, float star, PartTypes type, PetRarityTitles rarity)
        : name(std::move(name)), star(star), type(type), rarity(rarity)
    {
    }
    bool operator==(const BodyPartDTO&) const = default;
    RECORD_FIELDS(name, star, type, rarity)
};

using EarBodyPartDTO = BodyPartDTO<PetEarTypes>;
using EyeBodyPartDTO = BodyPartDTO<PetEyeTypes>;
using FootBodyPartDTO = BodyPartDTO<PetFootTypes>;
using HairBodyPartDTO = BodyPartDTO<PetHairTypes>;
using MouthBodyPartDTO = BodyPartDTO<PetMouthTypes>;
using TailBodyPartDTO = BodyPartDTO<PetTailTypes>;
using PatternBodyPartDTO = BodyPartDTO<PetPatternTypes>;

struct PetDTO : BinaryRecord<PetDTO>
{
    std::string petId;
    std::string userId;
    SecretText token;
    std::string name;
    // Stored and not derived from name: whoever renames the pet has to set both.
    std::string nameLowerCase;
    float star = 0;
    float totalStar = 0;
    PetRarityTitles rarity{};
    int32_t createdTimestamp = 0;
    BodyShapeDTO bodyShape;
    // The four colours are one type under four names, so swapping two of them compiles; their
    // place in the field list is what tells them apart in the bytes.
    MainBodyColorDTO mainBodyColor;
    SecondaryBodyColorDTO secondaryBodyColor;
    LineBodyColorDTO lineBodyColor;
    EyeBodyColorDTO eyeBodyColor;
    EarBodyPartDTO earBodyPart;
    EyeBodyPartDTO eyeBodyPart;
    FootBodyPartDTO footBodyPart;
    HairBodyPartDTO hairBodyPart;
    MouthBodyPartDTO mouthBodyPart;
    TailBodyPartDTO tailBodyPart;
    PatternBodyPartDTO patternBodyPart;

    // Compares the contents, token included. Two SharedPet pointers compare by address instead, so
    // dereference both to ask whether the pets are equal.
    bool operator==(const PetDTO&) const = default;
    RECORD_FIELDS(petId, userId, token, name, nameLowerCase, star, totalStar, rarity, createdTimestamp, bodyShape,
                  mainBodyColor, secondaryBodyColor, lineBodyColor, eyeBodyColor, earBodyPart, eyeBodyPart,
                  footBodyPart, hairBodyPart, mouthBodyPart, tailBodyPart, patternBodyPart)
};

// Shared by all who show the pet, so that a new name reaches every list.
using SharedPet = std::shared_ptr<PetDTO>;
