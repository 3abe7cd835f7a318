#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "tests/game/OnlineGameFixture.h"

TEST_F(OnlineGameFixture, WithoutOnlineModeNoRequestLeavesTheGame)
{
    Set(R"("onlineMode":false,"serverUrl":")" + _server.Address() + R"(","allowLoopbackHttp":true)");
    MinigameSolitaireSceneController::ForcedDealOrder = solitaire::DealOrder{
        51, 38, 25, 12, 50, 37, 24, 11, 49, 36, 23, 10, 48, 35, 22, 9,  47, 34, 21, 8,  46, 33, 20, 7,  18, 31,
        44, 6,  19, 32, 45, 42, 4,  17, 30, 43, 5,  28, 41, 3,  16, 29, 27, 40, 2,  15, 39, 1,  14, 13, 26, 0};
    StartAndArrive();
    Advance(5);
    MinigameSolitaireSceneController::ForcedDealOrder.reset();

    // Auto-complete plays half of the game, the rest comes from the stock.
    Tap(*Scenes::Root().FindChild("icon_auto"));
    Advance(5);
    const auto table = Find<MinigameSolitaireSceneController>()->_cardLogic;
    for (int i = 0; i < 60 && Player().GetLevelEndServerSyncItems().empty(); ++i)
    {
        const auto deck = i % 2 == 0 ? table->PackDeck() : table->WasteDeck();
        TapAt(PlaceOf(deck->HasCards() ? ui::Parent(deck->GetTopCard()) : ui::Parent(deck)));
        Advance(0.5);
    }
    Advance(5);
    EXPECT_EQ(Player().GetLevelEndServerSyncItems().size(), 1u);
    usleep(20'000);
    EXPECT_TRUE(_server.Requests().empty());
}
