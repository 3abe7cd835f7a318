#pragma once
#include "lobby/link/LobbyUdpMessages.h"

// As it travels.
template <class Message>
std::string Datagram(const Message& message)
{
    std::string bytes(static_cast<size_t>(message.GetTotalBufferSize()) + 1, '\0');
    Serializer writer(SerializationMode::Write, {reinterpret_cast<uint8_t*>(bytes.data()), bytes.size()});
    message.Serialize(writer);
    return bytes;
}
