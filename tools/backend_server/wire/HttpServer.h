#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "tools/backend_server/wire/Listener.h"
#include "tools/backend_server/wire/Stream.h"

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

// Answers this machine only; a late answer holds up no other. One request a connection.
class HttpServer : public Listener
{
public:
    using Handler = std::function<HttpAnswer(const HttpRequest&)>;
    Handler OnRequest;

    explicit HttpServer(int port = 0, SSL_CTX* certificate = nullptr); // 0: a free port. Throws when there is none.
    ~HttpServer() override;
    HttpServer(const HttpServer&) = delete;

    int Port() const { return _port; }
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(_port) + "/"; }

    void WaitFor(std::vector<pollfd>& sockets) const override;
    double NextStepAt() const override;
    void Step() override;

private:
    struct Connection
    {
        Stream Channel;
        std::string Received;
        std::string ToSend;
        double SendAt = 0; // 0: still listening
        bool IsOver = false;

        bool IsWriting() const { return SendAt > 0 && SendAt <= SteadyNow(); }
    };

    void Accept();
    void Read(Connection& connection);
    void Answer(Connection& connection, const HttpAnswer& answer);
    static void Write(Connection& connection);

    int _port = 0; // found by the socket
    int _socket;
    SSL_CTX* _certificate;
    std::vector<Connection> _connections;
};
