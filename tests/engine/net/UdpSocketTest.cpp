/*
 * Checks over loopback which datagrams a client takes in and which addresses and ports it refuses
 * to open.
 */
#include "engine/net/UdpSocket.h"

#include <gtest/gtest.h>

#include "tests/engine/net/DatagramPeer.h"

TEST(UdpSocket, HearsItsPeerOnly)
{
    DatagramPeer server, stranger;
    UdpSocket client;
    ASSERT_TRUE(client.Open("127.0.0.1", server.Port()));
    ASSERT_TRUE(client.Send("hello"));

    // The client's address is learned from its first datagram; both peers then send to it.
    const auto me = server.Hear("hello");
    ASSERT_TRUE(me);
    const auto send = [&](const DatagramPeer& peer, std::string_view text) { peer.Say(*me, text); };

    send(stranger, "lies");
    send(server, "");
    send(server, "truth");
    // An empty datagram is a result of its own, unlike no value, which means that nothing waits.
    // The stranger's text was sent first and still must not show up.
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
    EXPECT_TRUE(client.Open("::ffff:127.0.0.1", 80)) << "also on a machine without IPv6";
}
