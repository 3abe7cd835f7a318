/*
 * Speaks socket.io over WebSocket, from the HTTP handshake to named events. Accept adds a guest,
 * ReadHead gathers its request, and Welcome creates the wslay context in _frames; from then on
 * Exchange lets wslay read and write through the guest's Stream. Incoming text reaches OnPacket,
 * which needs Join to have set an id before it lets events through. Outgoing packets are queued
 * and leave when Exchange runs. _isOver marks a guest, which Step removes last, after OnGone.
 */
#include "tools/backend_server/wire/SocketIoServer.h"

#include <openssl/evp.h>
#include <unistd.h>

#include "engine/data/JsonValue.h"
#include "engine/data/Record.h"
#include "tools/backend_server/wire/Encoding.h"
#include "tools/backend_server/wire/HttpParser.h"

namespace
{
// Welcome tells the guest both numbers in milliseconds, so they must be changed there too.
// Together they allow 45 seconds of silence.
constexpr double PingInterval = 25;
constexpr double PingTimeout = 20;
constexpr size_t LongestMessage = 1024 * 1024;

// Proves to the client that its key was read: the SHA-1 of the key and the fixed text of the
// WebSocket standard, 20 bytes, as 28 characters of Base64.
std::string AnswerTo(const std::string& key)
{
    const std::string text = key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(text.data(), text.size(), hash, &size, EVP_sha1(), nullptr);
    return ToBase64({reinterpret_cast<char*>(hash), size});
}

// Translates Stream's results for wslay. "Not now" becomes WOULDBLOCK, which wslay takes as a
// normal pause; a closed connection becomes a failure, on which Exchange gives the guest up.
ssize_t Tell(wslay_event_context_ptr frames, ssize_t moved)
{
    if (moved > 0)
        return moved;
    wslay_event_set_error(frames, moved < 0 ? WSLAY_ERR_WOULDBLOCK : WSLAY_ERR_CALLBACK_FAILURE);
    return -1;
}
}

SocketIoServer::Guest::~Guest()
{
    if (_frames)
        wslay_event_context_free(_frames);
}

void SocketIoServer::Guest::Send(const std::string& event, const std::string& text)
{
    // In the namespace "/lobby" the event "chat" with the text "hi" becomes
    // 42/lobby,["chat","hi"].
    SendPacket("42" + _server->_nameSpace + "," + ToJson(std::vector<std::string>{event, text}));
}

void SocketIoServer::Guest::SendPacket(const std::string& packet)
{
    // wslay copies the packet into its queue, so a temporary string will do. _frames must exist,
    // thus nothing can be queued before Welcome has made it.
    const wslay_event_msg message{WSLAY_TEXT_FRAME, reinterpret_cast<const uint8_t*>(packet.data()), packet.size()};
    wslay_event_queue_msg(_frames, &message);
}

SocketIoServer::SocketIoServer(std::string nameSpace) : _nameSpace(std::move(nameSpace)), _socket(ListenOn(0, _port))
{
}

SocketIoServer::~SocketIoServer()
{
    close(_socket);
}

bool SocketIoServer::IsThere(const std::string& id) const
{
    // Guests that are over don't count, so within OnGone this tells whether the same id has
    // another connection.
    return std::ranges::any_of(_guests, [&](const Guest& guest) { return !guest._isOver && guest._id == id; });
}

void SocketIoServer::WaitFor(std::vector<pollfd>& sockets) const
{
    sockets.push_back({_socket, POLLIN, 0});
    for (const Guest& guest : _guests)
    {
        // A socket is ready for writing most of the time, so POLLOUT without anything queued would
        // keep the loop spinning.
        const bool isWriting = guest._frames && wslay_event_want_write(guest._frames);
        sockets.push_back({guest._channel.Socket(), static_cast<short>(isWriting ? POLLIN | POLLOUT : POLLIN), 0});
    }
}

double SocketIoServer::NextStepAt() const
{
    double next = Never;
    for (const Guest& guest : _guests)
        next = std::min({next, guest._pingAt, guest._heardAt + PingInterval + PingTimeout});
    return next;
}

void SocketIoServer::Step()
{
    Accept();
    for (Guest& guest : _guests)
        Exchange(guest);
    for (Guest& guest : _guests) // Each stays whole until all have been told.
        if (guest._isOver && !guest._id.empty())
            OnGone(guest);
    std::erase_if(_guests, [](const Guest& guest) { return guest._isOver; });
}

void SocketIoServer::Accept()
{
    for (Stream channel = Stream::Accept(_socket); channel.IsOpen(); channel = Stream::Accept(_socket))
    {
        Guest& guest = _guests.emplace_back();
        guest._server = this;
        guest._channel = std::move(channel);
        guest._heardAt = SteadyNow();
        // At 0 NextStepAt would name a moment long past, and poll would not sleep during the
        // handshake.
        guest._pingAt = Never;
    }
}

