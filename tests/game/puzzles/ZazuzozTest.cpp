#include "economy/PowerUpController.h"
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/revive/RevivePopup.h"
#include "minigames/zazuzoz/scene/MinigameZazuzozSceneController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/view/AnimatedPetController.h"
#include "tests/game/puzzles/BlockPuzzleFixture.h"

using enum BlockPieceTypes;

// Zazuzoz in the whole app, played with a finger.
class ZazuzozTest : public BlockPuzzleFixture<MinigameZazuzozSceneController>
{
protected:
    ZazuzozTest() : BlockPuzzleFixture(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ) {}

    // From the top: '#' is a block.
    static ZivivarMinigameProgress Saved(const std::vector<std::string>& rows, const std::vector<BlockPieceTypes>& pieces)
    {
        ZivivarMinigameProgress saved;
        saved.AllTimeScore = saved.WeeklyScore = 100;
        for (int row = 0; row < static_cast<int>(rows.size()); ++row)
            for (int column = 0; const char cell : rows[rows.size() - 1 - static_cast<std::size_t>(row)])
            {
                if (cell == '#')
                    saved.SlotItemList.push_back({{column, row}});
                ++column;
            }
        for (const BlockPieceTypes type : pieces)
            saved.PieceItemList.push_back({static_cast<int32_t>(type), static_cast<int32_t>(saved.PieceItemList.size())});
        return saved;
    }

    // Only a single block still fits, and clears its row.
    static std::vector<std::string> NearlyFull()
    {
        std::vector<std::string> rows;
        for (int row = 0; row < ZazuzozMatches::Size; ++row)
            rows.push_back(row % 2 == 0 ? "#.#.#.#.#" : ".#.#.#.#.");
        rows[4] = "####.####";
        return rows;
    }

    static std::optional<ZivivarMinigameProgress> Stored()
    {
        return ControllerManager::Instance->MinigameProgressController->LoadMinigameProgress<ZivivarMinigameProgress>(MinigameTypes::Zivivar);
    }
    static int PowerUps(PowerUpTypes type)
    {
        return ControllerManager::Instance->PowerUpController->GetAppropriatePowerUpDataFromType(type).PowerUpAmount;
    }
    void Use(PowerUpTypes type)
    {
        ControllerManager::Instance->PowerUpController->PreparePowerUp(MinigameTypes::Zivivar, type);
        Advance(2);
    }
    std::string Column(int column) const
    {
        std::string rows;
        for (int row = 0; row < ZazuzozMatches::Size; ++row)
            rows += _game->Game().Board().IsFilled({column, row}) ? '#' : '.';
        return rows;
    }
};

TEST_F(ZazuzozTest, TheNextPieceIsPlacedWhileTheLastRowVanishes)
{
    Open(Saved({"####.####", ".........", ".........", ".........", "........."}, {SingleBlock, HorizontalTwoBlocks, Plus}));
    Drop(0, {4, 4});
    EXPECT_TRUE(_game->Game().Board().IsEmpty());
    EXPECT_TRUE(_game->IsClearRunning());
    EXPECT_EQ(_game->GetCurrentScore(), 119);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 4);
    EXPECT_FALSE(Sees("Combo") || Sees("Streak"));
    Hold(1, {4, 4});
    EXPECT_TRUE(_game->PieceMatchController->IsHoldingPiece());
    LetGo();
    EXPECT_EQ(_game->GetCurrentScore(), 121);
    EXPECT_EQ(Column(4), "....#....");
}

TEST_F(ZazuzozTest, ThePointsOfAClearRunUpWithThoseOfThePiece)
{
    Open(Saved({"####.####"}, {SingleBlock, Plus}));
    Hold(0, {4, 0});
    LetGo();
    int shown = _game->MinigameScoreBarUI->ShownScore();
    EXPECT_LT(shown, 105);
    for (; shown < 119; shown = _game->MinigameScoreBarUI->ShownScore())
    {
        Frame();
        ASSERT_LT(_game->MinigameScoreBarUI->ShownScore(), shown + 5);
    }
}

TEST_F(ZazuzozTest, APieceCanBeTakenOnItsWayBack)
{
    Open(Saved({}, {SingleBlock}));
    Drop(0, {4, 12});
    EXPECT_FALSE(_game->PieceMatchController->ArePiecesResting());
    Drop(0, {4, 4});
    EXPECT_EQ(Column(4), "....#....");
}

