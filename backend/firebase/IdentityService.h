#pragma once
#include <string>

#include "engine/core/Callback.h"
#include "engine/data/RecordFields.h"

// What a player who has signed in is known by.
struct Identity
{
    std::string UserId;
    SecretText Token;
};

// Knows the players by e-mail and password.
class IdentityService
{
public:
    using Answer = Callback<const Identity*>; // null: it has failed

    virtual ~IdentityService() = default;
    virtual void SignUp(const std::string& email, const SecretText& password, Answer onAnswer) = 0;
    virtual void SignIn(const std::string& email, const SecretText& password, Answer onAnswer) = 0;
};
