#include "plugins/providers/SimulatedService.h"

#include <cstdio>
#include <unistd.h>

#include "engine/data/AppSettings.h"
#include "engine/data/Files.h"
#include "engine/testing/EngineFixture.h"

namespace
{
class TestService : public SimulatedService
{
public:
    TestService(std::string name, std::string usualProvider) : SimulatedService(std::move(name), std::move(usualProvider)) {}
    using SimulatedService::Answer;
    using SimulatedService::Note;
};

class SimulatedServiceTest : public EngineFixture
{
protected:
    void TearDown() override
    {
        EngineFixture::TearDown();
        Use("{}");
        std::remove(_file.c_str());
    }

    void Use(const std::string& settings) const
    {
        ASSERT_TRUE(ReplaceFile(_file, settings));
        ASSERT_TRUE(AppSettings::Load(_file));
    }

    std::string _file = testing::TempDir() + "simulated_service_test_" + std::to_string(getpid());
};
} // namespace

TEST_F(SimulatedServiceTest, AnswersLaterAndAsTheSettingsSay)
{
    const struct
    {
        std::string settings;
        std::string answers;
    } cases[] = {
        {R"({})", "yes yes yes "},
        {R"({"testProvider":"none"})", "no no no "},
        {R"({"testFailures":2})", "no no yes "},
        {R"({"otherProvider":"none","otherFailures":9})", "yes yes yes "},
        {R"({"providerMilliseconds":5000})", ""},
    };
    for (const auto& c : cases)
    {
        Use(c.settings);
        TestService service("test", "simulated");
        std::string answers;
        for (int i = 0; i < 3; ++i)
            service.Answer([&answers](bool isSuccess) { answers += isSuccess ? "yes " : "no "; });
        EXPECT_EQ(answers, "") << "never within the call";
        Advance(0.5);
        EXPECT_EQ(answers, c.answers) << c.settings;
        Advance(5);
    }
}

TEST_F(SimulatedServiceTest, JournalHidesSecretsAndEndsTheLastRuns)
{
    const std::string file = _file + ".log";
    for (int run = 0; run < 2; ++run)
    {
        ServiceJournal::Open(file);
        TestService("test", "none").Note("Start", {{"key", SecretText("hidden")}, {"text", "a \"b\"\n"}, {"isNew", true}});
    }
    std::string text;
    ASSERT_TRUE(ReadFile(file, text));
    EXPECT_EQ(text, R"({"time":1700000000000,"service":"test","call":"Start","values":{"key":"***","text":"a \"b\"\n","isNew":true}})"
                    "\n");
    std::remove(file.c_str());
}
