#pragma once
#include <optional>
#include <string>

#include "engine/data/RecordFields.h"

// What signs an account in. The player never sees it: e-mail and password are made from three keys.
struct AccountKeys
{
    std::string Key1;
    std::string Key2;
    SecretText Key3;

    static AccountKeys GenerateAndReturnRandomKeys();
    // Nothing when the keys wouldn't give this e-mail and password again: nobody could sign in with them.
    static std::optional<AccountKeys> From(const std::string& email, const SecretText& password);

    bool AreWhole() const { return !Key1.empty() && !Key2.empty() && !Key3.empty(); }
    std::string CreateAndReturnUserEmailFromKeys() const;
    const SecretText& CreateAndReturnUserPasswordFromKeys() const { return Key3; }
};
