/*
 * Plays the dunk game in the whole app by placing the ball and setting its speed, instead of
 * aiming with taps. Dunk drops the ball through the current hoop, TouchItem guides it through a
 * floating item, and PlayUntilItemIs repeats the opening until the wanted item turns up. One test
 * plays by taps alone, to measure how hard the game is.
 */
#include <random>

#include "engine/core/Random.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/hud/MinigameDunkActivePowerupUI.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkPowerupController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkConstants.h"
#include "minigames/arcade/dunk/scene/MinigameDunkGameplayController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkSceneController.h"
#include "tests/game/arcade/ArcadeFixture.h"

class DunkTest : public ArcadeFixture
{
protected:
    using enum MinigameDunkPowerupTypes;

    void SetUp() override
    {
        ArcadeFixture::SetUp();
        _game = StartGame<MinigameDunkSceneController>(GameConstants::TOKEN_SCENE_NAME_MINIGAME_DUNK);
    }

    MinigameDunkGameplayController& Play() { return *_game->MinigameDunkGameplayController; }
    int HoopCount() { return static_cast<int>(Play().GetInstantiatedHoopList().size()); }
    Ref<SceneObject> Ball() { return &_game->MinigameDunkBallController->Object(); }
    void ThrowBall(Vector2 place)
    {
        Ball()->SetPosition(place);
        // Replaces the speed that the ball had, so each throw begins alike.
        _game->MinigameDunkBallController->_rigidbody->Velocity = {0, -1};
    }
    // As soon as the hoop is there.
    void Dunk()
    {
        // Waits out the change of levels before the hoop is looked up, as the list and the index
        // may belong to the finished level until then.
        TimeUntil([this] { return _game->CurrentGameState() != MinigameDunkGameStates::AfterGame; });
        Advance(1.1);
        const int score = _game->GetScore();
        // Dropped from 0.6 above the upper part of the hoop, so the ball passes it from above.
        ThrowBall(Play().GetInstantiatedHoopList()[Play().CurrentHoopIndex()]->_topPartParent->Position().XY() + Vector2{0, 0.6f});
        // Ends at any change of the score, so a doubled dunk is noticed as well as a plain one.
        TimeUntil([&] { return _game->GetScore() != score; }, 2);
    }
    void TouchItem()
    {
        const auto item = Find<MinigameDunkPowerupItemController>();
        ThrowBall(item->Object().Position().XY());
        // Gives the physics a few frames to notice the contact before the ball is moved away
        // again.
        Frames(3);
        ThrowBall({0, -3});
    }
    // By somebody who taps soon after the ball has come down, wherever it lies.
    int HoopsWithoutAiming(std::mt19937& random)
    {
        const auto between = [&random](float from, float to) { return std::uniform_real_distribution(from, to)(random); };
        const auto isBallDown = [this] { return Ball()->Position().y < -3.2f; };
        _game = StartGame<MinigameDunkSceneController>(GameConstants::TOKEN_SCENE_NAME_MINIGAME_DUNK);
        // The pause button is switched off when the game is lost, which ends the loop.
        while (_game->_pauseButton->IsInteractable())
        {
            Frame();
            if (!isBallDown())
                continue;
            Advance(between(0.15f, 0.8f));
            // Always the same place, so only the moment and the length of the press vary.
            PressAt({400, 300});
            Advance(between(0.08f, 0.2f));
            ReleaseAt({400, 300});
        }
        // Turns points back into hoops: 80 points at 10 a hoop are 8.
        return _game->GetScore() / MinigameDunkConstants::TOKEN_SCORE_INCREASE_AMOUNT;
    }
    // Begins anew until this one floats.
    void PlayUntilItemIs(MinigameDunkPowerupTypes type)
    {
        // Each round tries another seed, and the loop has no limit, so it ends only when the type
        // turns up.
        for (uint32_t seed = 1;; ++seed)
        {
            _game = StartGame<MinigameDunkSceneController>(GameConstants::TOKEN_SCENE_NAME_MINIGAME_DUNK);
            for (int hoops = 0; hoops < 3; ++hoops) // up to the third level, which has three
                Dunk();
            Advance(1.5);
            TapAt({400, 300});
            // Seeded right before the wait, so what the dunks before it drew has no influence on
            // the item.
            Random::Seed(seed);
            const double wait =
                TimeUntil([] { return static_cast<bool>(FindActive<MinigameDunkPowerupItemController>()); });
            // The kind of item depends on the seed, but the time of its coming doesn't.
            EXPECT_NEAR(wait, 8.87, 0.05);
            if (Find<MinigameDunkPowerupItemController>()->GetPowerupType() == type)
                return;
        }
    }

