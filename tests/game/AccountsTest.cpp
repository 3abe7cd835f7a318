// Whose account the game plays with: from the first start to another account's.
#include "app/loading/SceneLoadingController.h"
#include "backend/social/FacebookController.h"
#include "backend/social/GoogleSignInController.h"
#include "backend/switching/AlphaLoginPage.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/account/ChangeNicknamePopup.h"
#include "menu/account/DeleteAccountPopup.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
// Plays the game as several players on fresh devices against one test server. The table of
// networks lets the same steps run for each of them, and the answers are gathered as text, so a
// missing, doubled or misplaced call shows up in a comparison.
class AccountsTest : public OnlineGameFixture
{
protected:
    // How one outside network is used, and what the record then says.
    struct Network
    {
        const char* name;
        std::function<void(Callback<bool>)> connect;
        std::function<void(Callback<bool>)> disconnect;
        std::function<std::string()> userId;
        std::function<bool()> isSignedIn;
    };

    // Looks the instance up on each call, because a restart replaces it and a kept reference would
    // go stale. The functions in the table below go through here for the same reason.
    static ControllerManager& Controllers() { return *ControllerManager::Instance; }

    const std::vector<Network> _networks{
        {"Facebook", [](auto onEnd) { Controllers().FacebookController->ConnectToFacebook(onEnd); },
         [](auto onEnd) { Controllers().FacebookController->DisconnectFromFacebook(onEnd); },
         [] { return Player().GetFacebookId(); }, [] { return Player().GetIsSignedInWithFacebook(); }},
        {"Google", [](auto onEnd) { Controllers().GoogleSignInController->ConnectToGoogle(onEnd); },
         [](auto onEnd) { Controllers().GoogleSignInController->DisconnectFromGoogle(onEnd); },
         [] { return Player().GetGoogleId(); }, [] { return Player().GetIsSignedInWithGoogle(); }},
    };

    // Everything that the caller hears, and what is still to come a while later.
    std::string AnswerTo(const std::function<void(Callback<bool>)>& ask)
    {
        _answers.clear();
        ask(_note);
        // Waits for the first answer; the further second gives a wrong second one time to arrive
        // and be recorded.
        EXPECT_TRUE(WaitFor([this] { return !_answers.empty(); }));
        Advance(1);
        return _answers;
    }

    // The account of the outside network belongs to another player, whose popup is open then.
    void ConnectOnNewDevice(const Network& network)
    {
        StartOnNewDevice();
        Advance(6); // the social network starts late on a first run
        _answers.clear();
        network.connect(_note);
        ASSERT_TRUE(WaitFor([&] { return Sees("Switch"); })) << network.name;
    }

    std::string _answers;
    // Appends instead of setting a flag, so the number and order of answers are kept. It refers to
    // the fixture and must not be called after the test's end.
    Callback<bool> _note = [this](bool isSuccess) { _answers += isSuccess ? "true " : "false "; };
};
} // namespace

// A page may show it, while the back end makes it anew with an id of its own.
TEST_F(AccountsTest, TheFirstPetIsStillTheSameOneAfterSigningIn)
{
    Start();
    Frames(2);
    // Taken before signing in has finished and held on to. The later comparison fails if the pet
    // is replaced instead of updated in place.
    const SharedPet pet = Player().GetEquippedPet();
    ASSERT_TRUE(pet);
    ASSERT_FALSE(Player().IsUserAuthFlowCompleted());
    ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
    EXPECT_EQ(Player().GetEquippedPet(), pet);
    EXPECT_EQ(pet->userId, Player().GetUserId());
}

TEST_F(AccountsTest, AnOutsideAccountIsTiedFoundAndLetGo)
{
    for (const Network& network : _networks)
    {
        StartOnNewDevice();
        Advance(6);
        const auto nickname = Player().GetNickname();
        const auto petName = Player().GetEquippedPet()->name;
        EXPECT_EQ(AnswerTo(network.connect), "true ") << "nobody has it yet";
        EXPECT_NE(network.userId(), "");
        EXPECT_TRUE(network.isSignedIn());
        // Connecting once more must succeed without asking which account to keep.
        EXPECT_EQ(AnswerTo(network.connect), "true ") << "it is the player's own";

        ConnectOnNewDevice(network);
        // The popup names the other player, the one who tied the account on the first device.
        EXPECT_TRUE(Sees(nickname));
        const auto ownNickname = Player().GetNickname();
        Tap("Keep");
        // Keeping the present account counts as a failed connection, and the player stays as he
        // was.
        EXPECT_EQ(_answers, "false ");
        EXPECT_EQ(Player().GetNickname(), ownNickname);
        EXPECT_FALSE(network.isSignedIn());

        ConnectOnNewDevice(network);
        Tap("Switch");
        EXPECT_EQ(_answers, "true ");
        // Switching starts the game anew. The instance can be null meanwhile, so it is checked
        // before the player is asked.
        ASSERT_TRUE(WaitFor([] { return ControllerManager::Instance && Player().IsUserAuthFlowCompleted(); }));
        EXPECT_EQ(Player().GetNickname(), nickname);
        // Nickname and pet are those of the first device, so the old account has really been
        // loaded and not just linked.
        EXPECT_EQ(Player().GetEquippedPet()->name, petName);
        EXPECT_TRUE(network.isSignedIn());
        ASSERT_TRUE(WaitFor([] { return Scenes::ActiveName() == "MinigameSolitaireScene"; }));

        EXPECT_EQ(AnswerTo(network.disconnect), "true ");
        EXPECT_EQ(network.userId(), "");
        EXPECT_FALSE(network.isSignedIn());
    }
}

