#include "economy/PowerUpController.h"
#include "engine/testing/HeardSounds.h"
#include "minigames/blast/board/BlastColors.h"
#include "minigames/blast/scene/MinigameBlastSceneController.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/revive/RevivePopup.h"
#include "tests/game/puzzles/BlockPuzzleFixture.h"

using enum BlockPieceTypes;

// Blast in the whole app, played with a finger.
class BlastTest : public BlockPuzzleFixture<MinigameBlastSceneController>
{
protected:
    BlastTest() : BlockPuzzleFixture(GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST) {}

    void TearDown() override
    {
        BlockPuzzleOptions::HasPowerUps = false;
        BlockPuzzleFixture::TearDown();
    }

    static BlastMinigameProgress Saved(const std::vector<BlockPieceTypes>& pieces)
    {
        BlastMinigameProgress saved;
        saved.AllTimeScore = saved.WeeklyScore = 100;
        for (const BlockPieceTypes type : pieces)
            saved.PieceItemList.push_back({static_cast<int32_t>(type), static_cast<int32_t>(saved.PieceItemList.size())});
        return saved;
    }
    static void Put(BlastMinigameProgress& saved, BlockCell cell)
    {
        saved.SlotItemList.push_back({"minigame-blast-block-red", {cell.column, cell.row}});
    }
    static void FillRow(BlastMinigameProgress& saved, int row, int without)
    {
        for (int column = 0; column < BlastGame::Size; ++column)
            if (column != without)
                Put(saved, {column, row});
    }
    // Every cell but one in each row and column: only a single block fits.
    static BlastMinigameProgress AlmostFull(const std::vector<BlockPieceTypes>& pieces)
    {
        BlastMinigameProgress saved = Saved(pieces);
        for (int row = 0; row < BlastGame::Size; ++row)
            FillRow(saved, row, row);
        return saved;
    }

    Sprite Seen(BlockCell cell) const { return _game->PieceMatchController->_board->PictureAt(cell); }
    static int PowerUps(PowerUpTypes type)
    {
        return ControllerManager::Instance->PowerUpController->GetAppropriatePowerUpDataFromType(type).PowerUpAmount;
    }
    static void Use(PowerUpTypes type)
    {
        ControllerManager::Instance->PowerUpController->PreparePowerUp(MinigameTypes::ZodOdoro, type);
    }
};

TEST_F(BlastTest, AFirstGameBeginsWithTwoLessons)
{
    OpenNewGame();
    const auto shownScore = [this] { return _game->MinigameScoreBarUI->_scoreText->GetText(); };
    for (const BlockCell goal : {BlockCell{3, 3}, {2, 3}})
    {
        EXPECT_EQ(shownScore(), "21");
        Drop(1, goal + BlockCell{0, 1});
        Advance(0.5f);
        EXPECT_EQ(shownScore(), "21") << "it fits only one place";
        Drop(1, goal);
        Advance(0.5f);
        EXPECT_EQ(shownScore(), "81");
        Advance(1.2f);
    }
    EXPECT_EQ(_game->GetCurrentScore(), 24);
    Drop(1, {3, 3});
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 198);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 31);
}

TEST_F(BlastTest, ALineTakesThePiecesColorBeforeItGoes)
{
    BlastMinigameProgress saved = Saved({SingleBlock});
    FillRow(saved, 0, 7);
    saved.SlotItemList.push_back({"minigame-blast-block-nobody-knows", {0, 7}});
    Open(saved);
    const Sprite red = BlastColors::BlockOf(MinigameBlastBlockTypes::Red);
    const Sprite own = BlastColors::BlockOf(_game->Game().ColorOf(0));
    EXPECT_EQ(Seen({0, 7}), BlastColors::BlockOf(MinigameBlastBlockTypes::Blue));

    Hold(0, {7, 0});
    EXPECT_EQ(Seen({3, 0}), own);
    MoveTo({7, 1});
    EXPECT_EQ(Seen({3, 0}), red);
    MoveTo({7, 0});
    LetGo();
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 111);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 4);
    EXPECT_FALSE(Seen({0, 0}));
    EXPECT_TRUE(Seen({0, 7}));
    EXPECT_NE(_game->Game().PieceAt(2), None) << "new pieces after the last one";
}

TEST_F(BlastTest, TheBoardTremblesWithItsBlocksAndRestsWhereItWas)
{
    BlastMinigameProgress saved = Saved({SingleBlock, SingleBlock});
    saved.MatchComboCount = 2;
    FillRow(saved, 0, 7);
    Put(saved, {0, 5});
    Open(saved);
    const auto board = Scenes::Root().FindChild("BoardAndTray");
    Drop(0, {7, 0});
    float farthest = 0;
    for (int frame = 0; frame < 30; ++frame)
    {
        if (frame == 7) // the next clear comes before it rests
        {
            for (int column = 0; column < BlastGame::Size; ++column)
                _game->Game().PutBlock({column, 3}, MinigameBlastBlockTypes::Blue);
            _game->StartRoutine(_game->ClearMatches());
        }
        Frame();
        farthest = std::max(farthest, _game->GameCamera->Object().Position().XY().Length());
        EXPECT_EQ(board->Position().XY(), Vector2()) << "its blocks are in the world";
    }
    EXPECT_GT(farthest, 0.1f);
    EXPECT_EQ(_game->GameCamera->Object().Position().XY(), Vector2());
}

