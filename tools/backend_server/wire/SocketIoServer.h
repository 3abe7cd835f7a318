#pragma once
#include <functional>
#include <list>
#include <string>

#include <wslay/wslay.h>

#include "tools/backend_server/wire/Listener.h"
#include "tools/backend_server/wire/Stream.h"

// A socket.io server of one namespace, whose guests exchange named events with one text each.
class SocketIoServer : public Listener
{
public:
    class Guest;

    explicit SocketIoServer(std::string nameSpace);
    ~SocketIoServer() override;
    SocketIoServer(const SocketIoServer&) = delete;

    // Who the guest is, by the JSON object that it brings; "" sends it away.
    std::function<std::string(const std::string& credentials)> WhoIs;
    std::function<void(Guest&, const std::string& event, const std::string& text)> OnEvent;
    std::function<void(Guest&)> OnGone; // of those who had joined

    class Guest
    {
    public:
        Guest() = default;
        ~Guest();
        Guest(const Guest&) = delete;

        const std::string& Id() const { return _id; }
        void Send(const std::string& event, const std::string& text);

    private:
        friend class SocketIoServer;
        void SendPacket(const std::string& packet);
        void Welcome(const std::string& head);

        SocketIoServer* _server = nullptr;
        Stream _channel;
        std::string _head;
        wslay_event_context_ptr _frames = nullptr;
        std::string _id; // "" until it has joined
        double _heardAt = 0;
        double _pingAt = 0;
        bool _isOver = false;
    };

    int Port() const { return _port; }
    std::list<Guest>& Guests() { return _guests; }
    bool IsThere(const std::string& id) const; // over any connection

    void WaitFor(std::vector<pollfd>& sockets) const override;
    double NextStepAt() const override;
    void Step() override;

private:
    void Accept();
    void Exchange(Guest& guest);
    void ReadHead(Guest& guest);
    void OnPacket(Guest& guest, std::string_view packet);
    void Join(Guest& guest, std::string_view credentials);

    const std::string _nameSpace;
    int _port = 0; // found by the socket
    int _socket;
    std::list<Guest> _guests; // they stay where they are when others come
};
