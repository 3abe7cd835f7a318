#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

struct HttpRequest
{
    std::string Method;
    std::string Path; // without the first slash
    std::map<std::string, std::string> Headers; // names in lower case
    std::string Body;

    std::string Header(const std::string& name) const;
    std::string Cookie(const std::string& name) const;
};

struct HttpAnswer
{
    enum class Delivery
    {
        Sent,
        Lost,  // the connection is closed instead
        Silent // the connection stays open instead
    };

    int Status = 200;
    std::map<std::string, std::string> Headers;
    std::string Body;
    Delivery HowDelivered = Delivery::Sent;
    double DelaySeconds = 0;
};

// Answers this machine only, on one thread; a late answer holds up no other. One request a connection.
class HttpServer
{
public:
    explicit HttpServer(int port = 0); // 0: a free one. Throws when there is none.
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(_port) + "/"; }

    using Handler = std::function<HttpAnswer(const HttpRequest&)>;
    [[noreturn]] void Run(const Handler& handler);

private:
    struct Connection
    {
        int Socket = -1;
        std::string Received;
        std::string ToSend;
        double SendAt = 0; // 0: still listening
        bool IsOver = false;
    };

    void Accept();
    void Read(Connection& connection, const Handler& handler);
    void Answer(Connection& connection, const HttpAnswer& answer);
    void Write(Connection& connection);
    int MillisecondsToNextAnswer() const;

    int _socket = -1;
    int _port = 0;
    std::vector<Connection> _connections;
};
