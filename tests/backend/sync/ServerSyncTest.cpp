#include <regex>

#include "backend/sync/ServerSyncController.h"
#include "engine/core/Time.h"
#include "engine/data/Assets.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
class ServerSync : public OnlinePlayerFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        OnlinePlayerFixture::AddControllers(registry);
        _sync = registry.Add(&ControllerManager::ServerSyncController);
    }

    void SetUp() override
    {
        OnlinePlayerFixture::SetUp();
        Frames(3);
    }

    void Earn(int crystals, int times = 1)
    {
        for (int i = 0; i < times; ++i)
            _sync->AddCrystalTransactionServerSyncItem(CoinTransactionTypes::Earn, crystals);
    }

    void WaitForFullSync()
    {
        EXPECT_TRUE(WaitFor([this] { return _sync->IsServerFullySynced(); }));
    }

    // "crystal 40, level end 3, "
    std::string Batches() const
    {
        std::string batches;
        for (const auto& request : _server.Requests())
            if (std::smatch kind; std::regex_search(request, kind, std::regex(R"("sync/sync([A-Z][a-z]+))")))
            {
                const std::regex id("\"requestId\"");
                const auto count = std::distance(std::sregex_iterator(request.begin(), request.end(), id), {});
                batches += kind[1].str() + " " + std::to_string(count) + ", ";
            }
        return batches;
    }

    // How long each of the next requests has waited for its turn, in seconds.
    std::string NextWaits(int count)
    {
        std::string waits;
        double last = Now();
        auto failed = _sync->OnServerSyncFail.Subscribe([&]
        {
            waits += std::to_string(static_cast<int>(Now() - last)) + " ";
            last = Now();
            --count;
        });
        WaitFor([&] { return count == 0; });
        failed.End();
        return waits;
    }

    // In a row, while there is no server; then it is there.
    void FailToSend(int times)
    {
        AppSettings::Load(Assets::Path("settings.sample.json"));
        Earn(10);
        NextWaits(times);
        UseBackEnd();
    }

    Ref<ServerSyncController> _sync;
};
}

TEST_F(ServerSync, SendsTheNewestFirstAndOneKindAtATime)
{
    for (int i = 1; i <= 3; ++i)
        _sync->AddLevelEndServerSyncItem(MinigameTypes::Redezo, i, i, i);
    _sync->AddGoldTransactionServerSyncItem(CoinTransactionTypes::Earn, 5);
    Earn(1, 45);
    const auto oldest = _user->GetCrystalTransactionServerSyncItems().front().Id;
    _server.Spoil("* late 0.1 always");

    int underWay = 0;
    _sync->OnServerSyncSuccess.Subscribe([&]
    {
        ++underWay;
        EXPECT_EQ(_server.Requests("sync/syncCrystalTransactionItemListV1").size() +
                      _server.Requests("sync/syncGoldTransactionItemListV1").size() +
                      _server.Requests("sync/syncLevelEndItemListV2").size(),
                  static_cast<size_t>(underWay));
    });
    int fullSyncs = 0;
    _sync->OnServerFullSyncSuccess.Subscribe([&] { ++fullSyncs; });
    SignIn();
    WaitForFullSync();
    EXPECT_EQ(Batches(), "Crystal 40, Crystal 5, Gold 1, Level 3, ");
    EXPECT_EQ(_server.Requests("sync/syncCrystalTransactionItemListV1")[0].find(oldest), std::string::npos);
    EXPECT_EQ(fullSyncs, 1);
    EXPECT_EQ(_user->GetCrystal(), 45 + 1 + 2 + 3);
    EXPECT_EQ(_user->GetGold(), 5);
}

TEST_F(ServerSync, WaitsLongerAfterEachFailure)
{
    SignIn();
    AppSettings::Load(Assets::Path("settings.sample.json")); // where there is no server
    Earn(10);
    EXPECT_EQ(NextWaits(6), "0 1 1 2 3 4 ");
    for (int game = 0; game < 3; ++game)
    {
        _sync->SendAtOnce();
        EXPECT_EQ(NextWaits(1), "0 ");
    }
    EXPECT_EQ(NextWaits(1), "6 ") << "games that end meanwhile make no wait longer";

    Time::SetScale(0);
    int failures = 0;
    _sync->OnServerSyncFail.Subscribe([&] { ++failures; });
    Advance(20);
    EXPECT_EQ(failures, 0);
    Time::SetScale(1);
    EXPECT_EQ(_user->GetCrystalTransactionServerSyncItems().size(), 1u);

    UseBackEnd();
    WaitForFullSync();
    EXPECT_EQ(_user->GetCrystal(), 10);

    AppSettings::Load(Assets::Path("settings.sample.json"));
    Earn(10);
    EXPECT_EQ(NextWaits(2), "0 1 ") << "an answer ends the long waits";
}

TEST_F(ServerSync, SendsAtOnceWhatSomebodyWaitsFor)
{
    SignIn();
    FailToSend(9);
    _network->GetTimeOuts = [] { return NetworkController::TimeOuts{10, 15}; };
    std::optional<bool> isSynced;
    _sync->AfterSync(&*_sync, [&] { isSynced = _sync->IsServerFullySynced(); });
    EXPECT_TRUE(WaitFor([&] { return isSynced.has_value(); }));
    EXPECT_TRUE(isSynced.value_or(false)); // the next request was due in 22 seconds
}

TEST_F(ServerSync, SendsAtOnceAgainWhenTheRequestUnderWayFails)
{
    SignIn();
    FailToSend(6);
    _network->GetTimeOuts = [] { return NetworkController::TimeOuts{1, 1}; };
    _server.Spoil("sync/* silent always");
    ASSERT_TRUE(WaitFor([this] { return !Batches().empty(); }));
    _sync->SendAtOnce();
    NextWaits(1);
    const double start = Now();
    EXPECT_TRUE(WaitFor([this] { return Batches() == "Crystal 1, Crystal 1, "; }));
    EXPECT_LT(Now() - start, 8) << "the next one was due in nine seconds";
}

TEST_F(ServerSync, CountsOnceWhatWasSentBeforeTheGameWasKilled)
{
    Earn(100, 4);
    _server.Spoil("sync/* silent");
    SignIn();
    ASSERT_TRUE(WaitFor([this] { return Batches() == "Crystal 4, "; }));

    Restart();
    Frames(3);
    EXPECT_EQ(_user->GetCrystalTransactionServerSyncItems().size(), 4u);
    SignIn();
    WaitForFullSync();
    EXPECT_EQ(Batches(), "Crystal 4, Crystal 4, ");
    EXPECT_EQ(_user->GetCrystal(), 400);
}

TEST_F(ServerSync, SendsAgainWhatAnAnswerLeavesOut)
{
    Earn(1, 4);
    _server.Spoil("sync/* half");
    SignIn();
    WaitForFullSync();
    EXPECT_EQ(Batches(), "Crystal 4, Crystal 2, ");
    EXPECT_EQ(_user->GetCrystal(), 4);
}

TEST_F(ServerSync, GoesOnAfterTheRequestWasCancelled)
{
    Earn(1);
    _server.Spoil("sync/* silent");
    SignIn();
    ASSERT_TRUE(WaitFor([this] { return !Batches().empty(); }));
    _network->CancelRequests();
    WaitForFullSync();
    EXPECT_EQ(_user->GetCrystal(), 1);
}
