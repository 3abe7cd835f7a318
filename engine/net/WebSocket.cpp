#include "engine/net/WebSocket.h"

#include "engine/net/WebSocketConnection.h"

WebSocket::WebSocket() = default;

WebSocket::~WebSocket()
{
    Close();
}

void WebSocket::Open(const std::string& address)
{
    Close();
    _connection = std::make_shared<Connection>(address);
}

bool WebSocket::IsOpen() const
{
    return _connection && _connection->IsOpen();
}

void WebSocket::Send(const std::string& text)
{
    if (IsOpen())
        _connection->Send(text);
}

// A callback may close this connection or open another: then the rest of it is nobody's business.
void WebSocket::Step()
{
    const auto connection = _connection;
    if (!connection)
        return;
    const bool wasOpen = connection->IsOpen();
    connection->Exchange();

    if (!wasOpen && connection->IsOpen())
        OnOpen();
    for (const std::string& text : connection->TakeTexts())
        if (_connection == connection)
            OnText(text);
    if (_connection != connection || !connection->HasEnded())
        return;
    _connection = nullptr;
    OnClose(connection->Reason());
}

void WebSocket::Close()
{
    if (IsOpen())
        _connection->SayGoodbye();
    _connection = nullptr;
}
