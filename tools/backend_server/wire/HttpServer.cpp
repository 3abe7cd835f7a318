/*
 * Takes each connection through reading, waiting and writing within one thread. SendAt holds the
 * state: at 0 Read gathers bytes until ParseHttp is done, Answer sets the moment of sending, and
 * from then on Write empties ToSend. NextStepAt reports the earliest moment still to come, so the
 * loop wakes for late answers. IsOver marks a connection for removal at the end of Step.
 */
#include "tools/backend_server/wire/HttpServer.h"

#include <unistd.h>

#include "tools/backend_server/wire/HttpParser.h"

namespace
{
std::string Written(const HttpAnswer& answer)
{
    // The reason after the status is left empty, but its space has to stay.
    std::string text = "HTTP/1.1 " + std::to_string(answer.Status) + " \r\nConnection: close\r\nContent-Length: " +
                       std::to_string(answer.Body.size()) + "\r\n";
    for (const auto& [name, value] : answer.Headers)
        text += name + ": " + value + "\r\n";
    return text + "\r\n" + answer.Body;
}
}

// ListenOn also fills _port. That works because _port is declared before _socket, so its initial 0
// is set first and doesn't overwrite the result.
HttpServer::HttpServer(int port, SSL_CTX* certificate) : _socket(ListenOn(port, _port)), _certificate(certificate)
{
}

HttpServer::~HttpServer()
{
    close(_socket);
}

void HttpServer::WaitFor(std::vector<pollfd>& sockets) const
{
    sockets.push_back({_socket, POLLIN, 0});
    for (const Connection& connection : _connections)
        sockets.push_back({connection.Channel.Socket(), static_cast<short>(connection.IsWriting() ? POLLOUT : POLLIN), 0});
}

double HttpServer::NextStepAt() const
{
    double next = Never;
    // Answers already due are left out, since POLLOUT wakes the loop for them.
    for (const Connection& connection : _connections)
        if (connection.SendAt > SteadyNow())
            next = std::min(next, connection.SendAt);
    return next;
}

void HttpServer::Step()
{
    Accept();
    for (Connection& connection : _connections)
        connection.IsWriting() ? Write(connection) : Read(connection);
    std::erase_if(_connections, [](const Connection& connection) { return connection.IsOver; });
}

void HttpServer::Accept()
{
    while (true)
    {
        Connection connection{.Channel = Stream::Accept(_socket, _certificate)};
        if (!connection.Channel.IsOpen())
            return;
        _connections.push_back(std::move(connection));
    }
}

void HttpServer::Read(Connection& connection)
{
    char bytes[64 * 1024];
    const size_t before = connection.Received.size();
    ssize_t count = 0;
    // Read until nothing is left: TLS may hold decrypted bytes that poll doesn't report.
    while ((count = connection.Channel.Receive(bytes, sizeof bytes)) > 0)
        if (connection.SendAt <= 0) // Else it has been answered, or soon will be.
            connection.Received.append(bytes, static_cast<size_t>(count));
    if (count == 0)
        connection.IsOver = true;
    if (connection.IsOver || connection.SendAt > 0 || connection.Received.size() == before)
        return;

    HttpRequest request;
    switch (ParseHttp(connection.Received, request))
    {
    case HttpParsing::NeedsMore: return;
    case HttpParsing::WantsContinue:
        connection.Channel.Send("HTTP/1.1 100 Continue\r\n\r\n", 25);
        return;
    case HttpParsing::Done: return Answer(connection, OnRequest(request));
    case HttpParsing::Broken: return Answer(connection, {.Status = 400});
    }
}

void HttpServer::Answer(Connection& connection, const HttpAnswer& answer)
{
    connection.IsOver = answer.HowDelivered == HttpAnswer::Delivery::Lost;
    // With a delay of 3 at second 100 the answer is sent from 103 on. Never keeps a silent
    // connection open, and it is still read, so that a hang-up is noticed.
    connection.SendAt = answer.HowDelivered == HttpAnswer::Delivery::Silent ? Never : SteadyNow() + answer.DelaySeconds;
    connection.ToSend = Written(answer);
}

void HttpServer::Write(Connection& connection)
{
    // Whatever didn't fit stays for a later Step; -1 changes nothing, and 0 ends the connection.
    const ssize_t count = connection.Channel.Send(connection.ToSend.data(), connection.ToSend.size());
    if (count > 0)
        connection.ToSend.erase(0, static_cast<size_t>(count));
    connection.IsOver = count == 0 || connection.ToSend.empty();
}
