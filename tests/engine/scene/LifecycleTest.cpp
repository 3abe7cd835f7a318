/*
 * Checks when components get their callbacks, in which order, and that the frame goes on whatever
 * a callback does. Recorder writes each callback to a journal as "name.callback" and then runs
 * what a test put into Do under that callback's name. Reading the journal empties it, so each
 * comparison covers just what happened since the last reading. Frame and FrameLoop drive
 * everything, and destroyed objects last until the end of a frame.
 */
#include <stdexcept>

#include "engine/scene/Template.h"
#include "engine/testing/EngineFixture.h"
#include "tests/engine/scene/Recorder.h"

namespace
{
class LifecycleTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        // Throws away what an earlier test may have left in the journal.
        Recorder::Journal();
    }

    Ref<Recorder> Add(const std::string& name, SceneObject& parent = Scenes::Root())
    {
        return parent.AddChild(name).Add<Recorder>(name);
    }
};
} // namespace

TEST_F(LifecycleTest, RunsInOrder)
{
    auto a = Add("a");
    // Create and enable run within Add; start and focus wait for the next frame.
    EXPECT_EQ(Recorder::Journal(), "a.create a.enable");
    EXPECT_EQ(a->Updates, 0);
    Frame();
    EXPECT_EQ(Recorder::Journal(), "a.start a.focus");
    EXPECT_EQ(a->Updates, 1);

    a->Object().SetActive(false);
    a->Object().SetActive(true);
    a->SetEnabled(false);
    EXPECT_EQ(Recorder::Journal(), "a.disable a.enable a.disable");
    Frame();
    EXPECT_EQ(a->Updates, 1);
    a->SetEnabled(true);
    Frame();
    EXPECT_EQ(a->Updates, 2);

    Recorder::Journal();
    a->Object().Destroy();
    // The reference turns false at once, but the memory stays until the frame's end, so a use
    // still works. After that a use throws MissingReference.
    EXPECT_FALSE(a);
    EXPECT_EQ(a->Name, "a") << "still usable in this frame";
    EXPECT_EQ(Recorder::Journal(), "");
    Frame();
    EXPECT_EQ(Recorder::Journal(), "a.disable a.destroy a.free");
    EXPECT_THROW(a->Updates++, MissingReference);
}

TEST_F(LifecycleTest, WhatIsPlacedInactiveIsCreatedAtItsFirstActivation)
{
    SceneObject& room = Scenes::Root().AddChild("room");
    room.SetActive(false);
    auto a = Add("a", room);
    auto b = Add("b", a->Object());
    a->SetEnabled(false);
    b->Object().SetActive(false);
    Frame();
    EXPECT_EQ(Recorder::Journal(), "");

    room.SetActive(true);
    // The component a is disabled and so is created but not enabled, while b, on an inactive
    // object, does not even get its create.
    EXPECT_EQ(Recorder::Journal(), "a.create");
    b->Object().SetActive(true);
    EXPECT_EQ(Recorder::Journal(), "b.create b.enable");
    a->SetEnabled(true);
    EXPECT_EQ(Recorder::Journal(), "a.enable");
}

TEST_F(LifecycleTest, WhatNeverWasActiveEndsWithoutCallbacks)
{
    SceneObject& room = Scenes::Root().AddChild("room");
    room.SetActive(false);
    Add("a", room);
    room.Destroy();
    // Activating what is already destroyed must not bring it to life: only the memory is freed,
    // with no create before it.
    room.SetActive(true);
    Frame();
    EXPECT_EQ(Recorder::Journal(), "a.free");
}

TEST_F(LifecycleTest, AllDisablesComeBeforeAllDestroysAndMemoryGoesLast)
{
    auto a = Add("a");
    Add("b", a->Object());
    auto c = Add("c");
    auto later = Add("later");
    // Destroyed inside these callbacks: the same round.
    c->Do["disable"] = [&] { later->Object().Destroy(); };
    // A use of what has already ended still works.
    c->Do["destroy"] = [&] { EXPECT_EQ(a->Name, "a"); };
    Frame();
    Recorder::Journal();

    a->Object().Destroy();
    // Ends the component alone, not its object, and still falls into the same round as a and b.
    c->Destroy();
    Frame();
    const std::string journal = Recorder::Journal();
    // Compares everything up to c.free, so that must be the first free and come after the last
    // destroy. The order of the other frees is left open.
    EXPECT_EQ(journal.substr(0, journal.find(" c.free")),
              "a.disable b.disable c.disable later.disable a.destroy b.destroy c.destroy later.destroy");
}

TEST_F(LifecycleTest, WhatComesToLifeInACallbackStartsBeforeItIsDrawn)
{
    auto a = Add("a");
    Frame();
    Recorder::Journal();
    Ref<Recorder> b;
    a->Do["update"] = [&]
    {
        if (!b)
            b = Add("b");
    };
    // b was made during this frame's update and has started, but its own updates begin with the
    // next frame.
    a->Do["late"] = [&] { EXPECT_EQ(b->Updates, 0); };
    Frame();
    EXPECT_EQ(Recorder::Journal(), "b.create b.enable b.start b.focus");
    // Without this, the check above would fail in the next frame, when b has been updated.
    a->Do.clear();
    Frame();
    EXPECT_EQ(b->Updates, 1);
}

