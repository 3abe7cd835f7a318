#pragma once
#include "backend/records/PetDTO.h"

// Who is in the lobby, where, and with which pet. The order of the fields is that of the datagrams too.

enum class LobbyClientLocations : uint8_t
{
    InLobby = 10,
    InMiniGame = 20
};

struct LobbyClientPosition
{
    float x = 0; // of the world
    float y = 0;

    bool operator==(const LobbyClientPosition&) const = default;
    RECORD_FIELDS(x, y)
};

struct LobbyClientInput
{
    float horizontal = 0;
    float vertical = 0;

    RECORD_FIELDS(horizontal, vertical)
};

struct LobbyInputPayload
{
    int32_t tick = 0;
    LobbyClientInput lobbyClientInput;
    LobbyClientPosition lobbyClientPosition;

    RECORD_FIELDS(tick, lobbyClientInput, lobbyClientPosition)
};

struct LobbyWorldStatePayload
{
    std::string id;
    int32_t tick = 0;
    LobbyClientInput lobbyClientInput;
    LobbyClientPosition lobbyClientPosition;

    RECORD_FIELDS(id, tick, lobbyClientInput, lobbyClientPosition)
};

// What others may know of a pet.
struct LobbyPetDTO
{
    std::string petId;
    std::string name;
    float star = 0;
    float totalStar = 0;
    PetRarityTitles rarity{};
    int32_t createdTimestamp = 0;
    BodyShapeDTO bodyShape;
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

    LobbyPetDTO() = default;
    explicit LobbyPetDTO(const PetDTO& pet);
    SharedPet ToPet() const;

    bool operator==(const LobbyPetDTO&) const = default;
    RECORD_FIELDS(petId, name, star, totalStar, rarity, createdTimestamp, bodyShape, mainBodyColor,
                  secondaryBodyColor, lineBodyColor, eyeBodyColor, earBodyPart, eyeBodyPart, footBodyPart, hairBodyPart,
                  mouthBodyPart, tailBodyPart, patternBodyPart)
};

struct LobbyClient
{
    std::string id;
    float movementSpeed = 0;
    LobbyPetDTO pet;
    LobbyClientPosition lobbyClientPosition;
    LobbyClientLocations lobbyClientLocation = LobbyClientLocations::InLobby;

    RECORD_FIELDS(id, movementSpeed, pet, lobbyClientPosition, lobbyClientLocation)
};
