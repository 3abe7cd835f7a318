// The outside services as a player's runs use them, told by the journal.
#include "engine/data/Preferences.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "plugins/providers/ServiceJournal.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/game/StartUpFixture.h"

namespace
{
class OutsideServicesTest : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        _listening = ServiceJournal::Written().Subscribe([this](const std::string& line) { _lines.push_back(line); });
    }

    void TearDown() override
    {
        _listening.End();
        StartUpFixture::TearDown();
    }

    // Seconds since the test began.
    std::vector<double> TimesOf(const std::string& part) const
    {
        std::vector<double> times;
        for (const std::string& line : _lines)
            if (line.find(part) != line.npos)
                times.push_back(std::stod(line.substr(line.find(':') + 1)) / 1000 - 1'700'000'000);
        return times;
    }

    std::vector<std::string> _lines;
    Subscription _listening;
};
} // namespace

TEST_F(OutsideServicesTest, AnalyticsThatFailThriceStillGetALevelStartOnce)
{
    Set(R"("analyticsFailures":3,"providerMilliseconds":0)");
    StartAndArrive();
    const auto analytics = ControllerManager::Instance->AnalyticsController;
    analytics->SendLevelStartEvent("Redezo");
    analytics->SendPetUseEvent("7");
    Advance(10);

    const auto starts = TimesOf("CheckAndFixDependencies");
    ASSERT_EQ(starts.size(), 4u);
    const double pauses[] = {1, 1, 2};
    for (int i = 0; i < 3; ++i)
        EXPECT_NEAR(starts[i + 1] - starts[i], pauses[i], 0.1);
    EXPECT_EQ(TimesOf(R"("event":"level_start","mini_game":"Redezo")").size(), 1u);
    EXPECT_EQ(TimesOf("pet_use").size(), 0u);
    EXPECT_EQ(TimesOf(R"("event":"firebase_initialized")").size(), 1u) << "the attribution service starts later";
    EXPECT_EQ(TimesOf(R"("event":"signup")").size(), 1u) << "after the remote configuration";
}

TEST_F(OutsideServicesTest, ABannerThatIsStillThereCoversNothingOfTheNextGame)
{
    StartAndArrive();
    Advance(72);
    ASSERT_TRUE(Sees("Test Ad"));
    Open("MinigameSolitaireScene");
    EXPECT_EQ(Find<MinigameSolitaireSceneController>()->_gameplayAreaRectTransform->OffsetMax().y, -89);
}

TEST_F(OutsideServicesTest, NothingStartsWhereThereAreNone)
{
    Set(R"("analyticsProvider":"none","socialProvider":"none","remindersProvider":"none")");
    StartAndArrive();
    Advance(30);
    EXPECT_GT(TimesOf("CheckAndFixDependencies").size(), 5u);
    EXPECT_EQ(TimesOf(R"("service":"analytics","call":"LogEvent")").size(), 0u);
    EXPECT_EQ(TimesOf(R"("service":"social","call":"LogAppEvent")").size(), 0u);
    EXPECT_FALSE(Preferences::Has("Day1NotificationId"));
}
