/*
 * Builds the scene in which the long-lived controllers come into being, then starts the sequence
 * that leads to the first game. Fill creates the ControllerManager with its controllers and hands
 * them what they are to work with: templates of warnings, pages, popups and pets, services, and
 * callbacks. The helpers that fill these slots write straight through the controllers' pointers,
 * so they have to run after AddControllers. The callbacks for time-outs and the support log go
 * through ControllerManager::Instance when they are called, and so see the state of that moment
 * and not that of the build.
 */
#include "game/StarterScene.h"

#include "app/config/ConfigController.h"
#include "app/config/SettingsController.h"
#include "app/config/SimulatedRemoteConfiguration.h"
#include "app/loading/SceneCover.h"
#include "app/loading/SceneLoadingController.h"
#include "app/loading/Splash.h"
#include "app/measuring/PerformanceController.h"
#include "app/measuring/PlayTimeController.h"
#include "app/startup/RegistrySetup.h"
#include "app/startup/sequence/GameInitializationController.h"
#include "app/startup/StarterOptimization.h"
#include "app/startup/StarterSceneController.h"
#include "app/warnings/NoConnectionWarningController.h"
#include "app/warnings/WarningTemplates.h"
#include "backend/account/UserController.h"
#include "backend/accountdata/AccountDataController.h"
#include "backend/consent/GDPRController.h"
#include "backend/consent/ReCaptchaController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/requests/NetworkController.h"
#include "backend/session/SessionDataController.h"
#include "backend/signin/AuthenticationController.h"
#include "backend/signin/BackEndIdentity.h"
#include "backend/social/AppleSignInController.h"
#include "backend/social/FacebookController.h"
#include "backend/social/GoogleSignInController.h"
#include "backend/switching/AlphaLoginPage.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyGiftController.h"
#include "economy/DailyLimitController.h"
#include "economy/LifeController.h"
#include "economy/PowerUpController.h"
#include "economy/purchases/offers/SpecialOfferController.h"
#include "economy/purchases/shop/ShopPageTemplate.h"
#include "engine/scene/Scenes.h"
#include "foundation/device/AudioController.h"
#include "foundation/device/VibrationController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"
#include "menu/account/ChangeNicknamePopup.h"
#include "menu/account/DeleteAccountPopup.h"
#include "menu/account/SwitchAccountPopup.h"
#include "menu/catalogue/GamesPage.h"
#include "menu/popups/PauseGamePopup.h"
#include "menu/popups/RateUsPopup.h"
#include "menu/popups/SettingsPopup.h"
#include "menu/popups/SupportPopup.h"
#include "menu/rewards/CrystalPopup.h"
#include "menu/rewards/EarnPowerUpPopup.h"
#include "menu/store/StoreGoldPage.h"
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"
#include "minigames/frame/boards/MinigameResultPopup.h"
#include "minigames/frame/boards/WeeklyMinigameTournamentRewardPopup.h"
#include "minigames/frame/catalogue/MinigameInfoController.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "minigames/frame/powerups/PowerUpCatalogue.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/results/MinigameResultPage.h"
#include "minigames/frame/revive/RevivePopup.h"
#include "minigames/solitaire/statistics/GameStatsInfoController.h"
#include "minigames/zuzariro/scene/MinigameSwapPetController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/eggs/pages/BuyPetEggPageTemplate.h"
#include "pets/eggs/pages/OpenEggPageTemplate.h"
#include "pets/eggs/pet/OpenedEggPetController.h"
#include "pets/eggs/popup/EggInfoPopupTemplate.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "pets/info/PetInfoPage.h"
#include "pets/inventory/page/PetInventoryPage.h"
#include "pets/inventory/PetDataController.h"
#include "pets/inventory/PetInventoryController.h"
#include "pets/leaderboard/PetLeaderboardController.h"
#include "pets/offers/ExclamationMarkController.h"
#include "pets/view/PetTemplates.h"
#include "services/advertising/AudienceNetworkController.h"
#include "services/advertising/pages/AdBreakPage.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/gameanalytics/GameAnalyticsController.h"
#include "services/notifications/NotificationController.h"
#include "services/notifications/RemoteNotificationController.h"
#include "services/review/AndroidInAppReviewController.h"
#include "services/review/IosInAppReviewController.h"
#include "services/tracking/IosSupportController.h"

