#pragma once
#include <memory>
#include <string>

#include "engine/core/Callback.h"

// Exchanges texts with a web server over one connection that stays open. It works only within Step, which
// its owner calls in every frame; callbacks come from there. Which addresses and certificates count is said
// in HttpClient.h; an address begins with "https" or "http" here, too.
class WebSocket
{
public:
    static constexpr std::size_t LongestText = 1024 * 1024; // a longer one ends the connection

    Callback<> OnOpen;
    Callback<const std::string&> OnText;
    Callback<const std::string&> OnClose; // why; also when it never opened, not after Close

    WebSocket();
    ~WebSocket();
    WebSocket(const WebSocket&) = delete;

    void Open(const std::string& address); // instead of an older connection
    bool IsOpen() const;
    void Send(const std::string& text); // nothing happens while it isn't open
    void Step();
    void Close(); // what was sent still goes out, as far as the system takes it at once

private:
    class Connection;
    std::shared_ptr<Connection> _connection;
};
