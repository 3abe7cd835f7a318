#pragma once
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Callback.h"

// Ends one subscription; harmless when it has already ended or its event is gone.
class Subscription
{
public:
    Subscription() = default;
    explicit Subscription(std::weak_ptr<bool> isActive) : _isActive(std::move(isActive)) {}

    void End()
    {
        if (auto isActive = _isActive.lock())
            *isActive = false;
    }

private:
    std::weak_ptr<bool> _isActive;
};

void LogSubscriberFailure(const Referable* subscriber); // the exception being handled

// Subscribers in order of subscription, raised over a snapshot: what changes during a round counts
// from the next one. A subscription made for an owner ends with it. Whatever one of them throws is
// written to the console, and the others hear all the same.
template <class... Args>
class Event
{
public:
    // Lasts until it is ended.
    Subscription Subscribe(Callback<Args...> handler) { return Add(nullptr, false, std::move(handler)); }

    // Lasts until it is ended or the owner is destroyed.
    Subscription Subscribe(const Referable* owner, Callback<Args...> handler)
    {
        return Add(owner, true, std::move(handler));
    }

    template <class Owner, class Base>
    Subscription Subscribe(Owner* owner, void (Base::*operation)(Args...))
    {
        return Add(owner, true, [owner, operation](Args... args) { (owner->*operation)(args...); });
    }

    // Ends every subscription of this owner.
    void Unsubscribe(const Referable* owner)
    {
        for (auto& entry : _entries)
            if (entry->hasOwner && entry->owner.Raw() == owner)
                entry->isActive = false;
    }

    void Raise(Args... args)
    {
        std::erase_if(_entries, [](const auto& entry) { return !entry->isActive || entry->IsOwnerGone(); });
        const auto round = _entries;
        for (const auto& entry : round)
            if (!entry->IsOwnerGone())
                Tell(*entry, args...);
    }

    void Clear() { _entries.clear(); }

private:
    struct Entry
    {
        Ref<const Referable> owner;
        bool hasOwner = false;
        bool isActive = true;
        Callback<Args...> handler;

        bool IsOwnerGone() const { return hasOwner && !owner; }
    };

    static void Tell(const Entry& entry, Args... args)
    {
        try
        {
            entry.handler(args...);
        }
        catch (...)
        {
            LogSubscriberFailure(entry.owner.Get());
        }
    }

    Subscription Add(const Referable* owner, bool hasOwner, Callback<Args...> handler)
    {
        auto entry = std::make_shared<Entry>(Entry{owner, hasOwner, true, std::move(handler)});
        _entries.push_back(entry);
        return Subscription(std::shared_ptr<bool>(entry, &entry->isActive));
    }

    std::vector<std::shared_ptr<Entry>> _entries;
};
