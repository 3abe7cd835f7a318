#pragma once
#include "app/loading/SceneLoadingController.h"
#include "engine/render/Screen.h"
#include "game/TrialMinigame.h"
#include "foundation/ui/screens/PageController.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/revive/RevivePopup.h"
#include "services/advertising/AdvertisementController.h"
#include "services/advertising/provider/TestAd.h"
#include "tests/game/StartUpFixture.h"

// Stands in for the gold store.
class PlainPage : public Page
{
public:
    void ArrangePage(const PageArgs& args) override { _onClose = args.OnPageClose; }
    void OnCloseButtonClicked() override { ClosePage(true, _onClose); }

private:
    Callback<> _onClose;
};
inline const Template PlainPageTemplate{"PlainPage", [](SceneObject& parent)
{
    return ui::Box(parent, ui::Fill())->Object().Add<PlainPage>();
}};

// The game of buttons, in the whole app.
class MinigameFixture : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        StarterScene::OtherFirstScene = TrialMinigame::SceneName;
        _traits = TrialMinigame::NextTraits;
    }
    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        TrialMinigame::NextTraits = _traits;
        StartUpFixture::TearDown();
    }

    // A start of the app, up to the running game.
    void StartGame()
    {
        StartAndArrive();
        Player().SetIsGameRated(true); // nobody asks for it
        ControllerManager::Instance->PageController->_storeGoldPage = PlainPageTemplate;
        Advance(1);
        _game = Find<TrialMinigame>();
    }
    // Without a fade: its first second begins now.
    void OpenAnew()
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(TrialMinigame::SceneName, false);
        Frames(2);
        _game = Find<TrialMinigame>();
    }
    void PlayAgain()
    {
        Tap("Next");
        Advance(2);
        _game = Find<TrialMinigame>();
    }
    void LoseAndWait()
    {
        Tap("Lose");
        Advance(6);
    }
    void WaitForAds() { Advance(75); }
    void CloseAd()
    {
        Find<TestAd>()->OnCloseButtonClicked();
        Frames(2);
    }
    bool DoesAdCome()
    {
        Advance(1);
        return static_cast<bool>(FindActive<TestAd>());
    }
    // Where no button lies.
    static Vector2 Board() { return Screen::Size() * Vector2{0.5f, 0.27f}; }

    int QueuedLevelEnds() const { return static_cast<int>(Player().GetLevelEndServerSyncItems().size()); }
    bool IsLocked(PowerUpTypes type) const
    {
        return !_game->MinigameGameplayUI->_minigamePowerUpUI->GetAppropriateMinigamePowerUpItem(type)
                    ->_usePowerUpButton->IsInteractable();
    }
    std::string ShownScore() const { return _game->MinigameScoreBarUI->_scoreText->GetText(); }
    std::string ShownBest() const { return _game->MinigameScoreBarUI->_highscoreText->GetText(); }

    Ref<TrialMinigame> _game;

private:
    MinigameTraits _traits;
};
