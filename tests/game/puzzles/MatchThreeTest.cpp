#include <random>

#include "app/loading/SceneLoadingController.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/testing/HeardSounds.h"
#include "foundation/ui/screens/Popup.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/zuzariro/board/MinigameSwapPieceMatchController.h"
#include "minigames/zuzariro/hud/MinigameSwapRemainingTargetsController.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/scene/MinigameSwapSceneController.h"
#include "services/advertising/provider/TestAd.h"
#include "tests/game/StartUpFixture.h"

// The match-three in the whole app, played with fingers.
class MatchThreeTest : public StartUpFixture
{
protected:
    using Type = MinigameSwapPieceTypes;

    void SetUp() override
    {
        StartUpFixture::SetUp();
        StarterScene::OtherFirstScene = GameConstants::TOKEN_SCENE_NAME_MINIGAME_SWAP;
    }
    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        StartUpFixture::TearDown();
    }

    static ZuzAriroMinigameProgress PlainGame(std::vector<SavedPiece> put)
    {
        ZuzAriroMinigameProgress game;
        game.AllTimeScore = game.WeeklyScore = game.Round = 1;
        game.RemainingMovesCount = 25;
        game.TargetItemList = {{Type::Yellow, 50}, {Type::Red, 50}};
        for (int y = 0; y < 9; ++y)
            for (int x = 0; x < 9; ++x)
                put.push_back({static_cast<Type>(1 + (x + 2 * y) % 5), {x, y}});
        for (const SavedPiece& piece : put)
            game.PieceItemList.push_back({piece.type, {piece.cell.column, piece.cell.row}});
        return game;
    }

    void StartGame()
    {
        StartAndArrive();
        Player().SetIsGameRated(true);
        FindGame();
    }
    void Open(const ZuzAriroMinigameProgress& saved, double seconds = 2)
    {
        Store()->SaveMinigameProgress(MinigameTypes::ZuzAriro, saved);
        OpenAnew(seconds);
    }
    void OpenAnew(double seconds = 2)
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MINIGAME_SWAP, false);
        Advance(seconds);
        FindGame();
    }
    void FindGame()
    {
        _game = Find<MinigameSwapSceneController>();
        _match = Find<MinigameSwapPieceMatchController>();
    }
    static Ref<MinigameProgressController> Store() { return ControllerManager::Instance->MinigameProgressController; }

    MatchBoard& Board() const { return _match->Board(); }
    Vector2 OnScreen(Cell cell) const
    {
        return _match->_camera->WorldToScreen(BoardPictures::InWorld(BoardMeasures::PlaceOf(cell)));
    }
    void Slide(Cell from, Cell to)
    {
        PressAt(OnScreen(from));
        MoveTo(OnScreen(to));
        ReleaseAt(OnScreen(to));
    }
    void MoveTo(Vector2 place)
    {
        Input::Move(0, place);
        Frame();
    }
    Ref<SpriteView> Seen(const Sprite& picture) const
    {
        const auto views = _match->Object().FindAllInChildren<SpriteView>();
        const auto isSeen = [&picture](const Ref<SpriteView>& view) { return view->Object().IsActive() && view->GetSprite() == picture; };
        const auto found = std::ranges::find_if(views, isSeen);
        return found != views.end() ? *found : nullptr;
    }
    void Rest()
    {
        for (int i = 0; i < 1800 && (Board().IsInPhase() || !_game->InputController->IsFree()); ++i)
            Frame();
    }

    Ref<MinigameSwapSceneController> _game;
    Ref<MinigameSwapPieceMatchController> _match;
};

TEST_F(MatchThreeTest, FingersPlayAndAKillLosesNothing)
{
    using enum MinigameSwapPieceTypes;
    StartGame();
    Open(PlainGame({{TNT, {4, 4}}, {HorizontalRocket, {0, 0}}}));
    Rest();

    // A finger that wasn't lifted sets nothing off.
    PressAt(OnScreen({4, 4}));
    Input::CancelTouches();
    Frames(3);
    EXPECT_EQ(Board().Moves(), 25);
    EXPECT_EQ(Board().At({4, 4})->type, TNT);

    TapAt(OnScreen({4, 4}));
    EXPECT_EQ(Board().Moves(), 24);
    Advance(0.5);
    const int remaining = Board().Targets()[0].remaining;
    EXPECT_LT(remaining, 50);
    StayAway(1); // saves, in the middle of the cascade
    const auto saved = Store()->LoadMinigameProgress<ZuzAriroMinigameProgress>(MinigameTypes::ZuzAriro);
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->RemainingMovesCount, 24);
    OpenAnew();
    EXPECT_EQ(_game->Round(), 1);
    EXPECT_EQ(_game->GetCurrentScore(), 1);
    EXPECT_EQ(Board().Moves(), 24);
    EXPECT_LE(Board().Targets()[0].remaining, remaining);
    Rest();
    EXPECT_EQ(Board().Pieces().size(), 81u);
    Advance(2);
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(_game->MinigameSwapRemainingTargetsControllers[i]->GetVisibleRemainingTargetsCount(),
                  Board().Targets()[i].remaining) << "what falls into the gaps counts too";
}

