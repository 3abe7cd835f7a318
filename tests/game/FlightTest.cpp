#include "tests/game/FlightFixture.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"

class FlightTest : public FlightFixture
{
};

TEST_F(FlightTest, ThePetGlidesUntilTheFirstTapAndThenThePipesCome)
{
    StartGame();
    const float height = PlaceOfPet().y;
    Advance(5);
    EXPECT_FLOAT_EQ(PlaceOfPet().y, height);
    EXPECT_TRUE(_course->ActivePipeSets().empty());

    std::vector<double> points;
    double last = Now();
    while (points.size() < 6 && !_pet->IsDead())
    {
        Fly();
        if (Score() > static_cast<int>(points.size()))
            points.push_back(Now() - std::exchange(last, Now()));
    }
    ASSERT_EQ(points.size(), 6u);
    EXPECT_GE(points[0], 3.3);
    EXPECT_LE(points[0], 3.9);
    for (int i = 1; i < 5; ++i)
        EXPECT_NEAR(points[i], 1.33, 0.04);
    EXPECT_NEAR(points[5], 6.0, 0.04);
}

TEST_F(FlightTest, ATapLiftsThePetAtOnceAtAnyFrameRate)
{
    StartGame();
    for (const int rate : {30, 60, 120})
    {
        OpenAnew();
        const float height = PlaceOfPet().y;
        Input::Press(0, FreePlace());
        float highest = height;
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
    _pet->Object().SetPosition(PlaceOfPet() + Vector2{0, 200});
    Advance(1.2);
    EXPECT_FLOAT_EQ(_pet->_rigidbody->Velocity.y, -108);
    float before = PlaceOfPet().y;
    Frame(0.1);
    EXPECT_NEAR(PlaceOfPet().y - before, -10.8f, 0.01f);

    _pet->Object().SetPosition(Vector2{PlaceOfPet().x, 0});
    PressAt(FreePlace());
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
        Random::Seed(seed++);
        OpenAnew();
        FlyTo(60);
        EXPECT_EQ(Score(), 60) << width << " x " << height;
    }
}
