#include "lobby/link/LobbyUdpMessages.h"

#include <gtest/gtest.h>
#include <limits>

#include "lobby/link/Island.h"
#include "tests/lobby/link/Datagram.h"

namespace
{
template <class Message>
Message Read(std::string datagram)
{
    Serializer reader(SerializationMode::Read, {reinterpret_cast<uint8_t*>(datagram.data()), datagram.size()});
    return Message::Deserialize(reader);
}

std::string Hex(const std::string& bytes)
{
    std::string text;
    for (const unsigned char byte : bytes)
        text += std::string(1, "0123456789abcdef"[byte / 16]) + "0123456789abcdef"[byte % 16];
    return text;
}
} // namespace

TEST(LobbyUdpMessages, AreTheBytesThatTheServerKnows)
{
    EXPECT_EQ(Hex(Datagram(PingLobbyRequestMessageDTO())), "000000");

    LeaveLobbyRequestMessageDTO leave;
    leave.id = "abc";
    EXPECT_EQ(Hex(Datagram(leave)), "14000361626300");

    MoveLobbyRequestMessageDTO move;
    move.id = "p1";
    move.lobbyInputPayload = {7, {0, 1}, {2.5f, -1}};
    EXPECT_EQ(Hex(Datagram(move)), "3200027031070000000000000000" "00803f00002040000080bf00");
}

TEST(LobbyUdpMessages, ComeBackAsTheyWent)
{
    JoinLobbySelfResponseMessageDTO join;
    join.returnCode = ReturnCodes::OK;
    join.lobbyMessageType = ServerLobbyMessageTypes::JoinSelf;
    join.selfLobbyClient.id = "me";
    join.otherLobbyClients.resize(3);
    join.otherLobbyClients[2].pet.name = "R\xc3\xa9x";
    join.otherLobbyClients[2].lobbyClientPosition = {-3, 4};

    const auto read = Read<JoinLobbySelfResponseMessageDTO>(Datagram(join) + "more");
    EXPECT_EQ(read.returnCode, ReturnCodes::OK);
    ASSERT_EQ(read.otherLobbyClients.size(), 3u);
    EXPECT_EQ(read.otherLobbyClients[2].pet.name, "R?x");
    EXPECT_EQ(read.otherLobbyClients[2].lobbyClientPosition, (LobbyClientPosition{-3, 4}));
}

TEST(LobbyUdpMessages, ClaimsAreNotBelieved)
{
    const std::string header("\xc8\0\xc8\0", 4);
    for (const char* count : {"\xff\xff", "\xff\x7f"})
        EXPECT_THROW(Read<UpdateLobbyWorldStateResponseMessageDTO>(header + std::string(count, 2)), std::exception);

    const struct { float x, y; bool isGood; } places[] = {
        {0, -1, true}, {12, 15, true}, {12.1f, 0, false}, {0, -1e30f, false}, {std::numeric_limits<float>::quiet_NaN(), 0, false}};
    for (const auto& place : places)
        EXPECT_EQ(Island::Holds({place.x, place.y}), place.isGood) << place.x << " " << place.y;
}
