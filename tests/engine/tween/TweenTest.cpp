/*
 * Checks single tweens: their course over time, their two clocks, their callbacks, and the ways
 * they end, by themselves, by a call, through another tween or with the objects they need. Nothing
 * moves between calls of Step, so each test can change the world at an exact moment and compare
 * position and log afterwards. A silent end leaves no "end" in the log, which is how the tests
 * tell a killed tween from a completed one.
 */
#include <vector>

#include "engine/core/Console.h"
#include "engine/tween/TweenSlot.h"
#include "tests/engine/tween/TweenFixture.h"

using TweenTest = TweenFixture;

TEST_F(TweenTest, MovesInItsTime)
{
    // One number for each half second. At the border between two passes the next one already
    // counts: "restart" shows 0 at second 1, not 100, and reaches 100 only at the very end.
    // Trailing repeated numbers show that the card stays put after the end. InQuad gives 0.5 * 0.5
    // = 0.25 of the way at half time.
    const struct { const char* name; std::function<void(Tween&)> prepare; std::vector<float> everyHalfSecond; } cases[] = {
        {"plain", [](Tween&) {}, {50, 100, 100}},
        {"delay", [](Tween& t) { t.SetDelay(0.5f); }, {0, 50, 100, 100}},
        {"restart", [](Tween& t) { t.SetLoops(2); }, {50, 0, 50, 100, 100}},
        {"back and forth", [](Tween& t) { t.SetLoops(2, true); }, {50, 100, 50, 0, 0}},
        {"odd back and forth", [](Tween& t) { t.SetLoops(3, true); }, {50, 100, 50, 0, 50, 100, 100}},
        {"endless after a delay", [](Tween& t) { t.SetLoops(-1, true).SetDelay(0.5f); }, {0, 50, 100, 50, 0, 50, 100}},
        {"eased", [](Tween& t) { t.SetEase(Ease::InQuad); }, {25, 100}},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        Tween tween = MoveX(100, 1);
        c.prepare(tween);
        tween.Start(player.Get());
        std::vector<float> seen;
        while (seen.size() < c.everyHalfSecond.size())
        {
            Step(0.1f, 5);
            // Rounded, since steps of 0.1 add up with small errors.
            seen.push_back(std::round(X()));
        }
        EXPECT_EQ(seen, c.everyHalfSecond) << c.name;
    }
}

TEST_F(TweenTest, ReadsItsStartWhenItBegins)
{
    MoveX(100, 1).SetDelay(1).SetLoops(2).Start(player.Get());
    RotateBy(card, 720, 1).SetDelay(1).SetEase(Ease::Linear).Start(player.Get());
    Step(0.5f);
    // Still within the delay, so these are the values both tweens begin with at second 1. Half a
    // second later x is 50 + 50 / 2 = 75 and the angle 90 + 360 = 450.
    card->SetPosition({50, 0});
    card->SetLocalAngles({0, 0, 90});
    Step(0.5f);
    Step(0.5f);
    EXPECT_EQ(X(), 75);
    EXPECT_EQ(card->LocalAngles().z, 450);

    Step(0.5f);
    EXPECT_EQ(X(), 50) << "the second pass begins where the first began";
    EXPECT_EQ(card->LocalAngles().z, 810);
}

TEST_F(TweenTest, TellsItsStartEachUpdateAndItsEnd)
{
    MoveX(100, 1).SetDelay(0.5f).OnStart(Log("start")).OnUpdate(Log("update")).OnComplete(Log("end")).Start(player.Get());
    // The delay ends with the second step, which tells the start and the first update. Four more
    // updates follow at 0.75, 1, 1.25 and 1.5, the last together with the end. The remaining four
    // steps must be silent.
    Step(0.25f, 10);
    EXPECT_EQ(log, "start update update update update update end ");
}