// Whatever a callback does to the tree, the frame goes on and everyone else gets their turn.
TEST_F(LifecycleTest, CallbacksMayChangeTheTree)
{
    for (const char* callback : {"create", "enable", "start", "focus", "fixed", "update", "late", "disable", "destroy", "unfocus"})
    {
        const struct
        {
            const char* name;
            std::function<void(Recorder&)> act;
        } actions[] = {
            {"destroys itself", [](Recorder& self) { self.Object().Destroy(); }},
            {"destroys its component", [](Recorder& self) { self.Destroy(); }},
            {"deactivates itself", [](Recorder& self) { self.Object().SetActive(false); }},
            {"goes off and on", [](Recorder& self) { self.Object().SetActive(false), self.Object().SetActive(true); }},
            {"adds a component", [](Recorder& self) { self.Object().Add<Recorder>("new"); }},
            {"adds many objects",
             [](Recorder& self)
             {
                 // So many additions make the parent's list of children grow while the frame may
                 // be going through it.
                 for (int i = 0; i < 50; ++i)
                     self.Object().Parent()->AddChild("new").Add<Recorder>("new");
             }},
            {"destroys its parent", [](Recorder& self) { self.Object().Parent()->Destroy(); }},
            {"moves away", [](Recorder& self) { self.Object().SetParent(Scenes::Root().AddChild("other")); }},
            {"survives", [](Recorder& self) { self.Object().SurviveSceneLoads(); }},
            {"throws", [](Recorder&) { throw std::runtime_error("on purpose"); }},
        };
        for (const auto& action : actions)
        {
            SCOPED_TRACE(std::string(callback) + ": " + action.name);
            if (std::string(action.name) == "throws")
                ExpectError("on purpose");

            SceneObject& room = Scenes::Root().AddChild("room");
            // The room stays inactive until Do is filled; otherwise create and enable would be
            // over before the action is in place.
            room.SetActive(false);
            auto first = Add("first", room);
            auto neighbour = Scenes::Root().AddChild("neighbour").Add<Recorder>("neighbour");
            bool isDone = false;
            // A plain pointer, since first turns false as soon as the object is destroyed, while
            // callbacks such as disable and destroy still follow.
            first->Do[callback] = [&, self = first.Raw()]
            {
                // Acts only once. Going off and on inside enable would otherwise call enable again
                // without end.
                if (!std::exchange(isDone, true))
                    action.act(*self);
            };

            room.SetActive(true);
            // These frames bring about start, focus, fixed, update and late. The calls after them
            // provoke unfocus, disable and destroy, if first still exists.
            Frames(3);
            const int updates = neighbour->Updates;
            FrameLoop::LoseFocus();
            FrameLoop::RegainFocus();
            if (first)
                first->Object().SetActive(false);
            // Asked again because the disable callback just above may have destroyed it.
            if (first)
                first->Object().Destroy();
            Frames(2);
            EXPECT_TRUE(isDone);
            // One update for each of the two frames: the neighbour neither misses a turn nor gets
            // one twice.
            EXPECT_EQ(neighbour->Updates, updates + 2);
            neighbour->Object().Destroy();
            Frame();
        }
    }
}

TEST_F(LifecycleTest, BuildHoldsTheCreateCallbacksBack)
{
    const Template inner{"inner", [](SceneObject& parent) { return parent.AddChild("inner").Add<Recorder>("inner"); }};
    const Template outer{"outer",
                         [&](SceneObject& parent)
                         {
                             SceneObject& object = parent.AddChild("outer");
                             Build(inner, object);
                             EXPECT_EQ(Recorder::Journal(), "") << "waits for the outermost";
                             auto recorder = object.Add<Recorder>("outer");
                             object.AddChild("hidden").Add<Recorder>("hidden")->Object().SetActive(false);
                             return recorder;
                         }};

    const auto built = Build<Recorder>(outer, Scenes::Root());
    EXPECT_EQ(built->Name, "outer");
    // All creates come before the enables, and the outer one is first although the inner was added
    // earlier: the order follows the tree. The hidden one was inactive when the build ended and
    // got no callback.
    EXPECT_EQ(Recorder::Journal(), "outer.create inner.create outer.enable inner.enable");
    Frame();
    EXPECT_EQ(Recorder::Journal(), "outer.start outer.focus inner.start inner.focus");
}

TEST_F(LifecycleTest, ATemplateThatThrowsLeavesNothingBehind)
{
    const Template broken{"broken",
                          [](SceneObject& parent) -> SceneObject&
                          {
                              parent.AddChild("half").Add<Recorder>("half");
                              throw std::runtime_error("no picture");
                          }};
    EXPECT_THROW(Build(broken, Scenes::Root()), std::runtime_error);
    // The half-built child is gone from the root at once, while its memory waits for the end of a
    // frame. It was never created, so half.free is its only entry below.
    EXPECT_EQ(Scenes::Root().ChildCount(), 0);
    EXPECT_THROW(Build(Template(), Scenes::Root()), std::logic_error);

    Add("a");
    Frame();
    EXPECT_EQ(Recorder::Journal(), "a.create a.enable a.start a.focus half.free");
}

TEST_F(LifecycleTest, AppFocusAndPauseAlternate)
{
    auto a = Add("a");
    Frame();
    Recorder::Journal();

    FrameLoop::LoseFocus();
    FrameLoop::LoseFocus();
    Add("b");
    Frame();
    // The second LoseFocus adds nothing. As b starts while the focus is away, it gets no focus
    // callback until RegainFocus.
    EXPECT_EQ(Recorder::Journal(), "a.unfocus b.create b.enable b.start") << "frames go on without focus";

    FrameLoop::EnterBackground();
    FrameLoop::EnterBackground();
    Frame();
    // One update from the first frame and one from the frame without focus; the frame asked for in
    // the background does not run.
    EXPECT_EQ(a->Updates, 2) << "no frames while away";
    FrameLoop::EnterForeground(Now());
    FrameLoop::RegainFocus();
    // Coming to the foreground only resumes; the focus returns with a call of its own.
    EXPECT_EQ(Recorder::Journal(), "a.pause b.pause a.resume b.resume a.focus b.focus");
}
