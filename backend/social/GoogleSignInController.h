#pragma once
#include "backend/social/AccountConnection.h"
#include "backend/social/GoogleService.h"

// Unused: signs the player in with their Google account, and ties their account to it.
class GoogleSignInController : public AccountConnection
{
public:
    using SignInCallback = Callback<bool, const std::string&, const SecretText&>; // success, user id, id token

    std::unique_ptr<GoogleService> _service = GoogleService::Create();

    GoogleSignInController() : AccountConnection("Google", "GoogleSignInController") {}

    std::string GoogleUserId; // of the last sign-in
    SecretText GoogleIdToken;

    void InitializeConfiguration();
    void InitializeGoogleSignIn() { InitializeConfiguration(); }
    void SignInToGoogle(SignInCallback onSignInToGoogle);
    void SignOutFromGoogle(const Callback<bool>& onSignOutFromGoogle = {});

    // The callback always comes once, and tells whether it went well.
    void ConnectToGoogle(Callback<bool> onConnectToGoogle);
    void DisconnectFromGoogle(Callback<bool> onDisconnectFromGoogle);

protected:
    void OnStart() override;

private:
    void OnSignInAnswered(const GoogleService::Answer& answer);
    void LogFailure(const GoogleService::Answer& answer) const;

    void SignIn(Callback<bool> onEnd) override;
    void SignOut() override { SignOutFromGoogle(); }
    void FindAccount(Callback<const GetUserFromSocialIdResponseDTO*> onAnswer) override;
    void Link(Callback<const BaseResponseDTO*> onAnswer) override;
    void Unlink(Callback<const BaseResponseDTO*> onAnswer) override;
    void NoteConnected(bool isConnected) override;

    SignInCallback _onSignInToGoogle;
};
