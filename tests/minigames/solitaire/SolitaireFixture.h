#pragma once
#include <numeric>

#include "app/config/SettingsController.h"
#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "backend/session/SessionDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "engine/data/Preferences.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/statistics/GameStatsInfoController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"
#include "services/review/AndroidInAppReviewController.h"
#include "tests/backend/account/FirstPet.h"
#include "tests/minigames/solitaire/FriendlyDeal.h"

// Remembers that a game was won.
class LevelEndWitness : public Component, public SolitaireLevelEndScreen
{
public:
    int ShownCount = 0;
    int Score = 0;
    void ShowUI(int, int, int currentScore) override
    {
        ++ShownCount;
        Score = currentScore;
    }
    void HideUI() override {}
};

// The card table, played with fingers.
class SolitaireFixture : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Scenes::Register("ControllersScene", AddControllers);
    }

    static void AddControllers(SceneObject& scene)
    {
        const auto controllers = scene.AddChild("ControllerManager").Add<ControllerManager>();
        controllers->Object().SurviveSceneLoads();
        controllers->Add(&ControllerManager::TimeController);
        controllers->Add(&ControllerManager::SupportLogController);
        controllers->Add(&ControllerManager::NetworkController);
        controllers->Add(&ControllerManager::AnalyticsController);
        GiveFirstPet(*controllers->Add(&ControllerManager::UserController));
        controllers->Add(&ControllerManager::SessionDataController);
        controllers->Add(&ControllerManager::ServerSyncController);
        controllers->Add(&ControllerManager::CurrencyDataController);
        controllers->Add(&ControllerManager::AdvertisementController);
        controllers->Add(&ControllerManager::SceneLoadingController);
        controllers->Add(&ControllerManager::LeaderboardController);
        controllers->Add(&ControllerManager::MinigameProgressController);
        controllers->Add(&ControllerManager::GameStatsInfoController);
        controllers->Add(&ControllerManager::AudioController);
        controllers->Add(&ControllerManager::SettingsController);
        controllers->Add(&ControllerManager::AndroidInAppReviewController);
    }

    // A start of the app, up to the table.
    void Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Open("ControllersScene");
        _user = ControllerManager::Instance->UserController;
        _user->InitUser({});
        Frames(2);
        OpenTable();
    }

    void OpenTable()
    {
        Open("MinigameSolitaireScene");
        _game = Find<MinigameSolitaireSceneController>();
        _table = _game->_cardLogic;
        _levelEnd = _game->Object().Add<LevelEndWitness>();
        _game->_minigameSolitaireLevelEndUI = _levelEnd;
    }

    void StartWith(const solitaire::DealOrder& order)
    {
        MinigameSolitaireSceneController::ForcedDealOrder = order;
        Start();
        Advance(2);
    }

    static solitaire::DealOrder InOrder()
    {
        solitaire::DealOrder order;
        std::iota(order.begin(), order.end(), 0);
        return order;
    }

    // Up to the last card, which then lies on the waste.
    void PlayToTheLastCard()
    {
        StartWith(FriendlyDeal);
        Press("icon_auto");
        Advance(5);
        while (_table->PackDeck()->CardsCount() > 1)
        {
            TapCard(_table->PackDeck()->GetTopCard());
            TapCard(_table->WasteDeck()->GetTopCard());
        }
        TapCard(_table->PackDeck()->GetTopCard());
    }

    using Card = Ref<MinigameSolitaireCardController>;
    using Deck = Ref<MinigameSolitaireDeckController>;

    Deck Column(int number) const { return _table->BottomDeckArray()[number - 1]; }

    // The upper edge of a card can be touched also when others lie on it.
    static Vector2 TouchPlaceOf(Card card)
    {
        const auto corners = card->Object().Rectangle()->WorldCorners();
        return card->Object().FindInParents<Canvas>()->WorldToScreen(
            {(corners[1].x + corners[2].x) / 2, corners[1].y - 6});
    }
    static Vector2 TargetPlaceOf(Deck deck)
    {
        return PlaceOf(deck->HasCards() ? ui::Parent(deck->GetTopCard()) : ui::Parent(deck));
    }
    void TapCard(Card card)
    {
        TapAt(TouchPlaceOf(card));
        Advance(0.4);
    }
    void DragCard(Card card, Deck target)
    {
        const Vector2 from = TouchPlaceOf(card);
        Drag(from, from + TargetPlaceOf(target) - PlaceOf(card));
        Advance(0.4);
    }
    void Press(const std::string& icon)
    {
        Tap(*Scenes::Root().FindChild(icon));
        Advance(0.4);
    }
    int Score() const { return _game->_counters->Scores.allTime.score; }
    int Steps() const { return _game->_counters->StepCount; }

    Ref<UserController> _user;
    Ref<MinigameSolitaireSceneController> _game;
    Ref<MinigameSolitaireCardLogicController> _table;
    Ref<LevelEndWitness> _levelEnd;
};
