// Boards and prizes, with the back end.
#include <limits>

#include "backend/sync/ServerSyncController.h"
#include "engine/core/Time.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "lobby/hud/LobbyCrystalBarUI.h"
#include "menu/account/ChangeNicknamePopup.h"
#include "menu/pages/LeaderboardMenuPage.h"
#include "menu/strip/MenuUI.h"
#include "minigames/frame/boards/MinigameResultPopup.h"
#include "minigames/frame/boards/WeeklyMinigameTournamentRewardPopup.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/leaderboard/PetLeaderboardItemUI.h"
#include "tests/game/OnlineGameFixture.h"
#include "tests/pets/leaderboard/PetBoardText.h"

namespace
{
class LeaderboardsTest : public OnlineGameFixture
{
protected:
    // Scores count in the week of this test's clock.
    void SetUp() override
    {
        OnlineGameFixture::SetUp();
        _server.Kill();
        _server.Start(DeviceClock::UtcSeconds());
    }

    void ClaimPrize()
    {
        const auto popup = Find<WeeklyMinigameTournamentRewardPopup>();
        ASSERT_TRUE(popup);
        popup->OnGetRewardButtonClicked();
        Advance(1);
    }

    // Up to the moment when the server knows of the game.
    void Play(const char* scene, int points)
    {
        Open(scene);
        Advance(3);
        const auto game = Find<BaseMinigameSceneController>();
        game->IncreaseScore(points);
        Player().SetIsFreeReviveUsed(true);
        game->FinishGame();
        const size_t boards = _server.Requests("leaderboard/getMinigameLeaderboards").size();
        EXPECT_TRUE(WaitFor([&] { return _server.Requests("leaderboard/getMinigameLeaderboards").size() > boards; }));
    }

    static constexpr double LongestWait = 45; // the server answers in real time; the next try would come minutes later
    double SecondsToBoardsAfterOutage()
    {
        Advance(300);
        _server.Start(DeviceClock::UtcSeconds());
        const double end = Now();
        Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, 100);
        return Now() - end;
    }

    void AWeekPasses()
    {
        DeviceClock::Set(DeviceClock::UtcSeconds() + 7 * 24 * 3600);
        _server.Kill();
        _server.Start(DeviceClock::UtcSeconds());
        StartAndSignIn();
    }

    // In the scene for developers, with the first or the second version of the popup.
    Ref<MinigameResultPopup> EndGame(const std::string& outcome, int version = 0)
    {
        Open("ResultScreensScene");
        for (const auto& button : Scenes::Root().FindAllInChildren<Button>())
            if (button->Label->GetText() == outcome && version-- == 0)
                Tap(button);
        WaitFor([] { return static_cast<bool>(FindActive<MinigameResultPopup>()); });
        return Find<MinigameResultPopup>();
    }

    // How long the buttons are off, from when the boards come.
    double SecondsOfCelebration(const MinigameResultPopup& popup)
    {
        const Button& next = *popup._nextButton;
        EXPECT_TRUE(WaitFor([&] { return !next.IsInteractable(); }));
        const double start = Now();
        EXPECT_TRUE(WaitFor([&] { return next.IsInteractable(); }));
        return Now() - start;
    }
};

// Has no board of pets, and says so at once.
class NetworkWithoutPetBoard : public NetworkController
{
public:
    std::vector<double> Requests; // when they came

    NetworkWithoutPetBoard()
    {
        GetTimeOuts = [] { return TimeOuts{100, 100}; };
    }
    void GetPetLeaderboardRequest(AnswerCallback<GetPetLeaderboardResponseDTO> onComplete) override
    {
        Requests.push_back(Time::Now());
        onComplete(nullptr);
    }
};

constexpr double Flight = 1.6;
constexpr double Climb = 1.55;
} // namespace