TEST_F(TweenTest, HasTwoClocks)
{
    MoveX(100, 1).Start(player.Get());
    MoveYTo(card, 100, 1).SetUnscaled().SetEase(Ease::Linear).Start(player.Get());
    Sequence().AppendCallback(Log("scaled")).Start(player.Get());
    // The first number is the scaled time, the second the unscaled. With no scaled time only y
    // moves, and even a callback at moment 0 of a scaled sequence waits.
    TweenSystem::Step(0, 0.5f);
    EXPECT_EQ(card->Position(), Vector3(0, 50));
    EXPECT_EQ(log, "");
    TweenSystem::Step(0.5f, 0.25f);
    EXPECT_EQ(card->Position(), Vector3(50, 75));
    EXPECT_EQ(log, "scaled ");
}

// Half a second takes 15, 30, 72, 25 or 5 frames. The sum of such float frames may lie just beside
// 0.5, which must not cost a frame or save one. The exact comparison at the end demands the target
// itself, not a value computed close to it.
TEST_F(TweenTest, CompletesExactlyAfterItsTime)
{
    for (const float frame : {1 / 30.0f, 1 / 60.0f, 1 / 144.0f, 0.02f, 0.1f})
    {
        StartAnew();
        const int frames = static_cast<int>(std::lround(0.5f / frame));
        Tween tween = MoveX(0.1f, 0.5f).Start(player.Get());
        Step(frame, frames - 1);
        EXPECT_TRUE(tween.IsRunning()) << frame;
        Step(frame);
        EXPECT_FALSE(tween.IsRunning()) << frame;
        EXPECT_EQ(X(), 0.1f) << frame;
    }
}

// Start itself calls nothing back, not even for a tween that has nothing to do, so the caller
// holds its handle before any callback runs. An endless sequence without length has to end too
// instead of repeating forever within one step.
TEST_F(TweenTest, WithoutLengthCompletesInTheNextStep)
{
    const struct { const char* name; std::function<Tween()> build; } cases[] = {
        {"tween", [this] { return MoveX(100, 0); }},
        {"empty sequence", [] { return Sequence(); }},
        {"endless empty sequence", [] { return Sequence().SetLoops(-1); }},
        {"sequence of a callback", [this] { return Sequence().AppendCallback(Log("x")); }},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        Tween tween = c.build().OnComplete(Log("end")).Start(player.Get());
        EXPECT_TRUE(tween.IsRunning()) << c.name;
        EXPECT_EQ(log, "") << c.name;
        Step(0.01f);
        EXPECT_FALSE(tween.IsRunning()) << c.name;
        EXPECT_TRUE(log.ends_with("end ")) << c.name;
    }
}

// Else the earlier one would go on with a jump once the later one has ended.
TEST_F(TweenTest, TheLaterOneEndsTheEarlier)
{
    MoveX(100, 1).OnComplete(Log("earlier")).Start(player.Get());
    Step(0.25f);
    // The card is at 25 by now, so the new move covers 100 in a second: -25 after half of it, then
    // -50, then -75. The earlier one is dropped without its "end".
    MoveX(-75, 1).OnComplete(Log("later")).Start(player.Get());
    Step(0.5f);
    EXPECT_EQ(X(), -25);
    Step(0.25f);
    EXPECT_EQ(X(), -50);
    Step(0.25f);
    EXPECT_EQ(X(), -75);
    EXPECT_EQ(log, "later ");

    // What changes something else too goes on, and what comes back by itself ends nothing.
    Tween whole = MoveTo(card, Vector3(100, 100), 1).Start(player.Get());
    Step(0.1f);
    MoveYTo(card, 0, 0.5f).Start(player.Get());
    PunchPosition(card, {5, 5}, 0.5f, 4, 1).Start(player.Get());
    Step(0.1f);
    EXPECT_TRUE(whole.IsRunning());
}

