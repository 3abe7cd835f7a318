#include "minigames/solitaire/statistics/GameStatsInfoController.h"

#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

namespace
{
constexpr int Day = 86400;
constexpr int WednesdayNoon = 1735732800; // 2025-01-01 12:00 UTC
constexpr std::array Periods{GameStatsInfoTypes::Daily, GameStatsInfoTypes::Weekly, GameStatsInfoTypes::Monthly,
                             GameStatsInfoTypes::Yearly, GameStatsInfoTypes::AllTime};

class GameStatsInfoControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        DeviceClock::Set(WednesdayNoon);
        Start();
    }

    void Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Frame();
        const auto controllers = Scenes::Root().AddChild("Controllers").Add<ControllerManager>();
        controllers->Add(&ControllerManager::TimeController);
        _statistics = controllers->Add(&ControllerManager::GameStatsInfoController);
        Frame();
    }

    // "score moves seconds" of each period.
    std::string Bests() const
    {
        std::string all;
        for (const auto period : Periods)
        {
            const GameStatInfo best = _statistics->GetGameStatInfo(period);
            EXPECT_EQ(best.GameStatsInfoType, period);
            all += (all.empty() ? "" : ", ") + std::to_string(best.BestScore) + " " + std::to_string(best.BestMoves) + " " +
                   std::to_string(best.BestTime);
        }
        return all;
    }

    Ref<GameStatsInfoController> _statistics;
};
} // namespace

TEST_F(GameStatsInfoControllerTest, KeepsTheBestOfEachPeriod)
{
    const struct { const char* name; int days; int score, moves, time; const char* bests; } games[] = {
        {"the first",      0, 500, 120, 300, "500 120 300, 500 120 300, 500 120 300, 500 120 300, 500 120 300"},
        {"only more score", 0, 600, 130, 400, "600 120 300, 600 120 300, 600 120 300, 600 120 300, 600 120 300"},
        {"on Thursday",    1, 400, 110, 500, "400 110 500, 400 110 500, 600 110 300, 600 110 300, 600 110 300"},
        {"a month later", 30, 300, 140, 600, "300 140 600, 300 140 600, 300 140 600, 600 110 300, 600 110 300"},
        {"a year later", 365, 200, 150, 700, "200 150 700, 200 150 700, 200 150 700, 200 150 700, 600 110 300"},
        {"the clock back", -9, 100, 160, 800, "200 150 700, 200 150 700, 200 150 700, 200 150 700, 600 110 300"},
    };
    for (const auto& game : games)
    {
        DeviceClock::Advance(game.days * Day);
        _statistics->SetGameStatsInfo(game.score, game.moves, game.time);
        EXPECT_EQ(Bests(), game.bests) << game.name;
    }
    const std::string before = Bests();
    Start();
    EXPECT_EQ(Bests(), before);
}

TEST_F(GameStatsInfoControllerTest, AResetIsStoredWithTheNextWonGame)
{
    _statistics->SetGameStatsInfo(500, 120, 300);
    _statistics->ResetGameStatsInfo();
    EXPECT_EQ(Bests(), "0 0 0, 0 0 0, 0 0 0, 0 0 0, 0 0 0");
    Start();
    EXPECT_EQ(Bests(), "500 120 300, 500 120 300, 500 120 300, 500 120 300, 500 120 300");

    _statistics->ResetGameStatsInfo();
    _statistics->SetGameStatsInfo(400, 130, 400);
    Start();
    EXPECT_EQ(Bests(), "400 130 400, 400 130 400, 400 130 400, 400 130 400, 400 130 400");
}

TEST_F(GameStatsInfoControllerTest, BeginsAnewWhenTheStoredTextIsBroken)
{
    for (const char* stored : {"", "{\"DailyGameStatInfo\":{\"BestScore\":5", "[1]", "null"})
    {
        Preferences::SetText("game_stats_info", stored);
        Start();
        EXPECT_EQ(Bests(), "0 0 0, 0 0 0, 0 0 0, 0 0 0, 0 0 0") << stored;
    }
}

TEST_F(GameStatsInfoControllerTest, StoresNamedNumbers)
{
    _statistics->SetGameStatsInfo(500, 120, 300);
    const std::string stored = Preferences::GetText("game_stats_info");
    EXPECT_TRUE(stored.starts_with("{\"DailyGameStatInfo\":{\"GameStatsInfoType\":10,\"BestScore\":500,\"BestMoves\":120,"
                                   "\"BestTime\":300,\"CurrentTick\":20089},\"WeeklyGameStatInfo\":")) << stored;
}
