#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "backend/social/FacebookController.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"

void FacebookController::LoginToFacebook(LoginCallback onLoginToFacebook)
{
    LogBoth(KivoLogLevels::Log, "Facebook Login Started!");
    _onLoginToFacebook = std::move(onLoginToFacebook);
    _service->LogIn({"public_profile"}, Guard(this, [this](const auto& answer) { OnLoginAnswered(answer); }));
}

void FacebookController::OnLoginAnswered(const SocialService::LoginAnswer& answer)
{
    const bool isLoggedIn = answer.error.empty() && !answer.isCanceled && IsLoggedIn();
    if (isLoggedIn)
    {
        const auto token = _service->CurrentAccessToken();
        FacebookUserId = token.userId;
        AccessTokenString = token.text;
        LogBoth(KivoLogLevels::Warning, Format("Facebook Login Success: Facebook Id -> {0}", FacebookUserId));
        return SafeInvoke(_onLoginToFacebook, true, FacebookUserId, AccessTokenString);
    }

    if (!answer.error.empty())
        LogBoth(KivoLogLevels::Warning, Format("Facebook Login Error: Err -> {0}", answer.error));
    else
        LogBoth(KivoLogLevels::Warning, answer.isCanceled ? "Facebook Login Canceled!" : "Facebook Login Error!");
    SafeInvoke(_onLoginToFacebook, false, "", SecretText());
}

void FacebookController::LogoutFromFacebook(const Callback<bool>& onLogoutFromFacebook)
{
    if (IsLoggedIn())
    {
        _logController.Log("Facebook Logout Started!");
        _service->LogOut();
    }
    _userController->SetIsSignedInWithFacebook(false);
    SafeInvoke(onLogoutFromFacebook, true);
}

void FacebookController::ConnectToFacebook(Callback<bool> onConnectToFacebook)
{
    _logController.Log("Connect To Facebook Started!");
    if (!IsInitialized())
        return SafeInvoke(onConnectToFacebook, false);
    Connect(std::move(onConnectToFacebook));
}

void FacebookController::DisconnectFromFacebook(Callback<bool> onDisconnectFromFacebook)
{
    _logController.Log("Disconnect From Facebook Started!");
    Disconnect(std::move(onDisconnectFromFacebook));
}

void FacebookController::GetProfilePictureUrl(const std::string& fbId, GraphCallback onEnd)
{
    _service->GetFromGraph(fbId + "/picture?height=100", std::move(onEnd));
}

void FacebookController::GetFacebookFriends(GraphCallback onEnd)
{
    _service->GetFromGraph("me/friends", std::move(onEnd));
}

void FacebookController::LogBoth(KivoLogLevels level, const std::string& text) const
{
    _logController.Log(level, text);
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
}

// The steps of Connect and Disconnect.

void FacebookController::SignIn(Callback<bool> onEnd)
{
    LoginToFacebook([onEnd = std::move(onEnd)](bool isSuccess, const auto&, const auto&) { onEnd(isSuccess); });
}

void FacebookController::FindAccount(Callback<const GetUserFromSocialIdResponseDTO*> onAnswer)
{
    _networkController->GetUserFromFacebookIdRequest(FacebookUserId, AccessTokenString, std::move(onAnswer));
}

void FacebookController::Link(Callback<const BaseResponseDTO*> onAnswer)
{
    _networkController->LinkFacebookRequest(FacebookUserId, AccessTokenString, std::move(onAnswer));
}

void FacebookController::Unlink(Callback<const BaseResponseDTO*> onAnswer)
{
    _networkController->UnlinkFacebookRequest(std::move(onAnswer));
}

void FacebookController::NoteConnected(bool isConnected)
{
    _userController->SetFacebookId(isConnected ? FacebookUserId : "");
    _userController->SetIsSignedInWithFacebook(isConnected);
}
