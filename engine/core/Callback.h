#pragma once
#include <functional>
#include <utility>

#include "engine/core/Ref.h"

template <class... Args>
using Callback = std::function<void(Args...)>;

// Wraps a callback that outlives its owner's frame (a request, an ad, a timer):
// the call is dropped when the owner is gone.
template <class Function>
auto Guard(const Referable* owner, Function function)
{
    return [owner = Ref<const Referable>(owner), function = std::move(function)]<class... Args>(Args&&... args) mutable
    {
        if (owner)
            function(std::forward<Args>(args)...);
    };
}
