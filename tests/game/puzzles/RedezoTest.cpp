#include "economy/PowerUpController.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "minigames/redezo/board/RedezoBlocks.h"
#include "minigames/redezo/scene/MinigameRedezoSceneController.h"
#include "tests/game/puzzles/BlockPuzzleFixture.h"

using enum BlockPieceTypes;

class RedezoTest : public BlockPuzzleFixture<MinigameRedezoSceneController>
{
protected:
    RedezoTest() : BlockPuzzleFixture(GameConstants::TOKEN_SCENE_NAME_MINIGAME_REDEZO) {}

    void TearDown() override
    {
        BlockPuzzleOptions::StartsWithLesson = BlockPuzzleOptions::HasPowerUps = false;
        BlockPuzzleFixture::TearDown();
    }

    static RedezoMinigameProgress Saved(const std::vector<BlockPieceTypes>& pieces)
    {
        RedezoMinigameProgress saved;
        saved.AllTimeScore = saved.WeeklyScore = 100;
        for (const BlockPieceTypes type : pieces)
            saved.PieceItemList.push_back({MinigameRedezoPieceTypes::NumberOf(type), static_cast<int32_t>(saved.PieceItemList.size())});
        return saved;
    }
    static void FillRow(RedezoMinigameProgress& saved, int row, int first, int last)
    {
        for (int column = first; column <= last; ++column)
            saved.SlotItemList.push_back({RedezoBlocks::SavedNameOf(RedezoBlockTypes::Red), {column, row}});
    }

    static std::optional<RedezoMinigameProgress> Stored()
    {
        return ControllerManager::Instance->MinigameProgressController->LoadMinigameProgress<RedezoMinigameProgress>(MinigameTypes::Redezo);
    }
};

TEST_F(RedezoTest, ADropThatEmptiesTheBoardInAChain)
{
    RedezoMinigameProgress saved = Saved({VerticalTwoBlocks, SingleBlock});
    FillRow(saved, 0, 0, 7);
    FillRow(saved, 1, 0, 6);
    FillRow(saved, 2, 7, 7);
    Open(saved);
    Drop(0, {8, 6});
    Advance(2);
    EXPECT_EQ(_game->GetCurrentScore(), 125);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 10);
    EXPECT_TRUE(_game->Game().Board().IsEmpty());

    Drop(1, {0, 0});
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 126);
}

TEST_F(RedezoTest, AMoveTellsItsWay)
{
    RedezoMinigameProgress saved = Saved({VerticalTwoBlocks, SingleBlock});
    FillRow(saved, 0, 0, 7);
    FillRow(saved, 1, 0, 6);
    FillRow(saved, 2, 7, 7);
    Open(saved);
    std::string told;
    auto& hand = *_game->PieceMatchController;
    hand.OnPieceMovingStarted.Subscribe(_game.Get(), [&](int place) { told += "take" + std::to_string(place) + " "; });
    hand.OnPieceMovingCompleted.Subscribe(_game.Get(), [&](int) { told += "let go "; });
    hand.OnPiecePlacingStarted.Subscribe(_game.Get(), [&](const BlockLanding&) { told += "falls "; });
    hand.OnPiecePlacingCompleted.Subscribe(_game.Get(), [&](int, bool isPlaced) { told += isPlaced ? "lies " : "back "; });
    hand.OnMatchClearingStarted.Subscribe(_game.Get(), [&](int streak) { told += "clear" + std::to_string(streak) + " "; });
    hand.OnMatchClearingCompleted.Subscribe(_game.Get(), [&] { told += "cleared "; });
    hand.OnMatchNotFound.Subscribe(_game.Get(), [&] { told += "nothing "; });
    Drop(0, {8, 6});
    Advance(2);
    EXPECT_EQ(told, "take0 let go falls lies clear1 clear2 cleared ");
    told.clear();
    Drop(1, {0, 12});
    Advance(1);
    Drop(1, {0, 5});
    Advance(1);
    EXPECT_EQ(told, "take1 let go back take1 let go falls lies nothing ");
}

TEST_F(RedezoTest, APieceThatIsStillFallingIsSavedOnce)
{
    Open(Saved({Square2x2Blocks, VerticalS}));
    Drop(0, {3, 8});
    Advance(0.1);
    StayAway(1);
    const auto stored = Stored();
    ASSERT_TRUE(stored);
    EXPECT_EQ(stored->SlotItemList.size(), 4u);
    EXPECT_EQ(stored->PieceItemList.size(), 1u);
    EXPECT_EQ(stored->AllTimeScore, 104);
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 104);
    EXPECT_TRUE(_game->Game().Board().IsFilled({3, 0}));
}

