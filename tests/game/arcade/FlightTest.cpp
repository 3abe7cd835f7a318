/*
 * Tests the flight with the computer player of FlightFixture: the feel of a tap, the rhythm of the
 * course, the two power-ups, and what is kept after a crash, a revive or a kill. Most tests start
 * the app, set the play count or the screen, open the scene anew so that the game begins with
 * them, and then fly to a given score. Bounds in seconds and units allow for the frame in which
 * something is noticed.
 */
#include <random>

#include "economy/PowerUpController.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/testing/HeardSounds.h"
#include "minigames/arcade/flap/scene/MinigameFlapGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "tests/game/arcade/FlightFixture.h"

class FlightTest : public FlightFixture
{
protected:
    void Use(PowerUpTypes type) const
    {
        const auto& buttons = *_game->MinigameGameplayUI->_minigamePowerUpUI;
        // Clicks the button itself, so using a power-up needs no finger and can't be taken for a
        // tap that lifts the pet.
        buttons.GetAppropriateMinigamePowerUpItem(type)->_usePowerUpButton->Click();
    }
    static float OpeningOf(const PipeSetController& pipeSet)
    {
        const float distance = pipeSet._topPipeSpriteRenderer->Object().Position().y -
                               pipeSet._bottomPipeSpriteRenderer->Object().Position().y;
        // Each pivot lies 322 canvas units away from the edge of its pipe, so both lengths are
        // taken off the distance between the pivots.
        return distance - 2 * 322 / MinigameFlapConstants::UnitsOfCanvas;
    }
};

TEST_F(FlightTest, ThePetGlidesUntilTheFirstTapAndThenThePipesCome)
{
    StartGame();
    const float height = PlaceOfPet().y;
    Advance(5);
    EXPECT_FLOAT_EQ(PlaceOfPet().y, height);
    // No pipes come while nobody has tapped, however long the pet glides.
    EXPECT_TRUE(_course->ActivePipeSets().empty());

    std::vector<double> points;
    double last = Now();
    while (points.size() < 6 && !_pet->IsDead())
    {
        Fly();
        // Stores the seconds since the point before. The exchange hands out the old mark and sets
        // the new one in the same step.
        if (Score() > static_cast<int>(points.size()))
            points.push_back(Now() - std::exchange(last, Now()));
    }
    ASSERT_EQ(points.size(), 6u);
    // Counted from the first tap, which also covers the way to the first set.
    EXPECT_GE(points[0], 3.3);
    EXPECT_LE(points[0], 3.9);
    for (int i = 1; i < 5; ++i)
        EXPECT_NEAR(points[i], 1.33, 0.04);
    // Five sets follow each other closely, and then a longer stretch comes before the sixth.
    EXPECT_NEAR(points[5], 6.0, 0.04);
}

TEST_F(FlightTest, ATapLiftsThePetAtOnceAtAnyFrameRate)
{
    StartGame();
    for (const int rate : {30, 60, 120})
    {
        // A new opening for each rate, because the tap ends the gliding and moves the pet.
        OpenAnew();
        const float height = PlaceOfPet().y;
        Input::Press(0, FreePlace());
        float highest = height;
        // About 0.3 seconds at each rate: some 10 frames at 30, and 37 at 120. The highest point
        // is kept, as the pet may already be falling again at the end.
        for (int i = 0; i <= 0.3 * rate; ++i)
        {
            Frame(1.0 / rate);
            highest = std::max(highest, PlaceOfPet().y);
        }
        Input::Release(0, FreePlace());
        EXPECT_GE(highest - height, 10) << rate;
        EXPECT_LE(highest - height, 10.7f) << rate;
    }
}

TEST_F(FlightTest, ThePetFallsAtItsHighestSpeedAndNoFasterAndATapTurnsIt)
{
    StartGame();
    TapAt(FreePlace());
    // High enough for the whole fall: even at full speed, 1.2 seconds take only about 130 of the
    // 200 units.
    _pet->Object().SetPosition(PlaceOfPet() + Vector2{0, 200});
    Advance(1.2);
    EXPECT_FLOAT_EQ(_pet->_rigidbody->Velocity.y, -108);
    float before = PlaceOfPet().y;
    Frame(0.1);
    // 0.1 seconds at a speed of 108 are 10.8 units, also when they come as one long frame.
    EXPECT_NEAR(PlaceOfPet().y - before, -10.8f, 0.01f);

    _pet->Object().SetPosition(Vector2{PlaceOfPet().x, 0});
    PressAt(FreePlace());
    // The first fixed step takes in the press. In the second the pet must already rise, although
    // it was falling at full speed.
    Frame(Time::FixedStep);
    before = PlaceOfPet().y;
    Frame(Time::FixedStep);
    EXPECT_GT(PlaceOfPet().y, before);
}

