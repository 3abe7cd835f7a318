// In which order the outside services start, and how they are tried again.
#include "app/config/ConfigController.h"
#include "app/loading/SceneLoadingController.h"
#include "app/startup/sequence/GameInitializationController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/session/SessionDataController.h"
#include "backend/social/FacebookController.h"
#include "engine/core/Time.h"
#include "services/advertising/AdvertisementController.h"
#include "services/advertising/AudienceNetworkController.h"
#include "services/analytics/AnalyticsController.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/gameanalytics/GameAnalyticsController.h"
#include "services/notifications/NotificationController.h"
#include "services/tracking/IosSupportController.h"
#include "tests/game/StartUpFixture.h"

namespace
{
std::string story; // what has happened, in words

struct TellingAnalytics : AnalyticsController
{
    void SendIDFAStatusEvent(ATTStatus status) override { story += "status:" + std::string(NameOf(status)) + " "; }
    void SendATTPopupResponseEvent(ATTStatus status) override { story += "answer:" + std::string(NameOf(status)) + " "; }
    void SendFirebaseInitializedEvent() override { story += "analytics runs "; }
};
struct TellingGameAnalytics : GameAnalyticsController
{
    void InitializeGameAnalytics() override { story += "levels "; }
};
struct TellingFacebook : FacebookController
{
    void StartInitializeFacebook() override { story += "social "; }
};
struct TellingAppsFlyer : AppsFlyerController
{
    void StartInitializeAppsFlyer() override { story += "attribution "; }
};
struct TellingAdvertisement : AdvertisementController
{
    void StartInitializeAdvertisement() override { story += "ads "; }
};
struct TellingAudienceNetwork : AudienceNetworkController
{
    void SetAdvertiserTrackingStatus(bool) override { story += "tracked "; }
};
struct TellingNotification : NotificationController
{
    void RegisterNotification() override { story += "reminders "; }
};

struct TestFirebase : FirebaseController
{
    void InitializeFirebase(Callback<bool> onInitialize) override
    {
        attempts.push_back(Time::Now());
        onInitialize(attempts.size() > 4);
    }
    static inline std::vector<double> attempts;
};

struct Platform : IosSupportController
{
    bool ShouldRequestAuthorizationTracking() const override { return canAsk; }
    ATTStatus GetCurrentAttStatus() const override { return status; }
    void RequestAuthorizationTrackingIfNecessary() override { OnATTRequestStarted.Raise(); }

    static inline bool canAsk = false;
    static inline ATTStatus status = ATTStatus::NotAvailable;
    static inline std::string identifier;
};

class ServiceStartTest : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        TestFirebase::attempts.clear();
        Replace([](ControllerManager& registry)
        {
            SceneObject& object = registry.Object();
            registry.GameAnalyticsController = object.Add<TellingGameAnalytics>();
            registry.FacebookController = object.Add<TellingFacebook>();
            registry.AppsFlyerController = object.Add<TellingAppsFlyer>();
            registry.AudienceNetworkController = object.Add<TellingAudienceNetwork>();
            registry.NotificationController = object.Add<TellingNotification>();
            registry.FirebaseController = object.Add<TestFirebase>();
            registry.IosSupportController = object.Add<Platform>();
            // These take their places after the game's own.
            object.Add<TellingAnalytics>();
            object.Add<TellingAdvertisement>();
            registry.SessionDataController->RequestAdvertisingIdentifier = [](const auto& answer)
            {
                answer(Platform::identifier, true, "");
                return true;
            };
            registry.SceneLoadingController->SceneChanging.Subscribe([](const auto&, const auto&) { story += "game "; });
        });
    }

    std::string StartWith(const std::string& identifier, bool canAsk, ATTStatus status)
    {
        Platform::identifier = identifier;
        Platform::canAsk = canAsk;
        Platform::status = status;
        Start();
        story.clear();
        Frame();
        return std::exchange(story, "");
    }
};

const std::string Services = "levels social attribution ads reminders game ";
const std::string Zeros = "00000000-0000-0000-0000-000000000000";
} // namespace

TEST_F(ServiceStartTest, AllInOneFrameWhateverIsKnownOfThePlayer)
{
    const struct
    {
        const char* name;
        std::string identifier;
        bool canAsk;
        ATTStatus status;
        std::string story;
    } cases[] = {
        {"nothing known", "", false, ATTStatus::NotAvailable, "status:Restricted " + Services},
        {"kept back", Zeros, false, ATTStatus::NotAvailable, "status:Restricted " + Services},
        {"known", "a1", false, ATTStatus::NotAvailable, "status:Authorized " + Services},
        {"known, can ask", "a1", true, ATTStatus::Denied, "status:Denied " + Services},
        {"has refused", Zeros, true, ATTStatus::Denied, Services + "status:Denied "},
        {"has agreed", Zeros, true, ATTStatus::Authorized, "tracked " + Services + "status:Authorized "},
    };
    for (const auto& c : cases)
        EXPECT_EQ(StartWith(c.identifier, c.canAsk, c.status), c.story) << c.name;
}

TEST_F(ServiceStartTest, WaitsForThePlayersAnswer)
{
    EXPECT_EQ(StartWith(Zeros, true, ATTStatus::NotDetermined), "status:NotDetermined ");
    Advance(30);
    EXPECT_EQ(story, "");
    ControllerManager::Instance->IosSupportController->OnATTRequestResponse("3");
    EXPECT_EQ(std::exchange(story, ""), "answer:Authorized tracked " + Services);
    ControllerManager::Instance->IosSupportController->OnATTRequestResponse("3");
    EXPECT_EQ(story, "");
}

TEST_F(ServiceStartTest, AnalyticsIsTriedAgainAfterGrowingPauses)
{
    StartWith("", false, ATTStatus::NotAvailable);
    Advance(20);
    const auto& attempts = TestFirebase::attempts;
    ASSERT_EQ(attempts.size(), 5u);
    const double pauses[] = {1, 1, 2, 3};
    for (int i = 0; i < 4; ++i)
        EXPECT_NEAR(attempts[i + 1] - attempts[i], pauses[i], 0.05);
    EXPECT_TRUE(story.ends_with("analytics runs ")) << story;
}

TEST_F(ServiceStartTest, WhoWaitsForTheConfigurationGoesOnWithoutItAtLast)
{
    Start();
    const auto& controllers = *ControllerManager::Instance;
    int actions = 0;
    const auto wait = [&]
    { controllers.GameInitializationController->InvokeActionAfterRemoteConfigFetchAvailable([&] { ++actions; }); };
    wait();
    Advance(1.9);
    EXPECT_EQ(actions, 0);
    Advance(0.5);
    EXPECT_EQ(actions, 1);

    controllers.ConfigController->IsRemoteFetchedSuccessfully = true;
    wait();
    EXPECT_EQ(actions, 2);
}
