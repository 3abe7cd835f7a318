#pragma once
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/TypeName.h"
#include "engine/scene/SceneObject.h"

// Every app-wide controller. Each has a field of its own name in the registry, set by the start-up scene.
#define CONTROLLERS(CONTROLLER)                     \
    CONTROLLER(GameInitializationController)        \
    CONTROLLER(ServerSyncController)                \
    CONTROLLER(UserController)                      \
    CONTROLLER(FacebookController)                  \
    CONTROLLER(AudienceNetworkController)           \
    CONTROLLER(AppleSignInController)               \
    CONTROLLER(GoogleSignInController)              \
    CONTROLLER(FirebaseController)                  \
    CONTROLLER(AuthenticationController)            \
    CONTROLLER(NetworkController)                   \
    CONTROLLER(ConfigController)                    \
    CONTROLLER(SceneLoadingController)              \
    CONTROLLER(AudioController)                     \
    CONTROLLER(SettingsController)                  \
    CONTROLLER(NotificationController)              \
    CONTROLLER(WarningController)                   \
    CONTROLLER(PopupController)                     \
    CONTROLLER(PageController)                      \
    CONTROLLER(InformationTextController)           \
    CONTROLLER(TimeController)                      \
    CONTROLLER(PlayTimeController)                  \
    CONTROLLER(SessionDataController)               \
    CONTROLLER(GameStatsInfoController)             \
    CONTROLLER(LifeController)                      \
    CONTROLLER(RemoteNotificationController)        \
    CONTROLLER(AppsFlyerController)                 \
    CONTROLLER(GameAnalyticsController)             \
    CONTROLLER(SpecialOfferController)              \
    CONTROLLER(VibrationController)                 \
    CONTROLLER(BodyConfigController)                \
    CONTROLLER(PetGeneratorController)              \
    CONTROLLER(PetInventoryController)              \
    CONTROLLER(PetLeaderboardController)            \
    CONTROLLER(RarityController)                    \
    CONTROLLER(PetDataController)                   \
    CONTROLLER(PerformanceController)               \
    CONTROLLER(PowerUpController)                   \
    CONTROLLER(GDPRController)                      \
    CONTROLLER(ReCaptchaController)                 \
    CONTROLLER(SupportLogController)                \
    CONTROLLER(IosSupportController)                \
    CONTROLLER(DailyLimitController)                \
    CONTROLLER(DailyGiftController)                 \
    CONTROLLER(AccountDataController)               \
    CONTROLLER(CurrencyDataController)              \
    CONTROLLER(LeaderboardController)               \
    CONTROLLER(WeeklyMinigameLeaderboardController) \
    CONTROLLER(MinigameInfoController)              \
    CONTROLLER(MinigameProgressController)          \
    CONTROLLER(ExclamationMarkController)           \
    CONTROLLER(IosInAppReviewController)            \
    CONTROLLER(AndroidInAppReviewController)

// These three outlive a restart and take their places themselves: see PersistentController.
#define PERSISTENT_CONTROLLERS(CONTROLLER) \
    CONTROLLER(AnalyticsController)        \
    CONTROLLER(AdvertisementController)    \
    CONTROLLER(PurchaseController)

#define DECLARE(Controller) class Controller;
CONTROLLERS(DECLARE)
PERSISTENT_CONTROLLERS(DECLARE)
#undef DECLARE

// Where everybody finds the app-wide controllers: one reference to each. They sit below its
// object and survive scene loads with it.
class ControllerManager : public Component
{
public:
    // Empty until the first registry is created, and again once it has been destroyed.
    static inline Ref<ControllerManager> Instance;
    // A registry has become Instance.
    static inline Event<> OnInitialized;

    // Throws the registry and the open scene away at the end of this frame; start-up runs again.
    void RestartGame() { _isRestarting = true; }
    Event<> Restarting; // the last moment at which everything is still there

    // Puts a new controller below this object and into its field: Add(&ControllerManager::TimeController).
    // Its own object bears its name, by which the platform's plug-ins find whom to answer. Where controllers
    // need each other they are added before this object is active, as in a scene's function.
    template <class T>
    Ref<T> Add(Ref<T> ControllerManager::* field)
    {
        return this->*field = Object().AddChild(TypeName(typeid(T))).Add<T>();
    }

#define FIELD(Controller) Ref<::Controller> Controller;
    CONTROLLERS(FIELD)
    PERSISTENT_CONTROLLERS(FIELD)
#undef FIELD

    // Names of the fields that nobody has set.
    std::vector<std::string> EmptyFields() const;

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    // Before everything that looks for a controller.
    int LoadOrder() const override { return -1000; }

private:
    bool _isRestarting = false;
};