TEST_F(MatchThreeTest, AFlickSwapsWithTheNeighbourThatItPasses)
{
    StartGame();
    Open(PlainGame({{Type::TNT, {4, 4}}}));
    Rest();
    const int flicked = Board().At({2, 4})->id;
    PressAt(OnScreen({2, 4}));
    MoveTo(OnScreen({2, 7}));
    ReleaseAt(OnScreen({2, 7}));
    EXPECT_EQ(Board().At({2, 5})->id, flicked);
}

TEST_F(MatchThreeTest, AHurriedFingerMovesAPieceAsSoonAsTheBoardOpens)
{
    StartGame();
    Open(PlainGame({{Type::TNT, {4, 4}}}), 0.5);
    ASSERT_FALSE(_game->InputController->IsFree());
    PressAt(OnScreen({2, 4}));
    const int held = Board().At({2, 4})->id;
    MoveTo(OnScreen({2, 5}));
    while (!_game->InputController->IsFree())
        Frame();
    Frames(2);
    EXPECT_EQ(Board().At({2, 5})->id, held);

    // But it sets nothing off.
    ReleaseAt(OnScreen({2, 5}));
    Open(PlainGame({{Type::TNT, {4, 4}}}), 0.5);
    PressAt(OnScreen({4, 4}));
    Rest();
    ReleaseAt(OnScreen({4, 4}));
    EXPECT_EQ(Board().Moves(), 25);
}

TEST_F(MatchThreeTest, TargetsThatCantBeWonAreSkipped)
{
    StartGame();
    auto saved = PlainGame({{Type::TNT, {4, 4}}});
    saved.TargetItemList = {{Type::Yellow, 1}, {Type::Yellow, 30}, {Type::TNT, 2}, {Type::Red, 1}, {Type::Green, 9}};
    Open(saved);
    Rest();
    TapAt(OnScreen({4, 4}));
    Advance(10);
    EXPECT_EQ(_game->Round(), 2);
}

TEST_F(MatchThreeTest, TheBoardIsAsFastAtAnyFrameRate)
{
    StartGame();
    Open(PlainGame({{Type::TNT, {4, 4}}}));
    Rest();
    for (const int rate : {30, 60, 120, 50})
    {
        const int before = Board().Now();
        for (int i = 0; i < 10 * rate; ++i)
            Frame(1.0 / rate);
        EXPECT_EQ(Board().Now() - before, 600) << rate;
    }
}

TEST_F(MatchThreeTest, ASpecialPieceThatIsMovedOntoAnotherStaysInFrontAndNeverJumps)
{
    StartGame();
    for (const Type other : {Type::Propeller, Type::TNT})
        for (const Cell start : {Cell{3, 4}, {5, 4}, {4, 3}, {4, 5}})
        {
            Open(PlainGame({{Type::HorizontalRocket, start}, {other, {4, 4}}}));
            Rest();
            const auto rocketPlace = [this] { return Seen("match/special_rocket_h")->Object().Position().XY(); };
            Vector2 last = rocketPlace();
            Slide(start, {4, 4});
            for (int frame = 0; frame < 10; ++frame)
            {
                const auto propeller = Seen("match/propeller_flying");
                const auto partner = propeller ? propeller : Seen(BoardPictures::Of(other));
                EXPECT_GT(Seen("match/special_rocket_h")->Order(), partner->Order()) << frame;
                EXPECT_LT((rocketPlace() - last).Length(), 0.5f) << frame;
                last = rocketPlace();
                Frame();
            }
        }
}

TEST_F(MatchThreeTest, AllOfALineFlyAlsoWhenOneIsEnough)
{
    StartGame();
    auto saved = PlainGame({{Type::Yellow, {3, 0}}, {Type::Yellow, {4, 0}}, {Type::Yellow, {5, 1}}, {Type::Red, {5, 0}}});
    saved.TargetItemList = {{Type::Yellow, 1}, {Type::Red, 50}};
    Open(saved);
    Rest();
    Slide({5, 1}, {5, 0});
    Advance(0.4);
    const auto sky = _match->_sky->Children();
    EXPECT_EQ(std::ranges::count_if(sky, [](const auto& one) { return one->Name() == "CollectItem" && one->IsActive(); }), 3);
    EXPECT_TRUE(_game->InputController->IsFree()) << "the other target is still missing";
    Advance(2);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 25);
}

