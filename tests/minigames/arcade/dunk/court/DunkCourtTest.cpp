#include "minigames/arcade/dunk/court/DunkCourt.h"

#include "engine/core/Random.h"
#include "engine/pool/ObjectPool.h"
#include "engine/testing/EngineFixture.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"

class DunkCourtTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        DunkCourt::Build(Scenes::Root(), 6.5f);
        _ball = Build<MinigameDunkBallController>(MinigameDunkBallTemplate, Scenes::Root());
        _flipper = Build<MinigameDunkFlipperController>(MinigameDunkFlipperTemplate, Scenes::Root());
        _ball->OnHoopDunked.Subscribe([this] { ++_dunkCount; });
    }

    void ShowHoop(bool isOnLeftWall, float rim)
    {
        if (_hoop)
            ObjectPool::Return(_hoop->Object());
        _hoop = ObjectPool::Take<MinigameDunkHoopController>(MinigameDunkHoopTemplate, Scenes::Root());
        _hoop->InitializeHoop(isOnLeftWall, {rim});
        _hoop->ShowHoop();
        _flipper->FaceHoop(isOnLeftWall);
        Advance(0.4);
    }
    void Drop(Vector2 place, Vector2 velocity = {})
    {
        _ball->ResetBall(place);
        _ball->ReleaseBall();
        _ball->_rigidbody->Velocity = velocity;
    }
    float MiddleOfRim() const { return _hoop->_topPartParent->Position().x; }
    Vector2 PlaceOfBall() const { return _ball->Object().Position().XY(); }
    bool IsLost() const { return PlaceOfBall().y < -6.7f; }

    bool ComesToRest()
    {
        int calmFrames = 0;
        for (int frame = 0; frame < 1200 && calmFrames < 30 && !IsLost(); ++frame)
        {
            Frame();
            calmFrames = _ball->_rigidbody->Velocity.Length() < 0.05f ? calmFrames + 1 : 0;
        }
        return calmFrames >= 30;
    }
    void TapFlipper()
    {
        _flipper->SetIsFlippingUp(true);
        Advance(0.15);
        _flipper->SetIsFlippingUp(false);
        Advance(0.35);
    }

    Ref<MinigameDunkBallController> _ball;
    Ref<MinigameDunkFlipperController> _flipper;
    Ref<MinigameDunkHoopController> _hoop;
    int _dunkCount = 0;
};

TEST_F(DunkCourtTest, ADunkIsABallThatFallsThroughTheRim)
{
    for (const bool isOnLeftWall : {true, false})
        for (const float rim : {-0.9f, 2.0f})
        {
            SCOPED_TRACE(rim);
            ShowHoop(isOnLeftWall, rim);
            const float towardsCourt = isOnLeftWall ? 1.0f : -1.0f;
            const struct { const char* name; Vector2 from; Vector2 velocity; int dunks; } throws[] = {
                {"beside the rim", {MiddleOfRim() + 1.35f * towardsCourt, rim + 1}, {}, 0},
                {"a bump at the net", {MiddleOfRim() + 1.6f * towardsCourt, rim - 0.75f}, {-3 * towardsCourt, 1}, 0},
                {"through it", {MiddleOfRim(), rim + 1}, {}, 1},
                {"through it again", {MiddleOfRim(), rim + 1}, {}, 0},
            };
            for (const auto& shot : throws)
            {
                _dunkCount = 0;
                Drop(shot.from, shot.velocity);
                Advance(0.7);
                EXPECT_EQ(_dunkCount, shot.dunks) << shot.name;
            }
        }
}

TEST_F(DunkCourtTest, ATapScoresAsOftenOnEitherWall)
{
    constexpr int placeCount = 60;
    for (const bool isOnLeftWall : {true, false})
        for (const float rim : {-0.9f, 0.5f, 2.0f})
        {
            int scoringPlaceCount = 0;
            for (int place = 0; place < placeCount; ++place)
            {
                ShowHoop(isOnLeftWall, rim);
                Drop({Lerp(-2.9f, 2.9f, (place + 0.5f) / placeCount), -3.4f});
                Advance(0.6);
                _dunkCount = 0;
                TapFlipper();
                Advance(3);
                scoringPlaceCount += _dunkCount;
            }
            EXPECT_GT(scoringPlaceCount, placeCount / 4) << (isOnLeftWall ? "left, " : "right, ") << rim;
        }
}

TEST_F(DunkCourtTest, NothingRestsOnTheBackboard)
{
    const struct { const char* name; float hoopWidth; float ballScale; } cases[] = {
        {"as they are", 0.75f, 1}, {"wide hoop", 1, 1}, {"small ball", 0.75f, 0.75f}, {"big ball", 0.75f, 1.4f}};
    for (const auto& c : cases)
        for (int place = 0; place < 10; ++place)
        {
            ShowHoop(true, 0.5f);
            _hoop->Object().SetLocalScale({c.hoopWidth, 0.75f, 0.75f});
            Drop({-2.95f + 0.05f * static_cast<float>(place), 3});
            _ball->Object().SetLocalScale(c.ballScale);
            Advance(2.5);
            EXPECT_LT(PlaceOfBall().y, 1) << c.name;
        }
}

TEST_F(DunkCourtTest, WhereverTheBallRestsTapsFreeItOrLoseIt)
{
    Random::Seed(4);
    int restCount = 0;
    for (int i = 0; i < 150; ++i)
    {
        ShowHoop(i % 2 == 0, Random::Range(DunkCourt::LowestRim, DunkCourt::HighestRim));
        Drop({Random::Range(-2.9f, 2.9f), Random::Range(-3.0f, 6.0f)},
             {Random::Range(-9.0f, 9.0f), Random::Range(-9.0f, 9.0f)});
        if (!ComesToRest())
            continue;
        ++restCount;
        const Vector2 place = PlaceOfBall();
        float way = 0;
        for (int tap = 0; tap < 4; ++tap)
        {
            TapFlipper();
            way = std::max(way, Distance(PlaceOfBall(), place));
        }
        EXPECT_GT(way, 1) << place.x << ", " << place.y;
    }
    EXPECT_GT(restCount, 100);
}