void SocketIoServer::Exchange(Guest& guest)
{
    if (!guest._frames)
        ReadHead(guest);
    if (guest._frames)
    {
        if (SteadyNow() >= guest._pingAt)
        {
            guest.SendPacket("2");
            guest._pingAt = SteadyNow() + PingInterval;
        }
        // Receiving comes first, so that replies queued by OnPacket can leave in the same Step.
        const bool isWell = wslay_event_recv(guest._frames) == 0 && wslay_event_send(guest._frames) == 0;
        if (!isWell || wslay_event_get_close_received(guest._frames))
            guest._isOver = true;
    }
    if (SteadyNow() > guest._heardAt + PingInterval + PingTimeout)
        guest._isOver = true;
}

void SocketIoServer::ReadHead(Guest& guest)
{
    // A byte at a time, so that nothing of what follows the head is taken.
    char byte = 0;
    ssize_t count = 0;
    while (!guest._head.ends_with("\r\n\r\n") && (count = guest._channel.Receive(&byte, 1)) > 0)
        guest._head += byte;
    HttpRequest request;
    // A count of 0 means a hang-up only while the blank line is missing; otherwise the loop may
    // not have run at all.
    const HttpParsing parsing = count == 0 && !guest._head.ends_with("\r\n\r\n") ? HttpParsing::Broken
                                                                                   : ParseHttp(guest._head, request);
    if (parsing == HttpParsing::NeedsMore)
        return;
    if (parsing != HttpParsing::Done || request.Header("sec-websocket-key").empty())
    {
        guest._isOver = true;
        return;
    }
    guest.Welcome("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                  "Sec-WebSocket-Accept: " + AnswerTo(request.Header("sec-websocket-key")) + "\r\n\r\n");
}

void SocketIoServer::Guest::Welcome(const std::string& head)
{
    _channel.Send(head.data(), head.size());

    // wslay takes plain functions, so the guest comes back to them as self.
    wslay_event_callbacks callbacks{};
    callbacks.recv_callback = [](wslay_event_context_ptr frames, uint8_t* bytes, size_t length, int, void* self)
    {
        return Tell(frames, static_cast<Guest*>(self)->_channel.Receive(reinterpret_cast<char*>(bytes), length));
    };
    callbacks.send_callback = [](wslay_event_context_ptr frames, const uint8_t* bytes, size_t length, int, void* self)
    {
        return Tell(frames, static_cast<Guest*>(self)->_channel.Send(reinterpret_cast<const char*>(bytes), length));
    };
    callbacks.on_msg_recv_callback = [](wslay_event_context_ptr, const wslay_event_on_msg_recv_arg* message, void* self)
    {
        Guest& guest = *static_cast<Guest*>(self);
        // Pongs and unknown packets count as signs of life too.
        guest._heardAt = SteadyNow();
        if (message->opcode == WSLAY_TEXT_FRAME)
            guest._server->OnPacket(guest, {reinterpret_cast<const char*>(message->msg), message->msg_length});
    };
    // wslay keeps the guest's address from here on, so the guest must not move.
    wslay_event_context_server_init(&_frames, &callbacks, this);
    wslay_event_config_set_max_recv_msg_length(_frames, LongestMessage);
    SendPacket(R"(0{"sid":")" + ToHex(RandomBytes(8)) + R"(","upgrades":[],"pingInterval":25000,"pingTimeout":20000,"maxPayload":1000000})");
    _pingAt = SteadyNow() + PingInterval;
}

void SocketIoServer::OnPacket(Guest& guest, std::string_view packet)
{
    const auto rest = [&](std::string_view kind) -> std::optional<std::string_view>
    {
        // With "/lobby", the packet "40/lobby,{}" leaves "{}" for the kind "40". Packets for other
        // namespaces match nothing and are dropped.
        const std::string start = std::string(kind) + _nameSpace + ",";
        if (!packet.starts_with(start))
            return {};
        return packet.substr(start.size());
    };
    // This is the one packet that is heeded from a guest without an id.
    if (const auto credentials = rest("40"))
        return Join(guest, *credentials);
    if (guest._id.empty())
        return;
    if (rest("41"))
    {
        guest._isOver = true;
        return;
    }
    const auto arguments = rest("42");
    if (!arguments)
        return;
    const JsonDocument document(*arguments);
    std::string event, text;
    if (document.Root().Count() == 2 && document.Root().Item(0).Get(event) && document.Root().Item(1).Get(text))
        OnEvent(guest, event, text);
}

void SocketIoServer::Join(Guest& guest, std::string_view credentials)
{
    if (!guest._id.empty())
        return;
    guest._id = WhoIs(std::string(credentials));
    // A refused guest stays connected and may try again; one that has joined keeps its first id.
    if (guest._id.empty())
        return guest.SendPacket("44" + _nameSpace + R"(,{"message":"Nobody has this token"})");
    guest.SendPacket("40" + _nameSpace + R"(,{"sid":")" + ToHex(RandomBytes(8)) + "\"}");
}
