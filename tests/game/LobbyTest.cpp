#include <netinet/in.h>
#include <random>
#include <sys/socket.h>

#include "engine/core/Time.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/hud/LobbyCrystalBarUI.h"
#include "lobby/hud/LobbyDailyLimitBarUI.h"
#include "lobby/hud/LobbyGameplayUI.h"
#include "lobby/link/LobbyConnectionController.h"
#include "tests/game/LobbyFixture.h"

class LobbyTest : public LobbyFixture
{
protected:
    static bool IsScreenFree()
    {
        const auto& controllers = *ControllerManager::Instance;
        return !controllers.PageController->IsPageActive() && !controllers.PopupController->IsPopupActive() &&
               !controllers.WarningController->IsWarningActive();
    }

    // This program's, as the system sees them: SOCK_STREAM for the chat, SOCK_DGRAM for datagrams.
    static std::vector<int> Connections(int kind)
    {
        std::vector<int> connections;
        for (int file = 0; file < 200; ++file)
        {
            sockaddr_in peer{};
            socklen_t length = sizeof peer;
            int itsKind = 0;
            socklen_t size = sizeof itsKind;
            getsockopt(file, SOL_SOCKET, SO_TYPE, &itsKind, &size);
            if (itsKind == kind && getpeername(file, reinterpret_cast<sockaddr*>(&peer), &length) == 0 && peer.sin_family == AF_INET)
                connections.push_back(file);
        }
        return connections;
    }
    static bool HasConnections(size_t ofEachKind)
    {
        return Connections(SOCK_STREAM).size() == ofEachKind && Connections(SOCK_DGRAM).size() == ofEachKind;
    }
};

TEST_F(LobbyTest, SomebodyIsThereAndAnswers)
{
    EnterLobby();
    ASSERT_TRUE(_players->Own()) << "at once, without the network";
    ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6; }));
    ASSERT_TRUE(WaitFor([this] { return Find<ChatUserController>()->HasJoined(); }));

    const std::string forty(40, 'a');
    std::string sent;
    Find<ChatUserController>()->OnUpdateChatStart.Subscribe([&](const std::string& message) { sent += std::to_string(message.size()) + " "; });
    Type(forty, "Return");
    Type(forty, "Done");
    EXPECT_EQ(sent, "40 35 ");

    Type("<size=500>x", "Return");
    EXPECT_TRUE(WaitFor([this] { return Says("<size=500>x"); })) << "as typed";
    const double start = Now();
    while (Says("<size=500>x"))
        Frame();
    EXPECT_NEAR(Now() - start, 4.8, 0.05);
    Type("   ", "Return");
    EXPECT_EQ(Scenes::Root().FindInChildren<InputField>()->GetText(), "");
}

TEST_F(LobbyTest, MillionsOfCrystalsStandClearOfTheirSign)
{
    EnterLobby();
    const FlyingIcons& bar = *Find<LobbyCrystalBarUI>()->Icons;
    const UiRect& number = *bar.NumberText->Object().Rectangle(); // they fill it
    const float endOfSign = bar.Target->Object().LocalPosition().x + bar.Target->Size().x / 2;
    EXPECT_GT(number.Object().LocalPosition().x - number.Size().x / 2, endOfSign + 5);
}

TEST_F(LobbyTest, WhoeverComesWithAnOldTokenGetsANewOne)
{
    StartAndSignIn();
    Player().SetThirdPartyJwt("of yesterday");
    Player().SetNickname("Rosa"); // the server hasn't heard of it yet
    Open(GameConstants::TOKEN_SCENE_NAME_LOBBY);
    EXPECT_TRUE(WaitFor([this] { return Find<ChatUserController>()->HasJoined() && !Find<LobbyPlayers>()->Others().empty(); }));
    EXPECT_EQ(Player().GetNickname(), "Rosa");
}

TEST_F(LobbyTest, FailedLookupsWaitLonger)
{
    _server.Spoil("matchmaker/* refuse 500 3");
    EnterLobby();
    ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6; }));
    EXPECT_EQ(_server.Requests("matchmaker/getAppropriateGameServer").size(), 4u);
}

