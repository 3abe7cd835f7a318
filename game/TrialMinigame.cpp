/*
 * Provides a mini-game without a real game in it, whose board is a grid of buttons that set off
 * what mini-games share: points, crystals, saving, losing, popups, power-ups and effects. The
 * scene definition at the end builds the frame, fills the game's fields and connects each button
 * to a method of the game or to one of the free functions. Touches reach the game by another way,
 * through RegisterEvents, and are counted in the text on the board. Callbacks that are kept hold
 * references to the game or the pool by value, since they run long after the scene function has
 * returned.
 */
#include "game/TrialMinigame.h"

#include "backend/account/UserController.h"
#include "economy/PowerUpController.h"
#include "engine/core/Format.h"
#include "engine/pool/ObjectPool.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/frame/hud/GameplayPoolController.h"
#include "minigames/frame/older/ComboRankFeedbackTextController.h"
#include "minigames/frame/older/LevelEndAnimationPage.h"
#include "minigames/frame/older/RewardedPopup.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/frame/revive/RevivePopup.h"
#include "minigames/frame/scene/MinigameFrame.h"

// Only the lifted touches are part of the saved progress. The count of cancelled ones is left
// alone, so in a newly opened game it begins at 0.
void TrialMinigame::RestoreBoard(const TrialMinigameProgress& progress)
{
    TapCount = progress.TapCount;
    UpdateBoardText();
}

void TrialMinigame::RegisterEvents()
{
    // The base class registers its own events first; without this call the game would lose what
    // all mini-games listen to.
    MinigameSceneController::RegisterEvents();
    // Subscribe returns the subscription, and HearWhilePlaying takes charge of it, so the two
    // counters follow its rules for when the game listens.
    HearWhilePlaying(InputController->OnTouchUp.Subscribe(this, [this]
    {
        ++TapCount;
        UpdateBoardText();
    }));
    HearWhilePlaying(InputController->OnTouchCancelled.Subscribe(this, [this]
    {
        ++CancelledCount;
        UpdateBoardText();
    }));
}

void TrialMinigame::UpdateBoardText()
{
    _boardText->SetText(Format("Tap the board: {0} lifted, {1} cancelled", TapCount, CancelledCount));
}

void TrialMinigame::PlayAnimation()
{
    // Owner and reason together name the lock, so the unlocking two seconds later has to pass
    // exactly the same pair.
    LockInput(this, "animation");
    After(2, [this] { UnlockInput(this, "animation"); });
}