TEST_F(FlightTest, TheCourseGlidesPastEvenly)
{
    StartGame();
    const auto camera = _game->GameCamera;
    for (int i = 0; i < 300; ++i)
    {
        const float before = camera->Object().Position().x;
        Fly();
        ASSERT_FALSE(_pet->IsDead());
        // Checked frame by frame, since a jerk in one frame would vanish in an average.
        ASSERT_NEAR(camera->Object().Position().x - before, 0.4767f, 0.001f);
    }
}

TEST_F(FlightTest, AFairPlayerNeverHasToCrash)
{
    StartGame();
    const struct { float width, height; } screens[] = {{1080, 1920}, {1080, 2340}, {1536, 2048}};
    uint32_t seed = 1;
    for (const auto& [width, height] : screens)
    {
        Screen::SetNative({width, height}, {{0, 0}, {width, height}});
        // Another fixed seed for each screen, so the three courses differ but each comes back the
        // same in the next run.
        Random::Seed(seed++);
        OpenAnew();
        FlyTo(60);
        // FlyTo also returns after a crash, and the score is then below 60.
        EXPECT_EQ(Score(), 60) << width << " x " << height;
    }
}

TEST_F(FlightTest, RulerAndShieldLastUntilTheSecondRunOfCrystals)
{
    StartGame();
    // Two games played come before the shield is used in these tests, and one before the ruler.
    for (int i = 0; i < 2; ++i)
        Player().IncreaseMinigameTotalPlayCount();
    // The time depends on where in the course the power-up begins, hence a range. Both ends are
    // 3.2 seconds later for Type2 than for Type1.
    const struct { PowerUpTypes type; int score; double least, most; } cases[] = {
        {PowerUpTypes::Type1, 0, 13.7, 25.1}, {PowerUpTypes::Type1, 3, 13.7, 25.1},
        {PowerUpTypes::Type2, 1, 16.9, 28.3}, {PowerUpTypes::Type2, 4, 16.9, 28.3},
    };
    for (const auto& c : cases)
    {
        OpenAnew();
        FlyTo(c.score);
        // With a score of 0, FlyTo returns at once and the pet still glides. The power-up is to
        // begin in flight, so this goes on until the first tap has worked.
        while (_pet->_rigidbody->HoldsY)
            Fly();
        const auto& system = *_game->MinigamePowerupSystemController;
        Use(c.type);
        ASSERT_TRUE(system.IsAnyPowerUpActive());
        const double start = Now();
        while (system.IsAnyPowerUpActive() && !_pet->IsDead())
        {
            if (Now() - start < 1)
                Use(PowerUpTypes::Type1), Use(PowerUpTypes::Type2); // neither ends, nor does the other begin
            Fly();
        }
        EXPECT_FALSE(_pet->IsDead());
        EXPECT_GE(Now() - start, c.least - 0.05) << c.score;
        EXPECT_LE(Now() - start, c.most + 0.05) << c.score;
    }
    // Each was begun in two cases and one is left. The many clicks while one was active took
    // nothing.
    for (const auto type : {PowerUpTypes::Type1, PowerUpTypes::Type2})
        EXPECT_EQ(ControllerManager::Instance->PowerUpController->GetAppropriatePowerUpDataFromType(type).PowerUpAmount, 1);
}

TEST_F(FlightTest, TheRulerWidensGapsAndNeverClosesThemOnThePet)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    Screen::SetNative({1536, 2048}, {{0, 0}, {1536, 2048}}); // where a set is still ahead at its end
    OpenAnew();
    FlyTo(1);
    // The newest set, which is still ahead and can be seen to widen.
    const auto& next = _course->ActivePipeSets().back();
    EXPECT_NEAR(OpeningOf(*next), 30, 0.05f);
    Use(PowerUpTypes::Type1);
    // 17 frames are enough for the pipes to move apart from 30 to 37.1.
    for (int i = 0; i < 17; ++i)
        Fly();
    EXPECT_NEAR(OpeningOf(*next), 37.1f, 0.05f);

    while (_game->MinigamePowerupSystemController->IsAnyPowerUpActive())
        Fly();
    const auto passed = _course->ActivePipeSets().back();
    // Within 9 units the pet and the pipes overlap sideways, so pipes closing now could hit it.
    ASSERT_LT(std::abs(passed->Object().Position().x - PlaceOfPet().x), 9) << "the pet is between its pipes";
    for (int i = 0; i < 17; ++i)
        Fly();
    // The set around the pet stays wide after the ruler has ended, and only later ones are back at
    // 30.
    EXPECT_NEAR(OpeningOf(*passed), 37.1f, 0.05f);
    FlyTo(Score() + 5);
    EXPECT_FALSE(_pet->IsDead());
    EXPECT_NEAR(OpeningOf(*_course->ActivePipeSets().back()), 30, 0.05f);
}

