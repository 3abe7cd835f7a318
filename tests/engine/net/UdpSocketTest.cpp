#include "engine/net/UdpSocket.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

namespace
{
// A socket of the system's, bound to this device.
struct Peer
{
    int socket = ::socket(AF_INET, SOCK_DGRAM, 0);
    sockaddr_in address{};

    Peer()
    {
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        bind(socket, reinterpret_cast<sockaddr*>(&address), length);
        getsockname(socket, reinterpret_cast<sockaddr*>(&address), &length);
    }
    ~Peer() { close(socket); }
    int Port() const { return ntohs(address.sin_port); }
};
} // namespace

TEST(UdpSocket, HearsItsPeerOnly)
{
    Peer server, stranger;
    UdpSocket client;
    ASSERT_TRUE(client.Open("127.0.0.1", server.Port()));
    ASSERT_TRUE(client.Send("hello"));

    char bytes[16];
    sockaddr_in from{};
    socklen_t length = sizeof from;
    ASSERT_EQ(recvfrom(server.socket, bytes, sizeof bytes, 0, reinterpret_cast<sockaddr*>(&from), &length), 5);
    const auto send = [&](const Peer& peer, std::string_view text)
    { sendto(peer.socket, text.data(), text.size(), 0, reinterpret_cast<sockaddr*>(&from), length); };

    send(stranger, "lies");
    send(server, "");
    send(server, "truth");
    EXPECT_EQ(client.Receive(), "");
    EXPECT_EQ(client.Receive(), "truth");
    EXPECT_FALSE(client.Receive());

    send(server, "old");
    client.DropWaiting();
    EXPECT_FALSE(client.Receive());
}

TEST(UdpSocket, WantsANumericAddressAndARealPort)
{
    UdpSocket client;
    for (const char* address : {"", "localhost", "127.0.0.1:80", "1.2.3.4.5"})
        EXPECT_FALSE(client.Open(address, 80)) << address;
    for (const int port : {-1, 0, 65536})
        EXPECT_FALSE(client.Open("127.0.0.1", port)) << port;
    EXPECT_TRUE(client.Open("::1", 80));
}