    Ref<MinigameDunkSceneController> _game;
};

TEST_F(DunkTest, TenLevels)
{
    int hoopCount = 0;
    for (int level = 1; level <= 10; ++level)
    {
        EXPECT_TRUE(Sees("LEVEL " + std::to_string(level)));
        // Counted once before the dunks, so a list renewed by the last of them can't change the
        // length of the loop.
        const int hoopsOfLevel = HoopCount();
        for (int hoop = 0; hoop < hoopsOfLevel; ++hoop)
            Dunk();
        hoopCount += hoopsOfLevel;
        ASSERT_EQ(_game->GetScore(), 10 * hoopCount);
        Advance(1.4);
    }
    // The ten levels have 29 hoops together, with 10 points and one gold for each.
    EXPECT_EQ(_game->GetScore(), 290);
    EXPECT_EQ(_game->GetEarnedGoldAmount(), 29);
}

TEST_F(DunkTest, WhoDoesntAimLosesBeforeLong)
{
    std::mt19937 random(1);
    std::vector<int> hoops(25);
    for (int& count : hoops)
        count = HoopsWithoutAiming(random);
    std::ranges::sort(hoops);
    // After sorting, index 12 of 25 is the median, so a few very short or very long games don't
    // decide the result.
    EXPECT_GE(hoops[12], 8);
    EXPECT_LE(hoops[12], 25);
}

TEST_F(DunkTest, ALostBallEndsTheGame)
{
    Advance(1);
    ThrowBall({0, -6});
    Advance(0.5);
    EXPECT_FALSE(_game->_pauseButton->IsInteractable());
    Advance(1);
    Tap("Replay");
    Advance(1.5);
    EXPECT_FALSE(_game);
    EXPECT_EQ(Find<MinigameDunkSceneController>()->CurrentGameState(), MinigameDunkGameStates::BeforeGame);
}

TEST_F(DunkTest, APauseStopsTheBallInItsFlight)
{
    Advance(1);
    ThrowBall({0, 5});
    // Set again because ThrowBall leaves the ball falling straight down, and the sideways speed is
    // what is checked after the pause.
    _game->MinigameDunkBallController->_rigidbody->Velocity = {2, 3};
    Tap(_game->_pauseButton);
    const Vector3 place = Ball()->Position();
    Advance(60);
    EXPECT_EQ(Ball()->Position(), place);
    Tap("Continue");
    Advance(0.2);
    EXPECT_NE(Ball()->Position(), place);
    EXPECT_NEAR(_game->MinigameDunkBallController->_rigidbody->Velocity.x, 2, 0.01f);
}

TEST_F(DunkTest, ADoubledDunkCountsForTwoHoops)
{
    PlayUntilItemIs(DoubleDunk);
    TouchItem();
    EXPECT_TRUE(FindActive<MinigameDunkActivePowerupUI>());
    Dunk();
    // Three plain dunks made 30 before the item came, and this one adds 20. It also takes two
    // hoops of the level, so the index goes from 0 to 2 and the next dunk is worth 10 again.
    EXPECT_EQ(_game->GetScore(), 50);
    EXPECT_EQ(_game->GetEarnedGoldAmount(), 5);
    EXPECT_EQ(Play().CurrentHoopIndex(), 2);
    EXPECT_FALSE(FindActive<MinigameDunkActivePowerupUI>());
    Dunk();
    EXPECT_EQ(_game->GetScore(), 60);
}

TEST_F(DunkTest, PortalsBringALostBallBack)
{
    PlayUntilItemIs(Teleporter);
    TouchItem();
    for (int i = 0; i < 3; ++i)
    {
        ThrowBall({0, -6});
        TimeUntil([this] { return !Ball()->IsActive(); });
        // The ball is hidden for about half a second and then comes back high up.
        EXPECT_NEAR(TimeUntil([this] { return Ball()->IsActive(); }), 0.5, 0.04);
        EXPECT_GT(Ball()->Position().y, 3);
        Advance(1);
    }
    // The effect is over by now, so the same fall ends the game.
    Advance(13);
    ThrowBall({0, -6});
    Advance(1.5);
    EXPECT_TRUE(Sees("Home"));
}
