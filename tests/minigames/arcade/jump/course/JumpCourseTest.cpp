/*
 * Climbs generated courses from the ground up and checks what was planned: that the steps can be
 * reached, when kinds of platforms first appear, how patterns start and end, and how often items
 * come. Climb drives the JumpCourse with a rising view and keeps each platform it spawns, even
 * after the course has removed it, so a test can look back over the whole climb. Heights turn into
 * points at 17.5 a unit throughout. The configuration is read from the game's own table, so
 * changed values there can fail these tests.
 */
#include "minigames/arcade/jump/course/JumpCourse.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "engine/data/Assets.h"

using enum PlatformTypes;

namespace
{
constexpr Rect FirstView{{-8.5f, -1}, {8.5f, 29}};

MinigameJumpConfig Table()
{
    MinigameJumpConfig config;
    EXPECT_TRUE(Assets::Read("jump/course.json", config));
    return config;
}

// Climbs a course as a camera does: what is below it is cleared away, and what vanishes has gone by then.
class Climb
{
public:
    // The generator lives inside the lambda and moves on with each draw, so the same seed and
    // configuration give the same course.
    explicit Climb(const MinigameJumpConfig& config, uint32_t seed = 1)
        : Course(config, [random = std::mt19937(seed)]() mutable { return std::uniform_real_distribution(0.0f, 1.0f)(random); })
    {
        Course.PrepareStarterSpawnPositions(_view);
    }

    // Goes on from where the last call stopped, and does nothing for a score already reached. A
    // turn either spawns one platform or, once the view has no more space, raises it by half a
    // unit, which is 8.75 points.
    void To(int score)
    {
        while (_view.min.y * 17.5f < static_cast<float>(score))
        {
            // The view starts one unit below the ground, which would be -17 points, so the score
            // is held at 0 until the bottom edge passes it.
            const int reached = std::max(0, static_cast<int>(_view.min.y * 17.5f));
            if (Course.IsAnySpaceAvailableForLevelGeneration(_view))
                Platforms.push_back(Course.Spawn(reached, _view));
            else
                _view.min.y += 0.5f, _view.max.y += 0.5f;
            // Platforms are removed in the order they were spawned, up to the first that is still
            // in view. This needs a platform at or above the bottom edge at any time, or the index
            // would run past the end.
            while (Platforms[_lowest].Place.y < _view.min.y)
                Course.Remove(Platforms[_lowest++].Number);
        }
    }

    JumpCourse Course;
    std::vector<PlannedPlatform> Platforms;

private:
    Rect _view = FirstView;
    std::size_t _lowest = 0;
};

bool Carries(const PlannedPlatform& platform) { return !platform.IsBreaking() && !platform.Vanishes(); }
} // namespace

TEST(JumpCourse, EveryStepCanBeReachedFromOneThatStays)
{
    for (uint32_t seed = 0; seed < 200; ++seed)
    {
        Climb climb(Table(), seed);
        climb.To(12000);
        EXPECT_EQ(climb.Platforms.front().Place, (Vector2{0, 0}));
        // The highest top so far of a platform that neither breaks nor vanishes. With a reach of
        // 20, the next such platform may lie at 32 at most. Breaking and vanishing ones don't
        // raise it, so the climb never depends on them.
        float reach = 0;
        for (const PlannedPlatform& platform : climb.Platforms)
        {
            if (platform.Type == VerticalMovingPlatform)
                ASSERT_LE(platform.SecondPoint.y, platform.Place.y - 0.5f) << "it comes for whoever waits";
            if (Carries(platform))
            {
                // A platform that moves up and down counts at the lower end of its way, where a
                // waiting player can get onto it.
                const float lowest = platform.Type == VerticalMovingPlatform ? platform.SecondPoint.y : platform.Place.y;
                ASSERT_LE(lowest, reach + 12) << "platform " << platform.Number << " of course " << seed;
                reach = std::max(reach, platform.Top());
            }
            ASSERT_LE(std::fabs(platform.Place.x), 6.1f);
        }
    }
}

