// Buying, from the shop page to the player's record.
#include <csignal>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/purchases/PurchaseController.h"
#include "foundation/ui/screens/PageController.h"
#include "plugins/providers/ServiceJournal.h"
#include "services/advertising/AdvertisementController.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
class StoreTest : public OnlineGameFixture
{
protected:
    void SetUp() override
    {
        OnlineGameFixture::SetUp();
        std::string settings;
        ASSERT_TRUE(ReadFile(_server.SettingsFile(), settings));
        ASSERT_TRUE(ReplaceFile(DataFolder() + "/settings.json", settings));
    }

    static PurchaseController& Store() { return *ControllerManager::Instance->PurchaseController; }
    static AdvertisementController& Ads() { return *ControllerManager::Instance->AdvertisementController; }

    void OpenShop()
    {
        ShopPageArgs args;
        args.OnPageClose = [this] { _isShopClosed = true; };
        ControllerManager::Instance->PageController->ShowShopPage(args);
        Advance(0.3);
    }

    // A run of the app, from what the last one has left on the disk, until the store is open.
    void StartApp()
    {
        FrameLoop::Start(Hooks());
        Preferences::Open(DataFolder());
        StartAndSignIn();
        ASSERT_TRUE(WaitFor([] { return Store().IsInitialized(); }));
    }

    // Whatever the store and the back end still have to say to each other.
    void WaitForStore()
    {
        WaitFor([] { return false; }, 3);
    }

    // Another process plays, and is killed when the journal or the player record comes to this point.
    void BuyAndBeKilledAt(const std::string& moment)
    {
        const pid_t game = fork();
        if (game == 0)
        {
            StartApp();
            const auto killAt = [&moment](const std::string& event)
            {
                if (event.find(moment) != event.npos)
                    raise(SIGKILL);
            };
            ServiceJournal::Written().Subscribe(killAt);
            Player().OnCrystalUpdated.Subscribe([&](int, int) { killAt("credited"); });
            Store().BuyProduct(ProductTypes::Crystal2000);
            WaitFor([] { return false; }, 30); // busy machines take their time
            _exit(0);
        }
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "it was never " << moment;
    }

    bool _isShopClosed = false;
};
} // namespace

TEST_F(StoreTest, AClosedStoreSaysSo)
{
    StartAndArrive();
    OpenShop();
    Tap(*Scenes::PersistentRoot().FindChild("button_orange"));
    EXPECT_TRUE(Sees("No Connection"));
    Tap("Ok");
    EXPECT_FALSE(Sees("No Connection"));
    Tap(*Scenes::PersistentRoot().FindChild("close"));
    EXPECT_TRUE(_isShopClosed);
}

TEST_F(StoreTest, APackIsPaidForAndGivenOnce)
{
    Set(R"("storeProvider":"simulated","storeFailures":1)");
    StartApp();
    OpenShop();
    for (const char* price : {"$1.99", "$4.99", "$7.99", "$14.99", "$24.99", "$44.99"})
        EXPECT_TRUE(Sees(price));

    Tap("$1.99");
    Advance(0.5);
    EXPECT_EQ(Player().GetCrystal(), 0) << "the payment was declined";
    EXPECT_FALSE(_isShopClosed);

    Tap("$1.99");
    PressKey("Back");
    EXPECT_FALSE(_isShopClosed) << "it waits for the store";
    Store().BuyProduct(ProductTypes::Gold1000);
    EXPECT_TRUE(Sees("Purchase Failed")) << "one at a time";
    ASSERT_TRUE(WaitFor([this] { return _isShopClosed; }));
    EXPECT_EQ(Player().GetCrystal(), 2000);
    EXPECT_FLOAT_EQ(Player().GetTotalPaymentInUsd(), 1.99f);

    StartApp();
    EXPECT_EQ(Player().GetCrystal(), 2000);
}

TEST_F(StoreTest, AKilledGameGivesWhatWasPaidOnce)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    const struct
    {
        const char* moment;
        int crystals;
    } cases[] = {
        {"InitiatePurchase", 0},
        {"Paid", 2000},
        {"credited", 2000},
        {"FinishPurchase", 2000}, // the store doesn't know it yet
        {"Finished", 2000},
    };
    int crystals = 0;
    for (const auto& c : cases)
    {
        BuyAndBeKilledAt(c.moment);
        crystals += c.crystals;
        for (int start = 1; start <= 2; ++start)
        {
            StartApp();
            WaitForStore();
            EXPECT_EQ(Player().GetCrystal(), crystals) << c.moment << ", start " << start;
            EXPECT_FLOAT_EQ(Player().GetTotalPaymentInUsd(), 1.99f * crystals / 2000) << c.moment << ", start " << start;
        }
    }
}

TEST_F(StoreTest, TheStoreKeepsWhatTheGameCantSave)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    std::string calls;
    auto listening = ServiceJournal::Written().Subscribe([&](const std::string& call) { calls += call; });
    const std::string inTheWay = DataFolder() + "/preferences.json.new";
    std::filesystem::create_directory(inTheWay);
    ExpectError("can't be written");
    Store()._service->PurchaseCompleted.Raise({{"tovaro.gold1000", "tovaro.gold1000", false}, "t1"});
    Frames(2);
    EXPECT_EQ(Player().GetGold(), 1000);
    EXPECT_EQ(calls.find("FinishPurchase"), calls.npos);
    std::filesystem::remove(inTheWay);
    listening.End();
}

