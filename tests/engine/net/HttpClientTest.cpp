#include "engine/net/HttpClient.h"
#include "engine/core/Format.h"
#include "engine/scene/Component.h"
#include "tests/engine/net/NetFixture.h"

namespace
{
class Asker : public Component
{
public:
    HttpClient client;

protected:
    void OnUpdate() override { client.Step(); }
};

class HttpClientTest : public NetFixture
{
protected:
    void SetUp() override
    {
        NetFixture::SetUp();
        _asker = Scenes::PersistentRoot().AddChild("Asker").Add<Asker>();
    }

    // Adds "status body " to what was answered.
    void Post(const std::string& address, const std::string& body = "")
    {
        _asker->client.Post({.address = address, .headers = {{"hash", "abc"}}, .body = body, .connectTimeout = 2, .timeout = 3},
                            [this](const HttpResponse& response)
        {
            _answers += Format("{0} {1} ", response.status, response.body.substr(0, 20));
        });
    }
    void Post() { Post(_responder.Address()); }

    std::string AnswerTo(const std::string& address)
    {
        _answers.clear();
        Post(address);
        EXPECT_TRUE(WaitFor([this] { return !_answers.empty(); }));
        return _answers;
    }

    Ref<Asker> _asker;
    std::string _answers;
};
}

TEST_F(HttpClientTest, SendsAndIsAnswered)
{
    _responder.answer = "HTTP/1.1 201 Made\r\nContent-Length: 2\r\nHash: one\r\nhash: two\r\n\r\nok";
    HttpResponse answer;
    _asker->client.Post({.address = _responder.Address() + "user/x?y", .headers = {{"hash", "abc"}}, .body = "a\nb"},
                        [&](const HttpResponse& response) { answer = response; });
    ASSERT_TRUE(WaitFor([&] { return answer.status != 0; }));
    EXPECT_EQ(answer.status, 201);
    EXPECT_EQ(answer.body, "ok");
    EXPECT_EQ(answer.Header("HASH"), "one");
    EXPECT_EQ(answer.Header("cookie"), "");

    ASSERT_EQ(_responder.requests.size(), 1u);
    const std::string& request = _responder.requests[0];
    EXPECT_TRUE(request.starts_with("POST /user/x?y HTTP/1.1\r\n")) << request;
    EXPECT_NE(request.find("\r\nhash: abc\r\n"), request.npos) << request;
    EXPECT_TRUE(request.ends_with("\r\n\r\na\nb")) << request;
}

// Whoever signs in hears of all pets at once, and has thousands after some years.
TEST_F(HttpClientTest, IsAnsweredAtLength)
{
    constexpr size_t length = 20'000'000;
    _responder.answer = "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(length) + "\r\n\r\n" + std::string(length, 'x');
    EXPECT_EQ(AnswerTo(_responder.Address()), "200 " + std::string(20, 'x') + " ");
}

TEST_F(HttpClientTest, SendsSeveralAtOnce)
{
    _responder.answer = ""; // answers none of them
    for (int i = 0; i < 5; ++i)
        Post();
    EXPECT_TRUE(WaitFor([this] { return _responder.requests.size() == 5; }, 2));
    EXPECT_EQ(_answers, "");
}

TEST_F(HttpClientTest, AnswersNothingWhenThereIsNoAnswerThatCounts)
{
    struct Case
    {
        const char* name;
        std::string answer;
        const char* heard;
    };
    const std::string longBody(HttpClient::LongestBody + 1, 'x');
    std::string longHead = "HTTP/1.1 200 OK\r\n";
    for (int i = 0; i < 100; ++i)
        longHead += "x: " + std::string(10'000, 'x') + "\r\n";
    const Case cases[] = {
        {"silence", "", "0  "},
        {"half an answer", "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nok", "0  "},
        {"no http", "hello\r\n\r\n", "0  "},
        {"too long", "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(longBody.size()) + "\r\n\r\n" + longBody, "0  "},
        {"too much before it", longHead + "\r\n", "0  "},
        {"redirect", "HTTP/1.1 302 Found\r\nLocation: /other\r\nContent-Length: 0\r\n\r\n", "302  "},
    };
    for (const Case& c : cases)
    {
        _responder.answer = c.answer;
        EXPECT_EQ(AnswerTo(_responder.Address()), c.heard) << c.name;
    }
    _responder.closesAtOnce = true;
    EXPECT_EQ(AnswerTo(_responder.Address()), "0  ");
    EXPECT_EQ(_responder.requests.size(), std::size(cases) + 1) << "Nothing is sent twice";
}

TEST_F(HttpClientTest, ReachesOnlySafeAddresses)
{
    _responder.closesAtOnce = true;
    for (const auto* address : {"http://192.0.2.1/", "http://127.0.0.1@192.0.2.1/", "http://localhost/", "ftp://127.0.0.1/",
                                "file:///etc/passwd", "user/getPet", ""})
        EXPECT_EQ(AnswerTo(address), "0  ") << address;
    // It doesn't answer as a safe server would.
    EXPECT_EQ(AnswerTo(_responder.Address("https")), "0  ");

    UseSettings("{}");
    EXPECT_EQ(AnswerTo(_responder.Address()), "0  ");
    EXPECT_EQ(_responder.requests.size(), 0u);
}

TEST_F(HttpClientTest, AnswersOnALaterFrameAndNotWhileTheAppIsAway)
{
    Post("nowhere");
    EXPECT_EQ(_answers, "");
    Frame();
    Frame();
    EXPECT_EQ(_answers, "0  ");

    _answers.clear();
    Post();
    Frames(20); // The request leaves, and is read only when the app is away.
    FrameLoop::EnterBackground();
    WaitFor([this] { return !_answers.empty(); }, 20); // longer than it may take
    EXPECT_EQ(_responder.requests.size(), 1u);
    EXPECT_EQ(_answers, "");
    FrameLoop::EnterForeground(Now());
    Frames(3);
    EXPECT_EQ(_answers, "200 ok ");
}

TEST_F(HttpClientTest, IsSilentOnceCancelledOrGone)
{
    // The first answer cancels the second, and sends a third.
    _asker->client.Post({.address = "nowhere"}, [this](const HttpResponse&)
    {
        _asker->client.CancelAll();
        Post("nowhere either");
    });
    Post("nowhere");
    Frames(5);
    EXPECT_EQ(_answers, "0  ");

    Post();
    Frame();
    _asker->Object().Destroy();
    EXPECT_FALSE(WaitFor([this] { return _answers != "0  "; }, 1));
}
