#pragma once
#include <algorithm>
#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <string>
#include <sys/socket.h>
#include <unistd.h>
#include <vector>

// A web server of a few lines, for tests: it keeps each request as it came and sends the same bytes
// back to all. It works while Step is called, so there is no thread.
class LoopbackResponder
{
public:
    std::string answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok"; // empty: silence
    bool closesAtOnce = false;                                            // instead of an answer
    std::vector<std::string> requests;

    LoopbackResponder() : _listening(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0))
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        bind(_listening, reinterpret_cast<sockaddr*>(&address), length);
        listen(_listening, 16);
        getsockname(_listening, reinterpret_cast<sockaddr*>(&address), &length);
        _port = ntohs(address.sin_port);
    }
    ~LoopbackResponder()
    {
        for (const auto& connection : _connections)
            close(connection.socket);
        close(_listening);
    }
    LoopbackResponder(const LoopbackResponder&) = delete;

    std::string Address(const std::string& protocol = "http") const
    {
        return protocol + "://127.0.0.1:" + std::to_string(_port) + "/";
    }

    void Step()
    {
        for (int socket = Accept(); socket >= 0; socket = Accept())
            _connections.push_back({socket, ""});
        for (auto& connection : _connections)
        {
            Read(connection);
            Send(connection);
        }
        std::erase_if(_connections, [](const Connection& connection) { return connection.socket < 0; });
    }

private:
    struct Connection
    {
        int socket;
        std::string received;
        bool isAnswered = false;
        std::string answer; // what of it has not been sent yet
    };

    int Accept() const { return accept4(_listening, nullptr, nullptr, SOCK_NONBLOCK); }

    void Read(Connection& connection)
    {
        char bytes[65536];
        for (ssize_t count = 1; count > 0;)
        {
            count = read(connection.socket, bytes, sizeof bytes);
            if (count > 0)
                connection.received.append(bytes, count);
            if (count == 0)
                return Close(connection);
        }
        if (!connection.isAnswered && IsWhole(connection.received))
            Answer(connection);
    }

    static bool IsWhole(const std::string& request)
    {
        const auto head = request.find("\r\n\r\n");
        const auto length = request.find("Content-Length: ");
        return head != request.npos && length < head &&
               request.size() == head + 4 + std::stoul(request.substr(length + 16));
    }

    void Answer(Connection& connection)
    {
        requests.push_back(connection.received);
        connection.isAnswered = true;
        if (closesAtOnce)
            return Close(connection);
        connection.answer = answer;
    }

    // As much as there is room for: the other side reads between two steps.
    static void Send(Connection& connection)
    {
        size_t sent = 0;
        for (ssize_t count = 1; count > 0 && sent < connection.answer.size(); sent += std::max(count, ssize_t{0}))
            count = send(connection.socket, connection.answer.data() + sent, connection.answer.size() - sent,
                         MSG_NOSIGNAL | MSG_DONTWAIT);
        connection.answer.erase(0, sent);
    }

    static void Close(Connection& connection)
    {
        close(connection.socket);
        connection.socket = -1;
    }

    int _listening;
    int _port = 0;
    std::vector<Connection> _connections;
};
