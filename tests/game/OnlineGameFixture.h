#pragma once
#include <unistd.h>

#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "engine/data/Preferences.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PopupController.h"
#include "tests/backend/requests/BackendServerProcess.h"
#include "tests/game/StartUpFixture.h"

// Has the two answers, and shows whose account was found.
class TestSwitchPopup : public Popup
{
public:
    Ref<Text> _nickname;

    void ArrangePopup(const PopupArgs& args) override
    {
        _args = args.As<SwitchAccountPopupArgs>();
        _nickname->SetText(_args.Nickname);
    }
    void OnCloseButtonClicked() override { ClosePopup(true, _args.OnPopupClose); }
    void Switch() { ClosePopup(true, _args.OnSwitchAccount); }
    void Keep() { ClosePopup(true, _args.OnNotSwitchAccount); }

private:
    SwitchAccountPopupArgs _args;
};

inline const Template TestSwitchPopupTemplate{"TestSwitchPopup", [](SceneObject& parent)
{
    const auto panel = ui::Panel(parent, ui::Centre(860, 600));
    const auto popup = panel.Add<TestSwitchPopup>();
    popup->_nickname = panel.Ribbon("");
    panel.Button(ui::Bottom(250), "button_green", "Switch", [popup] { popup->Switch(); });
    panel.Button(ui::Bottom(50), "button_red", "Keep", [popup] { popup->Keep(); });
    return popup;
}};

// The whole game, and the stand-in server.
class OnlineGameFixture : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        ConnectivityProbe::Set(true);
        ASSERT_TRUE(AppSettings::Load(_server.SettingsFile()));
        Preferences::Open(DataFolder());
        Replace([](ControllerManager& registry)
        {
            registry.NetworkController->GetTimeOuts = [] { return NetworkController::TimeOuts{100, 100}; };
            registry.PopupController->_switchAccountPopup = TestSwitchPopupTemplate;
        });
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        StartUpFixture::TearDown();
    }

    // Frames that leave the server time to answer.
    template <class Condition>
    bool WaitFor(Condition isReached, double seconds = 90)
    {
        for (const double end = Now() + seconds; !isReached() && Now() < end;)
        {
            Frame();
            usleep(200);
        }
        return isReached();
    }

    // On a device where the game has never run.
    void StartOnNewDevice()
    {
        Preferences::DeleteAll();
        StartAndSignIn();
    }

    void StartAndSignIn()
    {
        Start();
        ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
        ASSERT_TRUE(WaitFor([] { return Scenes::ActiveName() == "MinigameSolitaireScene"; }));
        Advance(1);
    }

    BackendServerProcess _server;
};
