#include "backend/social/GoogleSignInController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/data/AppSettings.h"

void GoogleSignInController::OnStart()
{
    AccountConnection::OnStart();
    InitializeConfiguration();
}

void GoogleSignInController::InitializeConfiguration()
{
    if (!_service->HasConfiguration())
        _service->Configure({false, true, AppSettings::Text("googleWebClientId")});
}

void GoogleSignInController::SignInToGoogle(SignInCallback onSignInToGoogle)
{
    InitializeConfiguration();
    if (!_service->HasConfiguration())
        return SafeInvoke(onSignInToGoogle, false, "", SecretText());

    _logController.Log("Google Sign In Started!");
    _onSignInToGoogle = std::move(onSignInToGoogle);
    _service->SignIn(Guard(this, [this](const GoogleService::Answer& answer) { OnSignInAnswered(answer); }));
}

void GoogleSignInController::OnSignInAnswered(const GoogleService::Answer& answer)
{
    if (answer.isCanceled || !answer.error.empty())
    {
        LogFailure(answer);
        return SafeInvoke(_onSignInToGoogle, false, "", SecretText());
    }
    GoogleUserId = answer.userId;
    GoogleIdToken = answer.idToken;
    _logController.Log("Google Sign In Completed!");
    _logController.Log(KivoLogLevels::Warning, Format("Google Sign In Success: Google Id -> {0}", GoogleUserId));
    SafeInvoke(_onSignInToGoogle, true, GoogleUserId, GoogleIdToken);
}

void GoogleSignInController::LogFailure(const GoogleService::Answer& answer) const
{
    if (answer.isCanceled)
        return _logController.Log(KivoLogLevels::Error, "SignInToGoogle task was canceled!");
    _logController.Log(KivoLogLevels::Error,
                       answer.errorStatus
                           ? Format("SignInToGoogle task encountered an error status: {0} - error message: {1}",
                                    *answer.errorStatus, answer.error)
                           : Format("SignInToGoogle task encountered an error: {0}", answer.error));
}

void GoogleSignInController::SignOutFromGoogle(const Callback<bool>& onSignOutFromGoogle)
{
    _logController.Log("Google Sign Out Started!");
    _service->SignOut();
    _userController->SetIsSignedInWithGoogle(false);
    SafeInvoke(onSignOutFromGoogle, true);
}

void GoogleSignInController::ConnectToGoogle(Callback<bool> onConnectToGoogle)
{
    _logController.Log("Google Connect Started!");
    Connect(std::move(onConnectToGoogle));
}

void GoogleSignInController::DisconnectFromGoogle(Callback<bool> onDisconnectFromGoogle)
{
    _logController.Log("Disconnect From Google Started!");
    Disconnect(std::move(onDisconnectFromGoogle));
}

// The steps of both.

void GoogleSignInController::SignIn(Callback<bool> onEnd)
{
    SignInToGoogle([onEnd = std::move(onEnd)](bool isSuccess, const auto&, const auto&) { onEnd(isSuccess); });
}

void GoogleSignInController::FindAccount(Callback<const GetUserFromSocialIdResponseDTO*> onAnswer)
{
    _networkController->GetUserFromGoogleIdRequest(GoogleUserId, GoogleIdToken, std::move(onAnswer));
}

void GoogleSignInController::Link(Callback<const BaseResponseDTO*> onAnswer)
{
    _networkController->LinkGoogleRequest(GoogleUserId, GoogleIdToken, std::move(onAnswer));
}

void GoogleSignInController::Unlink(Callback<const BaseResponseDTO*> onAnswer)
{
    _networkController->UnlinkGoogleRequest(std::move(onAnswer));
}

void GoogleSignInController::NoteConnected(bool isConnected)
{
    _userController->SetGoogleId(isConnected ? GoogleUserId : "");
    _userController->SetIsSignedInWithGoogle(isConnected);
}
