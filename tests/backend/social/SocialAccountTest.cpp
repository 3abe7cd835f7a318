#include "backend/social/FacebookController.h"
#include "backend/social/GoogleSignInController.h"
#include "plugins/providers/ServiceJournal.h"
#include "tests/backend/account/PlayerFixture.h"

namespace
{
// Answers at once with what the test has laid out.
class PreparedGoogle : public GoogleService
{
public:
    GoogleService::Answer answer;
    int configurations = 0;

    bool HasConfiguration() const override { return configurations > 0; }
    void Configure(const GoogleSignInConfiguration&) override { ++configurations; }
    void SignIn(Callback<const GoogleService::Answer&> onEnd) override { onEnd(answer); }
    void SignOut() override {}
};

class SocialAccountTest : public PlayerFixture
{
protected:
    void SetUp() override
    {
        PlayerFixture::SetUp();
        StartAndPlay();
        KivoLogController::IsLoggingEnabled = true;
    }
    void TearDown() override
    {
        KivoLogController::IsLoggingEnabled = false;
        PlayerFixture::TearDown();
    }

    std::string _answers;
    Callback<bool, const std::string&, const SecretText&> _note =
        [this](bool isSuccess, const std::string& userId, const SecretText& token)
    { _answers += (isSuccess ? "true " : "false ") + userId + " " + token + ", "; };
};
} // namespace

TEST_F(SocialAccountTest, GoogleSaysWhyItFailed)
{
    const auto google = ControllerManager::Instance->Object().Add<GoogleSignInController>();
    auto service = std::make_unique<PreparedGoogle>();
    auto& prepared = *service;
    google->_service = std::move(service);
    Frames(2);

    prepared.answer = {.userId = "anna", .idToken = "token"};
    google->SignInToGoogle(_note);
    prepared.answer = {.isCanceled = true};
    ExpectError("SignInToGoogle task was canceled!");
    google->SignInToGoogle(_note);
    prepared.answer = {.error = "no network", .errorStatus = 7};
    ExpectError("encountered an error status: 7 - error message: no network");
    google->SignInToGoogle(_note);
    prepared.answer = {.error = "no network"};
    ExpectError("encountered an error: no network");
    google->SignInToGoogle(_note);

    EXPECT_EQ(_answers, "true anna token, false  , false  , false  , ");
    EXPECT_EQ(google->GoogleUserId, "anna");
    EXPECT_EQ(prepared.configurations, 1);
}

TEST_F(SocialAccountTest, FacebookAnswersQueriesAboutThePlayer)
{
    const auto facebook = ControllerManager::Instance->Object().Add<FacebookController>();
    std::string queries;
    ServiceJournal::Written().Subscribe(&*facebook, [&](const std::string& line)
    {
        const std::string start = R"("query":")";
        if (const auto at = line.find(start); at != line.npos)
            queries += line.substr(at + start.size(), line.find('"', at + start.size()) - at - start.size()) + " ";
    });
    const auto onAnswer = [this](const SocialService::GraphAnswer& answer) { _answers += answer.json; };
    Frames(2);
    facebook->GetMyProfilePictureUrl(onAnswer);
    facebook->GetProfilePictureUrl("77", onAnswer);
    facebook->GetFacebookFriends(onAnswer);
    Advance(1);
    EXPECT_EQ(queries, "me/picture?height=100 77/picture?height=100 me/friends ");
    EXPECT_EQ(_answers, R"({"data":{"url":""}}{"data":{"url":""}}{"data":[]})");
}
