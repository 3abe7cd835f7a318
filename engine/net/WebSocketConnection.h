#pragma once
#include <curl/curl.h>
#include <string>
#include <vector>
#include <wslay/wslay.h>

#include "engine/core/Attention.h"
#include "engine/net/WebSocket.h"

// One connection of a WebSocket: the library for requests connects and checks certificates, then hands over
// the bytes.
class WebSocket::Connection
{
public:
    explicit Connection(const std::string& address);
    ~Connection();
    Connection(const Connection&) = delete;

    void Exchange();
    void Send(const std::string& text);
    void SayGoodbye();

    bool IsOpen() const { return _stage == Stage::Open; }
    bool HasEnded() const { return _stage == Stage::Ended; }
    const std::string& Reason() const { return _reason; } // of the end
    std::vector<std::string> TakeTexts() { return std::exchange(_texts, {}); }

private:
    enum class Stage
    {
        Connecting,
        Upgrading,
        Open,
        Ended
    };

    void CountTime();
    void LookWhetherConnected();
    void AskForUpgrade();
    void ReadUpgrade();
    void BeginFrames();
    void ExchangeFrames();
    void End(std::string reason);

    // These give -1 when nothing can be moved now, 0 at the end of the connection.
    ssize_t SendBytes(const char* bytes, size_t length);
    ssize_t ReceiveBytes(char* bytes, size_t length);
    ssize_t ReceiveShare(char* bytes, size_t length); // no more than this exchange may take

    const std::string _address;
    const std::string _key;
    const Attention _attention;
    Stage _stage = Stage::Connecting;
    std::string _reason;
    float _passed = 0; // seconds until it is open

    CURLM* _connections = nullptr;
    CURL* _handle = nullptr;
    std::string _outgoing; // of the request
    std::string _incoming; // the answer's head, then what came behind it
    wslay_event_context_ptr _frames = nullptr;
    size_t _share = 0; // of bytes that is left in this exchange
    std::vector<std::string> _texts;
};