TEST(JumpCourse, KindsComeWhenTheyAreDue)
{
    const struct { PlatformTypes type; int score; } cases[] = {
        {BreakingPlatform, 300}, {HorizontalMovingPlatform, 600}, {VerticalMovingPlatform, 1500},
        {MovingBreakingPlatform, 2000}, {DisappearingPlatform, 2500}, {ExplodingPlatform, 3500},
    };
    for (const auto& c : cases)
    {
        // Starts far above any expected score, so a kind that never turns up fails too. Kinds are
        // drawn by chance, so the lowest of 40 courses comes close to the score where they are let
        // in.
        int lowest = 100000;
        for (uint32_t seed = 0; seed < 40; ++seed)
        {
            Climb climb(Table(), seed);
            climb.To(4000);
            for (const PlannedPlatform& platform : climb.Platforms)
                if (platform.Type == c.type)
                    lowest = std::min(lowest, static_cast<int>(platform.Place.y * 17.5f));
        }
        // They are set up a screen ahead.
        EXPECT_NEAR(lowest, c.score + 30 * 17.5f, 150) << static_cast<int>(c.type);
    }
}

TEST(JumpCourse, APatternBringsItsKindsAlone)
{
    Climb climb(Table());
    climb.To(4300);
    ASSERT_TRUE(climb.Course.Patterns().Running());
    EXPECT_EQ(climb.Course.Patterns().Describe(),
              "Trick Generation Status: <color=green>True</color>\n\nTrick 1 Started\n\nDuration: 600\nNext Distance: 1500\n\n"
              "Start: 4000\nEnd: 4600\n\nPlatform Types:\nDisappearing\n");
    // What lies higher than this was spawned when the bottom of the view had passed about 4100,
    // well after the start at 4000. Lower platforms may date from before the pattern.
    for (const PlannedPlatform& platform : climb.Platforms)
        if (platform.Place.y > 4100 / 17.5f + 30)
            EXPECT_TRUE(platform.Type == DisappearingPlatform || platform.Type == DefaultPlatform);

    climb.To(4700);
    EXPECT_FALSE(climb.Course.Patterns().Running());
    // The next start is counted from the end of the last pattern: 4600 + 1500 = 6100.
    EXPECT_EQ(climb.Course.Patterns().Describe(),
              "Trick Generation Status: <color=red>False</color>\n\nTrick 1 Ended\n\nNext Trick: Trick 2\nStart: 6100");
}

TEST(JumpCourse, CoinsAndSpringsComeAsOftenAsTheTableSays)
{
    const auto count = [](const Climb& climb, PlatformItemTypes item)
    { return std::count_if(climb.Platforms.begin(), climb.Platforms.end(), [item](const auto& platform) { return platform.Item == item; }); };

    MinigameJumpConfig config = Table();
    // Equal limits take the chance out of the distance between springs.
    config.MinSelectedSpringPlatformNumber = config.MaxSelectedSpringPlatformNumber = 5;
    config.CoinPlatformItemControllerSpawnChance = 1;
    Climb full(config);
    full.To(150); // no spring yet
    // A platform holds one item, so a spring would take the place of a coin. The numbers can match
    // only while there is no spring.
    EXPECT_EQ(count(full, PlatformItemTypes::CoinPlatformItem), std::ssize(full.Platforms));
    full.To(2000);
    EXPECT_GT(count(full, PlatformItemTypes::CoilSpringPlatformItem), 1);

    config.CoinPlatformItemControllerSpawnChance = 0;
    Climb poor(config);
    poor.To(2000);
    EXPECT_EQ(count(poor, PlatformItemTypes::CoinPlatformItem), 0);
}

TEST(JumpCourse, WithoutPatternsAndGrowthThereAreNone)
{
    MinigameJumpConfig config = Table();
    config.PlatformPatternList.clear();
    // An increaser score of 0 means that the distance never grows, even after 9000 points.
    config.YDistanceBetweenPlatformsIncreaserScore = 0;
    Climb climb(config);
    climb.To(9000);
    EXPECT_FALSE(climb.Course.Patterns().Running());
    EXPECT_EQ(climb.Course.Patterns().YDistanceBetweenPlatforms(), config.DefaultYDistanceBetweenPlatforms);
}
