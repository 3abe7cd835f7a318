#include "lobby/link/LobbyRecords.h"

namespace
{
// The two records name what they share alike.
template <class To, class From>
void CopyLook(To& to, const From& from)
{
    to.petId = from.petId;
    to.name = from.name;
    to.star = from.star;
    to.totalStar = from.totalStar;
    to.rarity = from.rarity;
    to.createdTimestamp = from.createdTimestamp;
    to.bodyShape = from.bodyShape;
    to.mainBodyColor = from.mainBodyColor;
    to.secondaryBodyColor = from.secondaryBodyColor;
    to.lineBodyColor = from.lineBodyColor;
    to.eyeBodyColor = from.eyeBodyColor;
    to.earBodyPart = from.earBodyPart;
    to.eyeBodyPart = from.eyeBodyPart;
    to.footBodyPart = from.footBodyPart;
    to.hairBodyPart = from.hairBodyPart;
    to.mouthBodyPart = from.mouthBodyPart;
    to.tailBodyPart = from.tailBodyPart;
    to.patternBodyPart = from.patternBodyPart;
}
} // namespace

LobbyPetDTO::LobbyPetDTO(const PetDTO& pet)
{
    CopyLook(*this, pet);
}

SharedPet LobbyPetDTO::ToPet() const
{
    const auto pet = std::make_shared<PetDTO>();
    CopyLook(*pet, *this);
    return pet;
}
