#include <algorithm>

#include "minigames/arcade/jump/platforms/PlatformItems.h"
#include "tests/game/arcade/JumpPlayer.h"

class JumpTest : public JumpPlayer
{
protected:
    // Carries the pet up until such a thing is in the middle of the screen, and lets it fall on it.
    template <class Thing>
    Ref<Thing> DropOn(const std::function<bool(const Thing&)>& isWanted)
    {
        for (int frame = 0; frame < 20000; ++frame)
        {
            for (const auto& thing : Scenes::Root().FindAllInChildren<Thing>())
                if (thing->Object().IsActive() && isWanted(*thing) && thing->Object().Position().y < Place().y + 5 &&
                    thing->Object().Position().y > Place().y - 5)
                {
                    PutPet(thing->Object().Position().XY() + Vector2{0, JumpFeet::Depth + 0.2f});
                    return thing;
                }
            PutPet({0, Place().y + 0.5f});
            Frame();
        }
        ADD_FAILURE() << "none has come";
        return nullptr;
    }
    Ref<PlatformController> DropOn(PlatformTypes type)
    {
        return DropOn<PlatformController>([type](const auto& platform) { return platform._platformType == type; });
    }

    void PutPet(Vector2 place)
    {
        _pet->Object().SetPosition(place);
        _pet->SetRigidbodyVelocity({});
    }

    // The highest place within these seconds, above where it is now.
    float RiseWithin(double seconds)
    {
        const float from = Place().y;
        float highest = from;
        for (const double end = Now() + seconds; Now() < end; Frame())
            highest = std::max(highest, Place().y);
        return highest - from;
    }
};

TEST_F(JumpTest, JumpsAsHighAsToldAndUpThroughPlatforms)
{
    Begin();
    // Others stand right above the first one: it rises through them.
    EXPECT_NEAR(RiseWithin(0.65), 12.25f, 0.25f);
}

TEST_F(JumpTest, TheScoreIsTheGreatestHeight)
{
    Begin();
    for (const float height : {3.5f, 2.0f})
    {
        PutPet({0, height});
        Frame();
        EXPECT_EQ(_game->GetScore(), 61);
    }
}

TEST_F(JumpTest, ASpringThrowsItAlmostThreeTimesAsHigh)
{
    Begin();
    DropOn<PlatformController>([](const auto& platform) { return platform._jumpForce > 50; });
    EXPECT_NEAR(RiseWithin(1.1), 33.6f, 0.7f);
}

TEST_F(JumpTest, WhatPlatformsDoWhenItLands)
{
    const struct { const char* name; PlatformTypes type; float rise; double goneAfter; } cases[] = {
        {"moves", PlatformTypes::HorizontalMovingPlatform, 12.1f, 0},
        {"breaks", PlatformTypes::BreakingPlatform, 0, 0.6},
        {"fades", PlatformTypes::DisappearingPlatform, 12.1f, 0.1},
        {"explodes", PlatformTypes::ExplodingPlatform, 12.1f, 0.36 + 0.92 + 0.12},
    };
    Begin();
    for (const auto& c : cases)
    {
        SCOPED_TRACE(c.name);
        const auto platform = DropOn(c.type);
        const double landed = Now();
        EXPECT_NEAR(RiseWithin(0.55), c.rise, 0.5f);
        if (c.goneAfter == 0)
            continue;
        // Only to see it go: the pet may be anywhere.
        while (platform->Object().IsActive() && Now() < landed + 3)
            PutPet(Place()), Frame();
        EXPECT_NEAR(Now() - landed, std::max(c.goneAfter, 0.55), 0.12);
    }
}

TEST_F(JumpTest, CoinsAreGold)
{
    Begin();
    const auto coin = DropOn<CoinPlatformItemController>([](const auto&) { return true; });
    Advance(0.1);
    EXPECT_FALSE(coin->Object().IsActive());
    EXPECT_EQ(_game->GetEarnedGoldAmount(), 1);
}

TEST_F(JumpTest, LeavesAtOneEdgeAndComesInAtTheOther)
{
    Begin();
    Hold(1);
    Vector2 before = Place();
    for (int frame = 0; frame < 60 && Place().x >= before.x; ++frame)
    {
        before = Place();
        Frame();
    }
    Hold(0);
    const float width = _game->GameCamera->WorldRect().Size().x;
    EXPECT_NEAR(Place().x - before.x, -width, 0.6f);
    EXPECT_NEAR(Place().y, before.y, 0.8f);
}

TEST_F(JumpTest, AKeySteersFromTheNextFrameOn)
{
    Begin();
    Hold(1);
    Frame();
    Frame(0.05);
    EXPECT_GT(Place().x, 0);
}

TEST_F(JumpTest, APauseInFlightChangesNothing)
{
    Begin();
    Advance(0.3);
    Tap(_game->_pauseButton);
    const Vector2 place = Place();
    const Vector2 velocity = _pet->GetRigidbodyVelocity();
    Advance(60);
    EXPECT_EQ(Place(), place);
    EXPECT_EQ(_pet->GetRigidbodyVelocity(), velocity);
}

TEST_F(JumpTest, AfterAFallItBeginsAnew)
{
    Begin();
    PutPet({0, 60});
    Frames(2);
    PutPet({0, -30});
    Frames(2);
    EXPECT_FALSE(_pet->Object().IsActive());
    Tap("Replay");
    Advance(1.5);
    EXPECT_GT(Find<MinigameJumpSceneController>()->GetScore(), 0);
    EXPECT_LT(Find<MinigameJumpSceneController>()->GetScore(), 300);
}

// In 1,000 runs the median is 23,400 points.
TEST_F(JumpTest, AComputerPlayerClimbsAndIsNeverStuck)
{
    std::vector<int> scores;
    for (uint32_t seed = 0; seed < 9; ++seed)
    {
        Begin(seed);
        const Run run = Play();
        EXPECT_LT(run.longestHop, 20) << "course " << seed;
        scores.push_back(run.score);
    }
    std::sort(scores.begin(), scores.end());
    EXPECT_GT(scores[4], 15000);
    EXPECT_LT(scores[4], 35000);
}
