/*
 * Takes events from the game to the services that each event's sinks name. Send and SendNamed walk
 * through the sinks in order, SendNamed after completing the name, and Tell picks the controller
 * for each; values go to analytics only, the others get just the name. InitializeControllers
 * fetches the controllers from the registry and subscribes to those whose news is reported. What
 * is meant for analytics once it has started waits in a routine until Firebase is ready; the rest
 * is dropped if its controller is missing.
 */
#include "services/analytics/AnalyticsController.h"

#include "backend/account/UserController.h"
#include "backend/accountdata/AccountDataController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/social/FacebookController.h"
#include "foundation/log/SupportLogController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/gameanalytics/GameAnalyticsController.h"

namespace
{
// Matched against the completed name, so total_play_3 calls LogTotalPlay3Event, and retention2,
// which has no row, calls nothing. Renaming an event in AnalyticsEvents.h without its row here
// would cut that link silently.
constexpr struct
{
    std::string_view event;
    void (FacebookController::*log)();
} SocialOwnNames[] = {
    {"retention1", &FacebookController::LogDay1RetentionEvent},
    {"total_play_1", &FacebookController::LogTotalPlay1Event},
    {"total_play_3", &FacebookController::LogTotalPlay3Event},
    {"total_play_10", &FacebookController::LogTotalPlay10Event},
    {"interstitial_show_75", &FacebookController::LogInterstitialShow75CountEvent},
    {"interstitial_show_90", &FacebookController::LogInterstitialShow90CountEvent},
    {"one_dollar", &FacebookController::LogLifeTimeValueOneDollarEvent},
    {"three_dollar", &FacebookController::LogLifeTimeValueThreeDollarEvent},
};
} // namespace

void AnalyticsController::InitializeControllers()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _firebaseController = controllers.FirebaseController;
    _facebookController = controllers.FacebookController;
    _gameAnalyticsController = controllers.GameAnalyticsController;
    _supportLogController = controllers.SupportLogController;

    // Subscribes only when the controller is another one than before; without the comparison a
    // second run would send each referral event twice.
    if (_appsFlyerController != controllers.AppsFlyerController)
    {
        _appsFlyerController = controllers.AppsFlyerController;
        _appsFlyerController->OnReferralInstall.Subscribe(this, [this] { SendReferralInvitationInstallEvent(); });
        _appsFlyerController->OnReferralAccept.Subscribe(this, [this] { SendReferralInvitationAcceptEvent(); });
    }
    if (_accountDataController != controllers.AccountDataController)
    {
        _accountDataController = controllers.AccountDataController;
        _accountDataController->OnNicknameChosen.Subscribe(this, &AnalyticsController::SendChangeNicknameEvent);
    }
    // If there is no user controller yet, the flag stays false and a later run can still
    // subscribe.
    if (!_isListening && _userController)
    {
        _isListening = true;
        _userController->OnUserDataLoaded.Subscribe(this, &AnalyticsController::OnUserDataLoaded);
    }
}

void AnalyticsController::Send(const AnalyticsEvent& event, const ServiceValues& values)
{
    for (const Sink sink : event.sinks)
        Tell(sink, event.name, values);
}

void AnalyticsController::SendNamed(const AnalyticsEvent& event, const FormatArgument& part,
                                    const ServiceValues& values)
{
    const std::string name = Format(event.name, part);
    for (const Sink sink : event.sinks)
        Tell(sink, name, values);
}

// Between two registries nobody is there to be told.
void AnalyticsController::Tell(Sink sink, const std::string& name, const ServiceValues& values)
{
    // The waiting routine copies name and values, since both are references that may be gone by
    // the time it runs. Sink::None, which fills the unused places, matches no branch.
    if (sink == Sink::Analytics || (sink == Sink::AnalyticsOnceStarted && IsFirebaseInitialized()))
        TellAnalytics(name, values);
    else if (sink == Sink::AnalyticsOnceStarted)
        StartRoutine(InvokeActionAfterFirebaseAvailable([this, name, values] { TellAnalytics(name, values); }));
    else if (sink == Sink::Social && _facebookController)
        _facebookController->CustomEvent(name);
    else if (sink == Sink::SocialOwnName && _facebookController)
        TellSocialOwnName(name);
    else if (sink == Sink::Attribution && _appsFlyerController)
        _appsFlyerController->SendCustomEvent(name);
}

void AnalyticsController::TellAnalytics(const std::string& name, const ServiceValues& values)
{
    if (_firebaseController)
        _firebaseController->CustomEvent(name, values);
}

void AnalyticsController::TellSocialOwnName(const std::string& name)
{
    // Tell has already made sure of _facebookController, which is dereferenced before the member
    // pointer is applied.
    for (const auto& own : SocialOwnNames)
        if (own.event == name)
            (*_facebookController.*own.log)();
}

bool AnalyticsController::IsFirebaseInitialized() const
{
    return _firebaseController && _firebaseController->IsInitialized();
}

// The action is taken by value because the routine outlives the call. The condition reads the
// member anew, so a Firebase controller that arrives later counts too.
Routine AnalyticsController::InvokeActionAfterFirebaseAvailable(Callback<> action)
{
    co_await Until([this] { return IsFirebaseInitialized(); });
    SafeInvoke(action);
}

void AnalyticsController::InvokeActionAfterGivenTime(float waitTime, Callback<> action)
{
    After(waitTime, [action = std::move(action)] { SafeInvoke(action); });
}

void AnalyticsController::SendAbTestEvents(const std::string& abName, int abStatus)
{
    const std::string line = Format("AB name: {0},Ab status: {1}", abName, abStatus);
    if (_supportLogController)
        _supportLogController->Log(line, typeid(*this), SupportLogType::INFO);
}

void AnalyticsController::SendSignupEvent()
{
    // Signup goes to analytics without waiting, so nothing is marked as sent before Firebase has
    // started; a later call can still send it.
    if (!IsFirebaseInitialized() || _userController->GetIsSignupEventSent())
        return;
    _userController->SetIsSignupEventSent(true);
    Send(events::Signup);
}
