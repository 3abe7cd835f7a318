#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

#include "engine/testing/TemporaryFolder.h"
#include "tools/backend_server/BackendServer.h"
#include "tools/backend_server/wire/HttpParser.h"

namespace
{
EnvelopeSecrets KnownSecrets()
{
    return *EnvelopeSecrets::Read("000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f",
                                  "000102030405060708090a0b0c0d0e0f", "ABCDEFGH12345678");
}

class WireTest : public testing::Test
{
protected:
    void SetUp() override { _server.emplace(_folder.Path(), KnownSecrets()); }

    // The salt is always "1".
    HttpAnswer Send(const std::string& path, const std::string& json, const std::string& token = "")
    {
        const std::string text = _envelope.Write(json).Text;
        const std::string body = R"({"encryptedRequestJson":")" + _envelope.Encipher(text) + "\"}";
        const std::string hash = _envelope.Hash("1", "", text);
        return _server->Answer({"POST", path, {{"hash", hash}, {"cookie", "a=b; __session=" + token}}, body});
    }

    TemporaryFolder _folder;
    Envelope _envelope{KnownSecrets()};
    std::optional<BackendServer> _server;
};

const std::string SignUp = R"({"salt":"1","email":"a@example.com","password":"secret"})";
}

// Bytes that both sides of the protocol were given.
TEST_F(WireTest, SpeaksTheProtocol)
{
    const std::string text = "eyJzYWx0IjoiNDIiLCJuaWNrbmFtZSI6IkFubmEifQ==";
    const std::string enciphered = "7OzDBXn1XNd5OCso3nFF6EUBEE35xJlmSiMO6sGDQ5bvicID11+muvqY+5niDmOu";
    EXPECT_EQ(_envelope.Write(R"({"salt":"42","nickname":"Anna"})").Text, text);
    EXPECT_EQ(_envelope.Encipher(text), enciphered);
    EXPECT_EQ(_envelope.Hash("42", "", text), "9581a657e35b662ec5ef7aface6c044ff63d46e6");
    EXPECT_EQ(_envelope.OpenRequest(R"({"encryptedRequestJson":")" + enciphered + "\"}")->Text, text);
}

TEST_F(WireTest, AnswersNobodyElse)
{
    EXPECT_EQ(Send("user/loginUserV5", R"({"salt":"1"})", "guessed").Status, 401);
    EXPECT_EQ(Send("user/loginUserV5", R"({"salt":"1"})").Status, 401);
    EXPECT_EQ(Send("identity/signUp", R"({"salt":"2"})").Status, 400); // Its hash was made with another salt.
    EXPECT_EQ(Send("user/unknown", R"({"salt":"1"})").Status, 404);
    EXPECT_EQ(_server->Answer({"POST", "identity/signUp", {}, "{}"}).Status, 400);
}

TEST_F(WireTest, SurvivesAnyJson)
{
    for (const std::string& value : {std::string(100'000, '['), std::string("1.2345678901234567e-341")})
        EXPECT_EQ(Send("identity/signUp", R"({"salt":"1","x":)" + value).Status, 400);
}

TEST_F(WireTest, SpoilsAnswersButNotWhatTheyTellOf)
{
    using Delivery = HttpAnswer::Delivery;
    const struct
    {
        const char* fault;
        int status;
        Delivery delivery;
        double delay;
        bool hasBody;
        bool hasHash;
    } cases[] = {
        {"late 2.5", 200, Delivery::Sent, 2.5, true, true}, {"silent", 200, Delivery::Silent, 0, true, true},
        {"lost", 200, Delivery::Lost, 0, true, true},       {"status 500", 500, Delivery::Sent, 0, false, false},
        {"empty", 200, Delivery::Sent, 0, false, true},     {"no-hash", 200, Delivery::Sent, 0, true, false},
    };
    for (const auto& c : cases)
    {
        std::filesystem::remove(_folder.Path() + "/state.json");
        _server.emplace(_folder.Path(), KnownSecrets());
        std::ofstream(_folder.Path() + "/faults") << "user/* silent always\nidentity/* " << c.fault << "\n";
        const HttpAnswer answer = Send("identity/signUp", SignUp);
        EXPECT_EQ(answer.Status, c.status) << c.fault;
        EXPECT_EQ(answer.HowDelivered, c.delivery) << c.fault;
        EXPECT_EQ(answer.DelaySeconds, c.delay) << c.fault;
        EXPECT_EQ(!answer.Body.empty(), c.hasBody) << c.fault;
        EXPECT_EQ(answer.Headers.contains("hash"), c.hasHash) << c.fault;
        EXPECT_EQ(Players(_folder.Path() + "/state.json").FindByEmail("a@example.com") != nullptr, true) << c.fault;
        EXPECT_EQ(Send("identity/signUp", SignUp).HowDelivered, Delivery::Sent) << c.fault;
    }
}

TEST_F(WireTest, KeepsNoSecrets)
{
    Send("identity/signUp", SignUp);
    for (const char* file : {"/requests.log", "/state.json"})
    {
        std::ifstream stream(_folder.Path() + file);
        const std::string text{std::istreambuf_iterator<char>(stream), {}};
        EXPECT_NE(text.find("a@example.com"), text.npos) << file;
        EXPECT_EQ(text.find("secret"), text.npos) << file;
    }
}

TEST(HttpParser, WaitsForAllOfARequest)
{
    const std::string head = "POST /user/getPet HTTP/1.1\r\nHost: x\r\nContent-Length: 3\r\n";
    const struct
    {
        std::string received;
        HttpParsing result;
    } cases[] = {
        {"POST /user", HttpParsing::NeedsMore},
        {head + "\r\nab", HttpParsing::NeedsMore},
        {head + "\r\nabc", HttpParsing::Done},
        {head + "Expect: 100-continue\r\n\r\n", HttpParsing::WantsContinue},
        {"POST /a HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n", HttpParsing::Broken},
        {"POST /a HTTP/1.1\r\nContent-Length: -1\r\n\r\n", HttpParsing::Broken},
        {"nonsense\r\n\r\n", HttpParsing::Broken},
        {std::string(100'000, 'x'), HttpParsing::Broken},
    };
    for (const auto& c : cases)
    {
        HttpRequest request;
        EXPECT_EQ(ParseHttp(c.received, request), c.result) << c.received.substr(0, 80);
    }
}
