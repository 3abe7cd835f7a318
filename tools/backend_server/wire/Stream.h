#pragma once
#include <memory>
#include <string>

#include <openssl/ssl.h>
#include <sys/types.h>

// A socket that listens on this machine only. Throws when there is no such port; 0 finds a free one.
int ListenOn(int port, int& boundPort);

// One connection, in the clear or not. Nothing here ever waits.
class Stream
{
public:
    // Takes a waiting connection; it isn't open when there is none.
    static Stream Accept(int listening, SSL_CTX* certificate = nullptr);

    Stream() = default;
    Stream(Stream&& other) noexcept;
    Stream& operator=(Stream&& other) noexcept;
    ~Stream() { Close(); }

    bool IsOpen() const { return _socket >= 0; }
    int Socket() const { return _socket; }
    void Close();

    // Moved bytes; -1: not now; 0: the other side has gone.
    ssize_t Receive(char* bytes, size_t length);
    ssize_t Send(const char* bytes, size_t length);

private:
    ssize_t Result(int tlsResult) const;

    int _socket = -1;
    SSL* _tls = nullptr;
};

// What a server shows to prove who it is. Made anew for 127.0.0.1, and written for those who are to trust it.
struct Certificate
{
    explicit Certificate(const std::string& file);
    std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> Context{nullptr, &SSL_CTX_free};
};