TEST_F(StoreTest, TheBackEndHearsOfAPurchaseFirst)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    std::string story;
    Store().OnPurchaseItemFailed.Subscribe([&](PurchaseFailureReason reason) { story += NameOf(reason) + ", "; });
    Store().OnPurchaseItemSucceed.Subscribe([&](const CompletedPurchase&) { story += "given, "; });

    _server.Spoil("store/reportPurchase refuse 500");
    Store().BuyProduct(ProductTypes::Gold1000);
    ASSERT_TRUE(WaitFor([&] { return !story.empty(); }));
    EXPECT_EQ(Player().GetGold(), 0);

    // Paid all the same: it comes when the player signs in again.
    ControllerManager::Instance->RestartGame();
    ASSERT_TRUE(WaitFor([&] { return story == "PurchasingUnavailable, given, "; })) << story;
    EXPECT_EQ(Player().GetGold(), 1000);
}

TEST_F(StoreTest, AnAnswerWithoutAmountsTakesNothingAway)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    _server.Spoil("store/reportPurchase refuse 200"); // all is well, and nothing else
    bool isOver = false;
    Store().OnPurchaseItemSucceed.Subscribe([&](const CompletedPurchase&) { isOver = true; });
    Store().BuyProduct(ProductTypes::Crystal2000);
    ASSERT_TRUE(WaitFor([&] { return isOver; }));
    EXPECT_EQ(Player().GetCrystal(), 2000);
    EXPECT_FLOAT_EQ(Player().GetTotalPaymentInUsd(), 1.99f);
}

TEST_F(StoreTest, WhatCameWithTheSignInIsNotGivenAgain)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    _server.Spoil("store/reportPurchase lost");
    bool isOver = false;
    Store().OnPurchaseItemFailed.Subscribe([&](PurchaseFailureReason) { isOver = true; });
    Store().BuyProduct(ProductTypes::Gold1000);
    ASSERT_TRUE(WaitFor([&] { return isOver; }));

    _server.Spoil("store/reportPurchase late 0.5\nsync/* late 1");
    StartApp();
    isOver = false;
    Store().OnPurchaseItemSucceed.Subscribe([&](const CompletedPurchase&) { isOver = true; });
    const auto& controllers = *ControllerManager::Instance;
    EXPECT_TRUE(controllers.CurrencyDataController->ConsumeGoldInMinigame(MinigameTypes::Redezo, 900));
    controllers.ServerSyncController->AddGoldTransactionServerSyncItem(CoinTransactionTypes::Consume, 900);
    ASSERT_TRUE(WaitFor([&] { return isOver; }));
    EXPECT_EQ(Player().GetGold(), 100);
}

TEST_F(StoreTest, WhatIsNoLongerSoldIsGivenAllTheSame)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    const Ref<PurchaseController> store = ControllerManager::Instance->PurchaseController;
    std::string reports;
    store->OnPurchaseItemSucceed.Subscribe([&](const CompletedPurchase& purchase)
    {
        reports += purchase.transactionId + (purchase.alreadyPurchased ? " again, " : ", ");
    });
    store->OnPurchaseItemFailed.Subscribe([&](PurchaseFailureReason reason) { reports += NameOf(reason) + ", "; });
    const auto deliver = [&](const char* product, const char* transaction)
    {
        store->_service->PurchaseCompleted.Raise({{product, product, false}, transaction});
    };
    deliver("tovaro.gold1000", "t1");
    deliver("tovaro.gold1000", "t1");
    deliver("tovaro.unknown", "t2");
    Frames(2);
    EXPECT_EQ(Player().GetGold(), 1000);
    EXPECT_EQ(reports, "t1, t1 again, ProductUnavailable, ");

    _server.Kill(); // the amount in its answer lacks what is on its way
    ControllerManager::Instance->RestartGame();
    Frame();
    deliver("tovaro.gold1000", "t3");
    Advance(1);
    EXPECT_EQ(Player().GetGold(), 2000);
}

TEST_F(StoreTest, WithoutAdsOnlyRewardedVideosStay)
{
    Set(R"("storeProvider":"simulated")");
    StartApp();
    Advance(72);
    Player().SetMinigameTotalPlayCount(1);
    EXPECT_TRUE(Sees("Test Ad")) << "the banner";
    EXPECT_TRUE(Ads().IsInterstitialShowAvailable("AdBreak"));

    Store().BuyProduct(ProductTypes::RemoveAds);
    ASSERT_TRUE(WaitFor([] { return Player().GetIsAdsRemoved(); }));
    Frames(2);
    EXPECT_FALSE(Sees("Test Ad"));
    EXPECT_FALSE(Ads().IsInterstitialShowAvailable("AdBreak"));

    StartApp();
    Advance(20);
    EXPECT_FALSE(Sees("Test Ad"));
    EXPECT_FALSE(Ads().IsInterstitialLoaded());
    OpenShop();
    bool isRewarded = false;
    Ads().ShowRewardedVideo(&Ads(), "ReviveOffer", {}, [&](bool isEarned) { isRewarded = isEarned; });
    Advance(6);
    PressKey("Back");
    EXPECT_FALSE(_isShopClosed) << "the key is the ad's";
    Tap(*Scenes::PersistentRoot().FindChild("TestAd")->FindChild("close"));
    EXPECT_TRUE(isRewarded);
}