TEST_F(LeaderboardsTest, TheWayUpFromTheLastGameIsShownAlsoAfterARestart)
{
    StartOnNewDevice();
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, 1000);
    ASSERT_TRUE(WaitFor([this] { return static_cast<bool>(FindActive<MinigameResultPopup>()); }));
    EXPECT_NEAR(SecondsOfCelebration(*Find<MinigameResultPopup>()), Flight, 0.1);
    StartAndSignIn();
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, 2500);
    ASSERT_TRUE(WaitFor([this] { return static_cast<bool>(FindActive<MinigameResultPopup>()); }));
    const auto popup = Find<MinigameResultPopup>();
    const auto climber = popup->_weeklyBoard->_list->_climber;
    ASSERT_TRUE(WaitFor([&] { return climber->Object().IsActive(); }));
    const int oldRank = std::stoi(climber->_rankText->GetText());
    EXPECT_NEAR(SecondsOfCelebration(*popup), Climb + Flight, 0.1);
    EXPECT_GT(oldRank, std::stoi(climber->_rankText->GetText()) + 50);
}

TEST_F(LeaderboardsTest, ANewWeekBeginsWithoutAClimb)
{
    StartOnNewDevice();
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, 1000);
    ASSERT_TRUE(WaitFor([this] { return static_cast<bool>(FindActive<MinigameResultPopup>()); }));
    SecondsOfCelebration(*Find<MinigameResultPopup>());
    AWeekPasses();
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, 2500);
    ASSERT_TRUE(WaitFor([this] { return static_cast<bool>(FindActive<MinigameResultPopup>()); }));
    EXPECT_NEAR(SecondsOfCelebration(*Find<MinigameResultPopup>()), Flight, 0.1);
}

TEST_F(LeaderboardsTest, OnlyALongWayUpIsAClimb)
{
    StartOnNewDevice();
    const struct { const char* ranks; int version; double seconds; } cases[] = {
        {"25 to 12", 0, Climb + Flight}, {"20 to 11", 0, Flight}, {"25 to 12", 1, Climb + Flight}, {"20 to 2", 1, Flight}};
    for (const auto& c : cases)
    {
        const auto popup = EndGame(c.ranks, c.version);
        EXPECT_NEAR(SecondsOfCelebration(*popup), c.seconds, 0.1) << c.ranks;
        Tap(popup->_nextButton);
        Advance(1.5);
    }
}

TEST_F(LeaderboardsTest, TheSecondVersionCelebratesOnThePodium)
{
    StartOnNewDevice();
    const auto popup = EndGame("20000", 1);
    EXPECT_NEAR(SecondsOfCelebration(*popup), Flight, 0.1);
    const auto& first = popup->_allTimeBoard->_podium->_topRankItems[0];
    EXPECT_TRUE(first->_bestBadge->IsActive());
    EXPECT_EQ(first->_highscoreText->GetText(), "20000");
}

TEST_F(LeaderboardsTest, ATapOnTheOpenTabLeavesItsListWhereItIs)
{
    StartOnNewDevice();
    const auto popup = EndGame("20 to 11");
    SecondsOfCelebration(*popup);
    const auto list = popup->_weeklyBoard->_list->_list;
    const auto place = [&] { return list->Content->AnchoredPosition().y; };
    const float ownRow = place();
    list->ScrollToCell(0, 0.1f);
    Advance(0.5);
    const float scrolled = place();
    ASSERT_LT(scrolled, ownRow);
    Tap(popup->_weeklyBoard->_tabButton);
    EXPECT_EQ(place(), scrolled);
}

// The next attempt of its own would be minutes away.
TEST_F(LeaderboardsTest, BoardsComeAsSoonAsTheBackEndIsThereAgain)
{
    StartOnNewDevice();
    _server.Kill();
    ControllerManager::Instance->ServerSyncController->AddLevelEndServerSyncItem(MinigameTypes::Redezo, 0, 1, 1);
    EXPECT_LT(SecondsToBoardsAfterOutage(), LongestWait);
}

TEST_F(LeaderboardsTest, BoardsComeAsSoonForWhoOpensTheGameDuringAnOutage)
{
    StartOnNewDevice();
    _server.Kill();
    Start();
    EXPECT_LT(SecondsToBoardsAfterOutage(), LongestWait);
}

