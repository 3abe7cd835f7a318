#include "app/startup/sequence/GameInitializationController.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/app/Application.h"
#include "engine/app/Device.h"
#include "engine/core/ParseNumber.h"
#include "engine/core/Trimmed.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/screens/WarningController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
constexpr const char* StoredVersion = "LastUpdateVersion";
constexpr const char* StorePage = "/store/apps/details?id=com.kivo.tovaro";

// Versions are whole numbers; any other text is none.
std::optional<int> ParseVersion(std::string_view text)
{
    text = Trimmed(text);
    if (text.starts_with('+'))
        text.remove_prefix(1);
    return ParseNumber(text);
}
} // namespace

void GameInitializationController::InitializeGame()
{
    TakeControllers();
    _supportLogController->Log(std::string(80, '-'), typeid(*this), SupportLogType::INFO);
    NoteVersion();
    _networkController->Init();
    _userController->InitUser([this] { PrepareGameInitialization(); });
    _analyticsController->SendLocalUserDataInitializedEvent();
}

void GameInitializationController::TakeControllers()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _firebaseController = controllers.FirebaseController;
    _analyticsController = controllers.AnalyticsController;
    _timeController = controllers.TimeController;
    _configController = controllers.ConfigController;
    _networkController = controllers.NetworkController;
    _sceneLoadingController = controllers.SceneLoadingController;
    _advertisementController = controllers.AdvertisementController;
    _supportLogController = controllers.SupportLogController;
    _iosSupportController = controllers.IosSupportController;
    _facebookController = controllers.FacebookController;
    _audienceNetworkController = controllers.AudienceNetworkController;
    _gameAnalyticsController = controllers.GameAnalyticsController;
    _appsFlyerController = controllers.AppsFlyerController;
    _notificationController = controllers.NotificationController;
    _sessionDataController = controllers.SessionDataController;
    _warningController = controllers.WarningController;
}

void GameInitializationController::NoteVersion()
{
    const std::string version = AppSettings::Text("appVersion");
    if (Preferences::Has(StoredVersion) && Preferences::GetText(StoredVersion) == version)
        return;
    Preferences::SetText(StoredVersion, version);
    Preferences::SetInt(SupportLogController::StoredUpdateTime, _timeController->GetClientUTCTimestampInSeconds());
}

void GameInitializationController::PrepareGameInitialization()
{
    _prepareGameInitialization.Stop();
    _prepareGameInitialization = AfterFrame([this] { CheckTracking(); });
}

void GameInitializationController::CompleteGameInitialization()
{
    if (_userController->GetIsUserBlocked())
    {
        _warningController->ShowBannedAccountWarning({});
        return StartBlockedUserAuthFlow();
    }
    if (!_userController->GetIsServerFirstSyncCompleted())
        return StartUserAuthFlow();

    // Also behind a warning: only the back end can tell that its reason is gone.
    StartSilentUserAuthFlow();
    _userController->OnUserAuthFlowAwaited.Subscribe(this, &GameInitializationController::EndWaitForSilentUserAuthFlow);
    if (!ShowAppropriateWarning())
        OpenAppropriateGameScene();
}

bool GameInitializationController::ShowAppropriateWarning()
{
    WarningArgs args;
    if (_userController->GetIsServerInMaintenance())
    {
        args.OnWarningClose = &Application::Quit;
        _warningController->ShowMaintenanceWarning(args);
        return true;
    }
    if (IsVersionTooOld())
    {
        args.OnWarningClose = [this] { OpenStorePage(); };
        _warningController->ShowUpdateWarning(args);
        return true;
    }
    return false;
}

bool GameInitializationController::IsVersionTooOld() const
{
    const auto version = ParseVersion(AppSettings::Text("appVersion"));
    return version && *version < _userController->GetRequiredAndroidVersion();
}

void GameInitializationController::OpenStorePage()
{
    Device::OpenLink(AppSettings::Text("storeWebHost") + StorePage);
}

void GameInitializationController::OpenAppropriateGameScene()
{
    if (!_userController->GetIsTutorialCompleted() && _userController->IsFirstOpening())
    {
        _userController->SetFirstShowedMinigameType(MinigameTypes::Solitaire);
        _userController->SetLastPlayedMinigameType(MinigameTypes::Solitaire);
    }
    _sceneLoadingController->OpenScene(_firstGameScene, true);
}
