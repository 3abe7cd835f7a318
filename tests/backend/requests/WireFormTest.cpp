// The bytes here were worked out with other programs: the back end must read them, and we its answers.
#include "engine/core/Time.h"
#include "tests/backend/requests/BackEndFixture.h"

namespace
{
std::string Enveloped(const std::string& enciphered)
{
    return R"({"encryptedResponseJson":")" + enciphered + "\"}";
}

const std::string LockedHash = "hash: a4b88572d7dc9fc9b874067e37e2a24d606a6653\r\n";
const std::string Locked = Enveloped("ymz6B7bz06izxNBPqnJ6X9WUafP7VFcBDcCtnxSk/bxKDdN/XU8gedgF3ozMNMilzOMucn+YAk/pNzSN1ASeRTxE0zPR"
                                     "X1sTtvC/okd9zBZ785yf252Ol3M02WNAfjL+");

class WireForm : public BackEndFixture
{
protected:
    void SetUp() override
    {
        BackEndFixture::SetUp();
        _network->OnUserLocked.Subscribe([this] { _isLocked = true; });
    }

    void Answer(int status, const std::string& hashHeader, const std::string& body)
    {
        _responder.answer = "HTTP/1.1 " + std::to_string(status) + " x\r\n" + hashHeader +
                            "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

    // How asking for a nickname goes, when the device sleeps before the answer has come.
    int Ask(int secondsAsleep = 0)
    {
        std::optional<ReturnCodes> code;
        _network->SetNicknameRequest("Zo\u00eb", [&](const auto* answer)
        {
            code = answer->returnCode;
            _nickname = answer->nickname;
        });
        DeviceClock::Advance(secondsAsleep);
        EXPECT_TRUE(WaitFor([&] { return code.has_value(); }, 20));
        return static_cast<int>(code.value_or(ReturnCodes{-1}));
    }

    int ClockOffset() const { return _time->GetServerUTCTimestampInSeconds() - _time->GetClientUTCTimestampInSeconds(); }

    std::string _nickname;
    bool _isLocked = false;
};
}

TEST_F(WireForm, PacksRequestsAsTheBackEndReadsThem)
{
    BackEndEnvelope envelope;
    envelope.ServerUrl = "https://back.end/";
    envelope.Token = "token.1";
    const auto request = envelope.PrepareRequest("user/setNicknameWithCheck", SetNicknameRequestDTO{{"42"}, "Anna"});
    EXPECT_EQ(request.address, "https://back.end/user/setNicknameWithCheck");
    EXPECT_EQ(request.body, R"({"encryptedRequestJson":"7OzDBXn1XNd5OCso3nFF6EUBEE35xJlmSiMO6sGDQ5bvicID11+muvqY+5niDmOu"})");
    std::string headers;
    for (const auto& header : request.headers)
        headers += header.name + ": " + header.value + "\n";
    EXPECT_EQ(headers, "Content-Type: application/json; charset=UTF-8\n"
                       "hash: 9581a657e35b662ec5ef7aface6c044ff63d46e6\n"
                       "hash-algorithm: sha1\n"
                       "Cookie: __session=token.1\n");
}

TEST_F(WireForm, SendsNoTokenThatWouldChangeTheHeader)
{
    for (const auto* token : {"a;b", "a b", "a\r\nHost: other", "a\x7f"})
    {
        BackEndEnvelope envelope;
        envelope.Token = token;
        for (const auto& header : envelope.PrepareRequest("", BaseRequestDTO()).headers)
            EXPECT_NE(header.name, "Cookie") << header.value;
    }
}