TEST_F(AccountsTest, EveryCallerHearsOnceWhateverHappens)
{
    const Network& network = _networks[0];
    Start();
    Frames(2);
    // Holds the network back on purpose, so that the first connect below meets one that has not
    // started.
    Controllers().FacebookController->StopInitializeFacebook(); // signing in may take longer than its start
    ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
    EXPECT_EQ(AnswerTo(network.connect), "false ") << "the network hasn't started";
    Controllers().FacebookController->StartInitializeFacebook();
    Advance(6);

    // The first two faults hit the search for an owner, the last two the linking itself. Whichever
    // step fails, the caller hears false once and the player is not left half signed in.
    for (const char* fault : {"user/getUserFromFacebookId refuse 500", "user/getUserFromFacebookId lost",
                              "user/linkFacebook refuse 401", "user/linkFacebook status 500"})
    {
        _server.Spoil(fault);
        EXPECT_EQ(AnswerTo(network.connect), "false ") << fault;
        EXPECT_FALSE(network.isSignedIn()) << fault;
    }
    _server.Spoil("user/unlinkFacebook refuse 500");
    EXPECT_EQ(AnswerTo(network.disconnect), "false ");

    _answers.clear();
    network.connect(_note);
    network.disconnect(_note);
    // Both requests are still open here. Cancelling answers each caller at once, which is why the
    // comparison follows without a wait.
    Controllers().NetworkController->CancelRequests(); // as when another device has deleted the account
    EXPECT_EQ(_answers, "false false ");

    _answers.clear();
    network.connect(_note);
    // A second connect while the first is under way ends the first with false right away, and the
    // second goes on to its own answer.
    network.connect(_note);
    EXPECT_EQ(_answers, "false ") << "the first makes room";
    ASSERT_TRUE(WaitFor([this] { return _answers != "false "; }));
    Advance(1);
    EXPECT_EQ(_answers, "false true ");

    // Neither answer is given.
    ConnectOnNewDevice(network);
    // The Back key must not close this popup, because the question needs an answer.
    PressKey("Back");
    Frames(3);
    EXPECT_TRUE(Sees("Switch"));
    // Leaving for another scene takes the popup away unanswered, and the waiting caller then hears
    // false, once.
    Controllers().SceneLoadingController->OpenScene("MinigameSolitaireScene", false);
    Advance(1);
    EXPECT_EQ(_answers, "false ");
}

TEST_F(AccountsTest, AnAlphaAccountComesBack)
{
    StartOnNewDevice();
    // These are kept because the next start on a new device replaces the player.
    const auto email = Player().GetUserEmail();
    const std::string password = Player().GetUserPassword();
    const auto nickname = Player().GetNickname();

    StartOnNewDevice();
    ASSERT_NE(Player().GetNickname(), nickname);
    Controllers().PageController->ShowAlphaLoginPage({});
    Advance(0.5);
    const auto page = Find<AlphaLoginPage>();
    // Both fields are still empty, so the form itself has to complain.
    Tap("Sign In");
    EXPECT_TRUE(Sees("Invalid Email"));

    Tap(page->_emailInput);
    // Blanks around the address must not matter: the sign-in that succeeds further down uses the
    // same text.
    Type(" " + email + " ");
    Tap(page->_passwordInput);
    Type("wrong");
    // The password field must not show what was typed in plain letters.
    EXPECT_FALSE(Sees("wrong"));
    Tap("Sign In");
    // A second click while the first request is under way is ignored, so the server sees one
    // request and not two.
    page->OnLoginButtonClicked();
    ASSERT_TRUE(WaitFor([&] { return Sees("Something went wrong"); }));
    EXPECT_EQ(_server.Requests("user/recoverAlpha").size(), 1u);

    page->OnLoginButtonClicked();
    Controllers().NetworkController->CancelRequests(); // as when another device has deleted the account
    // A cancelled request must unlock the page again, or the player would be stuck on it.
    EXPECT_TRUE(page->_createAccountButton->IsInteractable());

    // The address is still in its field; correcting the password is enough.
    page->_passwordInput->SetText(password);
    Tap("Sign In");
    ASSERT_TRUE(WaitFor([&] { return ControllerManager::Instance && Player().GetNickname() == nickname; }));
    EXPECT_EQ(Player().GetUserEmail(), email);
}

