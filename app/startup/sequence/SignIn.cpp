// The three ways to sign the player in at the start.
#include "app/startup/sequence/GameInitializationController.h"
#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "foundation/ui/screens/WarningController.h"

namespace
{
constexpr float SecondsBetweenBlockedAttempts = 20;
}

Routine GameInitializationController::SignIn(float waitTime, SignInHandler onComplete)
{
    co_await UntilReached(OnlineStage::Services);
    co_await Seconds(waitTime);
    _userController->StartUserAuthFlow(
        Guard(this, [this, onComplete](bool isSuccess) { (this->*onComplete)(isSuccess); }));
}

void GameInitializationController::StartUserAuthFlow()
{
    StartRoutine(SignIn(0, &GameInitializationController::OnCompleteUserAuthFlow));
}

void GameInitializationController::OnCompleteUserAuthFlow(bool isSuccess)
{
    if (!isSuccess && _userController->GetIsUserBlocked())
        return CompleteGameInitialization(); // there the banned warning waits
    if (!isSuccess)
    {
        NoConnectionWarningArgs args;
        args.OnWarningOpen = [this] { StartUserAuthFlow(); };
        return _warningController->ShowNoConnectionWarning(args);
    }
    if (!ShowAppropriateWarning())
        OpenAppropriateGameScene();
}

void GameInitializationController::StartSilentUserAuthFlow()
{
    const float waitTime = _silentUserAuthFlowBackOff.BeginWait();
    _nextSilentUserAuthFlow = StartRoutine(SignIn(waitTime, &GameInitializationController::OnCompleteSilentUserAuthFlow));
}

void GameInitializationController::OnCompleteSilentUserAuthFlow(bool isSuccess)
{
    if (isSuccess)
    {
        _userController->SetIsUserBlocked(false); // an earlier answer may have said so
        return _silentUserAuthFlowBackOff.Reset();
    }
    _silentUserAuthFlowBackOff.OnFailed();
    StartSilentUserAuthFlow();
}

void GameInitializationController::EndWaitForSilentUserAuthFlow()
{
    _silentUserAuthFlowBackOff.EndWait();
    if (!_nextSilentUserAuthFlow.IsRunning())
        return; // an attempt is under way
    _nextSilentUserAuthFlow.Stop();
    StartSilentUserAuthFlow();
}

void GameInitializationController::StartBlockedUserAuthFlow()
{
    const float waitTime = _startBlockedUserAuthFlowWaitTime;
    StartRoutine(SignIn(waitTime, &GameInitializationController::OnCompleteBlockedUserAuthFlow));
}

void GameInitializationController::OnCompleteBlockedUserAuthFlow(bool isSuccess)
{
    if (!isSuccess)
    {
        _startBlockedUserAuthFlowWaitTime = SecondsBetweenBlockedAttempts;
        return StartBlockedUserAuthFlow();
    }
    _startBlockedUserAuthFlowWaitTime = 0;
    _userController->SetIsUserBlocked(false);
    _warningController->CloseActiveWarning(true);
    if (!ShowAppropriateWarning())
        OpenAppropriateGameScene();
}