TEST_F(MatchThreeTest, AWonRoundLeadsToTheNext)
{
    StartGame();
    auto saved = PlainGame({{Type::TNT, {4, 4}}});
    saved.RemainingMovesCount = 11;
    saved.TargetItemList = {{Type::Yellow, 1}, {Type::Red, 1}};
    Open(saved);
    Rest();
    TapAt(OnScreen({4, 4}));
    Advance(0.3);
    StayAway(1);
    EXPECT_EQ(Store()->LoadMinigameProgress<ZuzAriroMinigameProgress>(MinigameTypes::ZuzAriro)->EarnedCrystalAmount, 50)
        << "while the last pieces fly to their targets";
    EXPECT_FALSE(_game->InputController->IsFree());
    const HeardSounds heard;
    Advance(11);
    EXPECT_EQ(heard.CountOf("ui_reward"), 1);
    EXPECT_EQ(_game->Round(), 2);
    EXPECT_EQ(_game->GetCurrentScore(), 2);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 70);
    EXPECT_EQ(Board().Moves(), 25);
    EXPECT_FALSE(Board().IsAllTargetsCleared());
    Rest();
    EXPECT_TRUE(_game->InputController->IsFree());
    EXPECT_EQ(Store()->LoadMinigameProgress<ZuzAriroMinigameProgress>(MinigameTypes::ZuzAriro)->Round, 2);
}

TEST_F(MatchThreeTest, AnAdThatIsSeenBetweenTwoRoundsIsEnough)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    auto saved = PlainGame({{Type::TNT, {4, 4}}});
    saved.TargetItemList = {{Type::Yellow, 1}, {Type::Red, 1}};
    Open(saved);
    Advance(245);
    TapAt(OnScreen({4, 4}));
    Advance(0.5);
    while (Board().IsInPhase())
        Frame();
    _game->PauseGameWithUI();
    Advance(0.5);
    PressKey("Back");
    Advance(1);
    ASSERT_TRUE(FindActive<TestAd>());
    Find<TestAd>()->OnCloseButtonClicked();
    Advance(12);
    EXPECT_FALSE(FindActive<TestAd>());
    EXPECT_EQ(_game->Round(), 2);
    EXPECT_TRUE(Board().IsOpen());
}

TEST_F(MatchThreeTest, WhoLeavesAWonRoundHasWonIt)
{
    StartGame();
    for (const int movesBefore : {1, 11})
        for (const double seconds : {0.3, 1.5, 2.5, 3.5, 4.5, 6.0})
        {
            auto saved = PlainGame({{Type::TNT, {4, 4}}});
            saved.RemainingMovesCount = movesBefore;
            saved.TargetItemList = {{Type::Yellow, 1}, {Type::Red, 1}};
            Open(saved);
            Rest();
            TapAt(OnScreen({4, 4}));
            Advance(seconds);
            _game->PauseGameWithUI();
            OpenAnew();
            Advance(12);
            EXPECT_EQ(_game->Round(), 2) << seconds;
            EXPECT_EQ(_game->GetCurrentScore(), 2) << seconds;
            EXPECT_EQ(_game->GetEarnedCrystalAmount(), 50 + 2 * (movesBefore - 1)) << seconds;
        }
}

TEST_F(MatchThreeTest, WhoLeavesDuringTheLastMoveHasLostAllTheSame)
{
    using enum MinigameSwapPieceTypes;
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    auto saved = PlainGame({{Yellow, {4, 4}}, {Yellow, {2, 5}}, {Yellow, {3, 5}}});
    saved.RemainingMovesCount = 1;
    Open(saved);
    Rest();
    Slide({4, 4}, {4, 5});
    Advance(0.5);
    _game->PauseGameWithUI();
    OpenAnew(12);
    EXPECT_TRUE(Sees("Revive"));
}

TEST_F(MatchThreeTest, AGameThatIsKilledAtTheOfferToGoOnIsBooked)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    auto saved = PlainGame({{Type::TNT, {3, 4}}, {Type::TNT, {4, 4}}});
    saved.RemainingMovesCount = 1;
    saved.EarnedCrystalAmount = 30;
    saved.AllTimeScore = saved.WeeklyScore = saved.Round = 3;
    Open(saved);
    Rest();
    Slide({3, 4}, {4, 4});
    Advance(12);
    ASSERT_TRUE(Sees("Revive"));

    const int before = Player().GetCrystal();
    StartAndArrive();
    Advance(12);
    EXPECT_FALSE(Sees("Revive"));
    EXPECT_EQ(Player().GetCrystal(), before + 30);
    EXPECT_EQ(Player().GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::ZuzAriro), 3);
    EXPECT_FALSE(Store()->IsMinigameProgressExist(MinigameTypes::ZuzAriro));
}

