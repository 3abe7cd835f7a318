#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/core/Callback.h"
#include "engine/data/RecordFields.h"

struct GoogleSignInConfiguration
{
    bool UseGameSignIn = false;
    bool RequestIdToken = false;
    std::string WebClientId;
};

// Google's sign-in, as far as the game uses it.
class GoogleService
{
public:
    struct Answer
    {
        bool isCanceled = false;
        std::string error; // "": none
        std::optional<int> errorStatus;
        std::string userId;
        SecretText idToken;
    };

    // The one that the settings name.
    static std::unique_ptr<GoogleService> Create();
    virtual ~GoogleService() = default;

    virtual bool HasConfiguration() const = 0;
    virtual void Configure(const GoogleSignInConfiguration& configuration) = 0;
    virtual void SignIn(Callback<const Answer&> onEnd) = 0;
    virtual void SignOut() = 0;
};
