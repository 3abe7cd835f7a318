#pragma once
#include <regex>

#include "backend/account/UserController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/requests/NetworkController.h"
#include "backend/social/FacebookController.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/providers/ServiceJournal.h"
#include "services/analytics/AnalyticsController.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/gameanalytics/GameAnalyticsController.h"
#include "tests/backend/account/FirstPet.h"

// A player, the analytics services, and the journal of what they are told.
class AnalyticsFixture : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        _listening = ServiceJournal::Written().Subscribe([this](const std::string& line) { _story += Shorten(line); });
        _analytics = Scenes::PersistentRoot().AddChild("Persistent").Add<AnalyticsController>();
        Start();
    }

    void TearDown() override
    {
        _listening.End();
        EngineFixture::TearDown();
    }

    // Also anew: only AnalyticsController stays.
    void Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Frame();
        auto& object = Scenes::PersistentRoot().AddChild("ControllerManager");
        object.SetActive(false);
        const auto registry = object.Add<ControllerManager>();
        registry->Add(&ControllerManager::TimeController);
        registry->Add(&ControllerManager::SupportLogController);
        registry->Add(&ControllerManager::NetworkController);
        _user = registry->Add(&ControllerManager::UserController);
        GiveFirstPet(*_user);
        _firebase = registry->Add(&ControllerManager::FirebaseController);
        _facebook = registry->Add(&ControllerManager::FacebookController);
        _appsFlyer = registry->Add(&ControllerManager::AppsFlyerController);
        _gameAnalytics = registry->Add(&ControllerManager::GameAnalyticsController);
        object.SetActive(true);
        _user->InitUser({});
        Frames(2);
    }

    void StartServices()
    {
        _gameAnalytics->InitializeGameAnalytics();
        _facebook->StartInitializeFacebook();
        _appsFlyer->StartInitializeAppsFlyer();
        _firebase->InitializeFirebase({});
        Advance(6);
        _story.clear();
    }

    // What the services were told since the last call: "analytics:pet_use("pet_id":"7") "
    std::string Story() { return std::exchange(_story, ""); }

    Ref<AnalyticsController> _analytics;
    Ref<UserController> _user;
    Ref<FirebaseController> _firebase;
    Ref<FacebookController> _facebook;
    Ref<AppsFlyerController> _appsFlyer;
    Ref<GameAnalyticsController> _gameAnalytics;

private:
    static std::string Shorten(const std::string& line)
    {
        static const std::regex event(R"re(.*"service":"(\w+)","call":"\w+","values":\{"event":"([^"]*)",?(.*)\}\})re");
        static const std::regex call(R"re(.*"service":"(\w+)","call":"(\w+)","values":\{(.*)\}\})re");
        std::smatch parts;
        if (std::regex_match(line, parts, event) || std::regex_match(line, parts, call))
            return parts[1].str() + ":" + parts[2].str() + (parts.length(3) ? "(" + parts[3].str() + ")" : "") + " ";
        return "unreadable: " + line;
    }

    std::string _story;
    Subscription _listening;
};
