/*
 * Starts the whole app through StartUpFixture, lets time pass with Advance or Frame, and checks
 * what can be seen afterwards: the active scene, the console messages, the texts on screen, the
 * stored preferences and the controllers that remain. A second start within a test stands for the
 * next run and keeps the player's data. Several tests therefore start once to have a Player,
 * change it, and start again to see the effect.
 */
#include "app/config/SettingsController.h"
#include "app/loading/SceneLoadingController.h"
#include "app/startup/NeverDestroyControllerManager.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "foundation/device/VibrationController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/game/StartUpFixture.h"

namespace
{
class StartUpTest : public StartUpFixture
{
protected:
    std::string Console() const
    {
        // Each message ends with a line break, the last one too, so an expected text must also end
        // with one.
        std::string lines;
        for (const auto& message : Messages())
            lines += message.text + "\n";
        return lines;
    }

    template <class T>
    static size_t Count()
    {
        // Both roots are searched, so a copy left over in either of them raises the count.
        return Scenes::PersistentRoot().FindAllInChildren<T>().size() + Scenes::Root().FindAllInChildren<T>().size();
    }
};
} // namespace

TEST_F(StartUpTest, LeadsToTheFirstGame)
{
    Screen::SetNative({1080, 2340}, {{0, 0}, {1080, 2340}});
    Start();
    EXPECT_EQ(ControllerManager::Instance->EmptyFields(), std::vector<std::string>());
    for (const char* name : {"GDPRController", "ReCaptchaController"})
        EXPECT_TRUE(Scenes::PersistentRoot().FindChild(name)) << "a plug-in answers to it by this name";
    EXPECT_TRUE(Player().IsFirstOpening());
    Advance(1.2);
    // Asserted rather than expected, because the next line reads through the pet.
    ASSERT_TRUE(Player().GetEquippedPet());
    EXPECT_EQ(Player().GetEquippedPet()->name, Player().GetNickname());
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
    EXPECT_EQ(Player().GetFirstShowedMinigameType(), MinigameTypes::Solitaire);
    EXPECT_EQ(Player().GetLastOpenSceneName(), "MinigameSolitaireScene");
    // The whole console is compared, so one additional message or another order fails too. The new
    // resolution is three quarters of the native one: 1080 x 0.75 = 810 and 2340 x 0.75 = 1755.
    EXPECT_EQ(Console(), "Starter Scene Loading!\n"
                         "Original Resolution width: 1080, height 2340\n"
                         "New Resolution width: 810, height 1755\n"
                         "IDFA could not request!\n"
                         "Starter Scene Loaded!\n"
                         "Optimization Completed!\n");
}

TEST_F(StartUpTest, SmallScreensKeepTheirResolution)
{
    const struct
    {
        Vector2 native;
        // A width of 1000 is the first to be scaled, and fractions are dropped: 1001 x 0.75 =
        // 750.75 becomes 750, and 2001 x 0.75 = 1500.75 becomes 1500.
        Vector2 used;
    } cases[] = {{{999, 1800}, {999, 1800}}, {{1000, 1800}, {750, 1350}}, {{1001, 2001}, {750, 1500}}};
    for (const auto& c : cases)
    {
        Screen::SetNative(c.native, {{0, 0}, c.native});
        // Sets the used size back to the native one, so that no case begins with the reduced size
        // of the case before.
        Screen::SetResolution(static_cast<int>(c.native.x), static_cast<int>(c.native.y));
        Start();
        EXPECT_EQ(Screen::Size(), c.used);
    }
}

TEST_F(StartUpTest, TenRestartsLeaveOneOfEach)
{
    StartAndArrive();
    // These two are held to tell the lifetimes apart: the analytics controller must stay the same
    // object through all restarts, while the first manager must be gone at the end, which empties
    // its Ref.
    const Ref<AnalyticsController> analytics = ControllerManager::Instance->AnalyticsController;
    const Ref<ControllerManager> first = ControllerManager::Instance;
    for (int i = 0; i < 10; ++i)
    {
        ControllerManager::Instance->RestartGame();
        // Also from a paused game, and from the middle of a change of scenes.
        Time::SetScale(static_cast<float>(i % 2));
        // The scale alternates between 0 and 1 and the wait is short in every third round, so the
        // first four rounds already cover all four combinations. The last round has the short
        // wait, hence the extra second after the loop.
        Advance(i % 3 == 0 ? 0.7 : 1.3);
        ASSERT_TRUE(ControllerManager::Instance);
        EXPECT_EQ(ControllerManager::Instance->EmptyFields(), std::vector<std::string>());
        EXPECT_EQ(ControllerManager::Instance->AnalyticsController, analytics);
    }
    Advance(1);
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
    EXPECT_FALSE(first);
    EXPECT_EQ(Count<ControllerManager>(), 1u);
    EXPECT_EQ(Count<NeverDestroyControllerManager>(), 1u);
    EXPECT_EQ(Count<AnalyticsController>() + Count<AdvertisementController>() + Count<PurchaseController>(), 3u);
    // Scaled once only: 1080 x 1920 gives 810 x 1440, and a second scaling would make it smaller
    // still.
    EXPECT_EQ(Screen::Size(), Vector2(810, 1440));
    // One start and ten restarts.
    EXPECT_EQ(Player().GetSessionCount(), 11);
}

