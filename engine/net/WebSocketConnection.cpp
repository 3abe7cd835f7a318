#include "engine/net/WebSocketConnection.h"

#include <algorithm>
#include <cstring>
#include <openssl/evp.h>

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/core/Trimmed.h"
#include "engine/net/ConnectionRules.h"

namespace
{
constexpr float LongestConnecting = 10;
constexpr size_t LongestHead = 16 * 1024;

std::string Base64(const unsigned char* bytes, int length)
{
    std::string text(static_cast<size_t>(length + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes, length);
    return text;
}

std::string NewKey()
{
    const uint64_t bytes[2] = {Entropy::Next(), Entropy::Next()};
    return Base64(reinterpret_cast<const unsigned char*>(bytes), sizeof(bytes));
}

// What only a server that speaks this protocol answers to a key.
std::string AnswerTo(const std::string& key)
{
    const std::string text = key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned int length = 0;
    EVP_Digest(text.data(), text.size(), hash, &length, EVP_sha1(), nullptr);
    return Base64(hash, static_cast<int>(length));
}

std::string HeaderOf(const std::string& head, std::string_view name)
{
    size_t begin = head.find("\r\n");
    while (begin != head.npos)
    {
        begin += 2;
        const size_t end = head.find("\r\n", begin);
        const std::string_view line(head.data() + begin, (end == head.npos ? head.size() : end) - begin);
        if (line.size() > name.size() && line[name.size()] == ':' &&
            curl_strnequal(line.data(), name.data(), name.size()))
            return std::string(Trimmed(line.substr(name.size() + 1)));
        begin = end;
    }
    return "";
}

ssize_t Tell(wslay_event_context_ptr frames, ssize_t moved)
{
    if (moved > 0)
        return moved;
    wslay_event_set_error(frames, moved < 0 ? WSLAY_ERR_WOULDBLOCK : WSLAY_ERR_CALLBACK_FAILURE);
    return -1;
}
} // namespace

WebSocket::Connection::Connection(const std::string& address) : _address(address), _key(NewKey())
{
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (started != CURLE_OK || !ConnectionRules::IsSafe(address))
    {
        End("it can't be reached");
        return;
    }
    _connections = curl_multi_init();
    _handle = curl_easy_init();
    ConnectionRules::Apply(_handle, address);
    curl_easy_setopt(_handle, CURLOPT_CONNECT_ONLY, 1L);
    curl_easy_setopt(_handle, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1); // A later one knows no upgrade.
    // The handle stays in until the end: taking it out closes the connection.
    curl_multi_add_handle(_connections, _handle);
}

WebSocket::Connection::~Connection()
{
    if (_frames)
        wslay_event_context_free(_frames);
    if (_handle)
    {
        curl_multi_remove_handle(_connections, _handle);
        curl_easy_cleanup(_handle);
    }
    curl_multi_cleanup(_connections);
}

void WebSocket::Connection::Exchange()
{
    if (_stage == Stage::Connecting)
        LookWhetherConnected();
    if (_stage == Stage::Upgrading)
        ReadUpgrade();
    if (_stage == Stage::Open)
        ExchangeFrames();
    CountTime();
}

// By frames, so that the time that the app is away doesn't count.
void WebSocket::Connection::CountTime()
{
    if (_stage != Stage::Connecting && _stage != Stage::Upgrading)
        return;
    _passed += Time::UnscaledDelta();
    if (_passed > LongestConnecting)
        End("no answer came in time");
}

void WebSocket::Connection::LookWhetherConnected()
{
    int count = 0;
    curl_multi_perform(_connections, &count);
    const CURLMsg* message = curl_multi_info_read(_connections, &count);
    if (!message)
        return;
    if (message->data.result != CURLE_OK)
        return End(curl_easy_strerror(message->data.result));
    AskForUpgrade();
}

void WebSocket::Connection::AskForUpgrade()
{
    const auto part = [this](CURLUPart name) { return ConnectionRules::PartOf(_address, name); };
    const std::string port = part(CURLUPART_PORT);
    const std::string query = part(CURLUPART_QUERY);
    _outgoing = "GET " + part(CURLUPART_PATH) + (query.empty() ? "" : "?" + query) + " HTTP/1.1\r\n" +
                "Host: " + part(CURLUPART_HOST) + (port.empty() ? "" : ":" + port) + "\r\n" +
                "Upgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\n" +
                "Sec-WebSocket-Key: " + _key + "\r\n\r\n";
    _stage = Stage::Upgrading;
}

void WebSocket::Connection::ReadUpgrade()
{
    if (!_outgoing.empty())
    {
        const ssize_t sent = SendBytes(_outgoing.data(), _outgoing.size());
        _outgoing.erase(0, static_cast<size_t>(std::max<ssize_t>(sent, 0)));
    }
    char bytes[4096];
    const ssize_t length = ReceiveBytes(bytes, sizeof(bytes));
    if (length == 0)
        return End("the server has closed the connection");
    if (length > 0)
        _incoming.append(bytes, static_cast<size_t>(length));

    const size_t end = _incoming.find("\r\n\r\n");
    if (end == _incoming.npos)
        return _incoming.size() > LongestHead ? End("the answer has no end") : void();
    const std::string head = _incoming.substr(0, end);
    _incoming.erase(0, end + 4);
    if (!head.starts_with("HTTP/1.1 101") || HeaderOf(head, "Sec-WebSocket-Accept") != AnswerTo(_key))
        return End("the server refuses: " + head.substr(0, head.find("\r\n")));

    BeginFrames();
    _stage = Stage::Open;
}

void WebSocket::Connection::BeginFrames()
{
    wslay_event_callbacks callbacks{};
    callbacks.recv_callback = [](wslay_event_context_ptr frames, uint8_t* bytes, size_t length, int, void* self)
    {
        return Tell(frames, static_cast<Connection*>(self)->ReceiveShare(reinterpret_cast<char*>(bytes), length));
    };
    callbacks.send_callback = [](wslay_event_context_ptr frames, const uint8_t* bytes, size_t length, int, void* self)
    {
        return Tell(frames, static_cast<Connection*>(self)->SendBytes(reinterpret_cast<const char*>(bytes), length));
    };
    callbacks.genmask_callback = [](wslay_event_context_ptr, uint8_t* bytes, size_t length, void*)
    {
        for (size_t i = 0; i < length; ++i)
            bytes[i] = static_cast<uint8_t>(Entropy::Next());
        return 0;
    };
    callbacks.on_msg_recv_callback = [](wslay_event_context_ptr, const wslay_event_on_msg_recv_arg* message, void* self)
    {
        if (message->opcode == WSLAY_TEXT_FRAME)
            static_cast<Connection*>(self)->_texts.emplace_back(reinterpret_cast<const char*>(message->msg),
                                                                message->msg_length);
    };
    wslay_event_context_client_init(&_frames, &callbacks, this);
    wslay_event_config_set_max_recv_msg_length(_frames, LongestText);
}

void WebSocket::Connection::ExchangeFrames()
{
    _share = 64 * 1024; // or a server that never stops would hold up the frame
    const bool isWell = wslay_event_recv(_frames) == 0 && wslay_event_send(_frames) == 0;
    const bool isAlive = wslay_event_want_read(_frames) || wslay_event_want_write(_frames);
    if (!isWell || !isAlive || wslay_event_get_close_received(_frames))
        End("the server has closed the connection");
}

void WebSocket::Connection::Send(const std::string& text)
{
    const wslay_event_msg message{WSLAY_TEXT_FRAME, reinterpret_cast<const uint8_t*>(text.data()), text.size()};
    wslay_event_queue_msg(_frames, &message);
}

void WebSocket::Connection::SayGoodbye()
{
    wslay_event_send(_frames); // a goodbye would overtake what still waits
    wslay_event_queue_close(_frames, WSLAY_CODE_NORMAL_CLOSURE, nullptr, 0);
    wslay_event_send(_frames);
}

void WebSocket::Connection::End(std::string reason)
{
    _reason = std::move(reason);
    _stage = Stage::Ended;
}

ssize_t WebSocket::Connection::SendBytes(const char* bytes, size_t length)
{
    size_t sent = 0;
    const CURLcode result = curl_easy_send(_handle, bytes, length, &sent);
    return result == CURLE_OK ? static_cast<ssize_t>(sent) : result == CURLE_AGAIN ? -1 : 0;
}

ssize_t WebSocket::Connection::ReceiveShare(char* bytes, size_t length)
{
    if (_share == 0)
        return -1;
    const ssize_t received = ReceiveBytes(bytes, std::min(length, _share));
    _share -= static_cast<size_t>(std::max<ssize_t>(received, 0));
    return received;
}

ssize_t WebSocket::Connection::ReceiveBytes(char* bytes, size_t length)
{
    if (_stage == Stage::Open && !_incoming.empty())
    {
        const size_t taken = std::min(length, _incoming.size());
        std::memcpy(bytes, _incoming.data(), taken);
        _incoming.erase(0, taken);
        return static_cast<ssize_t>(taken);
    }
    size_t received = 0;
    const CURLcode result = curl_easy_recv(_handle, bytes, length, &received);
    return result == CURLE_OK ? static_cast<ssize_t>(received) : result == CURLE_AGAIN ? -1 : 0;
}
