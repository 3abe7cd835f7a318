#pragma once
#include "foundation/util/Base64.h"
#include "pets/leaderboard/PetBoard.h"

// As the back end sends a board: the bytes, and the text made of them.
inline std::vector<uint8_t> BytesOf(const PetBoard& pets)
{
    int size = Serializer::ShortSize + 1; // The last text wants a byte after it.
    for (const SharedPet& pet : pets)
        size += pet->GetTotalBufferSize();
    std::vector<uint8_t> bytes(size);
    Serializer serializer(SerializationMode::Write, bytes);
    int written = serializer.WriteShort(static_cast<int16_t>(pets.size()));
    for (const SharedPet& pet : pets)
        written += pet->Serialize(serializer);
    bytes.resize(written);
    return bytes;
}

inline std::string TextOf(const PetBoard& pets)
{
    return EncodeBase64(BytesOf(pets));
}