TEST_F(MatchThreeTest, ALostGameGoesOnWithFiveMoves)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    auto saved = PlainGame({{Type::TNT, {3, 4}}, {Type::TNT, {4, 4}}});
    saved.RemainingMovesCount = 1;
    Open(saved);
    Rest();
    Slide({3, 4}, {4, 4});
    EXPECT_EQ(Board().Moves(), 0);
    Advance(12);
    ASSERT_TRUE(Sees("Revive"));
    Tap("Revive");
    Advance(3);
    EXPECT_EQ(Board().Moves(), 5);
    EXPECT_FALSE(_game->IsGameFinished());
    Rest();
    EXPECT_TRUE(_game->InputController->IsFree());
}

TEST_F(MatchThreeTest, ABoosterIsSpentOnlyOnWhatSuits)
{
    StartGame();
    for (int i = 0; i < 10; ++i)
        Player().IncreaseMinigameTotalPlayCount();
    Open(PlainGame({{Type::HorizontalRocket, {4, 4}}}));
    Rest();
    const auto& boosters = *_game->MinigamePowerupSystemController;
    const auto hammer = _game->MinigameGameplayUI->_minigamePowerUpUI->GetAppropriateMinigamePowerUpItem(PowerUpTypes::Type1);
    const std::string amount = hammer->_powerUpAmountText->GetText();
    const auto useOn = [&](Cell cell)
    {
        hammer->_usePowerUpButton->Click();
        Frame();
        EXPECT_TRUE(boosters.IsAnyPowerUpActive());
        TapAt(OnScreen(cell));
        EXPECT_FALSE(boosters.IsAnyPowerUpActive());
    };
    const HeardSounds heard;
    useOn({4, 4});
    Advance(0.5);
    EXPECT_EQ(Board().At({4, 4})->type, Type::HorizontalRocket);
    EXPECT_EQ(hammer->_powerUpAmountText->GetText(), amount);

    EXPECT_EQ(heard.CountOf("toy_crack"), 0);

    useOn({0, 0});
    EXPECT_EQ(heard.CountOf("toy_crack"), 1);
    EXPECT_EQ(Board().Targets()[0].remaining, 49);
    EXPECT_EQ(Board().Moves(), 25);
    EXPECT_NE(hammer->_powerUpAmountText->GetText(), amount);
}

TEST_F(MatchThreeTest, ADoubleTapOnTheCrossOfAnOfferSetsNothingOff)
{
    StartGame();
    for (int i = 0; i < 10; ++i)
        Player().IncreaseMinigameTotalPlayCount();
    Player().SetPowerUpAmount(PowerUpTypes::Type1, 0);
    std::vector<SavedPiece> pieces; // one of them lies below the cross
    for (int row = 0; row < BoardMeasures::Size; ++row)
        for (int column = 0; column < BoardMeasures::Size; ++column)
            pieces.push_back({Type::TNT, {column, row}});
    Open(PlainGame(pieces));
    Rest();

    Tap(_game->MinigameGameplayUI->_minigamePowerUpUI->GetAppropriateMinigamePowerUpItem(PowerUpTypes::Type1)->_usePowerUpButton);
    Advance(1);
    const Vector2 cross = PlaceOf(*Find<Popup>()->Object().FindChild("close"));
    TapAt(cross);
    TapAt(cross);
    EXPECT_EQ(Board().Moves(), 25);
    Advance(0.4);
    TapAt(cross);
    EXPECT_EQ(Board().Moves(), 24);
}

TEST_F(MatchThreeTest, WildFingersLeaveAWholeBoard)
{
    StartGame();
    std::mt19937 random(7);
    const auto any = [&random](int below) { return std::uniform_int_distribution(0, below - 1)(random); };
    for (int game = 0; game < 20; ++game)
    {
        auto saved = PlainGame({{static_cast<Type>(6 + any(5)), {4, 4}}, {static_cast<Type>(6 + any(5)), {5, 4}}});
        saved.RemainingMovesCount = 9999;
        saved.TargetItemList = {{Type::Yellow, 9999}, {Type::Red, 9999}};
        Open(saved);
        for (int touch = 0; touch < 240; ++touch)
        {
            const Cell cell{any(9), any(9)};
            Slide(cell, cell + StepTo(static_cast<MinigameSwapDirections>(any(5))));
            Frames(2);
        }
        Rest();
        ASSERT_EQ(Board().Pieces().size(), 81u) << game;
        for (const auto& piece : Board().Pieces())
            ASSERT_TRUE(Board().CanBeHeld(piece->cell)) << game;
    }
}
