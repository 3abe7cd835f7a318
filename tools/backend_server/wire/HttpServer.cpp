#include "tools/backend_server/wire/HttpServer.h"

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cmath>
#include <cstring>
#include <stdexcept>

#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "tools/backend_server/wire/HttpParser.h"

namespace
{
constexpr double Never = 1e18;

double Now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

[[noreturn]] void Fail(const std::string& what)
{
    throw std::runtime_error(what + ": " + std::strerror(errno));
}

std::string Written(const HttpAnswer& answer)
{
    std::string text = "HTTP/1.1 " + std::to_string(answer.Status) + " \r\nConnection: close\r\nContent-Length: " +
                       std::to_string(answer.Body.size()) + "\r\n";
    for (const auto& [name, value] : answer.Headers)
        text += name + ": " + value + "\r\n";
    return text + "\r\n" + answer.Body;
}
}

HttpServer::HttpServer(int port) : _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0))
{
    const int yes = 1;
    setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* const anyAddress = reinterpret_cast<sockaddr*>(&address);
    if (bind(_socket, anyAddress, size) != 0 || listen(_socket, SOMAXCONN) != 0 ||
        getsockname(_socket, anyAddress, &size) != 0)
        Fail("No port to listen on");
    _port = ntohs(address.sin_port);
}

HttpServer::~HttpServer()
{
    for (const Connection& connection : _connections)
        close(connection.Socket);
    close(_socket);
}

void HttpServer::Run(const Handler& handler)
{
    while (true)
    {
        std::vector<pollfd> polled{{_socket, POLLIN, 0}};
        for (const Connection& connection : _connections)
        {
            const bool isWriting = connection.SendAt > 0 && connection.SendAt <= Now();
            polled.push_back({connection.Socket, static_cast<short>(isWriting ? POLLOUT : POLLIN), 0});
        }
        if (poll(polled.data(), polled.size(), MillisecondsToNextAnswer()) < 0 && errno != EINTR)
            Fail("Can't wait for requests");

        for (size_t i = 0; i < _connections.size(); i++)
        {
            if (polled[i + 1].revents & POLLOUT)
                Write(_connections[i]);
            else if (polled[i + 1].revents)
                Read(_connections[i], handler);
        }
        std::erase_if(_connections, [](const Connection& connection)
        {
            return connection.IsOver && close(connection.Socket) == 0;
        });
        if (polled[0].revents)
            Accept();
    }
}

void HttpServer::Accept()
{
    const int socket = accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
    if (socket >= 0)
        _connections.push_back({socket});
}

void HttpServer::Read(Connection& connection, const Handler& handler)
{
    char bytes[64 * 1024];
    const ssize_t count = recv(connection.Socket, bytes, sizeof bytes, 0);
    if (count <= 0)
    {
        connection.IsOver = count == 0 || (errno != EAGAIN && errno != EINTR);
        return;
    }
    if (connection.SendAt > 0) // It has been answered, or soon will be.
        return;
    connection.Received.append(bytes, static_cast<size_t>(count));

    HttpRequest request;
    switch (ParseHttp(connection.Received, request))
    {
    case HttpParsing::NeedsMore: return;
    case HttpParsing::WantsContinue:
        send(connection.Socket, "HTTP/1.1 100 Continue\r\n\r\n", 25, MSG_NOSIGNAL);
        return;
    case HttpParsing::Done: return Answer(connection, handler(request));
    case HttpParsing::Broken: return Answer(connection, {.Status = 400});
    }
}

void HttpServer::Answer(Connection& connection, const HttpAnswer& answer)
{
    connection.IsOver = answer.HowDelivered == HttpAnswer::Delivery::Lost;
    connection.SendAt = answer.HowDelivered == HttpAnswer::Delivery::Silent ? Never : Now() + answer.DelaySeconds;
    connection.ToSend = Written(answer);
}

void HttpServer::Write(Connection& connection)
{
    const ssize_t count = send(connection.Socket, connection.ToSend.data(), connection.ToSend.size(), MSG_NOSIGNAL);
    if (count < 0 && errno != EAGAIN && errno != EINTR)
        connection.IsOver = true;
    if (count > 0)
        connection.ToSend.erase(0, static_cast<size_t>(count));
    if (connection.ToSend.empty())
        connection.IsOver = true;
}

int HttpServer::MillisecondsToNextAnswer() const
{
    double next = Never;
    for (const Connection& connection : _connections)
        if (connection.SendAt > Now())
            next = std::min(next, connection.SendAt);
    return next == Never ? -1 : static_cast<int>(std::ceil(std::max(next - Now(), 0.0) * 1000));
}