TEST_F(FlightTest, TheShieldDoesntEndInsideAPipe)
{
    StartGame();
    for (int i = 0; i < 2; ++i)
        Player().IncreaseMinigameTotalPlayCount();
    Screen::SetNative({2560, 1080}, {{0, 0}, {2560, 1080}}); // where a set is right ahead at its end
    OpenAnew();
    FlyTo(1);
    Use(PowerUpTypes::Type2);
    while (_game->MinigamePowerupSystemController->IsAnyPowerUpActive())
        Fly();
    const float ahead = PlaceOfPet().x;
    // The list may begin with sets already passed, so the first one in front of the pet is
    // searched for.
    const auto next = std::ranges::find_if(_course->ActivePipeSets(), [ahead](const auto& set) { return set->Object().Position().x > ahead; });
    ASSERT_NE(next, _course->ActivePipeSets().end());
    ASSERT_LT((*next)->Object().Position().x - ahead, 17);
    // 40 units above the middle of the set, well beyond half of an opening of 30.
    const float insidePipe = (*next)->Object().Position().y + 40;
    for (int i = 0; i < 60; ++i)
    {
        // Set in each frame, or the pet would fall out of the pipe's height. The shield has
        // formally ended, yet the set that was right ahead must still do no harm.
        _pet->Object().SetPosition(Vector2{PlaceOfPet().x, insidePipe});
        Frame();
        ASSERT_FALSE(_pet->IsDead());
    }
}

TEST_F(FlightTest, AShieldedPetScoresInsideAPipeAndDiesOnTheGround)
{
    StartGame();
    for (int i = 0; i < 2; ++i)
        Player().IncreaseMinigameTotalPlayCount();
    OpenAnew();
    FlyTo(1);
    Use(PowerUpTypes::Type2);
    while (Score() < 4)
    {
        // Follows the oldest set, so the pet flies at the height of its upper pipe and the points
        // can't come from a free opening.
        _pet->Object().SetPosition(Vector2{PlaceOfPet().x, _course->ActivePipeSets().front()->Object().Position().y + 40});
        Frame();
        ASSERT_FALSE(_pet->IsDead());
    }
    // Now nobody holds the pet up. Three sets take about 4 seconds and the shield lasts more than
    // 16, so it is still active when the pet reaches the ground.
    Advance(2);
    EXPECT_TRUE(_pet->IsDead());
}

TEST_F(FlightTest, ACrashIsTheEndOnceAndAReviveBeginsAnewWithTheSamePoints)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    OpenAnew();
    FlyTo(6);
    // Listens from before the crash, so that the sound can be counted after it.
    const HeardSounds heard;
    // Frames without Fly: nobody taps, and the pet comes down by itself.
    while (!_pet->IsDead())
        Frame();
    const int crystals = _game->GetEarnedCrystalAmount();
    EXPECT_GT(crystals, 5);
    EXPECT_TRUE(_game->MinigameFlapGameplayUI->_flashEffectImage->Object().IsActive());
    Advance(4);
    EXPECT_FALSE(_game->MinigameFlapGameplayUI->_flashEffectImage->Object().IsActive());
    // Four seconds on the ground must not sound like further crashes.
    EXPECT_EQ(heard.CountOf("flight_crash"), 1);

    Tap("Revive");
    Advance(2);
    EXPECT_FALSE(_pet->IsDead());
    EXPECT_EQ(Score(), 6);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), crystals);
    // The revived pet glides again, and the course waits for a tap as at the beginning.
    EXPECT_TRUE(_course->ActivePipeSets().empty());
    const float start = PlaceOfPet().x;
    Fly();
    while (_course->ActivePipeSets().empty())
        Fly();
    const float distance = _course->ActivePipeSets().front()->Object().Position().x - start;
    // The first set appears at least 100 units from where the pet took off, which leaves time to
    // find the rhythm again.
    EXPECT_GE(distance, 100);
    EXPECT_LE(distance, 111);

    FlyTo(8);
    EXPECT_EQ(Score(), 8);
    const int all = _game->GetEarnedCrystalAmount();
    // Read before the second crash, as the crystals are paid at the end of the game. The whole sum
    // of both flights comes then, and as one result for the server.
    const int before = Player().GetCrystal();
    const auto queued = Player().GetLevelEndServerSyncItems().size();
    while (!_pet->IsDead())
        Frame();
    Advance(3);
    EXPECT_FALSE(Sees("Revive")) << "once a game";
    EXPECT_EQ(Player().GetCrystal(), before + all);
    EXPECT_EQ(Player().GetLevelEndServerSyncItems().size(), queued + 1);
}

