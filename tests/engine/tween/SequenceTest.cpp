/*
 * Plays sequences in simulated time and compares a text log, or the card's position, scale and
 * angle, with what a timeline worked out by hand gives. Most tests are tables: StartAnew clears
 * the world and the log, a builder makes a fresh tween, Step moves the clock, then the log is
 * compared. Running the same table with tiny and huge frames shows that the order of calls and the
 * values depend on the moments in the sequence and not on the frame length.
 */
#include <vector>

#include "engine/tween/TweenSlot.h"
#include "tests/engine/tween/TweenFixture.h"

using SequenceTest = TweenFixture;

// Whatever the frames are like, and also when it is completed at once.
TEST_F(SequenceTest, CallsEverythingOnceAndInOrder)
{
    // Builders rather than finished tweens, because a tween starts only once and each frame length
    // needs a new one. The builders capture the fixture, so they use the card and log that
    // StartAnew has just renewed.
    const struct { const char* name; std::function<Tween()> build; const char* log; } cases[] = {
        {"appended and joined",
         [&]
         {
             // Join begins with the step before it: a and b both run from 0 to 1, the interval
             // lasts until 2, x is called there and c runs from 2 to 3.
             return Sequence().Append(Second("a")).Join(Second("b"))
                 .AppendInterval(1).AppendCallback(Log("x")).Append(Second("c"));
         },
         "a( b( a) b) x c( c) "},
        {"inserted out of order",
         [&]
         {
             // Sorted by moment: b begins at 0, y at 0.5, a begins at 0.75, b ends at 1, x at 1.5,
             // a ends at 1.75.
             return Sequence().InsertCallback(1.5f, Log("x")).InsertCallback(0.5f, Log("y"))
                 .Insert(0.75f, Second("a")).Insert(0, Second("b"));
         },
         "b( y a( b) x a) "},
        {"at one moment in order of insertion",
         [&]
         {
             // Four things fall on second 1, and the order of insertion decides: x, the beginning
             // of b, the end of a, y. An end has no precedence over a beginning.
             return Sequence().InsertCallback(1, Log("x")).Insert(1, Second("b"))
                 .Insert(0, Second("a")).InsertCallback(1, Log("y"));
         },
         "a( x b( a) y b) "},
        {"at one moment, though 0.3 + 0.4 is no exact 0.7",
         [&]
         {
             // A sum of floats may miss 0.7 by a hair. Compared exactly, y could then come before
             // x although it was inserted later, so moments this close have to count as one.
             return Sequence().AppendInterval(0.3f).AppendInterval(0.4f).AppendCallback(Log("x"))
                 .InsertCallback(0.7f, Log("y"));
         },
         "x y "},
        {"sequences inside sequences, in time order",
         [&]
         {
             // The first inner sequence calls at 0.5 and 1.5, the second, shifted by 0.25, at 0.25
             // and 0.75. The outer one has to interleave them instead of finishing one inner
             // sequence before the other.
             return Sequence()
                 .Insert(0, Sequence().AppendInterval(0.5f).AppendCallback(Log("2")).AppendInterval(1).AppendCallback(Log("4")))
                 .Insert(0.25f, Sequence().AppendCallback(Log("1")).AppendInterval(0.5f).AppendCallback(Log("3")));
         },
         "1 2 3 4 "},
        {"again in every pass",
         [&] { return Sequence().AppendCallback(Log("x")).Append(Second("a")).SetLoops(3).SetDelay(0.5f); },
         "x a( a) x a( a) x a( a) "},
        {"passes inside passes",
         [&]
         {
             // The inner passes call x at 0.25 and 0.5, then y follows at 0.5. The outer sequence
             // repeats the whole, inner passes included.
             return Sequence().Append(Sequence().AppendInterval(0.25f).AppendCallback(Log("x")).SetLoops(2))
                 .AppendCallback(Log("y")).SetLoops(2);
         },
         "x x y x x y "},
        {"there and back",
         [&]
         {
             // The pass lasts 1.5 seconds, so the way back meets moment 1 at second 2 and moment 0
             // at second 3. Within one moment the order of insertion holds backwards too: a begins
             // before y, and x comes before the end of a.
             return Sequence().AppendCallback(Log("x")).Append(Second("a"))
                 .AppendCallback(Log("y")).AppendInterval(0.5f).SetLoops(2, true);
         },
         "x a( a) y a( y x a) "},
        {"passes without length",
         [&] { return Sequence().AppendCallback(Log("x")).SetLoops(3); },
         "x x x "},
        {"an endless one inside plays once",
         [&] { return Sequence().Append(Second("a").SetLoops(-1)).AppendCallback(Log("x")); },
         "a( a) x "},
    };
    for (const auto& c : cases)
    {
        // A frame of 100 seconds swallows any of these sequences whole, passes included, and still
        // has to make every call in order.
        for (const float frame : {0.01f, 0.1f, 0.33f, 100.0f})
        {
            StartAnew();
            Tween tween = c.build().OnComplete(Log("end")).Start(player.Get());
            // The longest case takes 3.5 seconds, 350 steps of 0.01. The limit of 2000 makes a
            // sequence that never ends fail the comparison instead of hanging the test.
            for (int i = 0; i < 2000 && tween.IsRunning(); ++i)
                Step(frame);
            EXPECT_EQ(log, std::string(c.log) + "end ") << c.name << ", frames of " << frame;
        }
        StartAnew();
        // Completed right after its start, before any step, so all the calls have to come from
        // Complete itself.
        c.build().OnComplete(Log("end")).Start(player.Get()).Complete();
        EXPECT_EQ(log, std::string(c.log) + "end ") << c.name << ", completed";
    }
}

