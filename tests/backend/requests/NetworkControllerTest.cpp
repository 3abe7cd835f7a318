#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "engine/testing/EngineFixture.h"

namespace
{
class Network : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        ConnectivityProbe::Set(true);
        _network = Scenes::PersistentRoot().AddChild("Network").Add<NetworkController>();
        _network->Init();
        _network->OnNetworkConnectionStatusChanged.Subscribe([this](bool isOnline) { _told.push_back(isOnline); });
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        EngineFixture::TearDown();
    }

    Ref<NetworkController> _network;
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

TEST_F(Network, AnswersLaterAndToTheLastCaller)
{
    std::string answers;
    const auto caller = [&](const char* name)
    {
        return [&answers, name](const auto* answer) { answers += name + NameOf(answer->returnCode) + " "; };
    };
    _network->ClaimDailyGiftRequest(DailyGiftTypes::OneTimeFree, caller("first "));
    _network->ClaimDailyGiftRequest(DailyGiftTypes::OneTimeFree, caller("second "));
    EXPECT_EQ(answers, "");
    Frames(3);
    EXPECT_EQ(answers, "second InvalidResponse second InvalidResponse ");
}
