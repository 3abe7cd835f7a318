#include "app/warnings/NoConnectionWarningController.h"
#include "app/warnings/WarningTemplates.h"
#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Time.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/WarningController.h"

namespace
{
const SceneDefinition Start{"WarningsTestStart", [](SceneObject& scene)
{
    scene.AddChild("Camera").Add<Camera>();
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::AudioController);
    registry->Add(&ControllerManager::NetworkController);
    const auto warnings = registry->Add(&ControllerManager::WarningController);
    warnings->_noConnectionWarning = NoConnectionWarningTemplate;
    warnings->_maintenanceWarning = MaintenanceWarningTemplate;
    warnings->_updateWarning = UpdateWarningTemplate;
    warnings->_restartWarning = RestartWarningTemplate;
    warnings->_bannedAccountWarning = BannedAccountWarningTemplate;
}};
const SceneDefinition Game{"WarningsTestGame", [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    Build(OfflineSignTemplate, ui::Canvas(scene, "Hud", camera)->Object());
}};

const SceneDefinition First{"GameLoaderScene", [](SceneObject&) {}};

class WarningsTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Open("WarningsTestStart");
        _warnings = ControllerManager::Instance->WarningController;
    }
    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        UiFixture::TearDown();
    }

    // With callbacks that count 1 for the opening one and 10 for the closing one.
    template <class Args>
    Args Counting()
    {
        Args args;
        args.OnWarningOpen = [this] { _calls += 1; };
        args.OnWarningClose = [this] { _calls += 10; };
        return args;
    }

    Ref<WarningController> _warnings;
    int _calls = 0;
};
} // namespace

TEST_F(WarningsTest, UpdateAndMaintenanceStayUpWhateverIsPressed)
{
    _warnings->ShowUpdateWarning(Counting<WarningArgs>());
    _warnings->ShowMaintenanceWarning({});
    Frame();
    Tap("Update");
    Tap("Update");
    PressKey("Back");
    EXPECT_EQ(_calls, 20);

    Open("WarningsTestGame");
    EXPECT_TRUE(Sees("New Version"));
    EXPECT_FALSE(Sees("Back Soon"));
    _warnings->CloseActiveWarning(true);
    EXPECT_TRUE(Sees("Back Soon"));
}

TEST_F(WarningsTest, NoConnectionClosesAndRetries)
{
    _warnings->ShowNoConnectionWarning(Counting<NoConnectionWarningArgs>());
    Frame();
    Tap("Retry");
    EXPECT_EQ(_calls, 11);
    EXPECT_FALSE(_warnings->IsWarningActive());

    NoConnectionWarningArgs purchase;
    purchase.Message = "Ok";
    _warnings->ShowNoConnectionWarning(purchase);
    EXPECT_TRUE(Sees("Ok"));
}

TEST_F(WarningsTest, AMessageTakesThePlaceOfTheWords)
{
    BannedAccountWarningArgs banned;
    _warnings->ShowBannedAccountWarning(banned);
    EXPECT_TRUE(Sees("This account cannot play now.\nIs that a mistake? Write to us!"));
    _warnings->CloseActiveWarning(true);
    banned.Message = "Until Monday";
    _warnings->ShowBannedAccountWarning(banned);
    EXPECT_TRUE(Sees("Until Monday"));
}

TEST_F(WarningsTest, RestartBeginsAnew)
{
    _warnings->ShowRestartWarning({});
    Frame();
    Tap("Restart");
    Frame();
    EXPECT_EQ(Scenes::ActiveName(), "GameLoaderScene");
    EXPECT_FALSE(_warnings);
    EXPECT_FALSE(Sees("Fresh Start"));
}

TEST_F(WarningsTest, TheOfflineSignWaitsThreeSeconds)
{
    ConnectivityProbe::Set(true);
    Open("WarningsTestGame");
    const auto network = ControllerManager::Instance->NetworkController;
    const auto sign = Find<NoConnectionWarningController>()->_noConnectionWifiImage;
    const auto isShown = [&] { return sign->Object().IsActive(); };
    EXPECT_FALSE(isShown());

    network->OnNetworkConnectionStatusChanged.Raise(false);
    Advance(2);
    network->OnNetworkConnectionStatusChanged.Raise(false);
    Advance(2);
    EXPECT_FALSE(isShown());
    Time::SetScale(0);
    Advance(5);
    EXPECT_FALSE(isShown());
    Time::SetScale(1);
    Advance(1.1);
    EXPECT_TRUE(isShown());
    network->OnNetworkConnectionStatusChanged.Raise(true);
    EXPECT_FALSE(isShown());

    ConnectivityProbe::Set(false);
    Open("WarningsTestGame");
    EXPECT_TRUE(Find<NoConnectionWarningController>()->_noConnectionWifiImage->Object().IsActive());
}
