// Settings, power-ups and crystals over a running game.
#include "economy/PowerUpController.h"
#include "engine/sound/SoundSystem.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/popups/SettingsPopup.h"
#include "menu/rewards/CrystalPopup.h"
#include "menu/rewards/EarnPowerUpPopup.h"
#include "tests/game/earnings/MinigameFixture.h"

using RewardPopupsTest = MinigameFixture;

TEST_F(RewardPopupsTest, AGameGoesOnOnlyAfterTheAd)
{
    StartGame();
    Player().SetMinigameTotalPlayCount(1); // a first game has no ads
    WaitForAds();
    _game->PauseGameWithUI();
    Advance(0.5);
    const auto popup = Find<SettingsPopup>();
    Tap(popup->_soundSwitchButton);
    int clicks = 0;
    Subscription listening = SoundSystem::ClipStarted().Subscribe([&](const AudioClip& clip) { clicks += clip == "ui_click"; });
    PressKey("Back");
    PressKey("Back");
    listening.End();
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(_game->IsGamePaused());
    ASSERT_TRUE(DoesAdCome());
    CloseAd();
    Advance(0.5);
    EXPECT_FALSE(popup);
    EXPECT_FALSE(_game->IsGamePaused());
    EXPECT_FALSE(DoesAdCome()) << "one is enough";
}

TEST_F(RewardPopupsTest, TheGamesOwnButtonsLeadToThePopupsAndBack)
{
    StartGame();
    Player().SetMinigameTotalPlayCount(1); // the first power-up is open
    OpenAnew();
    const auto game = _game;
    Tap("+30");
    Tap(game->MinigameGameplayUI->_pauseButton);
    Advance(0.5);
    EXPECT_TRUE(game->IsGamePaused());
    Tap(Find<SettingsPopup>()->Object().FindChild("close"));
    Advance(0.5);
    EXPECT_FALSE(game->IsGamePaused());

    const auto hammer = game->MinigameGameplayUI->_minigamePowerUpUI->GetAppropriateMinigamePowerUpItem(PowerUpTypes::Type1);
    for (int used = 0; used < GivenPowerUps; ++used)
    {
        Tap(hammer->_usePowerUpButton);
        Advance(2.5);
    }
    EXPECT_FALSE(FindActive<EarnPowerUpPopup>());
    Tap(hammer->_usePowerUpButton);
    Advance(0.5);
    EXPECT_TRUE(game->IsGamePaused());
    Tap(Find<EarnPowerUpPopup>()->Object().FindChild("close"));
    Advance(0.5);
    EXPECT_FALSE(game->IsGamePaused());
    EXPECT_EQ(Find<TrialMinigame>(), game);
    EXPECT_EQ(game->GetCurrentScore(), 30);
    EXPECT_TRUE(game->InputController->IsFree());
}

TEST_F(RewardPopupsTest, CrystalsAreMultipliedForAnAd)
{
    TrialMinigame::NextTraits.ResultScreen = MinigameTraits::Result::Popup;
    StartGame();
    WaitForAds();
    _game->IncreaseEarnedCrystalAmount(33, {});
    _game->FinishGame();
    Advance(3);
    const auto popup = Find<CrystalPopup>();
    while (popup->_claimMultiplierText->GetText() != "x1.6")
        Frame();
    Tap(popup->_claimXMoreButton);
    ASSERT_TRUE(DoesAdCome());
    Advance(6);
    CloseAd();
    EXPECT_EQ(Player().GetCrystal(), 53);

    std::vector<int> shown{33};
    for (; popup; Frame())
    {
        if (popup->_crystals->Number() != shown.back())
            shown.push_back(popup->_crystals->Number());
        ASSERT_LT(shown.size(), 20u);
    }
    EXPECT_EQ(shown, (std::vector<int>{33, 35, 37, 39, 41, 43, 45, 47, 49, 51, 53}));
}

TEST_F(RewardPopupsTest, APowerUpIsBoughtOrTheGoldStoreOpens)
{
    Preferences::Open(DataFolder());
    StartGame();
    const auto& controllers = *ControllerManager::Instance;
    EarnPowerUpPopupArgs args;
    args.MinigameType = MinigameTypes::ZodOdoro;
    args.PowerUpType = PowerUpTypes::Type1;
    args.MinigameGoldBarUI = _game->MinigameGoldBarUI;
    controllers.PopupController->ShowEarnPowerUpPopup(args);
    Advance(0.5);
    EXPECT_TRUE(Sees("+2"));

    Player().SetGold(899);
    Find<EarnPowerUpPopup>()->OnEarnPowerUpWithGoldButtonClicked();
    Advance(0.5);
    EXPECT_FALSE(controllers.PopupController->IsPopupActive());
    PressKey("Back"); // closes the store
    Advance(0.5);
    Player().SetGold(900);
    const int before =
        controllers.PowerUpController->GetAppropriatePowerUpDataFromType(PowerUpTypes::Type1).PowerUpAmount;
    Find<EarnPowerUpPopup>()->OnEarnPowerUpWithGoldButtonClicked();
    EXPECT_EQ(Player().GetGold(), 0);
    EXPECT_EQ(controllers.PowerUpController->GetAppropriatePowerUpDataFromType(PowerUpTypes::Type1).PowerUpAmount,
              before + 3);
    EXPECT_FALSE(controllers.PopupController->IsPopupActive());

    Kill();
    StartGame();
    EXPECT_EQ(Player().GetGold(), 0);
    EXPECT_EQ(Player().GetPowerUps()[0].PowerUpAmount, before + 3);
    EXPECT_EQ(Player().GetGoldTransactionServerSyncItems().size(), 1u);
}
