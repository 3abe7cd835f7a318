#pragma once
#include <optional>
#include <string>

// Exchanges datagrams with one peer. It is connected to it, so the system drops what strangers send.
// Nothing here ever waits.
class UdpSocket
{
public:
    static constexpr int LongestDatagram = 65507;

    UdpSocket() = default;
    ~UdpSocket() { Close(); }
    UdpSocket(const UdpSocket&) = delete;

    bool Open(const std::string& numericAddress, int port); // false: no such address, or no socket to be had
    void Close();
    bool IsOpen() const { return _socket >= 0; }

    bool Send(const std::string& datagram);
    std::optional<std::string> Receive(); // the oldest that waits, which may be empty
    void DropWaiting();

private:
    int _socket = -1;
};
