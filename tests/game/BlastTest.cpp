#include "app/loading/SceneLoadingController.h"
#include "engine/input/Input.h"
#include "minigames/blast/board/BlastSettings.h"
#include "minigames/blast/scene/MinigameBlastSceneController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "tests/game/StartUpFixture.h"

// Blast in the whole app, played with a finger.
class BlastTest : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        StarterScene::OtherFirstScene = GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST;
    }
    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        StartUpFixture::TearDown();
    }

    // Row 0 lacks only its last block.
    static BlastMinigameProgress AlmostFullRow(BlockPieceTypes piece)
    {
        BlastMinigameProgress saved;
        saved.AllTimeScore = saved.WeeklyScore = 100;
        for (int column = 0; column < 7; ++column)
            saved.SlotItemList.push_back({"minigame-blast-block-red", {column, 0}});
        saved.SlotItemList.push_back({"minigame-blast-block-nobody-knows", {0, 7}});
        saved.PieceItemList = {{static_cast<int32_t>(piece), 0}};
        return saved;
    }

    void Open(const BlastMinigameProgress& saved)
    {
        StartAndArrive();
        Player().SetIsGameRated(true);
        Store()->SaveMinigameProgress(MinigameTypes::ZodOdoro, saved);
        ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, false);
        Advance(3);
        _game = Find<MinigameBlastSceneController>();
        _match = Find<BlockPieceMatchController>();
    }
    static Ref<MinigameProgressController> Store() { return ControllerManager::Instance->MinigameProgressController; }

    Vector2 OnScreen(Vector2 world) const { return _match->_camera->WorldToScreen(world); }

    // A single block from the first place, until it hovers over a cell.
    void Hold(BlockCell cell)
    {
        const Vector2 home = BlastSettings.Homes[0];
        PressAt(OnScreen(home));
        Input::Move(0, OnScreen(BlastSettings.PlaceOf(cell) - Vector2{0, 2.05f}));
        Advance(0.2f);
    }

    Ref<MinigameBlastSceneController> _game;
    Ref<BlockPieceMatchController> _match;
};

TEST_F(BlastTest, ABlockThatCompletesARowClearsIt)
{
    Open(AlmostFullRow(BlockPieceTypes::SingleBlock));
    Hold({7, 0});
    ReleaseAt(OnScreen(BlastSettings.PlaceOf({7, 0}) - Vector2{0, 2.05f}));
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 111);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 4);
    EXPECT_FALSE(_game->Game().Board().IsFilled({0, 0}));
    EXPECT_TRUE(_game->Game().Board().IsFilled({0, 7}));
    EXPECT_NE(_game->Game().PieceAt(2), BlockPieceTypes::None) << "new pieces after the last one";
}

TEST_F(BlastTest, APieceInTheHandGoesBackWhenItsTouchIsTaken)
{
    Open(AlmostFullRow(BlockPieceTypes::SingleBlock));
    Hold({7, 0});
    _game->PauseGameWithUI();
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 100);
    EXPECT_EQ(_game->Game().PieceAt(0), BlockPieceTypes::SingleBlock);
}

TEST_F(BlastTest, ASavedGameWithAFullRowGoesOn)
{
    BlastMinigameProgress saved = AlmostFullRow(BlockPieceTypes::HorizontalTwoBlocks);
    saved.SlotItemList.push_back({"minigame-blast-block-blue", {7, 0}});
    Open(saved);
    EXPECT_FALSE(_game->Game().Board().IsFilled({0, 0}));
    EXPECT_FALSE(_game->IsGameFinished());
}
