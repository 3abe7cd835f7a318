#include "tools/backend_server/lobby/DatagramDoor.h"

#include <sys/socket.h>
#include <unistd.h>

#include "tools/backend_server/lobby/Datagrams.h"

namespace
{
bool IsSame(const sockaddr_in& a, const sockaddr_in& b)
{
    return a.sin_port == b.sin_port && a.sin_addr.s_addr == b.sin_addr.s_addr;
}
}

DatagramDoor::DatagramDoor() : _socket(socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0))
{
    const int yes = 1;
    setsockopt(_socket, IPPROTO_IP, IP_RECVERR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    if (bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 ||
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size) != 0)
        throw std::runtime_error("The lobby has no port for datagrams");
    _port = ntohs(address.sin_port);
}

DatagramDoor::~DatagramDoor()
{
    close(_socket);
}

// All that matters of what comes is who sent it.
void DatagramDoor::Step()
{
    ForgetWhoHasGone();
    char bytes[2048];
    sockaddr_in from{};
    for (int i = 0; i < 1000; ++i)
    {
        socklen_t size = sizeof from;
        if (recvfrom(_socket, bytes, sizeof bytes, 0, reinterpret_cast<sockaddr*>(&from), &size) < 0)
            return;
        if (std::ranges::none_of(_guests, [&](const sockaddr_in& guest) { return IsSame(guest, from); }))
            _guests.push_back(from);
    }
}

void DatagramDoor::ForgetWhoHasGone()
{
    while (true)
    {
        sockaddr_in gone{};
        char control[512];
        msghdr message{};
        message.msg_name = &gone;
        message.msg_namelen = sizeof gone;
        message.msg_control = control;
        message.msg_controllen = sizeof control;
        if (recvmsg(_socket, &message, MSG_ERRQUEUE) < 0)
            return;
        std::erase_if(_guests, [&](const sockaddr_in& guest) { return IsSame(guest, gone); });
    }
}

void DatagramDoor::Tell(const Island& island)
{
    if (_guests.empty())
        return;
    constexpr int turnsOfASecond = 10;
    const size_t visitors = island.Visitors().size();
    const bool hasSomebodyComeOrGone = std::exchange(_visitors, visitors) != visitors;
    if (_turn++ % turnsOfASecond == 0 || hasSomebodyComeOrGone)
        Send(Datagrams::ClientState(island));
    Send(Datagrams::WorldState(island));
}

void DatagramDoor::Send(const std::string& datagram)
{
    ForgetWhoHasGone(); // or its report would keep the next one from going out
    for (const sockaddr_in& guest : _guests)
        sendto(_socket, datagram.data(), datagram.size(), 0, reinterpret_cast<const sockaddr*>(&guest), sizeof guest);
}
