#pragma once
#include <utility>

#include "engine/core/Callback.h"

// Calls a callback if there is one. It may replace itself, or end what holds it, while it runs.
template <class... Args, class... Values>
void SafeInvoke(Callback<Args...> source, Values&&... values)
{
    if (source)
        source(std::forward<Values>(values)...);
}

// Hands a value to an action and gives it back.
template <class T, class Action>
T& Chain(T& source, Action&& action)
{
    action(source);
    return source;
}
