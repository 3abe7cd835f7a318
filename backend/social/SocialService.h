#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "plugins/providers/ServiceValue.h"

// The social network's own library, as far as the game uses it.
class SocialService
{
public:
    struct LoginAnswer
    {
        std::string error; // "": none
        bool isCanceled = false;
    };

    struct AccessToken
    {
        std::string userId;
        SecretText text;
    };

    struct GraphAnswer
    {
        std::string error; // "": none
        std::string json;
    };

    // The one that the settings name.
    static std::unique_ptr<SocialService> Create();
    virtual ~SocialService() = default;

    virtual void Initialize(Callback<> onEnd) = 0; // IsInitialized then tells whether it went well
    virtual bool IsInitialized() const = 0;
    virtual void ActivateApp() = 0;
    virtual void SetAutoLogAppEvents(bool isEnabled) = 0;
    virtual void SetAdvertiserTracking(bool isEnabled) = 0;

    virtual void LogIn(const std::vector<std::string>& readPermissions, Callback<const LoginAnswer&> onEnd) = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual AccessToken CurrentAccessToken() const = 0;
    virtual void LogOut() = 0;
    virtual void GetFromGraph(const std::string& query, Callback<const GraphAnswer&> onEnd) = 0;

    virtual void LogAppEvent(const std::string& name, std::optional<float> value, const ServiceValues& parameters) = 0;
    virtual void LogPurchase(float price, const std::string& currency, const ServiceValues& parameters) = 0;
};
