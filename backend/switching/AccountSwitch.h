#pragma once
#include "backend/signin/AccountKeys.h"
#include "engine/core/Callback.h"

// Puts another account in the place of the player's. The game begins anew and signs in with its keys.
class AccountSwitch
{
public:
    // `addToRecord` adds to the new record what else is known of the account; `onSwitched` comes once
    // all of it is on the disk. Both may be empty.
    static void To(const AccountKeys& keys, const Callback<>& addToRecord = {}, const Callback<>& onSwitched = {});
};
