#include "engine/sound/SoundSystem.h"
#include "foundation/device/AudioController.h"
#include "tests/backend/requests/BackEndFixture.h"

namespace
{
class Network : public BackEndFixture
{
protected:
    void SetUp() override
    {
        BackEndFixture::SetUp();
        _network->OnNetworkConnectionStatusChanged.Subscribe([this](bool isOnline) { _told.push_back(isOnline); });
    }

    std::vector<bool> _told;
};
}

TEST_F(Network, TellsWhenTheConnectionComesAndGoes)
{
    Advance(3);
    ConnectivityProbe::Set(false);
    EXPECT_FALSE(_network->IsNetworkConnectionAvailable());
    Advance(3);
    ConnectivityProbe::Set(true);
    Advance(3);
    EXPECT_EQ(_told, (std::vector<bool>{false, true}));

    _network->Object().Destroy();
    ConnectivityProbe::Set(false);
    Advance(3);
    EXPECT_EQ(_told.size(), 2u);
}

TEST_F(Network, FallsSilentAfterAMinuteWithoutAConnection)
{
    ControllerManager::Instance->Add(&ControllerManager::AudioController);
    _network->Init();
    auto& canvas = Scenes::PersistentRoot().AddChild("NoInternet");
    canvas.SetActive(false);
    _network->_noInternetCanvasRectTransform = &canvas;

    _network->StartNetworkConnectionStatusCheckTask();
    Advance(59);
    EXPECT_FALSE(canvas.IsActive());
    Advance(2);
    EXPECT_TRUE(canvas.IsActive());
    EXPECT_EQ(SoundSystem::Volume(), 0);
    _network->ArrangeAppropriateNetworkConnectionUI(true);
    EXPECT_FALSE(canvas.IsActive());
    EXPECT_EQ(SoundSystem::Volume(), 1);
}

TEST_F(Network, OfflineModeAnswersLaterAndToTheLastCaller)
{
    UseSettings(R"({"allowLoopbackHttp":true,"serverUrl":")" + _responder.Address() + R"("})"); // not "onlineMode"
    std::string answers;
    const auto caller = [&](const char* name)
    {
        return [&answers, name](const auto* answer) { answers += name + NameOf(answer->returnCode) + " "; };
    };
    _network->SetNicknameRequest("Anna", caller("first "));
    _network->SetNicknameRequest("Anna", caller("second "));
    EXPECT_EQ(answers, "");
    Frames(3);
    EXPECT_EQ(std::exchange(answers, ""), "second InvalidResponse second InvalidResponse ");

    // What the player has comes in turn, each answer to its own caller.
    _network->ClaimDailyGiftRequest(DailyGiftTypes::OneTimeFree, caller("gift "));
    _network->ClaimDailyGiftRequest(DailyGiftTypes::OneTimeFree, caller("next gift "));
    Frames(5);
    EXPECT_EQ(answers, "gift InvalidResponse next gift InvalidResponse ");
    _responder.Step();
    EXPECT_TRUE(_responder.requests.empty());
}

TEST_F(Network, AnswersNobodyOnceCancelledOrGone)
{
    int answers = 0;
    int cancelled = 0;
    _network->OnRequestsCancelled.Subscribe([&] { ++cancelled; });
    const auto ask = [&]
    {
        _network->GetPetRequest("1", [&](const auto*)
        {
            ++answers;
            _network->CancelRequests(); // as when the player's data are wiped
        });
        _network->OpenEggRequest(PetEggTypes::Gold, [&](const auto*) { ++answers; });
    };
    ask();
    EXPECT_TRUE(WaitFor([&] { return answers > 0; }));
    WaitFor([] { return false; }, 1);
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(cancelled, 1);

    ask();
    Frames(2);
    ControllerManager::Instance->Object().Destroy();
    WaitFor([] { return false; }, 1);
    EXPECT_EQ(answers, 1);
}