TEST_F(TweenTest, AStartReadsItsValueOnceAndASecondOneIsAnError)
{
    Tween running = MoveX(100, 1).Start(player.Get());
    Step(0.5f);
    card->SetPosition({20, 0});
    // Appending takes the running move back to its beginning. Its turn comes at 0.5 with the card
    // at 20, and half of its full second later it stands at 20 + 80 / 2 = 60. Had it kept its
    // first start of 0, it would be at 50.
    Sequence().AppendInterval(0.5f).Append(running).Start(player.Get());
    Step(0.5f);
    Step(0.5f);
    EXPECT_EQ(X(), 60) << "from where it is when its turn comes";

    std::string logged;
    // The second Start throws nothing but logs an error, so the message is caught here. The
    // subscription ends right after the call, since it writes into a local string.
    auto listening = Console::MessageLogged().Subscribe([&](const std::string& text, const std::string&, LogLevel) { logged = text; });
    running.Start(player.Get());
    listening.End();
    EXPECT_NE(logged.find("starts only once"), logged.npos);
}

TEST_F(TweenTest, EndsSilentlyWithWhatItNeeds)
{
    const struct { const char* name; std::function<void()> act; bool goesOn; } cases[] = {
        {"its owner is destroyed", [this] { player->Destroy(); }, false},
        {"its target is destroyed", [this] { card->Destroy(); }, false},
        {"its target goes back to the pool", [this] { World::ReturnedToPool().Raise(*card); }, false},
        {"its target's parent goes back to the pool", [this] { World::ReturnedToPool().Raise(Scenes::Root()); }, false},
        {"its owner is deactivated", [this] { player->Object().SetActive(false); }, true},
        {"its target is deactivated", [this] { card->SetActive(false); }, true},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        Tween tween = MoveX(100, 1).OnUpdate(Log("update")).OnComplete(Log("end")).Start(player.Get());
        // Taken before the act, so that the end can also be seen through the handle after the
        // destruction is finished. The tween itself is asked at once, before any step.
        const auto handle = tween.Handle();
        c.act();
        EXPECT_EQ(tween.IsRunning(), c.goesOn) << c.name;
        Step(0.5f);
        World::FinishDestruction();
        EXPECT_EQ(handle.IsRunning(), c.goesOn) << c.name;
        Step(0.5f);
        // Two steps of half a second give two updates. Where the tween ends, neither an update nor
        // the end may be told.
        EXPECT_EQ(log, c.goesOn ? "update update end " : "") << c.name;
    }
}

TEST_F(TweenTest, KillStopsAndCompleteJumpsToTheEnd)
{
    // The results are read without another step, so Kill and Complete have to work at once. An
    // endless tween has no end to jump to: it stays at 50 and tells nothing. A component stands
    // for the object it sits on, so a Player added to the card reaches the card's tween, while the
    // one on another object does not.
    const struct { const char* name; int loops; std::function<void(Tween&)> act; float x; const char* log; } cases[] = {
        {"kill", 1, [](Tween& t) { t.Kill(); }, 50, ""},
        {"complete", 1, [](Tween& t) { t.Complete(); }, 100, "end "},
        {"complete twice", 1, [](Tween& t) { t.Complete(), t.Complete(); }, 100, "end "},
        {"complete an endless one", -1, [](Tween& t) { t.Complete(); }, 50, ""},
        {"kill by target", 1, [this](Tween&) { KillTweensOf(card.Get()); }, 50, ""},
        {"complete by target", 1, [this](Tween&) { CompleteTweensOf(card.Get()); }, 100, "end "},
        {"complete by a component of the target", 1, [this](Tween&) { CompleteTweensOf(card->Add<Player>().Get()); }, 100, "end "},
        {"complete by another target", 1, [this](Tween&) { CompleteTweensOf(player.Get()); }, 50, ""},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        Tween tween = MoveX(100, 1).SetLoops(c.loops).OnComplete(Log("end")).Start(player.Get());
        Step(0.5f);
        c.act(tween);
        EXPECT_EQ(X(), c.x) << c.name;
        EXPECT_EQ(log, c.log) << c.name;
    }
}

