#include "app/config/SettingsController.h"

#include "backend/crypto/CryptoHelper.h"
#include "backend/crypto/Secrets.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Assets.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
const SceneDefinition Scene{"SettingsTest", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::AudioController);
    registry->Add(&ControllerManager::SettingsController);
}};

class SettingsControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        ASSERT_TRUE(AppSettings::Load(Assets::Path("settings.sample.json")));
        Secrets::Reload();
    }

    Ref<SettingsController> Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Open("SettingsTest");
        return Find<SettingsController>();
    }
};
} // namespace

TEST_F(SettingsControllerTest, MuteLastsUntilItIsLifted)
{
    auto settings = Start();
    EXPECT_FALSE(settings->IsAudioMuted());
    EXPECT_FALSE(Preferences::Has("settings"));

    settings->MuteAudio();
    EXPECT_EQ(Preferences::GetText("settings"), R"({"IsAudioMuted":true})");
    EXPECT_EQ(Preferences::GetText("settings_hash"), "null");
    settings = Start();
    EXPECT_TRUE(settings->IsAudioMuted());
    settings->MuteAudio();
    EXPECT_FALSE(Start()->IsAudioMuted());
}

TEST_F(SettingsControllerTest, ReadsWhatEarlierVersionsStored)
{
    Preferences::SetText("settings", CryptoHelper::Encrypt(R"({"IsAudioMuted":true})"));
    const auto settings = Start();
    EXPECT_TRUE(settings->IsAudioMuted());
    settings->MuteAudio();
    EXPECT_EQ(Preferences::GetText("settings"), R"({"IsAudioMuted":false})");
}

TEST_F(SettingsControllerTest, WhatCannotBeReadIsForgotten)
{
    for (const char* text : {"", "???", "AAAA", R"({"IsAudioMuted":tr)"})
    {
        Preferences::DeleteAll();
        Preferences::SetText("settings", text);
        EXPECT_FALSE(Start()->IsAudioMuted()) << text;
        Preferences::SetText("settings_hash", "null");
        EXPECT_FALSE(Start()->IsAudioMuted()) << text;
    }
}
