#include "app/config/ConfigController.h"

#include "app/config/RemoteSettings.h"
#include "backend/account/UserController.h"
#include "engine/core/Time.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
using Outcome = RemoteConfiguration::Outcome;
using FetchStatus = RemoteConfiguration::FetchStatus;
using FetchFailure = RemoteConfiguration::FetchFailure;

class TestConfiguration : public RemoteConfiguration
{
public:
    int fetches = 0;
    Outcome fetch = Outcome::Completed;
    Outcome activation = Outcome::Completed;
    FetchInfo info{FetchStatus::Success};
    std::string properties;

    void SetUserProperty(const std::string& name, const std::string& value) override
    {
        properties += name + "=" + value + " ";
    }
    void Fetch(int, Callback<Outcome> onEnd) override
    {
        ++fetches;
        onEnd(fetch);
    }
    void Activate(Callback<Outcome> onEnd) override { onEnd(activation); }
    FetchInfo LastFetch() const override { return info; }
    int64_t GetInteger(const std::string&) const override { return 3; }
};

const SceneDefinition Scene{"ConfigTest", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Object().Add<AnalyticsController>();
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::ConfigController);
}};

class ConfigControllerTest : public EngineFixture
{
protected:
    Ref<ConfigController> Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Open("ConfigTest");
        const auto config = Find<ConfigController>();
        config->_service = _service = std::make_shared<TestConfiguration>();
        config->Init();
        return config;
    }

    std::shared_ptr<TestConfiguration> _service;
};
} // namespace

TEST_F(ConfigControllerTest, RemoteSettingsReplaceOnlyWhatTheyName)
{
    DeviceClock::Set(1'700'000'000.25);
    const auto config = Start();
    EXPECT_EQ(config->AbTestValue, 1);
    EXPECT_EQ(config->DeviceUniqueSegment, 266) << "a frame after a quarter of a second";

    RemoteSettings::Receive({{"Timeout", 30}, {"AbTestValue", 4}});
    EXPECT_EQ(config->Timeout, 30);
    EXPECT_EQ(config->ConnectionTimeout, 10);

    DeviceClock::Set(1'700'000'000.75);
    const auto next = Start();
    EXPECT_EQ(next->AbTestValue, 4);
    EXPECT_EQ(next->Timeout, 15);
    EXPECT_EQ(next->DeviceUniqueSegment, 266);
    RemoteSettings::Receive({});
}

TEST_F(ConfigControllerTest, FetchedValuesTellTheGroup)
{
    const auto config = Start();
    int group = -1;
    config->OnEnterABTestCompleted.Subscribe([&](int value) { group = value; });
    config->InitRemoteConfig();
    EXPECT_TRUE(config->IsRemoteFetchedSuccessfully);
    EXPECT_EQ(group, 3);
    EXPECT_TRUE(_service->properties.ends_with("ab_group=_3 ")) << _service->properties;
    Advance(120);
    EXPECT_EQ(_service->fetches, 1);
}

TEST_F(ConfigControllerTest, WhatFailsIsTriedAgainEveryMinute)
{
    const struct
    {
        const char* name;
        Outcome fetch;
        RemoteConfiguration::FetchInfo info;
        Outcome activation;
        bool isTriedAgain;
    } cases[] = {
        {"cancelled", Outcome::Canceled, {FetchStatus::Failure, FetchFailure::Error}, Outcome::Completed, true},
        {"throttled", Outcome::Completed, {FetchStatus::Failure, FetchFailure::Throttled}, Outcome::Completed, true},
        {"pending", Outcome::Completed, {FetchStatus::Pending}, Outcome::Completed, true},
        {"invalid", Outcome::Completed, {FetchStatus::Failure, FetchFailure::Invalid}, Outcome::Completed, false},
        {"activation fails", Outcome::Completed, {FetchStatus::Success}, Outcome::Faulted, true},
        {"activation cancelled", Outcome::Completed, {FetchStatus::Success}, Outcome::Canceled, true},
    };
    for (const auto& c : cases)
    {
        const auto config = Start();
        _service->fetch = c.fetch;
        _service->info = c.info;
        _service->activation = c.activation;
        config->InitRemoteConfig();
        EXPECT_FALSE(config->IsRemoteFetchedSuccessfully) << c.name;
        Advance(59);
        EXPECT_EQ(_service->fetches, 1) << c.name;
        Advance(2);
        EXPECT_EQ(_service->fetches, c.isTriedAgain ? 2 : 1) << c.name;
        Advance(60);
        EXPECT_EQ(_service->fetches, c.isTriedAgain ? 3 : 1) << c.name;
    }
}