// Three blocks fill a row. What falls then fills two more, which go one after the other.
TEST_F(RedezoTest, WhoeverLeavesDuringAChainGetsAllOfIt)
{
    RedezoMinigameProgress saved = Saved({VerticalThreeBlocks, SingleBlock});
    FillRow(saved, 0, 0, 7);
    FillRow(saved, 1, 0, 6);
    FillRow(saved, 2, 0, 6);
    FillRow(saved, 4, 7, 7);
    FillRow(saved, 5, 7, 7);
    Open(saved);
    for (const double seconds : {0.1, 0.6, 1.1, 5.0})
    {
        ControllerManager::Instance->MinigameProgressController->SaveMinigameProgress(MinigameTypes::Redezo, saved);
        OpenAgain();
        Drop(0, {8, 6});
        Advance(seconds);
        StayAway(1);
        OpenAgain();
        Advance(5);
        EXPECT_EQ(_game->GetCurrentScore(), 145) << seconds;
        EXPECT_EQ(_game->GetEarnedCrystalAmount(), 21) << seconds;
    }
}

TEST_F(RedezoTest, AFingerThatCameTooEarlyTakesItsPieceLater)
{
    RedezoMinigameProgress saved = Saved({SingleBlock, Square2x2Blocks});
    FillRow(saved, 0, 0, 7);
    Open(saved);
    Drop(0, {8, 8});
    PressAt(OnScreen(_game->PieceMatchController->Settings().Homes[1]));
    Advance(0.1f);
    EXPECT_FALSE(_game->PieceMatchController->IsHoldingPiece()) << "a row is about to go";
    Advance(2);
    EXPECT_TRUE(_game->PieceMatchController->IsHoldingPiece());
}

TEST_F(RedezoTest, APieceGoesBackFromWhereItDoesntFit)
{
    RedezoMinigameProgress saved = Saved({Square2x2Blocks});
    FillRow(saved, 5, 0, 7);
    Open(saved);
    Drop(0, {2, 5});
    Advance(0.25);
    EXPECT_TRUE(_game->PieceMatchController->ArePiecesResting());
    EXPECT_EQ(_game->Game().PieceAt(0), Square2x2Blocks);
    EXPECT_EQ(_game->GetCurrentScore(), 100);
}

TEST_F(RedezoTest, AGapUnderARoofMayLieRightAboveThePiece)
{
    // In the lowest corner. No row is full.
    RedezoMinigameProgress saved = Saved({Square2x2Blocks, VerticalTwoBlocks, VerticalThreeBlocks});
    for (int row = 0; row < RedezoGame::Rows; ++row)
    {
        FillRow(saved, row, row < 2 ? 2 : 0, 6);
        FillRow(saved, row, 7 + row % 2, 7 + row % 2);
    }
    Open(saved);
    const auto& settings = _game->PieceMatchController->Settings();
    const BlockShape& shape = BlockShapes::Of(Square2x2Blocks);
    const Vector2 belowGap = settings.MiddleOf(shape, {0, 0}) - Vector2{0, settings.HeightInHand(shape)};
    PressAt(OnScreen(belowGap));
    Advance(0.3);
    ReleaseAt(OnScreen(belowGap));
    Advance(0.3);
    EXPECT_EQ(_game->Game().PieceAt(0), Square2x2Blocks) << "a tap places nothing";

    Drag(OnScreen(settings.Homes[0]), OnScreen(belowGap), 0.5);
    Advance(1);
    EXPECT_EQ(_game->Game().PieceAt(0), None);
}

// Every other cell is free, and nothing fits. Once all has fallen, row after row goes.
TEST_F(RedezoTest, ALostGameSettlesAfterARevive)
{
    RedezoMinigameProgress saved = Saved({Square2x2Blocks, Square2x2Blocks, Square2x2Blocks});
    for (int row = 0; row < RedezoGame::Rows; ++row)
        for (int column = row % 2; column < RedezoGame::Columns; column += 2)
            FillRow(saved, row, column, column);
    Preferences::Open(DataFolder());
    StartAndArrive();
    Player().IncreaseMinigameTotalPlayCount();
    Open(saved);
    Advance(2);
    Tap("Revive");
    Advance(1.2);
    Drop(0, {0, 9}); // the board isn't at rest yet
    Advance(12);
    EXPECT_EQ(_game->GetCurrentScore(), 195);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 55);
    EXPECT_FALSE(_game->IsGameFinished());
    for (int column = 0; column < RedezoGame::Columns; ++column)
        EXPECT_EQ(_game->Game().Board().IsFilled({column, 0}), column % 2 == 0) << column;

    Preferences::Open(DataFolder()); // as after a kill
    const auto stored = Stored();
    ASSERT_TRUE(stored);
    EXPECT_EQ(stored->AllTimeScore, 195);
    EXPECT_TRUE(stored->IsReviveUsed);
    EXPECT_EQ(stored->PieceItemList.size(), 3u);
}