namespace
{
// Takes effect at once, and lasts for two seconds.
class TrialPowerup : public BaseMinigamePowerupController
{
public:
    // Stays at its default until AddPowerup sets it right after creation, because Add takes no
    // arguments for it.
    PowerUpTypes Type{};

protected:
    // Marks itself as running, books the use under the type of game in NextTraits, and ends itself
    // after two seconds through ForceDeactivate.
    void OnActivate() override
    {
        _isInProgress = true;
        _powerUpController->UsePowerUp(TrialMinigame::NextTraits.MinigameType, Type);
        After(2, [this] { ForceDeactivate(); });
    }
    // Activation changes nothing on the board, so there is nothing to take back.
    void OnDeactivate() override {}
};

Ref<TrialPowerup> AddPowerup(const Ref<TrialMinigame>& game, PowerUpTypes type)
{
    const auto powerup = game->Object().Add<TrialPowerup>();
    powerup->Type = type;
    return powerup;
}

// What nothing opens takes the place of a screen that has a way of its own.

void ShowGoldRevive(const Ref<TrialMinigame>& game)
{
    // Marked before the popup opens, so that it finds the free revive already spent. The mark is
    // made on the real user data and remains after the popup closes.
    ControllerManager::Instance->UserController->SetIsFreeReviveUsed(true);
    RevivePopupArgs args;
    args.ReviveTier = 1;
    args.MinigameGoldBarUI = game->MinigameGoldBarUI;
    ControllerManager::Instance->PopupController->ShowRevivePopup(std::move(args));
}

// Opens RewardedPopup through the slot of the support popup. The exchange puts the other template
// in and keeps the known one, which goes back right after the call, so that the next real request
// for support gets its own popup again. This relies on ShowSupportPopup reading the slot before it
// returns.
void ShowTimeIsUp()
{
    const auto popups = ControllerManager::Instance->PopupController;
    const Template known = std::exchange(popups->_supportPopup, RewardedPopupTemplate);
    popups->ShowSupportPopup();
    popups->_supportPopup = known;
    const auto popup = FindActive<RewardedPopup>();
    if (!popup)
        return; // another one stands before it
    popup->OnNotGetMoreMoves = [popups] { popups->CloseActivePopup(true); };
    // Waits a frame, so that switching on the two groups comes after what the popup does while it
    // opens.
    popup->AfterFrame([popup]
    {
        popup->_middleVideoGroup->SetActive(true);
        popup->_bottomVideoGroup->SetActive(true);
    });
}

void ShowLevelEnd()
{
    const auto pages = ControllerManager::Instance->PageController;
    // The same loan as in ShowTimeIsUp, this time with the slot of the ad break page.
    const Template known = std::exchange(pages->_adBreakPage, LevelEndAnimationPageTemplate);
    pages->ShowAdBreakPage({});
    pages->_adBreakPage = known;
}

Ref<ComboRankFeedbackTextController> AddComboText(const ui::Area& board)
{
    const auto combo = board.Add<ComboRankFeedbackTextController>();
    combo->_comboRankFeedbackText = board.Label(ui::At(0, 0, 1000, 160), TextStyle::Title, "", 130);
    combo->RainbowTexture = {Palette::Red, Palette::Yellow, Palette::Green, Palette::Blue, Palette::Purple};
    return combo;
}

void ShowComboText(const Ref<ComboRankFeedbackTextController>& combo)
{
    combo->ShowComboRankFeedbackTextWithAnimatedTexture("Fantastic!", {0, 100}, combo->RainbowTexture, {1, 1}, {0.5f, 0},
                                                        200, false);
}

void ShowEffects(const Ref<GameplayPoolController>& pool, SceneObject& board)
{
    const Template effects[] = {
        pool->_greenExplodeParticle,    pool->_purpleExplodeParticle, pool->_redExplodeParticle,
        pool->_bloodParticle,           pool->_mergeParticle,         pool->_confettiParticleFinish,
        pool->_confettiParticleDiamond, pool->_laserEffectParticle,   pool->_hammerHitParticle,
    };
    for (int i = 0; const Template& effect : effects)
    {
        // Lays the nine effects out in three rows of three, 3.2 apart and centred on the origin.
        // The first lands at (-3.2, 3.2), the sixth (i = 5) at (3.2, 0) and the last at (3.2,
        // -3.2). The vertical part is a whole-number division, which is what keeps three in a row.
        const Vector3 place{3.2f * static_cast<float>(i % 3 - 1), 3.2f * static_cast<float>(1 - i / 3)};
        ObjectPool::Take<ParticleSpawner>(effect, board, place)->PlayParticle(3);
        ++i;
    }
}

const SceneDefinition TrialMinigameScene{TrialMinigame::SceneName, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({10.8f, 19.2f});
    camera->Background = Palette::Table;
    // The traits are read when the scene opens, so whoever wants another kind of game changes
    // NextTraits beforehand.
    const auto game = ui::MinigameFrame<TrialMinigame>(scene, camera, TrialMinigame::NextTraits);
    game->MinigamePowerupSystemController->_firstPowerup = AddPowerup(game, PowerUpTypes::Type1);
    game->MinigamePowerupSystemController->_secondPowerup = AddPowerup(game, PowerUpTypes::Type2);

    const ui::Area board = ui::Area(game->GameplayCanvas).Box(ui::At(0, -20, 1000, 900), "Board");
    game->_boardText = board.Label(ui::Top(0, 1000, 60), TextStyle::Hud, "", 40);
    // Columns are 340 apart and buttons 320 wide, so three of them take 0 to 320, 340 to 660 and
    // 680 to 1000, the full width of the board. The lambda may capture by reference because it is
    // used only while the scene is being built.
    const auto button = [&](int column, int row, const char* label, Callback<> onClick)
    { board.Button(ui::TopLeft(340.0f * column, 100 + 180.0f * row, 320, 130), "button_blue", label, std::move(onClick)); };

    for (int i = 0; const int points : {1, 30, 101})
        button(i++, 0, Format("+{0}", points).c_str(), [game, points] { game->IncreaseScore(points); });
    const auto ground = board.Object().Rectangle();
    // The position is asked for at the click, so the crystals start from where the board is then.
    for (int i = 0; const int crystals : {1, 12, 500})
        button(i++, 1, Format("{0} crystals", crystals).c_str(),
               [game, crystals, ground] { game->IncreaseEarnedCrystalAmount(crystals, ground->Object().Position()); });
    button(0, 2, "Animation", [game] { game->PlayAnimation(); });
    button(1, 2, "Save", [game] { game->SaveAfterPoints(0); });
    button(2, 2, "Lose", [game] { game->FinishGame(); });
    button(0, 3, "Gold revive", [game] { ShowGoldRevive(game); });
    button(1, 3, "Time is up", &ShowTimeIsUp);
    button(2, 3, "Level end", &ShowLevelEnd);
    // The capture runs AddComboText once, while the scene is built; each press shows the same text
    // object again.
    button(0, 4, "Combo text", [combo = AddComboText(board)] { ShowComboText(combo); });
    const auto pool = scene.AddChild("Pool").Add<GameplayPoolController>();
    pool->SetPlainEffects();
    // The effects become children of the scene and not of the board, so their places count in the
    // camera's units, of which 10.8 by 19.2 are visible.
    button(2, 4, "Effects", [pool, &scene] { ShowEffects(pool, scene); });
}};
} // namespace