TEST_F(TweenTest, CallbacksMayEndAnyTween)
{
    Tween first, second, third;
    // All three end in the same step, and the act comes from the update of the second, between the
    // other two. What is killed stays out of the log, and what is completed early is logged at
    // that point and not again. The thousand new tweens arrive while the step is still going
    // through the running ones. A callback that throws does not end its tween.
    const struct { const char* name; std::function<void()> act; const char* log; } cases[] = {
        {"kill itself", [&] { second.Kill(); }, "first act third "},
        {"complete itself", [&] { second.Complete(); }, "first act second third "},
        {"kill one that is still to come", [&] { third.Kill(); }, "first act second "},
        {"complete one that is still to come", [&] { third.Complete(); }, "first act third second "},
        {"kill one that has ended", [&] { first.Kill(); }, "first act second third "},
        {"start another", [&] { Wait(0).OnComplete(Log("fourth")).Start(player.Get()); }, "first act second third fourth "},
        {"start very many", [&] { for (int i = 0; i < 1000; ++i) Wait(1).Start(player.Get()); }, "first act second third "},
        {"destroy the owner", [&] { player->Destroy(); }, "first act "},
        {"throw", [&] { throw std::runtime_error("thrown by a test"); }, "first act second third "},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        bool hasActed = false;
        const auto act = [&]
        {
            // Completing the second tween from its own update may bring another update. The flag
            // is set before the act runs, so the act cannot call itself again.
            if (std::exchange(hasActed, true))
                return;
            Log("act")();
            c.act();
        };
        first = Wait(1).OnComplete(Log("first")).Start(player.Get());
        second = Wait(1).OnUpdate(act).OnComplete(Log("second")).Start(player.Get());
        third = Wait(1).OnComplete(Log("third")).Start(player.Get());
        Step(1);
        // A tween started during a step has its turn in the next one, so "fourth" needs this
        // second step.
        Step(0.1f);
        EXPECT_EQ(log, c.log) << c.name;
    }
}

// Unlike a throwing callback, a throwing setter ends its tween, and without "broken" in the log.
// The move that was started after it still gets its full step.
TEST_F(TweenTest, EndsWhenItsSetterThrows)
{
    Tween broken = TweenFloat(nullptr, 0, 1, 1, [](float) { throw std::runtime_error("thrown by a test"); });
    broken.OnComplete(Log("broken")).Start(player.Get());
    MoveX(100, 1).OnComplete(Log("sound")).Start(player.Get());
    Step(1);
    EXPECT_FALSE(broken.IsRunning());
    EXPECT_EQ(log, "sound ");
}

TEST_F(TweenTest, CountsInWholeNumbers)
{
    std::vector<int> seen;
    // Floats of this size lie 128 apart, so a count that passed through them could not show a
    // difference of 5. The setter gets three values in two steps, because the start value is told
    // as well.
    TweenInt(nullptr, 2000000001, 2000000011, 1, [&](int value) { seen.push_back(value); })
        .SetEase(Ease::Linear)
        .Start(player.Get());
    Step(0.5f, 2);
    EXPECT_EQ(seen, (std::vector{2000000001, 2000000006, 2000000011}));
}

TEST_F(TweenTest, ASlotHoldsOneTweenAtATime)
{
    TweenSlot slot(player.Get());
    slot.Start(MoveX(100, 1).OnComplete([&]
    {
        // The slot is already free when the callback runs, which lets the callback start the next
        // tween in it.
        log += slot.IsRunning() ? "held " : "free ";
        slot.Start(MoveX(0, 1));
    }));
    // The slot is taken, so this move is refused instead of replacing the first: X reaches 100 and
    // "dropped" is never logged.
    slot.Start(MoveX(-100, 1).OnComplete(Log("dropped")));
    Step(1);
    EXPECT_EQ(X(), 100);
    EXPECT_EQ(log, "free ");
    EXPECT_TRUE(slot.IsRunning());

    Step(0.5f);
    slot.Stop();
    Step(0.5f);
    EXPECT_FALSE(slot.IsRunning());
    // The move that the callback started went from 100 halfway to 0. After Stop the card stays
    // there.
    EXPECT_EQ(X(), 50);
}
