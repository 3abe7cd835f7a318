#include <csignal>

#include <gtest/gtest.h>
#include <openssl/bio.h>
#include <sys/wait.h>

#include "engine/testing/TemporaryFolder.h"
#include "tools/backend_server/wire/HttpServer.h"
#include "tools/backend_server/wire/SocketIoServer.h"

namespace
{
// In a process of its own, as players have it. Its answers are too long to be sent at once.
class TlsServer
{
public:
    TlsServer()
    {
        const TemporaryFolder folder;
        const Certificate certificate(folder.Path() + "/certificate");
        HttpServer server(0, certificate.Context.get());
        server.OnRequest = [](const HttpRequest&) { return HttpAnswer{.Body = std::string(10'000'000, 'x')}; };
        _port = server.Port();
        _process = fork();
        if (_process == 0)
            Listener::RunAll({&server});
    }
    ~TlsServer()
    {
        kill(_process, SIGKILL);
        waitpid(_process, nullptr, 0);
    }
    int Port() const { return _port; }

private:
    int _port = 0;
    pid_t _process = 0;
};

// It hangs up at its end.
using Client = std::unique_ptr<BIO, decltype(&BIO_free_all)>;

Client PlainClient(int port)
{
    return {BIO_new_connect(("127.0.0.1:" + std::to_string(port)).c_str()), &BIO_free_all};
}

Client TlsClient(int port)
{
    const std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> context(SSL_CTX_new(TLS_client_method()), &SSL_CTX_free);
    Client client(BIO_new_ssl_connect(context.get()), &BIO_free_all);
    BIO_set_conn_hostname(client.get(), ("127.0.0.1:" + std::to_string(port)).c_str());
    return client;
}

bool IsAnswered(const Client& client)
{
    char letter = 0;
    return BIO_read(client.get(), &letter, 1) == 1;
}
}

TEST(HangingUp, InTheMiddleOfAnAnswerEndsNoServer)
{
    const TlsServer server;
    for (int i = 0; i < 5; ++i)
    {
        const Client client = TlsClient(server.Port());
        BIO_puts(client.get(), "GET / HTTP/1.1\r\n\r\n");
        EXPECT_TRUE(IsAnswered(client)) << i;
    }
}

TEST(HangingUp, AtTheBeginningEndsNobodyElsesRequest)
{
    const TlsServer server;
    const Client client = TlsClient(server.Port());
    BIO_puts(client.get(), "GET / HTTP/1.1\r\n");
    const Client stranger = PlainClient(server.Port());
    BIO_puts(stranger.get(), "hello\r\n");
    while (IsAnswered(stranger))
        continue;
    BIO_puts(client.get(), "\r\n");
    EXPECT_TRUE(IsAnswered(client));
}

// Each farewell goes to all who are still in the list.
TEST(HangingUp, OfTwoGuestsAtOnce)
{
    SocketIoServer server("/chat");
    int farewells = 0;
    server.WhoIs = [](const std::string&) { return "anna"; };
    server.OnGone = [&](SocketIoServer::Guest&)
    {
        for (SocketIoServer::Guest& guest : server.Guests())
            guest.Send("message", "bye");
        ++farewells;
    };
    for (const Client& client : {PlainClient(server.Port()), PlainClient(server.Port())})
    {
        const std::string text = "40/chat,";
        const std::string frame = {'\x81', static_cast<char>(0x80 | text.size()), 0, 0, 0, 0};
        BIO_puts(client.get(), "GET / HTTP/1.1\r\nSec-WebSocket-Key: x\r\n\r\n");
        BIO_write(client.get(), (frame + text).data(), static_cast<int>(frame.size() + text.size()));
    }
    server.Step();
    server.Step();
    EXPECT_EQ(farewells, 2);
}