TEST_F(LeaderboardsTest, TheWeekRunsOut)
{
    StartOnNewDevice();
    const auto popup = EndGame("20 to 11");
    SecondsOfCelebration(*popup);
    const struct { int seconds; const char* text; } cases[] = {{172'801, "2d 0h"}, {172'800, "48:00:00"}, {0, "00:00:00"}};
    for (const auto& c : cases)
    {
        const int now = ControllerManager::Instance->TimeController->GetServerUTCTimestampInSeconds();
        Player().TakeOverWeek({}, account::WeeklyMinigameLeaderboardDataDTO{"week", now + c.seconds});
        popup->OnAllTimeTabClicked();
        popup->OnWeeklyTabClicked();
        EXPECT_EQ(popup->_weeklyTournamentCountdown->_texts[0]->GetText(), c.text);
    }
    Advance(3);
    EXPECT_EQ(popup->_weeklyTournamentCountdown->_texts[0]->GetText(), "00:00:00");
}

TEST_F(LeaderboardsTest, ABrokenRowIsLeftOutAndNamesAreShownAsTyped)
{
    StartOnNewDevice();
    const auto popup = EndGame("20 to 11");
    SecondsOfCelebration(*popup);
    LeaderboardController& boards = *ControllerManager::Instance->LeaderboardController;
    auto board = *boards.GetWeeklyMinigameLeaderboardIfExist(MinigameTypes::ZuzAriro);
    auto& rows = board.weeklyMinigameLeaderboardDataArr;
    rows.resize(20);
    rows[3].petJson = "{broken";
    rows[11].nickname = "<size=500>X";
    boards.AddToWeeklyMinigameLeaderboardDict(board);
    boards.OnGetMinigameLeaderboards.Raise();
    Frame();

    const auto list = popup->_weeklyBoard->_list;
    EXPECT_EQ(list->_list->TotalCount(), 19);
    const auto shown = list->Object().FindAllInChildren<LeaderboardItemUI>();
    EXPECT_TRUE(std::any_of(shown.begin(), shown.end(), [](const auto& row)
    { return row->_nicknameText->GetText() == "<size=500>X" && !row->_nicknameText->HasTags; }));
}

TEST_F(LeaderboardsTest, NobodyWaitsForTheServerToGoOn)
{
    StartOnNewDevice();
    // After the first game there is no way home, and the best score is celebrated.
    const auto first = EndGame("1000");
    SecondsOfCelebration(*first);
    Tap(first->_nextButton);
    Advance(1.5);
    for (const char* fault : {"late 1", "silent", "lost", "status 500", "empty", "padding", "json", "wrong-hash"})
        for (const char* way : {"next", "home"})
        {
            _server.Spoil("leaderboard/getMinigameLeaderboards " + std::string(fault));
            const size_t asked = _server.Requests("leaderboard/getMinigameLeaderboards").size();
            const auto popup = EndGame("1000");
            EXPECT_TRUE(WaitFor([&] { return _server.Requests("leaderboard/getMinigameLeaderboards").size() > asked; }));
            const bool isHome = way == std::string("home");
            Tap(isHome ? popup->_homeButton : popup->_nextButton);
            Advance(1.5);
            EXPECT_FALSE(popup) << fault << ", " << way;
            EXPECT_EQ(Scenes::ActiveName(), isHome ? "MenuScene" : "ResultScreensScene") << fault;
        }
}

