#include "engine/core/Event.h"

#include <gtest/gtest.h>

#include <memory>
#include <stdexcept>
#include <string>

#include "engine/core/Console.h"

namespace
{
struct Owner : Referable
{
    int calls = 0;
    void OnChanged(int amount) { calls += amount; }
    std::string Describe() const override { return "Door"; }
};
} // namespace

TEST(Event, CallsInOrderOfSubscriptionOverASnapshot)
{
    Event<> event;
    std::string calls;
    Subscription second;
    event.Subscribe(
        [&]
        {
            calls += 'a';
            second.End();
            event.Subscribe([&] { calls += 'c'; });
        });
    second = event.Subscribe([&] { calls += 'b'; });

    event.Raise();
    EXPECT_EQ(calls, "ab") << "what changes during a round counts from the next one";
    calls.clear();
    event.Raise();
    EXPECT_EQ(calls, "ac");
}

TEST(Event, SkipsOwnersThatAreDestroyedDuringTheRound)
{
    Event<int> event;
    auto owner = std::make_unique<Owner>();
    auto ending = event.Subscribe([&](int) { owner->MarkDestroyed(); });
    event.Subscribe(owner.get(), &Owner::OnChanged);

    event.Raise(1);
    EXPECT_EQ(owner->calls, 0);

    ending.End();
    owner.reset();
    event.Raise(1);
}

TEST(Event, UnsubscribesOneOwnerOnly)
{
    Event<int> event;
    Owner leaving;
    Owner staying;
    event.Subscribe(&leaving, &Owner::OnChanged);
    event.Subscribe(&staying, &Owner::OnChanged);
    event.Unsubscribe(&leaving);
    event.Raise(2);
    EXPECT_EQ(leaving.calls, 0);
    EXPECT_EQ(staying.calls, 2);
}

TEST(Event, AFailingSubscriberKeepsNobodyFromHearing)
{
    Event<> event;
    Owner owner;
    bool isReached = false;
    std::string logged;
    event.Subscribe(&owner, [] { throw std::runtime_error("stop"); });
    event.Subscribe([&] { isReached = true; });
    auto listening = Console::MessageLogged().Subscribe([&](const std::string& text, const std::string&, LogLevel) { logged = text; });
    event.Raise();
    listening.End();
    EXPECT_TRUE(isReached);
    EXPECT_TRUE(logged.ends_with("stop, in Door")) << logged;
}

TEST(Event, MayBeDestroyedByItsHandler)
{
    auto event = std::make_unique<Event<>>();
    int calls = 0;
    auto subscription = event->Subscribe([&] { event.reset(); });
    event->Subscribe([&] { ++calls; });
    event->Raise();
    EXPECT_EQ(calls, 1);
    subscription.End();
}

TEST(Guard, DropsTheCallWhenTheOwnerIsGone)
{
    auto owner = std::make_unique<Owner>();
    int answer = 0;
    const Callback<int> onAnswer = Guard(owner.get(), [&](int value) { answer = value; });
    onAnswer(1);
    EXPECT_EQ(answer, 1);
    owner.reset();
    onAnswer(2);
    EXPECT_EQ(answer, 1);
}
