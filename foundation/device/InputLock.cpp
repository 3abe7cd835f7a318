#include "foundation/device/InputLock.h"

#include <algorithm>

void InputLock::Hold(Ref<Component> holder, std::string_view purpose)
{
    const bool wasLocked = IsLocked();
    Release(holder, purpose);
    _holders.push_back({holder, std::string(purpose)});
    if (!wasLocked)
        Locked.Raise();
}

void InputLock::Release(Ref<Component> holder, std::string_view purpose)
{
    std::erase_if(_holders, [&](const Holder& held) { return held.component == holder && held.purpose == purpose; });
}

bool InputLock::IsLocked() const
{
    ForgetWhoHasGone();
    return !_holders.empty();
}

bool InputLock::IsLockedExceptFor(std::string_view purpose) const
{
    ForgetWhoHasGone();
    return std::ranges::any_of(_holders, [purpose](const Holder& held) { return held.purpose != purpose; });
}

void InputLock::ForgetWhoHasGone() const
{
    std::erase_if(_holders, [](const Holder& held) { return !held.component || !held.component->IsActiveAndEnabled(); });
}