TEST_F(LeaderboardsTest, PrizesOfLastWeekAreCountedUpInTheLobby)
{
    StartOnNewDevice();
    SecondsOfCelebration(*EndGame("20000"));
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, 50'000);
    const int before = Player().GetCrystal();
    AWeekPasses();
    EXPECT_EQ(Player().GetCrystal(), before + 200'000);

    Player().SetIsGamesTutorialCompleted(true);
    Open(GameConstants::TOKEN_SCENE_NAME_LOBBY);
    Advance(1);
    const auto bar = Find<LobbyCrystalBarUI>();
    EXPECT_EQ(bar->Icons->Number(), before);
    const auto popup = Find<WeeklyMinigameTournamentRewardPopup>();
    const auto& first = popup->_podium->_topRankItems[0];
    EXPECT_TRUE(first->_youContent->IsActive());
    EXPECT_EQ(first->_highscoreText->GetText(), "20000") << "while the others are fetched";
    const auto& third = popup->_podium->_topRankItems[2];
    EXPECT_TRUE(WaitFor([&] { return third->_minigameResultPetController->Object().IsActive(); }));
    ClaimPrize();
    EXPECT_EQ(Find<WeeklyMinigameTournamentRewardPopup>()->_minigameNameText->GetText(), "Zod Odoro");
    ClaimPrize();
    Advance(3);
    EXPECT_EQ(bar->Icons->Number(), before + 200'000);

    Kill();
    StartAndSignIn();
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Advance(1);
    EXPECT_FALSE(FindActive<WeeklyMinigameTournamentRewardPopup>()) << "they are claimed, though nobody was told";
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, 10);
    EXPECT_EQ(Player().GetCrystal(), before + 200'000);
    EXPECT_TRUE(Player().GetWeeklyMinigameLeaderboardRewards().empty());
}

TEST_F(LeaderboardsTest, PrizesAreCountedUpAlsoForWhoSignsInInTheLobby)
{
    StartOnNewDevice();
    Player().SetIsGamesTutorialCompleted(true);
    Play(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, 20'000);
    DeviceClock::Set(DeviceClock::UtcSeconds() + 7 * 24 * 3600);
    _server.Kill();
    _server.Start(DeviceClock::UtcSeconds());
    ConnectivityProbe::Set(false);
    StartAndArrive();
    Open(GameConstants::TOKEN_SCENE_NAME_LOBBY);
    ConnectivityProbe::Set(true);
    ASSERT_FALSE(Player().IsUserAuthFlowCompleted());
    ASSERT_TRUE(WaitFor([this] { return static_cast<bool>(FindActive<WeeklyMinigameTournamentRewardPopup>()); }));
    const auto bar = Find<LobbyCrystalBarUI>();
    EXPECT_EQ(bar->Icons->Number(), 0);
    ClaimPrize();
    Advance(3);
    EXPECT_EQ(bar->Icons->Number(), 100'000);
}

TEST_F(LeaderboardsTest, PrizesComeOneAfterTheOther)
{
    StartOnNewDevice();
    Player().SetIsGamesTutorialCompleted(true);
    Player().SetWeeklyMinigameLeaderboardRewards({{.rewardId = "a", .reward = {50000}}, {.rewardId = "b", .reward = {25000}}});
    const auto& controllers = *ControllerManager::Instance;
    int ends = 0;
    controllers.WeeklyMinigameLeaderboardController->OnAllRewardsClaimed.Subscribe([&] { ++ends; });

    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Advance(1);
    ClaimPrize();
    EXPECT_EQ(ends, 0);
    ClaimPrize();
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(controllers.PopupController->IsPopupActive());
}

TEST_F(LeaderboardsTest, HugePrizesAddUpToTheMostThatCanBeStored)
{
    StartOnNewDevice();
    constexpr int most = std::numeric_limits<int>::max();
    Player().SetWeeklyMinigameLeaderboardRewards({{.rewardId = "a", .reward = {most}}, {.rewardId = "b", .reward = {1}}});
    const auto& tournament = *ControllerManager::Instance->WeeklyMinigameLeaderboardController;
    EXPECT_EQ(tournament.GetClaimableWeeklyMinigameLeaderboardRewardsTotalCrystalAmount(), most);
}

TEST_F(LeaderboardsTest, APrizeThatHasToWaitLeavesTheMenuFree)
{
    StartOnNewDevice();
    Player().SetIsGamesTutorialCompleted(true);
    Player().SetWeeklyMinigameLeaderboardRewards({{.rewardId = "a", .reward = {50000}}, {.rewardId = "b", .reward = {25000}}});
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Advance(1);
    const auto pages = ControllerManager::Instance->PageController;
    pages->ShowStoreGoldPage({});
    ClaimPrize();
    pages->CloseActivePage(true);
    Advance(1);
    Tap(Find<MenuUI>()->_settingsButton);
}

TEST_F(LeaderboardsTest, APrizeThatCantBeShownIsOfferedOnce)
{
    StartOnNewDevice();
    Player().SetIsGamesTutorialCompleted(true);
    Player().SetWeeklyMinigameLeaderboardRewards({{.rewardId = "a", .reward = {50000}}});
    ControllerManager::Instance->PopupController->_weeklyMinigameTournamentRewardPopup = {};
    ExpectError("its template isn't set");
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Advance(1);
    Tap(Find<MenuUI>()->_settingsButton);
}

TEST_F(LeaderboardsTest, ThePageAsksForANameOnceADay)
{
    StartOnNewDevice();
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Find<MenuUI>()->SetCurrentMenuPage(MenuPages::LeaderboardMenu);
    Advance(1);
    const auto popup = Find<ChangeNicknamePopup>();
    ASSERT_TRUE(popup);
    Tap("Continue"); // who likes the name goes on with it
    Advance(0.5);
    EXPECT_FALSE(popup);
    const auto rows = [] { return Scenes::Root().FindAllInChildren<PetLeaderboardItemUI>().size(); };
    EXPECT_TRUE(WaitFor([&] { return rows() > 5; }));
}

TEST_F(LeaderboardsTest, ReturnTakesTheTypedNameLikeTheButton)
{
    StartOnNewDevice();
    ControllerManager::Instance->PopupController->ShowChangeNicknamePopup({});
    Advance(0.5);
    const auto popup = Find<ChangeNicknamePopup>();
    Tap(popup->_nicknameField->Field);
    Type("Momo");
    PressKey("Return");
    EXPECT_TRUE(WaitFor([&] { return !popup; }));
    EXPECT_EQ(Player().GetNickname(), "Momo");
}

TEST_F(LeaderboardsTest, OfAThousandPetsOnlyThoseInSightExist)
{
    StartOnNewDevice();
    PetBoard pets;
    for (int i = 0; i < 1000; ++i)
        pets.push_back(ControllerManager::Instance->PetGeneratorController->GenerateDefaultRandomPet());
    Preferences::SetText("pet_leaderboard_menu_data", TextOf(pets));
    Preferences::SetInt("pet_leaderboard_menu_timestamp", static_cast<int>(DeviceClock::UtcSeconds()));
    Preferences::SetInt("change_nickname_show_passed_days_until_now", 1'000'000);
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Find<MenuUI>()->SetCurrentMenuPage(MenuPages::LeaderboardMenu);
    Advance(1);

    const auto list = Find<LeaderboardMenuPage>()->_petList;
    ASSERT_EQ(list->TotalCount(), 1000);
    constexpr int seconds = 5;
    list->ScrollToCell(999, seconds);
    size_t most = 0;
    for (int frame = 0; frame < seconds * 60; ++frame)
    {
        Frame();
        most = std::max(most, list->Object().FindAllInChildren<PetLeaderboardItemUI>().size());
    }
    EXPECT_LT(most, 15u);
    EXPECT_GT(list->Content->AnchoredPosition().y, 150'000) << "the end was reached";
}

TEST_F(LeaderboardsTest, AServerThatFailsIsAskedMoreAndMoreSeldom)
{
    Replace([](ControllerManager& registry)
    { registry.NetworkController = registry.Object().Add<NetworkWithoutPetBoard>(); });
    StartOnNewDevice();
    Preferences::SetInt("change_nickname_show_passed_days_until_now", 1'000'000);
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    const auto menu = Find<MenuUI>();
    for (int second = 0; second < 9; ++second)
    {
        menu->SetCurrentMenuPage(second % 2 ? MenuPages::GamesMenu : MenuPages::LeaderboardMenu);
        Advance(1);
    }
    const auto& requests = ControllerManager::Instance->NetworkController.As<NetworkWithoutPetBoard>()->Requests;
    ASSERT_EQ(requests.size(), 5u);
    const double pauses[] = {1, 1, 2, 3};
    for (int i = 0; i < 4; ++i)
        EXPECT_NEAR(requests[i + 1] - requests[i], pauses[i], 0.1);
}
