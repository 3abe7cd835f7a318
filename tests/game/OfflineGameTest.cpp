#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "tests/game/OnlineGameFixture.h"
#include "tests/minigames/solitaire/FriendlyDeal.h"

TEST_F(OnlineGameFixture, WithoutOnlineModeNoRequestLeavesTheGame)
{
    Set(R"("onlineMode":false,"serverUrl":")" + _server.Address() + R"(","allowLoopbackHttp":true)");
    MinigameSolitaireSceneController::ForcedDealOrder = FriendlyDeal;
    StartAndArrive();
    Advance(5);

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
