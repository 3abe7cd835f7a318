/*
 * Runs the effects that follow a clear in a small scene and looks at what is on screen after given
 * times. BlockClearWaves makes blocks vanish in waves from a centre, with stars; BlockMatchPopups
 * shows the words and counts for combos and streaks. The fixture opens the scene anew for each of
 * its tests, while the timing of the waves is also checked on its own. The tests step time by
 * hand, so the order of calls and steps is part of what they check.
 */
#include "engine/render/SpriteView.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/VibrationController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"
#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"

namespace
{
const SceneDefinition Scene{"BlockFeedbackTest", [](SceneObject& scene)
{
    scene.AddChild("Registry").Add<ControllerManager>()->Add(&ControllerManager::VibrationController);
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({10.8f, 19.2f});
    scene.AddChild("Waves").Add<BlockClearWaves>();
    ui::Canvas(scene, "Popups", camera)->Object().Add<BlockMatchPopups>();
}};

class FeedbackTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Open("BlockFeedbackTest");
    }

    // Counts just the components on active objects, so an effect that was switched off is as good
    // as gone.
    template <class T>
    static int Count()
    {
        int count = 0;
        for (const auto& found : Scenes::Root().FindAllInChildren<T>())
            count += found->Object().IsActive();
        return count;
    }
};
} // namespace

TEST(BlockClearWavesTest, SpreadFromTheCentre)
{
    std::vector<Vector2> row;
    for (int column = 0; column < 9; ++column)
        row.push_back(Vector2{1.1398f * static_cast<float>(column), 3});
    // Neighbouring waves are 0.032 seconds apart. The outer blocks, four columns from the middle,
    // start at 4 * 0.032 = 0.128, and both sides run alike.
    const std::vector<float> times = BlockClearWaves::TimesFrom(row[4], row);
    const std::vector<float> expected{0.128f, 0.096f, 0.064f, 0.032f, 0, 0.032f, 0.064f, 0.096f, 0.128f};
    ASSERT_EQ(times.size(), expected.size());
    for (std::size_t i = 0; i < times.size(); ++i)
        EXPECT_NEAR(times[i], expected[i], 1e-6f) << i;
}

TEST_F(FeedbackTest, ABlockVanishesOnceWithAStarForEachMatch)
{
    const BlockClearWaves::Block inTwoMatches{"blast/block_blue", {0, 0}};
    const BlockClearWaves::Block farAway{"blast/block_blue", {5, 0}};
    // The same block is handed over twice, as one that belongs to a row and a column would be. It
    // must be drawn once but give two stars.
    const Tween waves = Find<BlockClearWaves>()->ClearBlocks({0, 0}, {inTwoMatches, farAway, inTwoMatches});
    EXPECT_EQ(Count<SpriteView>(), 2);
    Frame(0.01);
    EXPECT_EQ(Count<ParticleSpawner>(), 2);
    EXPECT_TRUE(waves.IsRunning());
    Frame(0.03);
    // 0.04 seconds have passed. The far block makes up the second wave, due at 0.032, although it
    // is 5 units away: empty distance between waves costs no time.
    EXPECT_EQ(Count<ParticleSpawner>(), 3);
    // The tween ends when the last wave starts, not when its blocks are gone. Whoever waits for it
    // goes on while they still vanish.
    EXPECT_FALSE(waves.IsRunning()) << "the last wave has begun";
    Frame(0.03);
    // At 0.07 seconds the first block is gone and the far one, which began later, is still there;
    // by 0.1 it has gone too.
    EXPECT_EQ(Count<SpriteView>(), 1);
    Frame(0.03);
    EXPECT_EQ(Count<SpriteView>(), 0);
    Advance(1);
    EXPECT_EQ(Count<ParticleSpawner>(), 0);
}

TEST_F(FeedbackTest, AComboGoesBeforeAStreak)
{
    const struct
    {
        const char* name;
        int matches;
        int streak;
        const char* word;
        // A combo counts the rows of this clear, a streak the clears in a row. With two rows on
        // the third clear the combo wins and shows 2, not 3.
        const char* count;
    } cases[] = {{"two rows, third clear", 2, 3, "Combo", "2"}, {"one row, twelfth clear", 1, 12, "Streak", "12"}, {"one row", 1, 1, "", ""}};
    for (const auto& c : cases)
    {
        Find<BlockMatchPopups>()->ShowClear(c.matches, c.streak, {0, 2});
        Advance(0.5);
        EXPECT_EQ(Sees("Combo"), c.word == std::string("Combo")) << c.name;
        EXPECT_EQ(Sees("Streak"), c.word == std::string("Streak")) << c.name;
        EXPECT_EQ(Sees(std::string("×") + c.count), *c.count != 0) << c.name;
        // After 1.5 seconds in all the words must be gone, which also leaves the screen free for
        // the next case.
        Advance(1);
        EXPECT_FALSE(Sees("Combo") || Sees("Streak")) << c.name;
    }
}

TEST_F(FeedbackTest, OtherWordsStandBelowTheBestScore)
{
    const auto popups = Find<BlockMatchPopups>();
    EXPECT_EQ(popups->BelowBestScore({1, 2}), Vector2(1, 2));
    popups->ShowBestScore();
    // While the best score shows, a word meant for y = 2 is sent below -3. One that is already
    // lower, at -4, stays where it is, and after 1.6 seconds places are no longer changed.
    EXPECT_LT(popups->BelowBestScore({1, 2}).y, -3);
    EXPECT_EQ(popups->BelowBestScore({1, -4}), Vector2(1, -4));
    Advance(1.6);
    EXPECT_EQ(popups->BelowBestScore({1, 2}), Vector2(1, 2));
}

TEST_F(FeedbackTest, InAChainOnlyTheLastCountStays)
{
    const auto popups = Find<BlockMatchPopups>();
    popups->_showOnlyOneStreakMatchPopup = true;
    popups->ShowClear(2, 1, {0, 2});
    Advance(0.5);
    popups->ShowClear(1, 3, {0, -2});
    // The first popup is 1.3 seconds old now and the second 0.8. The end of the first must not
    // take the second away with it.
    Advance(0.8); // the first one would have gone by now
    EXPECT_FALSE(Sees("×2"));
    EXPECT_TRUE(Sees("×3"));
}