namespace
{
// The three persistent controllers take their places themselves.
void AddControllers(ControllerManager& registry)
{
// CONTROLLERS applies ADD to the name of each controller, and ADD turns that name into a pointer
// to the member of ControllerManager that holds it. A controller is therefore registered through
// its name in that list, not by a line of its own here.
#define ADD(Controller) registry.Add(&ControllerManager::Controller);
    CONTROLLERS(ADD)
#undef ADD
}

// Two sources can answer, and the first one wins. Where IosSupportController says that permission
// should be asked for, its own status counts. Otherwise the answer is inferred from the session:
// Authorized with an advertising identifier, NotDetermined without one. The second way has no
// separate result for a player who refused.
ATTStatus TrackingStatus()
{
    const auto& controllers = *ControllerManager::Instance;
    if (controllers.IosSupportController->ShouldRequestAuthorizationTracking())
        return controllers.IosSupportController->GetCurrentAttStatus();
    const bool isKnown = controllers.SessionDataController->HasAdvertisingIdentifier();
    return isKnown ? ATTStatus::Authorized : ATTStatus::NotDetermined;
}

// Reads the configuration on each call, so values that arrive after the scene was built still
// count. Fill passes the function itself, not its result, for this reason.
NetworkController::TimeOuts RequestTimeOuts()
{
    const auto& config = *ControllerManager::Instance->ConfigController;
    // Braces refuse a narrowing conversion, hence the explicit casts to float.
    return {static_cast<float>(config.ConnectionTimeout), static_cast<float>(config.Timeout)};
}

// Here, as for pages and popups, the controller receives templates and not finished screens, so
// filling a slot puts nothing on the display yet.
void SetUpWarnings(WarningController& warnings)
{
    warnings._noConnectionWarning = NoConnectionWarningTemplate;
    warnings._maintenanceWarning = MaintenanceWarningTemplate;
    warnings._updateWarning = UpdateWarningTemplate;
    warnings._restartWarning = RestartWarningTemplate;
    warnings._bannedAccountWarning = BannedAccountWarningTemplate;
}

void SetUpPages(PageController& pages)
{
    pages._shopPage = ShopPageTemplate;
    // ShowLevelEnd in the trial game swaps this slot for a moment and puts this template back
    // afterwards.
    pages._adBreakPage = AdBreakPageTemplate;
    pages._alphaLoginPage = AlphaLoginPageTemplate;
    pages._openEggPage = OpenEggPageTemplate;
    pages._buyPetEggPage = BuyPetEggPageTemplate;
    pages._petInventoryPage = PetInventoryPageTemplate;
    pages._petInfoPage = PetInfoPageTemplate;
    pages._storeGoldPage = StoreGoldPageTemplate;
    pages._gamesPage = GamesPageTemplate;
    pages._minigameResultPage = MinigameResultPageTemplate;
}

void SetUpPopups(PopupController& popups)
{
    popups._eggInfoPopup = EggInfoPopupTemplate;
    popups._settingsPopup = SettingsPopupTemplate;
    popups._pauseGamePopup = PauseGamePopupTemplate;
    // Borrowed in the same way by ShowTimeIsUp in the trial game, which restores it as soon as its
    // own popup has been requested.
    popups._supportPopup = SupportPopupTemplate;
    popups._crystalPopup = CrystalPopupTemplate;
    popups._rateUsPopup = RateUsPopupTemplate;
    popups._changeNicknamePopup = ChangeNicknamePopupTemplate;
    popups._switchAccountPopup = SwitchAccountPopupTemplate;
    popups._deleteAccountPopup = DeleteAccountPopupTemplate;
    popups._earnPowerUpPopup = EarnPowerUpPopupTemplate;
    popups._revivePopup = RevivePopupTemplate;
    popups._minigameResultPopup = MinigameResultPopupTemplate;
    popups._weeklyMinigameTournamentRewardPopup = WeeklyMinigameTournamentRewardPopupTemplate;
}

void SetUpPets(PetGeneratorController& pets)
{
    pets._openedEggPetControllerPrefab = OpenedEggPetTemplate;
    pets._petInventoryPetControllerPrefab = PetInventoryPetTemplate;
    pets._minigameFlapPetControllerPrefab = MinigameFlapPetTemplate;
    // Shares its template with the pet inventory two lines above, so a change to
    // PetInventoryPetTemplate shows in both places.
    pets._minigameZazuzozPetControllerPrefab = PetInventoryPetTemplate;
    pets._minigameSwapPetControllerPrefab = MinigameSwapPetTemplate;
}

// The player's own choice, as soon as it is known.
void ConnectVibration(const ControllerManager& controllers)
{
    const auto user = controllers.UserController;
    const auto vibration = controllers.VibrationController;
    // The handler runs whenever user data is loaded, not just the first time, so a later load
    // brings the setting up to date again. Passing the vibration controller to Subscribe names it
    // as the listener, while the lambda holds its own references to both controllers.
    user->OnUserDataLoaded.Subscribe(&*vibration, [user, vibration]
    {
        vibration->SetHapticStatus(user->GetIsVibrationActive());
    });
}

// No code refers to this constant by name. Constructing it is what ties the scene's name to Fill.
const SceneDefinition Definition{GameConstants::TOKEN_SCENE_NAME_STARTER, &StarterScene::Fill};
} // namespace

