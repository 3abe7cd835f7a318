#pragma once
#include <arpa/inet.h>
#include <optional>
#include <string_view>
#include <sys/socket.h>
#include <unistd.h>

// Somebody on this device with whom a test exchanges datagrams. Nothing here waits.
class DatagramPeer
{
public:
    DatagramPeer() : _socket(socket(AF_INET, SOCK_DGRAM | SOCK_NONBLOCK, 0))
    {
        _address.sin_family = AF_INET;
        _address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof _address;
        bind(_socket, reinterpret_cast<sockaddr*>(&_address), length);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&_address), &length);
    }
    ~DatagramPeer() { close(_socket); }
    DatagramPeer(const DatagramPeer&) = delete;

    int Port() const { return ntohs(_address.sin_port); }

    // Who has said this; nobody, when the next datagram is another one.
    std::optional<sockaddr_in> Hear(std::string_view words) const
    {
        char bytes[256];
        sockaddr_in from{};
        socklen_t length = sizeof from;
        const ssize_t count = recvfrom(_socket, bytes, sizeof bytes, 0, reinterpret_cast<sockaddr*>(&from), &length);
        return count >= 0 && std::string_view(bytes, count) == words ? std::optional(from) : std::nullopt;
    }
    void Say(const sockaddr_in& to, std::string_view words) const
    {
        sendto(_socket, words.data(), words.size(), 0, reinterpret_cast<const sockaddr*>(&to), sizeof to);
    }

private:
    int _socket;
    sockaddr_in _address{};
};