TEST_F(StartUpTest, EverySceneOpensAndRestartsWithoutAnError)
{
    for (const std::string& name : Scenes::Names())
    {
        if (name == GameConstants::TOKEN_SCENE_NAME_GAME_LOADER || name == GameConstants::TOKEN_SCENE_NAME_STARTER)
            continue; // every start leads through them
        SCOPED_TRACE(name);
        StartAndArrive();
        std::string left;
        // Records the scene that is left at each change, so the order and the number of changes
        // can be compared as one text.
        ControllerManager::Instance->SceneLoadingController->SceneChanging.Subscribe(
            [&](const std::string& from, const std::string&) { left += from + " "; });
        Advance(1);
        ControllerManager::Instance->SceneLoadingController->OpenScene(name, false);
        Advance(1.5);
        EXPECT_EQ(Scenes::ActiveName(), name);
        // Stopped on purpose, so that the scale of 1 expected below can only come from the
        // restart.
        Time::SetScale(0);
        ControllerManager::Instance->RestartGame();
        Frame();
        // Exactly two changes: OpenScene leaves the first game, and the restart leaves the scene
        // under test.
        EXPECT_EQ(left, "MinigameSolitaireScene " + name + " ");
        EXPECT_EQ(Time::Scale(), 1);
        Advance(1.2);
    }
}

TEST_F(StartUpTest, ARestartWinsOverAnySceneAskedForInThatFrame)
{
    StartAndArrive();
    ControllerManager::Instance->RestartGame();
    // Asked for after the restart but in the same frame, so a rule by which the last request wins
    // would end in this scene.
    Scenes::Load("MinigameSolitaireScene");
    Frame();
    Frame();
    EXPECT_EQ(Scenes::ActiveName(), "GameLoaderScene");
}

TEST_F(StartUpTest, MuteSurvivesTheEndOfTheApp)
{
    Preferences::Open(DataFolder());
    Start();
    ControllerManager::Instance->SettingsController->MuteAudio();
    // Leaving the app is the only chance to store the setting before the preferences are opened
    // again.
    StayAway(10);
    Preferences::Open(DataFolder()); // as the next run finds it
    Start();
    EXPECT_TRUE(ControllerManager::Instance->SettingsController->IsAudioMuted());
}

TEST_F(StartUpTest, VibratesOnlyForWhoWantsIt)
{
    for (const bool isWanted : {true, false})
    {
        Start();
        Player().SetIsVibrationActive(isWanted);
        // The wish is changed before this start, so the controller meets it at its beginning.
        Start();
        // Counted after the start, because starting writes messages of its own.
        const auto before = Messages().size();
        ControllerManager::Instance->VibrationController->VibrateDefault();
        EXPECT_EQ(Messages().size() - before, isWanted ? 1u : 0u);
    }
}

TEST_F(StartUpTest, NotesWhenAVersionWasFirstStarted)
{
    Start();
    EXPECT_EQ(Preferences::GetText("LastUpdateVersion"), "45");
    const int first = Preferences::GetInt("LastUpdateTimestamp");
    // Moves the clock on, so that an unchanged timestamp proves that the second start of the same
    // version didn't write it.
    Advance(10);
    Start();
    EXPECT_EQ(Preferences::GetInt("LastUpdateTimestamp"), first);
    // Pretends that the last run was of another version, which makes the next start write a new
    // time.
    Preferences::SetText("LastUpdateVersion", "44");
    Start();
    EXPECT_GT(Preferences::GetInt("LastUpdateTimestamp"), first);
}

TEST_F(StartUpTest, AnOldVersionMustBeUpdated)
{
    Start();
    // Equal to the app's own version 45, which is still enough. With 46 the start stops at the
    // update window.
    Player().SetRequiredAndroidVersion(45);
    StartAndArrive();
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");

    Player().SetRequiredAndroidVersion(46);
    StartAndArrive();
    EXPECT_EQ(Scenes::ActiveName(), "StarterScene");
    for (int i = 0; i < 2; ++i)
    {
        // Announced before the tap that causes it. The second round shows that the window stays
        // and its button still works.
        ExpectError("nowhere://store.example.com/store/apps/details?id=com.kivo.tovaro");
        Tap("Update");
    }
    EXPECT_TRUE(Sees("New Version"));
}

TEST_F(StartUpTest, ABlockedPlayerSeesNothingElse)
{
    Start();
    Player().SetIsServerInMaintenance(true);
    StartAndArrive();
    EXPECT_TRUE(Sees("Back Soon"));

    // Maintenance is still on here, so this also shows which of the two windows comes first.
    Player().SetIsUserBlocked(true);
    StartAndArrive();
    EXPECT_TRUE(Sees("Account Blocked"));
    EXPECT_FALSE(Sees("Back Soon"));

    Player().SetIsUserBlocked(false);
    // Without a completed first sync the start waits in its own scene, and the maintenance that is
    // still set isn't announced.
    Player().SetIsServerFirstSyncCompleted(false);
    StartAndArrive();
    EXPECT_FALSE(Sees("Back Soon"));
    EXPECT_EQ(Scenes::ActiveName(), "StarterScene");
}