TEST_F(ZazuzozTest, ThreeMatchesAreACombo)
{
    Open(Saved({"....#....", "....#....", "....#....", "...###...", "####.####", "...###...", "....#....", "....#....", "....#####"},
               {SingleBlock, SingleBlock, Plus}));
    Drop(0, {4, 4});
    Advance(0.4);
    EXPECT_EQ(_game->GetCurrentScore(), 175);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 22);
    EXPECT_TRUE(Sees("Combo") && Sees("×3"));
}

TEST_F(ZazuzozTest, AClearRightAfterAnotherIsAStreak)
{
    Open(Saved({"########.", "########."}, {SingleBlock, SingleBlock, Plus}));
    Drop(0, {8, 0});
    Drop(1, {8, 1});
    Advance(0.4);
    EXPECT_EQ(_game->GetCurrentScore(), 100 + 19 + 29);
    EXPECT_TRUE(Sees("Streak") && Sees("×2"));
}

// The piece fits only while the blocks hang in the air.
TEST_F(ZazuzozTest, AMagnetThatLeavesNoPlaceEndsTheGame)
{
    const std::string full = "#.##.##.#";
    Open(Saved({full, full, full, full, ".........", full, full, full, full}, {ShortL2x2Blocks270Degree}));
    Player().SetPowerUpAmount(PowerUpTypes::Type2, 1);
    EXPECT_FALSE(_game->IsGameFinished());
    Use(PowerUpTypes::Type2);
    EXPECT_EQ(PowerUps(PowerUpTypes::Type2), 0);
    EXPECT_TRUE(_game->IsGameFinished());
}

TEST_F(ZazuzozTest, AMagnetIsSpentOnlyWhenSomethingFalls)
{
    Open(Saved({"#........", ".........", ".........", ".........", "#........", ".........", ".........", "#........"}, {SingleBlock, Plus}));
    Player().SetPowerUpAmount(PowerUpTypes::Type1, 3);
    Player().SetPowerUpAmount(PowerUpTypes::Type2, 3);
    Hold(0, {4, 4});
    Use(PowerUpTypes::Type1);
    Use(PowerUpTypes::Type2);
    EXPECT_EQ(PowerUps(PowerUpTypes::Type1) + PowerUps(PowerUpTypes::Type2), 6) << "nothing happens while a piece is held";
    _game->InputController->CancelTouch();
    Advance(0.3);

    for (int time = 0; time < 2; ++time)
    {
        Use(PowerUpTypes::Type2);
        EXPECT_EQ(PowerUps(PowerUpTypes::Type2), 2);
        EXPECT_EQ(Column(0), "###......");
    }
    Use(PowerUpTypes::Type1);
    EXPECT_EQ(PowerUps(PowerUpTypes::Type1), 2);
    for (int place = 0; place < BlockPuzzleGame::Places; ++place)
        EXPECT_NE(_game->Game().PieceAt(place), None);
}

TEST_F(ZazuzozTest, APieceThatFitsNowhereStays)
{
    // A checkered board: only single blocks fit.
    std::vector<std::string> rows;
    for (int row = 0; row < ZazuzozMatches::Size; ++row)
        rows.push_back(row % 2 == 0 ? "#.#.#.#.#" : ".#.#.#.#.");
    Open(Saved(rows, {Square2x2Blocks, SingleBlock, SingleBlock}));
    Advance(1);
    const auto piece = _game->PieceMatchController->Piece(0);
    EXPECT_FALSE(piece->CanBeTaken());
    EXPECT_NEAR(piece->_blocks[0].picture->Alpha(), 0.5f, 0.01f);
    EXPECT_TRUE(_game->PieceMatchController->Piece(1)->CanBeTaken());

    _game->ShowPieces(); // as new ones
    PressAt(OnScreen(_game->PieceMatchController->Settings().Homes[0]));
    Advance(0.5);
    EXPECT_FALSE(_game->PieceMatchController->IsHoldingPiece()) << "a finger that has waited for it";
}

TEST_F(ZazuzozTest, ASavedGameIsStillThere)
{
    ZivivarMinigameProgress saved = Saved({"##.......", "#.#......"}, {VerticalZ, Plus});
    saved.MatchStreakCount = 3;
    saved.OccuredAssistCount = 1;
    Open(saved);
    StayAway(1);
    const auto stored = Stored();
    ASSERT_TRUE(stored);
    EXPECT_EQ(ToJson(stored->SlotItemList), ToJson(saved.SlotItemList));
    EXPECT_EQ(ToJson(stored->PieceItemList), ToJson(saved.PieceItemList));
    EXPECT_EQ(stored->MatchStreakCount, 3);
    EXPECT_EQ(stored->OccuredAssistCount, 1);
    EXPECT_EQ(stored->AllTimeScore, 100);
}

