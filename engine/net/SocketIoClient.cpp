#include "engine/net/SocketIoClient.h"

#include <algorithm>
#include <vector>

#include "engine/core/Time.h"
#include "engine/data/JsonValue.h"
#include "engine/data/Record.h"

namespace
{
// How the server introduces itself.
struct Session
{
    int32_t pingInterval = 25000; // milliseconds
    int32_t pingTimeout = 20000;

    RECORD_FIELDS(pingInterval, pingTimeout)
};

struct Refusal
{
    std::string message;

    RECORD_FIELDS(message)
};

float SecondsBeforeAttempt(int attempt)
{
    constexpr float seconds[] = {1, 2, 4, 5};
    return seconds[std::clamp(attempt - 1, 0, 3)];
}
} // namespace

SocketIoClient::SocketIoClient()
{
    _socket.OnOpen = [this] { _sinceLastPacket = 0; };
    _socket.OnText = [this](const std::string& packet) { OnPacket(packet); };
    _socket.OnClose = [this](const std::string& reason) { OnDropped(reason); };
}

void SocketIoClient::Open(std::string address, std::string nameSpace, std::string credentials)
{
    Close();
    _address = std::move(address);
    _nameSpace = std::move(nameSpace);
    _credentials = std::move(credentials);
    Connect();
}

void SocketIoClient::Connect()
{
    _patience = 10; // until the server names its own
    _socket.Open(_address + "/socket.io/?EIO=4&transport=websocket");
}

void SocketIoClient::Close()
{
    if (_isConnected)
        _socket.Send("41" + _nameSpace + ",");
    _socket.Close();
    _isConnected = false;
    _isReconnecting = false;
    _attempts = 0;
    _untilAttempt = 0;
}

void SocketIoClient::Send(const std::string& event, const std::string& text)
{
    if (_isConnected)
        _socket.Send("42" + _nameSpace + "," + ToJson(std::vector<std::string>{event, text}));
}

void SocketIoClient::Step()
{
    if (_untilAttempt > 0)
    {
        _untilAttempt -= Time::UnscaledDelta();
        if (_untilAttempt > 0)
            return;
        _isReconnecting = true;
        Connect();
        ReconnectAttempted.Raise();
    }
    _socket.Step();

    if (!_socket.IsOpen())
        return;
    _connectedFor += Time::UnscaledDelta();
    _sinceLastPacket += Time::UnscaledDelta();
    if (_sinceLastPacket <= _patience)
        return;
    _socket.Close();
    OnDropped("the server is silent");
}

// The first digit is the connection's business, a second one the namespace's.
void SocketIoClient::OnPacket(const std::string& packet)
{
    _sinceLastPacket = 0;
    const std::string_view rest = std::string_view(packet).substr(std::min<size_t>(1, packet.size()));
    if (packet.starts_with('0'))
        BeginSession(rest);
    else if (packet.starts_with('2'))
        _socket.Send("3");
    else if (packet.starts_with('4'))
        OnMessage(rest);
}

void SocketIoClient::BeginSession(std::string_view description)
{
    Session session;
    FromJson(description, session);
    _patience = static_cast<float>(std::max(session.pingInterval, 1000)) / 1000 +
                static_cast<float>(std::max(session.pingTimeout, 1000)) / 1000;
    _socket.Send("40" + _nameSpace + "," + _credentials);
}

void SocketIoClient::OnMessage(std::string_view message)
{
    const std::string_view place = message.substr(std::min<size_t>(1, message.size()));
    if (!place.starts_with(_nameSpace + ",") && place != _nameSpace)
        return;
    const std::string_view content = place.substr(std::min(place.size(), _nameSpace.size() + 1));

    if (message[0] == '0')
    {
        _isConnected = true;
        _connectedFor = 0;
        if (std::exchange(_isReconnecting, false))
            Reconnected.Raise();
        Connected.Raise();
    }
    else if (message[0] == '1')
    {
        // The server's own wish: it isn't asked again.
        Close();
        Disconnected.Raise("the server has closed it");
    }
    else if (message[0] == '2' && _isConnected)
        OnEvent(content);
    else if (message[0] == '4')
    {
        Refusal refusal;
        FromJson(content, refusal);
        Close();
        Failed.Raise(refusal.message);
    }
}

void SocketIoClient::OnEvent(std::string_view arguments)
{
    // A server that would like a receipt puts a number before the list. It gets none.
    const size_t start = std::min(arguments.find_first_not_of("0123456789"), arguments.size());
    const JsonDocument document(arguments.substr(start));
    const JsonValue list = document.Root();
    std::string event, text;
    if (list.Count() == 2 && list.Item(0).Get(event) && list.Item(1).Get(text))
        Received.Raise(event, text);
}

void SocketIoClient::OnDropped(const std::string& reason)
{
    constexpr float lasting = 10;
    const bool wasConnected = std::exchange(_isConnected, false);
    if (wasConnected && _connectedFor > lasting)
        _attempts = 0;
    _untilAttempt = SecondsBeforeAttempt(++_attempts);
    if (wasConnected)
        Disconnected.Raise(reason);
    else
        Failed.Raise(reason);
}
