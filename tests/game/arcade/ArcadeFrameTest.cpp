/*
 * Runs the common frame of the arcade games around a tiny game that only counts its played time
 * and its stops. The scene is entered as the first one after the start, so each test begins in a
 * running game. From there the tests follow score, pause, loss and the ways out.
 */
#include "economy/widgets/CollectedCrystalBarUI.h"
#include "engine/core/Time.h"
#include "minigames/arcade/frame/ArcadeFrame.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "tests/game/StartUpFixture.h"

namespace
{
class PlainArcadeGame : public ArcadeSceneController
{
public:
    int StopCount = 0;
    float Played = 0;

protected:
    // Not zero, so the score bar must show this start value: 1 at first, and 1 + 20 = 21 later.
    int FirstScore() const override { return 1; }
    void PrepareGame() override {}
    void StopPlay() override { ++StopCount; }
    // Adds up the time that reaches the game, which makes a pause measurable.
    void OnUpdate() override { Played += Time::Delta(); }
};

const SceneDefinition PlainArcadeScene{"PlainArcadeScene", [](SceneObject& scene)
{
    ui::ArcadeFrame<PlainArcadeGame>(scene, scene.AddChild("Camera").Add<Camera>());
}};

class ArcadeFrameTest : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        StarterScene::OtherFirstScene = "PlainArcadeScene";
        StartAndArrive();
        Advance(1);
        _game = Find<PlainArcadeGame>();
    }
    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        StartUpFixture::TearDown();
    }

    Ref<PlainArcadeGame> _game;
};
} // namespace

TEST_F(ArcadeFrameTest, CountsScoreAndGoldFromItsOwnBeginning)
{
    EXPECT_EQ(_game->ScoreBarUI->_scoreText->GetText(), "S: 1");
    EXPECT_EQ(_game->CollectedCrystalBarUI->_collectedCrystalAmountText->GetText(), "0");
    _game->IncreaseScore(20);
    _game->IncreaseEarnedGoldAmount(2);
    EXPECT_EQ(_game->ScoreBarUI->_scoreText->GetText(), "S: 21");
    EXPECT_EQ(_game->CollectedCrystalBarUI->_collectedCrystalAmountText->GetText(), "2");
}

TEST_F(ArcadeFrameTest, APauseTakesNoTimeFromTheGame)
{
    Tap(_game->_pauseButton);
    // Read after the tap on pause, so the frames of the tap itself don't count.
    const float played = _game->Played;
    Advance(60);
    EXPECT_EQ(_game->Played, played);
    EXPECT_FALSE(_game->InputController->IsFree());
    Tap("Continue");
    Advance(1);
    EXPECT_NEAR(_game->Played, played + 1, 0.1f);
    EXPECT_TRUE(_game->InputController->IsFree());

    Tap(_game->_pauseButton);
    Tap("Home");
    Advance(1.5);
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_MENU);
    // Going home from a pause must also set time running again.
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(ArcadeFrameTest, AfterALossThePlayerBeginsAnewOrGoesHome)
{
    for (const char* choice : {"Replay", "Home"})
    {
        SCOPED_TRACE(choice);
        _game->LoseGame(0.5f);
        // Just before the half second has passed: the choices aren't there yet, but pausing is
        // already impossible.
        Advance(0.45);
        EXPECT_FALSE(Sees("Home"));
        EXPECT_FALSE(_game->_pauseButton->IsInteractable());
        Advance(0.3);
        Tap(choice);
        EXPECT_EQ(_game->StopCount, 1);
        Advance(1.5);
        // Either choice replaces the scene and so empties the old Ref. The game is looked up again
        // for the next round, and its stop count begins at zero.
        EXPECT_FALSE(_game);
        _game = FindActive<PlainArcadeGame>();
    }
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_MENU);
}