// One row is expected for each full second, however many frames led there. Where a pass ends and
// another follows, the row shows the beginning of the next: in "restart" x is 0 again at second 2,
// and the scale is back at 1.
TEST_F(SequenceTest, ShowsTheSameValuesWhateverTheFrames)
{
    const auto grow = [&](float scale) { return ScaleTo(card, scale, 1).SetEase(Ease::Linear); };
    const struct { const char* name; std::function<Tween()> build; std::vector<Vector3> everySecond; } cases[] = { // x, scale, angle
        {"one after the other", [&] { return Sequence().Append(MoveX(100, 1)).Append(MoveX(0, 1)).Join(grow(3)); },
         {{100, 1, 0}, {0, 3, 0}}},
        {"restart", [&] { return Sequence().Append(MoveX(100, 1)).Append(grow(3)).SetLoops(2); },
         {{100, 1, 0}, {0, 1, 0}, {100, 1, 0}, {100, 3, 0}}},
        {"there and back", [&] { return Sequence().Append(grow(2)).Append(grow(5)).Join(MoveX(100, 1)).SetLoops(2, true); },
         {{0, 2, 0}, {100, 5, 0}, {0, 2, 0}, {0, 1, 0}}},
        {"the later beginning wins", [&] { return Sequence().Insert(1, MoveX(300, 2)).Insert(0, MoveX(100, 3)); },
         {{33, 1, 0}, {167, 1, 0}, {300, 1, 0}}},
        {"relative ones begin where the others are", [&]
         {
             // The third turn begins at 1.5, where the second has reached 135. At second 2 it is
             // halfway, 135 + 45 = 180, which is also where the second one ends.
             const auto turn = [&] { return RotateBy(card, 90, 1).SetEase(Ease::Linear); };
             return Sequence().Append(turn()).Append(turn()).Insert(1.5f, turn());
         }, {{0, 1, 90}, {0, 1, 180}}},
    };
    for (const auto& c : cases)
        for (const float frame : {0.01f, 0.25f, 1.0f})
        {
            StartAnew();
            c.build().Start(player.Get());
            for (const Vector3& expected : c.everySecond)
            {
                // Rounded, since 1 / 0.01f need not be exactly 100 and cutting it off could lose a
                // frame.
                Step(frame, static_cast<int>(std::lround(1 / frame)));
                const Vector3 seen(std::round(X()), card->LocalScale().x, card->LocalAngles().z);
                EXPECT_LT(Distance(seen, expected), 0.01f) << c.name << ", frames of " << frame << ": " << seen.x << " " << seen.y << " " << seen.z;
            }
        }
}

TEST_F(SequenceTest, CallbacksMayEndAnything)
{
    // Declared before the table because its lambdas hold them by reference. They are assigned anew
    // for each run, and the lambdas then act on the current tweens.
    Tween whole, later;
    // The act falls on second 1, between the end of a and x. Kill and a destroyed owner silence
    // the rest, the end included. Complete still makes the remaining calls, each once. A thrown
    // int, which is no std::exception, must not stop the sequence either.
    const struct { const char* name; std::function<void()> act; const char* log; } cases[] = {
        {"kill the sequence", [&] { whole.Kill(); }, "a( a) act "},
        {"complete the sequence", [&] { whole.Complete(); }, "a( a) act x b( b) end "},
        {"kill a part", [&] { later.Kill(); }, "a( a) act x end "},
        {"complete a part", [&] { later.Complete(); }, "a( a) act b( b) x end "},
        {"destroy the owner", [&] { player->Destroy(); }, "a( a) act "},
        {"throw", [] { throw 5; }, "a( a) act x b( b) end "},
    };
    for (const auto& c : cases)
        for (const float frame : {0.1f, 10.0f})
        {
            StartAnew();
            later = Second("b");
            // "act" is logged before the act itself, so whatever the act sets off stands behind it
            // in the log.
            whole = Sequence().Append(Second("a")).AppendCallback([&] { Log("act")(), c.act(); }).AppendCallback(Log("x")).Append(later);
            whole.OnComplete(Log("end")).Start(player.Get());
            Step(frame, 30);
            EXPECT_EQ(log, c.log) << c.name << ", frames of " << frame;
        }
}