TEST_F(ZazuzozTest, ARevivedGameGetsPiecesThatHelp)
{
    StartAndArrive();
    Player().IncreaseMinigameTotalPlayCount();
    Open(Saved(NearlyFull(), {Square2x2Blocks, Plus}));
    Advance(3);
    ASSERT_TRUE(_game->IsGameFinished());
    FindActive<RevivePopup>()->OnReviveButtonClicked();
    Advance(3);
    EXPECT_FALSE(_game->IsGameFinished());
    EXPECT_EQ(_game->Game().Board().IsFilled({0, 0}), true);
    for (int place = 0; place < BlockPuzzleGame::Places; ++place)
        EXPECT_TRUE(_game->Game().IsPiecePlaceable(place));
    const auto stored = Stored();
    ASSERT_TRUE(stored);
    EXPECT_TRUE(stored->IsReviveUsed);
    EXPECT_EQ(stored->OccuredAssistCount, 1);
}

TEST_F(ZazuzozTest, AMagnetWorksAfterALossWithAClear)
{
    StartAndArrive();
    Player().IncreaseMinigameTotalPlayCount();
    Open(Saved(NearlyFull(), {SingleBlock, Square2x2Blocks}));
    Player().SetPowerUpAmount(PowerUpTypes::Type2, 1);
    Drop(0, {4, 4});
    Advance(3);
    ASSERT_TRUE(_game->IsGameFinished());
    FindActive<RevivePopup>()->OnReviveButtonClicked();
    Advance(3);
    Use(PowerUpTypes::Type2);
    EXPECT_EQ(PowerUps(PowerUpTypes::Type2), 0);
}

TEST_F(ZazuzozTest, TheLessonsPieceGlowsUntilItIsPlaced)
{
    OpenNewGame();
    const auto isGlowing = [this]
    {
        float most = 0;
        for (int i = 0; i < 80; ++i)
        {
            Frame();
            most = std::max(most, _game->PieceMatchController->Piece(1)->_blocks[0].picture->Glow().r);
        }
        return most > 0.2f;
    };
    EXPECT_TRUE(isGlowing());
    Hold(1, {4, 12});
    EXPECT_TRUE(isGlowing()) << "in the hand";
    LetGo();
    EXPECT_TRUE(isGlowing()) << "it didn't fit and is back";
}

TEST_F(ZazuzozTest, ANewPlayerBeginsWithThreeLessons)
{
    OpenNewGame();
    EXPECT_FALSE(_game->MinigameGameplayUI->_pauseButton->Object().IsActive());
    for (const BlockCell target : {BlockCell{4, 4}, BlockCell{2, 2}, BlockCell{3, 3}})
    {
        Drop(0, target);
        Drop(1, target + BlockCell{1, 0});
        EXPECT_FALSE(_game->Game().Board().IsEmpty()) << "only the middle piece can be taken, and fits only there";
        Advance(0.5);
        Drop(1, target);
        EXPECT_TRUE(_game->Game().Board().IsEmpty());
        Advance(2);
    }
    EXPECT_EQ(_game->GetCurrentScore(), 0);
    EXPECT_TRUE(_game->MinigameGameplayUI->_pauseButton->Object().IsActive());
    EXPECT_TRUE(_game->MinigameGameplayUI->_minigamePowerUpUI->Object().IsActive());
    EXPECT_TRUE(_game->Game().IsPiecePlaceable(0) && _game->Game().IsPiecePlaceable(1) && _game->Game().IsPiecePlaceable(2));
}

TEST_F(ZazuzozTest, ThePetOfTheFirstEggIsNotSeenBefore)
{
    OpenNewGame();
    const auto seenPet = [this] { return Find<MinigameZazuzozPetController>()->PetData; };
    ASSERT_TRUE(Player().GetEquippedPet());
    EXPECT_NE(seenPet(), Player().GetEquippedPet());
    Player().SetIsTutorialCompleted(true);
    OpenAgain();
    EXPECT_EQ(seenPet(), Player().GetEquippedPet());
}