TEST_F(FlightTest, WhoGoesAwayComesBackToAPauseAndAKillLosesNoPoint)
{
    StartGame();
    FlyTo(5);
    const int crystals = _game->GetEarnedCrystalAmount();
    const float place = PlaceOfPet().x;
    StayAway(5);
    Advance(1);
    EXPECT_TRUE(Sees("Paused"));
    // One unit of tolerance for the frames around the leaving. A course that went on for those
    // seconds would have carried the pet much further.
    EXPECT_NEAR(PlaceOfPet().x, place, 1);

    // Killed meanwhile.
    StartAndArrive();
    Advance(1);
    FindGame();
    EXPECT_EQ(Score(), 5);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), crystals);
    // The points are back, but the flight isn't resumed in mid-air: the pet glides until a tap,
    // with no pipes around.
    EXPECT_TRUE(_pet->_rigidbody->HoldsY);
    EXPECT_TRUE(_course->ActivePipeSets().empty());
}

TEST_F(FlightTest, WhatWasWonIsStillThereAfterAKillAtTheOfferToGoOn)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    OpenAnew();
    FlyTo(3);
    while (!_pet->IsDead())
        Frame();
    const int crystals = _game->GetEarnedCrystalAmount();
    Advance(4);
    ASSERT_TRUE(Sees("Revive"));

    // Starts again while the offer is open and unanswered. The points come back, but the offer has
    // been spent and doesn't return at the next crash.
    StartAndArrive();
    Advance(1);
    FindGame();
    EXPECT_EQ(Score(), 3);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), crystals);
    TapAt(FreePlace());
    while (!_pet->IsDead())
        Frame();
    Advance(4);
    EXPECT_FALSE(Sees("Revive")) << "once a game";
}

TEST_F(FlightTest, WhoGoesHomeHearsNoCrash)
{
    StartGame();
    FlyTo(1);
    std::map<std::string, int> heard;
    auto listening = SoundSystem::ClipStarted().Subscribe([&](const AudioClip& clip) { ++heard[clip]; });
    // The old scene lives on for a moment while the menu is being opened, and in that time the pet
    // is put below the ground.
    ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
    _pet->Object().SetPosition(Vector2{PlaceOfPet().x, -40});
    Advance(0.4);
    // Ended before the checks, because the handler writes into a map that belongs to this test.
    listening.End();
    // The pet must still exist and have died, or the silence would prove nothing.
    ASSERT_TRUE(_pet && _pet->IsDead());
    EXPECT_FALSE(_game->MinigameFlapGameplayUI->_flashEffectImage->Object().IsActive());
    EXPECT_EQ(heard["flight_crash"], 0);
}

// A child with the phone.
TEST_F(FlightTest, AMinuteOfWildTaps)
{
    StartGame();
    for (int i = 0; i < 2; ++i)
        Player().IncreaseMinigameTotalPlayCount();
    std::mt19937 random(7);
    const auto any = [&random](int below) { return std::uniform_int_distribution(0, below - 1)(random); };
    for (int frame = 0; frame < 3600; ++frame)
    {
        // One thing happens in each frame. The chances are tried in this order, and when none
        // comes up the computer player flies on, so the wild taps also reach later parts of the
        // course.
        if (any(8) == 0)
            TapAt(Screen::Size() * Vector2{0.01f * static_cast<float>(any(100)), 0.01f * static_cast<float>(any(100))});
        else if (_game && any(100) == 0)
            Use(any(2) == 0 ? PowerUpTypes::Type1 : PowerUpTypes::Type2);
        else if (_game && any(300) == 0)
            PressKey("Back");
        else if (any(600) == 0)
            StayAway(3);
        else if (_game)
            Fly();
        // A tap may have led to another scene or replaced the flight by a new one. The first needs
        // a new opening, the second only new references, as the old ones are empty.
        if (Scenes::ActiveName() != GameConstants::TOKEN_SCENE_NAME_MINIGAME_FLAP)
            OpenAnew();
        else if (!_game)
            FindGame();
    }
}

TEST_F(FlightTest, AResultIsKeptAndHomeLeadsToTheMenu)
{
    StartGame();
    FlyTo(2);
    while (!_pet->IsDead())
        Frame();
    Advance(3);
    // The best score must be there after the crash alone, without any choice in the result window.
    EXPECT_EQ(Player().GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::RudezeZod), 2);
    EXPECT_TRUE(Sees("Well Done!"));

    OpenAnew();
    Tap(_game->MinigameGameplayUI->_pauseButton);
    Advance(1);
    Tap("Home");
    Advance(2);
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_MENU);
    // The way home began in a pause, so time must have been set running again.
    EXPECT_EQ(Time::Scale(), 1);
}