TEST_F(BlastTest, APieceInTheHandGoesBackWhenItsTouchIsTaken)
{
    Open(Saved({SingleBlock}));
    Hold(0, {7, 0});
    _game->PauseGameWithUI();
    Advance(0.1f);
    EXPECT_TRUE(_game->PieceMatchController->ArePiecesResting()) << "though the game stands still";
    EXPECT_EQ(_game->GetCurrentScore(), 100);
    EXPECT_EQ(_game->Game().PieceAt(0), SingleBlock);
}

TEST_F(BlastTest, ASavedGameWithAFullRowGoesOn)
{
    BlastMinigameProgress saved = Saved({HorizontalTwoBlocks});
    FillRow(saved, 0, -1);
    Open(saved);
    Advance(1);
    EXPECT_TRUE(_game->Game().Board().IsEmpty());
    EXPECT_FALSE(_game->IsGameFinished());
}

TEST_F(BlastTest, AGameThatIsKilledInTheMiddleOfAMoveGoesOn)
{
    for (const int framesAfterDrop : {-1, 0, 1, 2, 4, 6, 10}) // -1: the piece is still held
    {
        SCOPED_TRACE(framesAfterDrop);
        BlastMinigameProgress saved = Saved({SingleBlock, Square2x2Blocks});
        FillRow(saved, 0, 7);
        Put(saved, {0, 5});
        Open(saved);
        Hold(0, {7, 0});
        if (framesAfterDrop >= 0)
            LetGo();
        Frames(framesAfterDrop);
        StayAway(1);
        OpenAgain(); // with what was stored on the way to the background
        const bool isPlaced = framesAfterDrop >= 0;
        EXPECT_EQ(_game->GetCurrentScore(), isPlaced ? 111 : 100);
        EXPECT_EQ(_game->Game().PieceAt(0), isPlaced ? Square2x2Blocks : SingleBlock);
        EXPECT_EQ(static_cast<bool>(Seen({3, 0})), !isPlaced);
        EXPECT_EQ(Seen({0, 5}), BlastColors::BlockOf(MinigameBlastBlockTypes::Red));
        EXPECT_FALSE(_game->IsGameFinished());
    }
}

TEST_F(BlastTest, ARevivedGameHasItsBoardAndPiecesThatFit)
{
    Open(AlmostFull({SingleBlock, Square3x3Blocks}));
    Player().IncreaseMinigameTotalPlayCount();
    const HeardSounds heard;
    Drop(0, {0, 0});
    Advance(3);
    ASSERT_TRUE(_game->IsGameFinished());
    EXPECT_EQ(heard.CountOf("blocks_no_space"), 1);
    EXPECT_EQ(heard.CountOf("ui_popup_open"), 1);
    FindActive<RevivePopup>()->OnReviveButtonClicked();
    Advance(3);
    EXPECT_FALSE(_game->IsGameFinished());
    EXPECT_TRUE(Seen({1, 2}));
    EXPECT_EQ(_game->Game().PieceAt(0), SingleBlock);
    EXPECT_EQ(_game->Game().PieceAt(2), SingleBlock);

    Drop(0, {1, 1});
    StayAway(1);
    OpenAgain();
    EXPECT_TRUE(Seen({1, 2})) << "the game goes on after a restart";
}

TEST_F(BlastTest, WhoLeavesAtTheOfferToGoOnKeepsTheScore)
{
    Open(AlmostFull({SingleBlock, Square3x3Blocks}));
    Player().IncreaseMinigameTotalPlayCount();
    Drop(0, {0, 0});
    Advance(3);
    ASSERT_TRUE(FindActive<RevivePopup>());
    StayAway(1);
    OpenAgain();
    Advance(3);
    EXPECT_TRUE(_game->IsGameFinished());
    EXPECT_FALSE(FindActive<RevivePopup>()) << "there is one offer in a game";
    EXPECT_EQ(Player().GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::ZodOdoro), 121);
    OpenAgain();
    EXPECT_EQ(_game->GetCurrentScore(), 0);
}

TEST_F(BlastTest, AMagnetIsSpentOnlyWhenSomethingFalls)
{
    BlockPuzzleOptions::HasPowerUps = true;
    BlastMinigameProgress saved = Saved({SingleBlock});
    FillRow(saved, 0, 7);
    Put(saved, {7, 5});
    Put(saved, {0, 1});
    Open(saved);
    Player().SetPowerUpAmount(PowerUpTypes::Type2, 2);
    Hold(0, {4, 4});
    Use(PowerUpTypes::Type2);
    Use(PowerUpTypes::Type1);
    Advance(1);
    EXPECT_EQ(_game->Game().PieceAt(0), SingleBlock) << "nothing happens while a piece is held";
    EXPECT_TRUE(Seen({7, 5}));

    _game->InputController->CancelTouch();
    Advance(0.2f);
    Use(PowerUpTypes::Type2);
    Advance(2);
    EXPECT_EQ(PowerUps(PowerUpTypes::Type2), 1);
    EXPECT_FALSE(Seen({0, 0})) << "the row was full and went";
    EXPECT_TRUE(Seen({0, 1})) << "what lay above stays";
    EXPECT_EQ(_game->GetCurrentScore(), 110);
}
