/*
 * Checks how scenes replace each other: the order of callbacks, when names and events change, and
 * what outlives a load. A scene is registered with a function that fills it, and a load asked for
 * by name is carried out in a later frame. Recorders in the scenes write their callbacks to one
 * shared journal, and reading it empties it, so each check sees only what happened since the last.
 */
#include "engine/scene/Scenes.h"

#include <stdexcept>

#include "engine/scene/Template.h"
#include "engine/testing/EngineFixture.h"
#include "tests/engine/scene/Recorder.h"

namespace
{
class ScenesTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        // The journal is static and may hold entries from an earlier test.
        Recorder::Journal();
    }
};

// The order is set only after the component was added. That works because a scene's components are
// created once its fill function is done.
Ref<Recorder> Add(SceneObject& parent, const std::string& name, int order = 0)
{
    auto recorder = parent.AddChild(name).Add<Recorder>(name);
    recorder->Order = order;
    return recorder;
}
} // namespace

TEST_F(ScenesTest, EndTheOldOneBeforeTheNewOneExists)
{
    Scenes::Register("Old",
                     [](SceneObject& scene)
                     {
                         auto a = Add(scene, "a");
                         auto b = Add(scene, "b");
                         // A block resets its sprites while its scene goes.
                         b->Do["destroy"] = [a]
                         {
                             EXPECT_FALSE(a);
                             EXPECT_EQ(a->Name, "a");
                             EXPECT_EQ(Scenes::ActiveName(), "Old");
                             Scenes::Root().AddChild("late").Add<Recorder>("late"); // goes with its scene
                         };
                     });
    Scenes::Register("New",
                     [](SceneObject& scene)
                     {
                         // The old scene is fully gone before the new one is filled: all are
                         // disabled, then destroyed, then freed in reverse order. "late" came
                         // during the destruction and was never created, so it only shows up as
                         // freed.
                         EXPECT_EQ(Recorder::Journal(), "a.disable b.disable a.destroy b.destroy late.free b.free a.free");
                         Add(scene, "view");
                         // Creation comes before any enabling, yet the search already finds a
                         // Recorder.
                         Add(scene, "last", 100)->Do["create"] = [] { EXPECT_TRUE(FindActive<Recorder>()); };
                         // Added last but created first, because of its order of -100.
                         Add(scene, "registry", -100);
                     });
    Scenes::ActiveSceneChanged().Subscribe(
        [](const std::string& from, const std::string& to)
        {
            if (to == "New")
            {
                EXPECT_EQ(from, "Old");
                // The event falls between enabling and starting. Reading the journal here leaves
                // only the starts for the check at the end.
                EXPECT_EQ(Recorder::Journal(),
                          "registry.create view.create last.create registry.enable view.enable last.enable");
            }
        });
    std::string loaded;
    Scenes::SceneLoaded().Subscribe([&](const std::string& name) { loaded += name; });

    Open("Old");
    Recorder::Journal();
    Scenes::Load("New");
    // Load only takes note of the wish; the change comes with the next frame.
    EXPECT_EQ(Scenes::ActiveName(), "Old");
    Frame();
    EXPECT_EQ(Scenes::ActiveName(), "New");
    EXPECT_EQ(loaded, "OldNew");
    EXPECT_EQ(Recorder::Journal(), "registry.start registry.focus view.start view.focus last.start last.focus");
}

TEST_F(ScenesTest, LoadTheOpenSceneAgainFromInsideACallback)
{
    static int fills = 0;
    // A static keeps its value if the test is repeated in the same process.
    fills = 0;
    Scenes::Register("Game",
                     [](SceneObject& scene)
                     {
                         ++fills;
                         auto game = Add(scene, "game");
                         // Only the first filling asks for a reload, or the scene would load
                         // itself again and again.
                         if (fills == 1)
                             game->Do["update"] = [game]
                             {
                                 Scenes::Load("Game");
                                 // The scene that asks stays alive until its callback has
                                 // returned.
                                 EXPECT_TRUE(game);
                             };
                     });
    Open("Game");
    // Open has already run one update, so the load is pending and the next frame carries it out.
    const auto first = Find<Recorder>();
    Frame();
    EXPECT_EQ(fills, 2);
    EXPECT_FALSE(first);
    Frames(2);
    EXPECT_EQ(fills, 2);
}

TEST_F(ScenesTest, AnUnknownNameChangesNothing)
{
    Scenes::Register("Menu", [](SceneObject& scene) { Add(scene, "menu"); });
    Open("Menu");
    const auto menu = Find<Recorder>();
    ExpectError("\"Nowhere\"");
    EXPECT_FALSE(Scenes::Load("Nowhere"));
    Frame();
    EXPECT_TRUE(menu);
    EXPECT_EQ(Scenes::ActiveName(), "Menu");
}

TEST_F(ScenesTest, WhatSurvivesIsFoundFirstAndKeepsRunning)
{
    Scenes::Register("Start",
                     [](SceneObject& scene)
                     {
                         Add(scene, "view");
                         auto sound = Add(scene, "sound");
                         sound->Do["create"] = [sound] { sound->Object().SurviveSceneLoads(); };
                     });
    Scenes::Register("Next", [](SceneObject& scene) { Add(scene, "next"); });
    Open("Start");
    Open("Next");
    const auto sound = FindActive<Recorder>();
    EXPECT_EQ(sound->Name, "sound");
    // One update from each Open: the load neither restarted it nor skipped it.
    EXPECT_EQ(sound->Updates, 2);
    sound->SetEnabled(false);
    // A disabled component is passed over, so the search goes on to the new scene.
    EXPECT_EQ(FindActive<Recorder>()->Name, "next");
}

TEST_F(ScenesTest, ASceneThatThrowsStillRunsWhatItHas)
{
    Scenes::Register("Broken",
                     [](SceneObject& scene)
                     {
                         Add(scene, "half");
                         throw std::runtime_error("no board");
                     });
    ExpectError("no board");
    Open("Broken");
    // What was added before the exception goes through all the usual steps.
    EXPECT_EQ(Recorder::Journal(), "half.create half.enable half.start half.focus");
}
