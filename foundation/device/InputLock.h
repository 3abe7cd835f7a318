#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

// Keeps fingers off a board while somebody holds it. Each holder holds for itself, so the end of one
// animation never frees the board under another; who needs it for several things at once names them.
// Holding twice counts once, and releasing what one doesn't hold does nothing. A hold ends with its
// holder, also when that is switched off.
class InputLock
{
public:
    Event<> Locked; // it was free

    void Hold(Ref<Component> holder, std::string_view purpose = "");
    void Release(Ref<Component> holder, std::string_view purpose = "");
    bool IsLocked() const;
    bool IsLockedExceptFor(std::string_view purpose) const;

private:
    struct Holder
    {
        Ref<Component> component;
        std::string purpose;
    };
    void ForgetWhoHasGone() const;

    mutable std::vector<Holder> _holders;
};
