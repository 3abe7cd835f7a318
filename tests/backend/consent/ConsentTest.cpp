/*
 * Follows consent and captcha controllers from a request to the event that reports its status.
 * Statuses, events and lines from the service journal are appended to one string, _story, so a
 * single comparison checks both what happened and in which order. Subscriptions therefore have to
 * be in place before the call under test.
 */
#include "backend/consent/GDPRController.h"
#include "backend/consent/ReCaptchaController.h"
#include "engine/testing/EngineFixture.h"
#include "plugins/providers/ServiceJournal.h"

namespace
{
class ConsentTest : public EngineFixture
{
protected:
    template <class Status>
    Callback<Status> Note()
    {
        // Statuses are written as numbers, each followed by a space, so -10 and 0 stay
        // distinguishable in the story.
        return [this](Status status) { _story += std::to_string(static_cast<int>(status)) + " "; };
    }

    std::string _story;
};
} // namespace

TEST_F(ConsentTest, CountsAsGivenWithoutAsking)
{
    const auto gdpr = Scenes::PersistentRoot().AddChild("GDPRController").Add<GDPRController>();
    gdpr->OnGDPRRespondReceived.Subscribe(Note<GDPRStatus>());
    // Journal lines would land in the same story, so the bare "1 " also shows that no plug-in call
    // was written.
    ServiceJournal::Written().Subscribe(&*gdpr, [this](const std::string& line) { _story += line; });
    EXPECT_FALSE(gdpr->ShouldShowGDPR());
    gdpr->ShowGDPR();
    EXPECT_EQ(_story, "1 ");
}

TEST_F(ConsentTest, PluginsAnswerWithNumbers)
{
    const auto gdpr = Scenes::PersistentRoot().AddChild("GDPRController").Add<GDPRController>();
    gdpr->OnGDPRRespondReceived.Subscribe(Note<GDPRStatus>());
    // These errors are announced beforehand for the numeric answers only. The 7 is reported as 1,
    // while -2 and 0 pass through; "yes" and the empty text become -10.
    for (const char* error : {"gdprStatusInt -> 7", "gdprStatusInt -> -2", "gdprStatusInt -> 0"})
        ExpectError(error);
    for (const char* answer : {"7", "-2", "0", "yes", ""})
        gdpr->OnGDPRShowResponse(answer);
    EXPECT_EQ(_story, "1 -2 0 -10 -10 ");
}

TEST_F(ConsentTest, ReCaptchaTellsBeforeThePluginBegins)
{
    const auto captcha = Scenes::PersistentRoot().AddChild("ReCaptchaController").Add<ReCaptchaController>();
    captcha->OnReCaptchaInitStarted.Subscribe([this] { _story += "started "; });
    captcha->OnReCaptchaExecuteResponseReceived.Subscribe(Note<ReCaptchaExecuteStatus>());
    ServiceJournal::Written().Subscribe(&*captcha, [this](const std::string& line)
    {
        _story += line.find("initReCaptcha") != line.npos ? "plug-in " : "other ";
    });
    captcha->InitReCaptcha();
    // The numeric answer 3 is likewise reported as 1.
    ExpectError("reCaptchaExecuteStatusInt -> 3");
    captcha->OnReCaptchaExecuteResponse("3");
    EXPECT_EQ(_story, "started plug-in 1 ");
}