TEST_F(LobbyTest, ASearchThatIsCancelledWhileItWaitsBeginsAnewAlone)
{
    ConnectivityProbe::Set(false);
    EnterLobby();
    ControllerManager::Instance->NetworkController->CancelRequests();
    ConnectivityProbe::Set(true);
    ASSERT_TRUE(WaitFor([this] { return Find<ChatUserController>()->HasJoined(); }));
    EXPECT_EQ(_server.Requests("matchmaker/getAppropriateGameServer").size(), 1u);
}

TEST_F(LobbyTest, ComesBackWithTheServer)
{
    EnterLobby();
    ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6 && Find<ChatUserController>()->HasJoined(); }));
    _server.Kill();
    Advance(8);
    _server.Start();
    const auto isWalking = [](const auto& player) { return player.second->IsWalking(); };
    EXPECT_TRUE(WaitFor([&] { return std::ranges::any_of(_players->Others(), isWalking); }));
    EXPECT_EQ(_players->Others().size(), 6u);
}

TEST_F(LobbyTest, WordsThatCantBeSentStay)
{
    EnterLobby();
    const auto isLinked = [this]
    {
        return Find<LobbyConnectionController>()->IsHeartbeatRunning() && Find<ChatUserController>()->IsSendMessageAvailable();
    };
    ASSERT_TRUE(WaitFor(isLinked));
    const auto field = Scenes::Root().FindInChildren<InputField>();
    ConnectivityProbe::Set(false);
    Advance(1);
    Type("hi", "Return");
    EXPECT_EQ(field->GetText(), "hi");
    EXPECT_TRUE(Sees("No Connection!"));

    ConnectivityProbe::Set(true);
    ASSERT_TRUE(WaitFor(isLinked)); // anew
    Tap(Find<LobbyGameplayUI>()->_inventoryButton);
    PressKey("Return");
    EXPECT_EQ(field->GetText(), "hi") << "a page lies over it";
    Advance(1);
    PressKey("Back");
    PressKey("Return");
    EXPECT_EQ(field->GetText(), "");
    EXPECT_TRUE(WaitFor([this] { return Says("hi"); }));
}

// The server sends away whoever has left the chat for a while.
TEST_F(LobbyTest, JoinsTheIslandAnewWithTheChat)
{
    EnterLobby();
    const auto connection = Find<LobbyConnectionController>();
    ASSERT_TRUE(WaitFor([&] { return connection->IsHeartbeatRunning() && Find<ChatUserController>()->HasJoined(); }));
    connection->StopHeartbeat();
    for (const int chat : Connections(SOCK_STREAM))
        shutdown(chat, SHUT_RDWR);
    EXPECT_TRUE(WaitFor([&] { return connection->IsHeartbeatRunning(); }));
}

TEST_F(LobbyTest, AfterAnAbsenceTheIslandIsAsItIsNow)
{
    EnterLobby();
    ASSERT_TRUE(WaitFor([this] { return Find<LobbyConnectionController>()->IsHeartbeatRunning() && Find<ChatUserController>()->HasJoined(); }));
    Type("hi", "Return");
    usleep(300'000); // the server has said it to everybody
    StayAway(30);
    Advance(0.6);
    EXPECT_FALSE(Says("hi"));
    EXPECT_TRUE(Find<LobbyConnectionController>()->IsHeartbeatRunning()) << "no word came, but there was no frame to hear it in";
}

TEST_F(LobbyTest, AfterMoreThanAMinuteAwayTheGameStartsAnew)
{
    EnterLobby();
    StayAway(59);
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_LOBBY);
    StayAway(61);
    Frames(2);
    EXPECT_NE(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_LOBBY);
}