TEST_F(RedezoTest, TheLessonLeadsToANewGame)
{
    BlockPuzzleOptions::StartsWithLesson = true;
    OpenNewGame();
    for (const BlockCell target : {BlockCell{4, 7}, BlockCell{0, 7}, BlockCell{1, 1}})
    {
        Advance(1);
        Drop(0, target);
        EXPECT_FALSE(_game->Game().Board().IsEmpty()) << "only the middle piece can be taken";
        Advance(1);
        Drop(1, target);
        Advance(5);
    }
    EXPECT_EQ(_game->GetCurrentScore(), 0);
    EXPECT_TRUE(_game->Game().Board().IsEmpty());
    Drop(0, {3, 5});
    Advance(2);
    EXPECT_EQ(_game->GetCurrentScore(), 4);
}

// The shuffle ends while the first piece falls.
TEST_F(RedezoTest, TwoPiecesNeverLandInTheSameCells)
{
    BlockPuzzleOptions::HasPowerUps = true;
    Open(Saved({SingleBlock, SingleBlock, SingleBlock}));
    Player().SetPowerUpAmount(PowerUpTypes::Type1, 1);
    ControllerManager::Instance->PowerUpController->PreparePowerUp(MinigameTypes::Redezo, PowerUpTypes::Type1);
    Advance(0.4);
    for (const int place : {0, 1})
    {
        PressAt(OnScreen(_game->PieceMatchController->Settings().Homes[static_cast<std::size_t>(place)]));
        Advance(0.15);
        MoveFinger(OnScreen({0.3f, 2}));
        Advance(0.05);
        ReleaseAt(OnScreen({0.3f, 2}));
    }
    Advance(2);
    int blocks = 0;
    for (int row = 0; row < RedezoGame::Rows; ++row)
        for (int column = 0; column < RedezoGame::Columns; ++column)
            blocks += _game->Game().Board().IsFilled({column, row});
    EXPECT_GT(blocks, 0);
    EXPECT_EQ(_game->GetCurrentScore(), 100 + blocks);
}

TEST_F(RedezoTest, DynamiteBlowsUpTheLowestRowOnceThePieceHasLanded)
{
    BlockPuzzleOptions::HasPowerUps = true;
    RedezoMinigameProgress saved = Saved({SingleBlock, Square2x2Blocks});
    FillRow(saved, 0, 0, 4);
    FillRow(saved, 1, 3, 5);
    Open(saved);
    Player().SetPowerUpAmount(PowerUpTypes::Type2, 2);
    const auto use = [] { ControllerManager::Instance->PowerUpController->PreparePowerUp(MinigameTypes::Redezo, PowerUpTypes::Type2); };
    Drop(0, {8, 9});
    use();
    Advance(1);
    EXPECT_EQ(_game->GetCurrentScore(), 101) << "it is refused while the piece falls";
    use();
    Advance(2);
    EXPECT_EQ(_game->GetCurrentScore(), 107);
    EXPECT_EQ(ControllerManager::Instance->PowerUpController->GetAppropriatePowerUpDataFromType(PowerUpTypes::Type2).PowerUpAmount, 1);
    for (int column = 0; column < RedezoGame::Columns; ++column)
        EXPECT_EQ(_game->Game().Board().IsFilled({column, 0}), column >= 3 && column <= 5) << column;
}

TEST(RedezoBlocks, SavedNamesKeepTheirLook)
{
    using enum RedezoBlockTypes;
    for (const RedezoBlockTypes block : {Blue, Green, Purple, Red, Yellow})
        EXPECT_EQ(RedezoBlocks::FromSavedName(RedezoBlocks::SavedNameOf(block)), block);
    EXPECT_EQ(RedezoBlocks::FromSavedName("minigame-redezo-block-unknown"), Blue);
}
