#include "minigames/arcade/memory/MinigameMemoryCardMatchController.h"
#include "minigames/arcade/memory/MinigameMemoryLevelGeneratorController.h"
#include "minigames/arcade/memory/MinigameMemorySceneController.h"
#include "minigames/arcade/memory/MinigameMemoryTimerController.h"
#include "tests/game/arcade/ArcadeFixture.h"

class MemoryTest : public ArcadeFixture
{
protected:
    using Card = Ref<MinigameMemoryCardController>;

    void SetUp() override
    {
        ArcadeFixture::SetUp();
        _game = StartGame<MinigameMemorySceneController>(GameConstants::TOKEN_SCENE_NAME_MINIGAME_MEMORY);
    }

    const std::vector<Card>& Cards()
    {
        return _game->MinigameMemoryLevelGeneratorController->GetInstantiatedCardList();
    }
    float Clock() { return _game->MinigameMemoryTimerController->_timerBar->Share(); }
    void WaitForPlay()
    {
        TimeUntil([this] { return _game->InputController->IsFree(); });
    }

    Card FindCard(const std::function<bool(const Card&)>& fits) { return *std::ranges::find_if(Cards(), fits); }
    Card PartnerOf(const Card& card)
    {
        return FindCard([&](const Card& other) { return other != card && other->GetCardType() == card->GetCardType(); });
    }
    Card ClosedStrangerTo(const Card& card)
    {
        return FindCard([&](const Card& other)
                        { return !other->GetIsOpened() && other->GetCardType() != card->GetCardType(); });
    }
    void TapCard(const Card& card) { TapInWorld(card->Object().Position()); }
    void FindAllPairs()
    {
        const auto cards = Cards();
        for (const Card& card : cards)
            if (!card->GetIsOpened())
            {
                TapCard(card);
                TapCard(PartnerOf(card));
            }
    }

    Ref<MinigameMemorySceneController> _game;
};

TEST_F(MemoryTest, ShowsEveryCardOnceThenTheClockRuns)
{
    ASSERT_EQ(Cards().size(), 12u);
    const auto isOpened = [](const Card& card) { return card->GetIsOpened(); };
    TimeUntil([&] { return std::ranges::any_of(Cards(), isOpened); });
    const double start = Now();
    TapCard(Cards()[0]); // not yet
    WaitForPlay();
    EXPECT_NEAR(Now() - start, 1.86, 0.04);
    EXPECT_NEAR(TimeUntil([this] { return Clock() == 0; }), 15.07, 0.05);

    EXPECT_FALSE(_game->_pauseButton->IsInteractable());
    Advance(1);
    Tap("Home");
    Advance(1.5);
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_MENU);
}

TEST_F(MemoryTest, APairStaysOpenAndAMismatchTurnsBackWhileTheClockWaits)
{
    WaitForPlay();
    const Card first = Cards()[0];
    TapCard(first);
    TapCard(first); // turned back: the next card is a first one again
    const Card stranger = ClosedStrangerTo(first);
    TapCard(stranger);
    TapCard(stranger);
    EXPECT_EQ(_game->GetScore(), 0);

    TapCard(first);
    TapCard(PartnerOf(first));
    EXPECT_EQ(_game->GetScore(), 20);
    EXPECT_EQ(_game->GetEarnedGoldAmount(), 1);
    Advance(1);
    TapCard(first);
    EXPECT_TRUE(first->GetIsOpened());

    const Card other = ClosedStrangerTo(first);
    TapCard(other);
    TapCard(ClosedStrangerTo(other));
    EXPECT_FALSE(_game->InputController->IsFree());
    const float clock = Clock();
    EXPECT_NEAR(TimeUntil([this] { return _game->InputController->IsFree(); }), 0.485, 0.04);
    EXPECT_NEAR(Clock(), clock, 0.002f);
    Advance(0.5);
    EXPECT_FALSE(other->GetIsOpened());
}

TEST_F(MemoryTest, TheRestOfTheTimeDrains)
{
    WaitForPlay();
    TimeUntil([this] { return Clock() < 0.3f; });
    FindAllPairs();
    const float secondsLeft = Clock() * 15;
    EXPECT_GT(secondsLeft, 6);
    EXPECT_NEAR(TimeUntil([this] { return Clock() == 0; }), secondsLeft / 7.5f + 0.07f, 0.08);
}

TEST_F(MemoryTest, BoardsFollowEachOtherAsTheyAreCleared)
{
    const struct { int pairs; float width; } boards[] = {{6, 6}, {6, 2}, {6, 6}, {6, 2}, {6, 6}, {8, 4}, {8, 4}};
    int pairs = 0;
    for (const auto& board : boards)
    {
        WaitForPlay();
        ASSERT_EQ(Cards().size(), 2u * board.pairs);
        const float width = Cards().back()->Object().Position().x - Cards().front()->Object().Position().x;
        EXPECT_NEAR(width, board.width - 1, 0.01f);
        FindAllPairs();
        pairs += board.pairs;
        EXPECT_EQ(_game->GetScore(), 20 * pairs);
        TimeUntil([this] { return Clock() == 0; });
        TimeUntil([this] { return Clock() == 1; });
    }
}