// What the lobby opens is closed when the player goes home.
TEST_F(LobbyTest, TenVisitsLeaveNoConnectionBehind)
{
    StartAndArrive();
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
    ASSERT_TRUE(WaitFor([] { return HasConnections(0); }));
    for (int visit = 0; visit < 10; ++visit)
    {
        Open(GameConstants::TOKEN_SCENE_NAME_LOBBY);
        ASSERT_TRUE(WaitFor([this] { return Find<ChatUserController>()->HasJoined() && !Find<LobbyPlayers>()->Others().empty(); }));
        EXPECT_TRUE(WaitFor([] { return HasConnections(1); }));
        Open(GameConstants::TOKEN_SCENE_NAME_MENU);
        EXPECT_TRUE(WaitFor([] { return HasConnections(0); }));
    }
}

TEST_F(LobbyTest, AMinuteOfWildTapsAndWordsBreaksNothing)
{
    EnterLobby();
    ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6; }));
    std::mt19937 chance(7);
    const auto any = [&](int below) { return static_cast<int>(chance() % below); };
    const auto place = [&] { return Screen::Size() * Vector2{0.01f * any(100), 0.01f * any(100)}; };
    for (int i = 0; i < 600; ++i)
    {
        switch (any(8))
        {
        case 0: Drag(place(), place(), 0.1); break;
        case 1: PressKey(any(2) ? "Back" : "Return"); break;
        case 2: Input::Type(std::string(any(60), static_cast<char>(' ' + any(90)))); break;
        default: TapAt(place());
        }
        Advance(0.08);
        if (Scenes::ActiveName() != GameConstants::TOKEN_SCENE_NAME_LOBBY)
            Open(GameConstants::TOKEN_SCENE_NAME_LOBBY);
    }

    const auto pages = ControllerManager::Instance->PageController;
    const auto closeAll = [&]
    {
        for (int i = 0; i < 5 && !IsScreenFree(); ++i)
            PressKey("Back"), Advance(1);
        EXPECT_TRUE(IsScreenFree());
    };
    closeAll();
    const auto hud = Find<LobbyGameplayUI>();
    int answers = 0;
    for (const auto& button : hud->Object().FindAllInChildren<Button>())
    {
        if (!button->IsActiveAndEnabled() || button == hud->_homeButton)
            continue;
        Tap(button);
        Advance(1);
        EXPECT_TRUE(pages->IsPageActive()) << button->Object().Name() << " " << answers;
        closeAll();
        ++answers;
    }
    EXPECT_EQ(answers, 4) << "crystals, eggs, games and pets";
    std::string said;
    Scenes::Root().FindInChildren<InputField>()->Submitted().Subscribe([&](const std::string& words) { said = words; });
    Type("hello", "Return");
    EXPECT_EQ(said, "hello");
    Tap(hud->_homeButton);
    Advance(2);
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_MENU);
}

// Without the server, whose clock would count.
class LobbyClockTest : public StartUpFixture
{
protected:
    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        StartUpFixture::TearDown();
    }
};

TEST_F(LobbyClockTest, ShowsWhenThereAreCrystalsAgain)
{
    constexpr int hour = 3600;
    const int midnight = 20'000 * 24 * hour;
    DeviceClock::SetUtcOffset(0);
    DeviceClock::Set(midnight + 10 * hour + 17 * 60 + 50);
    ConnectivityProbe::Set(true);
    StartAndArrive();
    Open(GameConstants::TOKEN_SCENE_NAME_LOBBY);
    const auto limit = Find<LobbyDailyLimitBarUI>();
    Player().SetCollectedCrystalAmount(1000);
    const struct { int time; const char* text; Vector2 clock; } cases[] = {
        {10 * hour + 17 * 60 + 50, "01:42:10", {-98, 0}},
        {11 * hour + 1,            "59:59",    {-67, 0}},
        {12 * hour - 10,           "00:10",    {-67, 0}},
    };
    for (const auto& c : cases)
    {
        DeviceClock::Set(midnight + c.time);
        Advance(1);
        EXPECT_TRUE(Sees(c.text));
        EXPECT_FALSE(Sees("1000/1000"));
        EXPECT_EQ(limit->_clockRectTransform->AnchoredPosition(), c.clock);
    }
    DeviceClock::Set(midnight + 12 * hour);
    Advance(1);
    EXPECT_TRUE(Sees("0/1000"));
    EXPECT_FALSE(Sees("00:00"));
}