TEST_F(AccountsTest, AClosedPageSwitchesNothing)
{
    StartOnNewDevice();
    const auto email = Player().GetUserEmail();
    const std::string password = Player().GetUserPassword();
    StartOnNewDevice();
    const auto ownEmail = Player().GetUserEmail();

    Controllers().PageController->ShowAlphaLoginPage({});
    const auto page = Find<AlphaLoginPage>();
    page->_emailInput->SetText(email);
    page->_passwordInput->SetText(password);
    page->OnLoginButtonClicked();
    // Closes the page while the request is open. Its valid answer would otherwise switch the
    // account.
    Controllers().PageController->CloseActivePageImmediate();
    // Makes sure that the request really reached the server; without this the test could pass
    // because nothing was sent. The two seconds after it leave time for the answer.
    ASSERT_TRUE(WaitFor([&] { return !_server.Requests("user/recoverAlpha").empty(); }));
    Advance(2);
    EXPECT_EQ(Player().GetUserEmail(), ownEmail);
}

TEST_F(AccountsTest, ARestartEndsWhatIsUnderWay)
{
    StartOnNewDevice();
    // Slows the answers down, so that requests are still open when the restart comes.
    _server.Spoil("user/* late 0.05 always");
    for (int i = 0; i < 3; ++i)
    {
        // Fails the test if a request from before the restart still reports back. The generic
        // parameter lets one function serve both kinds of request.
        const auto never = [](const auto*) { ADD_FAILURE(); };
        Controllers().NetworkController->GetPetLeaderboardRequest(never);
        Controllers().NetworkController->SetNicknameRequest("Anna", never);
        Controllers().RestartGame();
        Frame();
        // Waits for the loaded data and not for the sign-in, so the next round can restart the
        // game in the middle of signing in.
        ASSERT_TRUE(WaitFor([] { return ControllerManager::Instance && Player().IsUserDataLoaded(); }));
    }
    ASSERT_TRUE(WaitFor([] { return ControllerManager::Instance && Player().IsUserAuthFlowCompleted(); }));
}

TEST_F(AccountsTest, ADeletedAccountMakesRoomForANewPlayer)
{
    StartOnNewDevice();
    const std::string nickname = Player().GetNickname();
    Controllers().PopupController->ShowSupportPopup();
    Advance(0.5);
    Tap("Delete Account");
    Advance(0.5);
    EXPECT_TRUE(Sees(nickname));
    // The first attempt is to fail at the server, and the player must then keep the account and be
    // able to try again.
    _server.Spoil("user/deleteUserAuth refuse 500");
    Tap("Yes");
    Tap("Sure?");
    const auto popup = Find<DeleteAccountPopup>();
    // The preloader going off tells that the refusal has arrived; checking the nickname earlier
    // would prove nothing.
    ASSERT_TRUE(WaitFor([&] { return !popup->_preloader->IsActive(); }));
    EXPECT_EQ(Player().GetNickname(), nickname);

    // After the refusal the popup still stands at its last question, so "Yes" is not needed again.
    Tap("Sure?");
    ASSERT_TRUE(WaitFor([&]
    {
        // A completed sign-in alone would also be true of the old player; the changed nickname
        // shows that a new one has come.
        return ControllerManager::Instance && Player().IsUserAuthFlowCompleted() && Player().GetNickname() != nickname;
    }));
    // The reference turns false once its popup is gone, so nothing of the old game's popup is
    // left.
    EXPECT_FALSE(popup);
}

TEST_F(AccountsTest, ANicknameIsCheckedByTheBackEnd)
{
    StartOnNewDevice();
    const std::string nickname = Player().GetNickname();
    Controllers().PopupController->ShowChangeNicknamePopup({});
    Advance(0.5);
    const auto field = Find<ChangeNicknamePopup>()->_nicknameField->Field;
    // Two letters are too few, and the message is there without waiting for an answer.
    field->SetText("Jo");
    Tap("Continue");
    EXPECT_TRUE(Sees("Not Enough Character!"));
    _server.Spoil("user/setNicknameWithCheck refuse 34");
    field->SetText("Maple");
    Tap("Continue");
    ASSERT_TRUE(WaitFor([this] { return Sees("Nickname Is Already Taken!"); }));
    // The refused name is replaced by the present nickname, so the next attempt has to enter
    // "Maple" again.
    EXPECT_EQ(field->GetText(), nickname);
    field->SetText("Maple");
    Tap("Continue");
    ASSERT_TRUE(WaitFor([] { return Player().GetNickname() == "Maple"; }));
    // Success closes the popup, whereas after the refusal it stayed open for another try.
    EXPECT_FALSE(Controllers().PopupController->IsPopupActive());
}
