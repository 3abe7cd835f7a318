/*
 * Plays the server's end of a WebSocket connection on loopback, with no thread of its own. Step
 * first accepts a guest, then hands each call to Welcome until the HTTP upgrade is answered, and
 * from then on lets wslay receive and send. The null or set _frames tells these phases apart, so
 * Say needs HasGuest to be true, while SayBytes goes past the framing straight to the socket. No
 * socket here blocks, so a test has to call Step again and again.
 */
#pragma once
#include <openssl/evp.h>
#include <wslay/wslay.h>

#include "tests/engine/net/LoopbackResponder.h"

// A socket.io server of a few lines, for one guest at a time. It accepts every connection, notes what it is
// told, and says what a test wants. It works while Step is called.
class SocketIoResponder
{
public:
    std::vector<std::string> packets; // as they came
    // Has to end with a line break: Welcome appends the accept header and the blank line that
    // closes the answer.
    std::string upgrade = "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n";
    std::string greeting = R"(0{"sid":"1","pingInterval":20000,"pingTimeout":10000})";
    // Counts answered handshakes, not accepted sockets, and Drop leaves it alone, so a reconnect
    // shows as 2.
    int guests = 0;

    SocketIoResponder() : _listening(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0))
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        bind(_listening, reinterpret_cast<sockaddr*>(&address), length);
        listen(_listening, 4);
        // The port was left at 0, so the system chose a free one, and only this call tells which.
        getsockname(_listening, reinterpret_cast<sockaddr*>(&address), &length);
        _port = ntohs(address.sin_port);
    }
    ~SocketIoResponder()
    {
        Drop();
        close(_listening);
    }
    // A copy would close the same sockets twice, and wslay's callbacks hold the address of this
    // very object.
    SocketIoResponder(const SocketIoResponder&) = delete;

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(_port); }
    bool HasGuest() const { return _frames; }

    void Say(const std::string& packet, uint8_t kind = WSLAY_TEXT_FRAME)
    {
        const wslay_event_msg message{kind, reinterpret_cast<const uint8_t*>(packet.data()), packet.size()};
        wslay_event_queue_msg(_frames, &message);
    }
    void SayBytes(const std::string& bytes) { send(_guest, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

    // Works at each stage, with or without a finished handshake. Without clearing _head, the next
    // guest's request would be added to the last one's.
    void Drop()
    {
        if (_frames)
            wslay_event_context_free(_frames);
        if (_guest >= 0)
            close(_guest);
        _frames = nullptr;
        _guest = -1;
        _head.clear();
    }

    void Step()
    {
        if (_guest < 0)
            _guest = accept4(_listening, nullptr, nullptr, SOCK_NONBLOCK);
        if (_guest < 0)
            return;
        if (!_frames)
            return Welcome();
        // Waiting for data is no error to wslay, so a quiet guest stays. The close is looked at
        // last, which gives the reply to it a chance to be sent before the socket goes.
        if (wslay_event_recv(_frames) || wslay_event_send(_frames) || wslay_event_get_close_received(_frames))
            Drop();
    }

private:
    // The request may come in pieces over several Steps; nothing is answered until the blank line
    // at its end is there.
    void Welcome()
    {
        char bytes[4096];
        const ssize_t length = recv(_guest, bytes, sizeof bytes, 0);
        if (length > 0)
            _head.append(bytes, static_cast<size_t>(length));
        if (!_head.ends_with("\r\n\r\n"))
            return;

        const std::string name = "Sec-WebSocket-Key: ";
        const size_t begin = _head.find(name) + name.size();
        // The WebSocket standard wants the guest's key joined with this fixed text, hashed with
        // SHA-1 and sent back as base64.
        const std::string key = _head.substr(begin, _head.find("\r\n", begin) - begin) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
        unsigned char hash[EVP_MAX_MD_SIZE], accept[64];
        EVP_Digest(key.data(), key.size(), hash, nullptr, EVP_sha1(), nullptr);
        // SHA-1 gives 20 bytes, which become 28 characters and a closing zero, so the result can
        // be read as a C string.
        EVP_EncodeBlock(accept, hash, 20);
        SayBytes(upgrade + "Sec-WebSocket-Accept: " + reinterpret_cast<char*>(accept) + "\r\n\r\n");
        ++guests;

        wslay_event_callbacks callbacks{};
        callbacks.recv_callback = [](wslay_event_context_ptr frames, uint8_t* to, size_t size, int, void* self)
        { return Tell(frames, recv(static_cast<SocketIoResponder*>(self)->_guest, to, size, 0)); };
        callbacks.send_callback = [](wslay_event_context_ptr frames, const uint8_t* from, size_t size, int, void* self)
        { return Tell(frames, send(static_cast<SocketIoResponder*>(self)->_guest, from, size, MSG_NOSIGNAL)); };
        callbacks.on_msg_recv_callback = [](wslay_event_context_ptr, const wslay_event_on_msg_recv_arg* message, void* self)
        {
            // wslay reports control frames such as pings here too; they are not packets.
            if (message->opcode == WSLAY_TEXT_FRAME)
                static_cast<SocketIoResponder*>(self)->packets.emplace_back(reinterpret_cast<const char*>(message->msg),
                                                                            message->msg_length);
        };
        wslay_event_context_server_init(&_frames, &callbacks, this);
        // This only queues the greeting; it leaves with the next Step.
        Say(greeting);
    }

    // Puts a socket's result in wslay's terms. A result of 0 from recv means that the other side
    // has closed, so it counts as a failure; only a socket that would block may be tried again.
    static ssize_t Tell(wslay_event_context_ptr frames, ssize_t result)
    {
        if (result > 0)
            return result;
        const bool mayWait = result < 0 && (errno == EAGAIN || errno == EWOULDBLOCK);
        wslay_event_set_error(frames, mayWait ? WSLAY_ERR_WOULDBLOCK : WSLAY_ERR_CALLBACK_FAILURE);
        return -1;
    }

    int _listening;
    int _port = 0;
    int _guest = -1;
    std::string _head;
    wslay_event_context_ptr _frames = nullptr;
};
