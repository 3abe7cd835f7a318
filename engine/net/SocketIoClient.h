#pragma once
#include <string>

#include "engine/core/Event.h"
#include "engine/net/WebSocket.h"

// Speaks socket.io with a server, in one of its namespaces: named events with one text each. It keeps the
// connection alive, and after a drop connects again by itself, later and later until a connection lasts. It
// works only within Step, which its owner calls in every frame; events come from there.
class SocketIoClient
{
public:
    Event<> Connected; // to the namespace, also anew
    Event<const std::string&> Disconnected; // why
    Event<const std::string&> Failed;       // why there was no connection
    Event<> ReconnectAttempted;
    Event<> Reconnected;
    Event<const std::string&, const std::string&> Received; // an event's name and its text

    SocketIoClient();

    // `credentials` is a JSON object that the server gets whenever the namespace is joined.
    void Open(std::string address, std::string nameSpace, std::string credentials);
    void Close();
    bool IsConnected() const { return _isConnected; }
    bool ComesBack() const { return _untilAttempt > 0; } // false after the server has closed or refused the namespace
    void Send(const std::string& event, const std::string& text); // nothing happens while it isn't connected
    void Step();

private:
    void Connect();
    void OnPacket(const std::string& packet);
    void OnMessage(std::string_view message);
    void OnEvent(std::string_view arguments);
    void BeginSession(std::string_view description);
    void OnDropped(const std::string& reason);

    WebSocket _socket;
    std::string _address;
    std::string _nameSpace;
    std::string _credentials;

    bool _isConnected = false;
    bool _isReconnecting = false;
    int _attempts = 0;         // since a connection has lasted
    float _connectedFor = 0;   // seconds
    float _untilAttempt = 0;   // seconds; 0: none is due
    float _patience = 0;       // so long the server may be silent
    float _sinceLastPacket = 0;
};