// The part fills the first second of a pass, and x follows it. Whatever happens to the part at
// 0.5, its second still passes: x comes at 1 and at 2, never earlier, and the second pass keeps
// the gap as well.
TEST_F(SequenceTest, LosesNoTimeWithADeadPart)
{
    const struct { const char* name; std::function<void(Tween&)> act; } cases[] = {
        {"nothing", [](Tween&) {}},
        {"killed", [](Tween& t) { t.Kill(); }},
        {"completed", [](Tween& t) { t.Complete(); }},
        {"target destroyed", [&](Tween&) { card->Destroy(); }},
        {"target back in the pool", [&](Tween&) { World::ReturnedToPool().Raise(*card); }},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        Tween part = MoveX(100, 1);
        Sequence().Append(part).AppendCallback(Log("x")).SetLoops(2).OnComplete(Log("end")).Start(player.Get());
        Step(0.5f);
        c.act(part);
        World::FinishDestruction();
        Step(0.25f);
        EXPECT_EQ(log, "") << c.name;
        Step(0.25f);
        EXPECT_EQ(log, "x ") << c.name;
        Step(0.5f);
        EXPECT_EQ(log, "x ") << c.name;
        Step(0.5f);
        EXPECT_EQ(log, "x x end ") << c.name;
    }
}

TEST_F(SequenceTest, TakesOverAStartedTweenWhichItsSlotKeeps)
{
    TweenSlot slot(player.Get());
    Tween move = slot.Start(MoveX(100, 1).OnStart(Log("(")).OnComplete(Log(")")));
    // Append takes the running move out of its own time: it now waits for second 1 and runs until
    // 2, then again from 3 to 4. The slot goes on counting it as running between the passes, and
    // is free only when the sequence has ended.
    Sequence().AppendInterval(1).Append(move).SetLoops(2).Start(player.Get());

    Step(0.5f);
    EXPECT_EQ(X(), 0);
    EXPECT_TRUE(slot.IsRunning());
    Step(0.5f, 3);
    EXPECT_EQ(log, "( ) ");
    EXPECT_TRUE(slot.IsRunning()) << "it runs once more";
    Step(0.5f, 4);
    EXPECT_EQ(log, "( ) ( ) ");
    EXPECT_FALSE(slot.IsRunning());
}

// An empty sequence ends in the next step, not in Start, which leaves time to fill it.
TEST_F(SequenceTest, TakesStepsAfterItsStart)
{
    Sequence sequence;
    sequence.OnComplete(Log("end")).Start(player.Get());
    // The lambda holds a copy of the handle, and the copy leads to the same sequence. It appends b
    // at second 1, just as the sequence would end, and so prolongs it to 2.
    sequence.Append(Second("a")).AppendCallback([&, sequence]() mutable { sequence.Append(Second("b")); });
    EXPECT_EQ(sequence.Duration(), 1);
    Step(0.5f, 4);
    EXPECT_EQ(log, "a( a) b( b) end ");
}

TEST_F(SequenceTest, RefusesATweenThatIsElsewhere)
{
    Sequence inner, outer;
    const Tween step = Second("a");
    // Refused are a step that is already inside, the sequence itself, a step that an inner
    // sequence holds and, below, an outer sequence put into its own part, which would make a
    // circle. What remains lasts one second: had the step been taken twice, "end" would not come
    // by then.
    inner.Append(step).Append(step).Append(inner);
    outer.Append(inner).Append(step);
    inner.Append(outer);
    outer.OnComplete(Log("end")).Start(player.Get());
    Step(1);
    EXPECT_EQ(log, "a( a) end ");
}

TEST_F(SequenceTest, DroppedBeforeItsStartEndsWhatItHeld)
{
    TweenSlot slot(player.Get());
    // The sequence is a temporary that nobody starts, so it is gone after this line. The move it
    // took over ends with it and does not return to running by itself, or X would reach 100.
    Sequence().Append(slot.Start(MoveX(100, 1)));
    EXPECT_FALSE(slot.IsRunning());
    Step(1);
    EXPECT_EQ(X(), 0);
}

// Callbacks of different tweens too: cards that land in one long frame lie in the right order.
TEST_F(SequenceTest, DifferentTweensKeepTheOrderOfTheirMoments)
{
    // Started out of order on purpose. One step covers all four moments, and the calls have to be
    // sorted across tweens: 0.1, 0.2, then the two at 0.3, where the tween that was started
    // earlier comes first.
    Wait(0.3f).OnComplete(Log("3")).Start(player.Get());
    Wait(0.1f).OnComplete(Log("1")).Start(player.Get());
    Sequence().AppendInterval(0.2f).AppendCallback(Log("2")).AppendInterval(0.1f).AppendCallback(Log("4")).Start(player.Get());
    Step(0.33f);
    EXPECT_EQ(log, "1 2 3 4 ");
}
