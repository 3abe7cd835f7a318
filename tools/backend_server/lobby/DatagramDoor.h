#pragma once
#include <vector>

#include <netinet/in.h>

#include "tools/backend_server/lobby/Island.h"
#include "tools/backend_server/wire/Listener.h"

// Tells whoever has said hello how the island looks, until the system reports that nobody listens there any more.
class DatagramDoor : public Listener
{
public:
    DatagramDoor();
    ~DatagramDoor() override;
    DatagramDoor(const DatagramDoor&) = delete;

    int Port() const { return _port; }
    size_t ListenerCount() const { return _guests.size(); }
    void Tell(const Island& island);

    void WaitFor(std::vector<pollfd>& sockets) const override { sockets.push_back({_socket, POLLIN, 0}); }
    void Step() override;

private:
    void Send(const std::string& datagram);
    void ForgetWhoHasGone();

    int _socket = -1;
    int _port = 0;
    int _turn = 0;
    size_t _visitors = 0; // as the guests know
    std::vector<sockaddr_in> _guests;
};
