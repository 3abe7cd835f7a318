#include "engine/net/UdpSocket.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

bool UdpSocket::Open(const std::string& numericAddress, int port)
{
    Close();
    const addrinfo wanted{.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV, .ai_family = AF_UNSPEC, .ai_socktype = SOCK_DGRAM};
    addrinfo* address = nullptr;
    if (port < 1 || port > 65535 || getaddrinfo(numericAddress.c_str(), std::to_string(port).c_str(), &wanted, &address))
        return false;

    _socket = socket(address->ai_family, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (_socket >= 0 && connect(_socket, address->ai_addr, address->ai_addrlen) != 0)
        Close();
    freeaddrinfo(address);
    return IsOpen();
}

void UdpSocket::Close()
{
    if (_socket >= 0)
        close(_socket);
    _socket = -1;
}

bool UdpSocket::Send(const std::string& datagram)
{
    return IsOpen() && send(_socket, datagram.data(), datagram.size(), 0) == static_cast<ssize_t>(datagram.size());
}

std::optional<std::string> UdpSocket::Receive()
{
    static std::string buffer(LongestDatagram, '\0');
    const ssize_t length = IsOpen() ? recv(_socket, buffer.data(), buffer.size(), 0) : -1;
    if (length < 0)
        return {};
    return buffer.substr(0, static_cast<std::size_t>(length));
}

void UdpSocket::DropWaiting()
{
    // Bounded: a flood must not hold up the frame.
    for (int i = 0; i < 10000 && Receive(); ++i)
        continue;
}