// The order matters from top to bottom. The registry must exist before controllers can be added,
// the controllers before their slots can be filled, and the slots should be filled before
// StarterSceneController sets things going in the last line.
void StarterScene::Fill(SceneObject& scene)
{
    const auto registry = scene.AddChild("ControllerManager").Add<ControllerManager>();
    registry->Object().Add<RegistrySetup>();
    AddControllers(*registry);
    SetUpWarnings(*registry->WarningController);
    SetUpPages(*registry->PageController);
    SetUpPopups(*registry->PopupController);
    SetUpPets(*registry->PetGeneratorController);
    // Filled here by value from the catalogue, as the power-up controller has no template slot
    // that the helpers above would cover.
    registry->PowerUpController->_minigamePowerUpConfigList = PowerUpCatalogue();
    ui::AddSceneCover(*registry->SceneLoadingController);
    // The configuration comes from a simulated service within the program. ConfigController keeps
    // it through a shared pointer, so nothing here has to keep it alive.
    registry->ConfigController->_service = std::make_shared<SimulatedRemoteConfiguration>();
    registry->NetworkController->GetTimeOuts = &RequestTimeOuts;
    registry->FirebaseController->_identityService = std::make_shared<BackEndIdentity>();
    // The user is looked up when the log asks for the id, not now: at this point nobody has been
    // signed in by this scene, and an id fetched here would stay as it was.
    registry->SupportLogController->UserId = [] { return ControllerManager::Instance->UserController->GetUserId(); };
    registry->SupportLogController->TrackingStatus = &TrackingStatus;
    ConnectVibration(*registry);
    // The name comes from the command line by way of main. When it is empty,
    // GameInitializationController keeps the first scene it already has.
    if (!OtherFirstScene.empty())
        registry->GameInitializationController->_firstGameScene = OtherFirstScene;

    ui::AddStarterOptimization(scene);
    // The splash is created while the arguments are evaluated, so it exists before the sign is
    // built as its child.
    Build(OfflineSignTemplate, ui::Splash(scene)->Object()); // who has to wait for the network sees why
    scene.AddChild("StarterSceneController").Add<StarterSceneController>();
}
