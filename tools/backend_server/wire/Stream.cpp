/*
 * Wraps non-blocking sockets, plain or with TLS, behind one set of results. ListenOn opens the
 * listening socket, Accept takes connections from it, and Receive and Send give the moved bytes,
 * -1 or 0, whichever kind it is. A Stream owns its socket and TLS state and hands them over when
 * moved. Certificate makes the TLS context that Accept needs for the encrypted kind.
 */
#include "tools/backend_server/wire/Stream.h"

#include <cerrno>
#include <cstring>
#include <stdexcept>
#include <utility>

#include <netinet/in.h>
#include <openssl/err.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/data/Files.h"

int ListenOn(int port, int& boundPort)
{
    const int listening = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    const int yes = 1;
    // Lets a restarted server bind a port whose old connections are still fading out.
    setsockopt(listening, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* const anyAddress = reinterpret_cast<sockaddr*>(&address);
    // getsockname writes the real port back into address, which matters when 0 was asked for.
    if (bind(listening, anyAddress, size) != 0 || listen(listening, SOMAXCONN) != 0 ||
        getsockname(listening, anyAddress, &size) != 0)
        throw std::runtime_error(std::string("No port to listen on: ") + std::strerror(errno));
    boundPort = ntohs(address.sin_port);
    return listening;
}

Stream Stream::Accept(int listening, SSL_CTX* certificate)
{
    Stream stream;
    stream._socket = accept4(listening, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
    if (stream.IsOpen() && certificate)
    {
        stream._tls = SSL_new(certificate);
        SSL_set_fd(stream._tls, stream._socket);
        // The handshake isn't done here, where it might have to wait; the first reads carry it
        // out.
        SSL_set_accept_state(stream._tls);
    }
    return stream;
}

Stream::Stream(Stream&& other) noexcept
    : _socket(std::exchange(other._socket, -1)), _tls(std::exchange(other._tls, nullptr))
{
}

Stream& Stream::operator=(Stream&& other) noexcept
{
    // The old connection passes to the other stream and is closed when that is destroyed.
    std::swap(_socket, other._socket);
    std::swap(_tls, other._tls);
    return *this;
}

void Stream::Close()
{
    // The farewell of TLS needs the socket, so it goes first. Exchanging for null and -1 lets
    // Close be called twice.
    if (_tls)
        SSL_shutdown(_tls);
    SSL_free(std::exchange(_tls, nullptr));
    if (_socket >= 0)
        close(std::exchange(_socket, -1));
}

ssize_t Stream::Receive(char* bytes, size_t length)
{
    if (_tls)
    {
        ERR_clear_error(); // What has failed elsewhere would count as this connection's error.
        return Result(SSL_read(_tls, bytes, static_cast<int>(length)));
    }
    const ssize_t count = recv(_socket, bytes, length, 0);
    return count >= 0 ? count : errno == EAGAIN || errno == EINTR ? -1 : 0;
}

ssize_t Stream::Send(const char* bytes, size_t length)
{
    if (_tls)
    {
        ERR_clear_error();
        return Result(SSL_write(_tls, bytes, static_cast<int>(length)));
    }
    const ssize_t count = send(_socket, bytes, length, MSG_NOSIGNAL);
    return count >= 0 ? count : errno == EAGAIN || errno == EINTR ? -1 : 0;
}

ssize_t Stream::Result(int tlsResult) const
{
    if (tlsResult > 0)
        return tlsResult;
    const int error = SSL_get_error(_tls, tlsResult);
    // TLS may have to write in order to read, or the reverse, so both wishes mean "not now".
    return error == SSL_ERROR_WANT_READ || error == SSL_ERROR_WANT_WRITE ? -1 : 0;
}

Certificate::Certificate(const std::string& file)
{
    constexpr long oneYear = 365 * 24 * 3600;
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), &EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> own(X509_new(), &X509_free);
    // 2 stands for X.509 version 3, which extensions need.
    X509_set_version(own.get(), 2);
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(own.get()), 1);
    // A day back, for clients whose clocks are behind.
    X509_gmtime_adj(X509_getm_notBefore(own.get()), -24 * 3600);
    X509_gmtime_adj(X509_getm_notAfter(own.get()), oneYear);
    X509_set_pubkey(own.get(), key.get());
    X509_NAME* const name = X509_get_subject_name(own.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1, 0);
    // The issuer is the subject itself: the certificate is self-signed.
    X509_set_issuer_name(own.get(), name);
    // Clients look for the address in the alternative name; CA:TRUE lets them take the certificate
    // as a root of their own.
    for (const auto& [kind, value] : {std::pair{NID_subject_alt_name, "IP:127.0.0.1"}, {NID_basic_constraints, "critical,CA:TRUE"}})
    {
        X509_EXTENSION* const extension = X509V3_EXT_conf_nid(nullptr, nullptr, kind, value);
        X509_add_ext(own.get(), extension, -1);
        X509_EXTENSION_free(extension);
    }
    // The signature covers all the fields, so it comes after the last change.
    X509_sign(own.get(), key.get(), EVP_sha256());

    const std::unique_ptr<BIO, decltype(&BIO_free)> text(BIO_new(BIO_s_mem()), &BIO_free);
    PEM_write_bio_X509(text.get(), own.get());
    char* bytes = nullptr;
    const long length = BIO_get_mem_data(text.get(), &bytes);
    if (!ReplaceFile(file, std::string(bytes, static_cast<size_t>(length))))
        throw std::runtime_error(file + " can't be written");

    Context.reset(SSL_CTX_new(TLS_server_method()));
    // HttpServer::Write cuts sent bytes off its buffer, so the rest may lie elsewhere at the next
    // try; without the second mode SSL_write would refuse that. The first lets it report a part of
    // the text as sent.
    SSL_CTX_set_mode(Context.get(), SSL_MODE_ENABLE_PARTIAL_WRITE | SSL_MODE_ACCEPT_MOVING_WRITE_BUFFER);
    // The context takes its own references, so key and certificate may be freed at the end.
    if (SSL_CTX_use_certificate(Context.get(), own.get()) != 1 || SSL_CTX_use_PrivateKey(Context.get(), key.get()) != 1)
        throw std::runtime_error("The lobby has no certificate");
}