TEST_F(WireForm, ChecksAnswers)
{
    const std::string named = Enveloped("ymz6B7bz06izxNBPqnJ6X9WUafP7VFcBDcCtnxSk/bxKDdN/XU8gedgF3ozMNMil4S7YE8D6FRRgcb8cX2IXB2Ji31W5"
                                        "HtCksvzSH86mt66LSICMWpq2Y9CeUc8ptREr9cW8G54LkaACvZVux0FJQc+q8YEvx6bQ4tMHyI1n/NU=");
    const std::string refused = Enveloped("ymz6B7bz06izxNBPqnJ6X9WUafP7VFcBDcCtnxSk/bxKDdN/XU8gedgF3ozMNMilzOMucn+YAk/pNzSN1ASeRYBVBVyZ"
                                          "cpAomploBEGHNUrByBM2zJLARVaoOePNCqwW");
    const std::string timeless = Enveloped("ymz6B7bz06izxNBPqnJ6X9WUafP7VFcBDcCtnxSk/bwH9gE37K3lw9ImwpDm5uwQYbxgOA+YSTFXX+8PTuLxZwmBHM1F"
                                           "PhLZWwS1sOgu4bM=");
    const std::string unnamedCode = Enveloped("ymz6B7bz06izxNBPqnJ6X7aBSuLbb214tTCNpJ2PSN4finn3evyM+ULHID+HAPb5");
    const std::string brokenJson = Enveloped("ymz6B7bz06izxNBPqnJ6X7aBSuLbb214tTCNpJ2PSN4wyhdU3tXQPXJZqSvPeLZ7");
    const std::string oneCharacter = Enveloped("Wo/Gmzasw9DXKXRt5C4bMw==");
    const std::string badPadding = Enveloped("ymz6B7bz06izxNBPqnJ6Xw==");
    const std::string hash = "hash: 70ab9489d91894e1d3afe838343e47adcf05f8f8\r\n";

    struct Case
    {
        const char* name;
        int status;
        std::string hashHeader;
        std::string body;
        int code;
        int clockOffset;
        bool isLocked = false;
        int secondsAsleep = 0;
    };
    const Case cases[] = {
        {"not signed in", 401, hash, named, 401, 0},
        {"server fault", 500, hash, named, 1, 0},
        {"redirect", 302, hash, named, 1, 0},
        {"no body", 200, hash, "", 1, 0},
        {"no JSON", 200, hash, "<html>", 0, 0},
        {"no envelope", 200, hash, "{}", 0, 0},
        {"bad padding", 200, hash, badPadding, 0, 0},
        {"one character", 200, hash, oneCharacter, 0, 0},
        {"broken JSON inside", 200, "hash: f5548bb140c176684edb86b6b99452e19cc8225c\r\n", brokenJson, 0, 0},
        {"no hash", 200, "", named, 180, 0},
        {"empty hash", 200, "hash:\r\n", named, 180, 0},
        {"hash of another", 200, "hash: 683f046842cbfe1b6110848ac334d107ad1bc16e\r\n", named, 180, 0},
        {"blocked player", 200, LockedHash, Locked, 423, 0, true},
        {"no time", 200, "hash: 88ed6c5bd605cf2da33698490d02eba5ab19dc90\r\n", timeless, 200, 0},
        {"unnamed code", 200, "hash: 3ec81d894005f636887bab1273c92ee7e8fa2996\r\n", unnamedCode, 7, 0},
        {"refused", 200, "hash: 683f046842cbfe1b6110848ac334d107ad1bc16e\r\n", refused, 400, 3600},
        {"refused before a sleep", 200, "hash: 683f046842cbfe1b6110848ac334d107ad1bc16e\r\n", refused, 400, 0, false, 4 * 3600},
        {"upper-case hash", 200, "Hash: 70AB9489D91894E1D3AFE838343E47ADCF05F8F8\r\n", named, 200, 3600},
    };
    for (const Case& c : cases)
    {
        _time->SetServerTimestampInSeconds(_time->GetClientUTCTimestampInSeconds());
        _isLocked = false;
        DeviceClock::Set(1'700'000'000);
        Answer(c.status, c.hashHeader, c.body);
        EXPECT_EQ(Ask(c.secondsAsleep), c.code) << c.name;
        EXPECT_NEAR(ClockOffset(), c.clockOffset, 5) << c.name;
        EXPECT_EQ(_isLocked, c.isLocked) << c.name;
    }
    EXPECT_EQ(_nickname, "Anna");
}

TEST_F(WireForm, StillAsksOnceABlockedPlayersRequestsAreCancelled)
{
    _network->OnUserLocked.Subscribe([this] { _network->CancelRequests(); });
    Answer(200, LockedHash, Locked);
    for (int answers = 0; answers < 2;)
    {
        const int before = answers;
        _network->ClaimDailyGiftRequest(DailyGiftTypes::OneTimeFree, [&](const auto*) { ++answers; });
        ASSERT_TRUE(WaitFor([&] { return answers > before; }));
    }
}

TEST_F(WireForm, ChecksAnAnswerWithTheUserThatAsked)
{
    const HttpResponse answer{200, {{"hash", "38127c36e2ebd29721ac14c6f60eeb76574acd2b"}},
                              Enveloped("ymz6B7bz06izxNBPqnJ6X7aBSuLbb214tTCNpJ2PSN4N7nnW2+UW4XqHSkfQ+43T")};
    for (const auto& [userId, code] : {std::pair("player 1", 200), std::pair("player 2", 180)})
    {
        BackEndEnvelope envelope;
        envelope.UserId = userId;
        EXPECT_EQ(static_cast<int>(envelope.ValidateAndParseResponse<BaseResponseDTO>(answer).returnCode), code);
    }
}

TEST_F(WireForm, KeepsSecretsOutOfTheLog)
{
    KivoLogController::IsLoggingEnabled = true;
    _network->RecoverAlphaRequest("anna@example.com", "opensesame", {});
    _network->LinkAppleRequest("a", "opensesame", "opensesame", {});
    KivoLogController::IsLoggingEnabled = false;

    std::string log;
    for (const auto& message : Messages())
        log += message.text + "\n";
    EXPECT_NE(log.find("PrepareAppRequest -> URL: /user/recoverAlpha - Data JSON: {\"salt\":"), log.npos) << log;
    EXPECT_NE(log.find("\"email\":\"anna@example.com\"} "), log.npos) << log;
    EXPECT_EQ(log.find("opensesame"), log.npos) << log;
}

TEST_F(WireForm, GivesUpAfterItsTimeOut)
{
    _responder.answer = "";
    _network->GetTimeOuts = [] { return NetworkController::TimeOuts{10, 15}; };
    const double start = Now();
    EXPECT_EQ(Ask(), 1);
    EXPECT_NEAR(Now() - start, 15, 0.1);
}
