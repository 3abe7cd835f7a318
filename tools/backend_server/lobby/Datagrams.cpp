#include "tools/backend_server/lobby/Datagrams.h"

#include <cstring>

#include "tools/backend_server/players/ReturnCode.h"

namespace
{
class Writer
{
public:
    template <class Number>
    Writer& Add(Number value)
    {
        char bytes[sizeof value]; // this machine is little-endian, as the protocol is
        std::memcpy(bytes, &value, sizeof value);
        _bytes.append(bytes, sizeof value);
        return *this;
    }

    // A count byte, then ASCII.
    Writer& Add(const std::string& text)
    {
        std::string letters;
        for (const char letter : text)
            if ((letter & 0xC0) != 0x80) // the later bytes of a letter count no more
                letters += letter & 0x80 ? '?' : letter;
        letters.resize(std::min<size_t>(letters.size(), 255));
        Add(static_cast<uint8_t>(letters.size()));
        _bytes += letters;
        return *this;
    }

    std::string Finished() { return _bytes + '\0'; }

private:
    std::string _bytes;
};

Writer Begin(int16_t type)
{
    return Writer().Add(static_cast<int16_t>(Ok)).Add(type);
}

template <class Part, class Kind>
void AddPart(Writer& writer, const Part& part, Kind kind)
{
    writer.Add(part.name).Add(part.star).Add(static_cast<uint8_t>(kind)).Add(static_cast<uint8_t>(part.rarity));
}

void AddPet(Writer& writer, const PetDTO& pet)
{
    writer.Add(pet.petId).Add(pet.name).Add(pet.star).Add(pet.totalStar);
    writer.Add(static_cast<uint8_t>(pet.rarity)).Add(pet.createdTimestamp);
    AddPart(writer, pet.bodyShape, pet.bodyShape.shape);
    for (const auto* color : {&pet.mainBodyColor, &pet.secondaryBodyColor, &pet.lineBodyColor, &pet.eyeBodyColor})
        writer.Add(color->name).Add(color->star).Add(color->color.r).Add(color->color.g).Add(color->color.b).Add(color->color.a);
    AddPart(writer, pet.earBodyPart, pet.earBodyPart.type);
    AddPart(writer, pet.eyeBodyPart, pet.eyeBodyPart.type);
    AddPart(writer, pet.footBodyPart, pet.footBodyPart.type);
    AddPart(writer, pet.hairBodyPart, pet.hairBodyPart.type);
    AddPart(writer, pet.mouthBodyPart, pet.mouthBodyPart.type);
    AddPart(writer, pet.tailBodyPart, pet.tailBodyPart.type);
    AddPart(writer, pet.patternBodyPart, pet.patternBodyPart.type);
}

// Everybody, whoever moves them.
template <class Action>
int16_t ForEach(const Island& island, Action act)
{
    for (const Stroller& stroller : island.Strollers())
        act(stroller.Id, stroller.Pet, stroller.Where, stroller.Heading, false);
    for (const auto& [id, visitor] : island.Visitors())
        act(id, visitor.Pet, visitor.Where, visitor.Heading, visitor.IsPlaying);
    return static_cast<int16_t>(island.Strollers().size() + island.Visitors().size());
}

int16_t CountOf(const Island& island)
{
    return ForEach(island, [](auto&&...) {});
}
}

std::string Datagrams::WorldState(const Island& island)
{
    Writer writer = Begin(200);
    writer.Add(CountOf(island));
    ForEach(island, [&](const std::string& id, const PetDTO&, Place where, Place heading, bool)
    {
        writer.Add(id).Add(int32_t{island.Tick()}).Add(heading.X).Add(heading.Y).Add(where.X).Add(where.Y);
    });
    return writer.Finished();
}

std::string Datagrams::ClientState(const Island& island)
{
    constexpr uint8_t inLobby = 10, inMiniGame = 20;
    Writer writer = Begin(180);
    writer.Add(CountOf(island));
    ForEach(island, [&](const std::string& id, auto&&...) { writer.Add(id); });
    writer.Add(CountOf(island));
    ForEach(island, [&](const std::string& id, const PetDTO& pet, Place where, Place, bool isPlaying)
    {
        writer.Add(id).Add(WalkingSpeed);
        AddPet(writer, pet);
        writer.Add(where.X).Add(where.Y).Add(isPlaying ? inMiniGame : inLobby);
    });
    return writer.Finished();
}
