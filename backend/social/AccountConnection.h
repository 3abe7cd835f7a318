#pragma once
#include <memory>

#include "backend/messages/SocialMessages.h"
#include "backend/social/WaitingCaller.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class PopupController;
class UserController;

// Ties the player's account to the one that they have with an outside network, so that they find it again
// on another device. Each network's controller derives from it and does the steps that are its own.
class AccountConnection : public Component
{
protected:
    AccountConnection(const char* networkName, const char* logName);
    void OnStart() override;

    // The callback always comes once. It tells whether the accounts belong together now; that of
    // Disconnect, whether they no longer do.
    void Connect(Callback<bool> onConnect);
    void Disconnect(Callback<bool> onDisconnect);

    virtual void SignIn(Callback<bool> onEnd) = 0;
    virtual void SignOut() = 0;
    virtual void FindAccount(Callback<const GetUserFromSocialIdResponseDTO*> onAnswer) = 0;
    virtual void Link(Callback<const BaseResponseDTO*> onAnswer) = 0;
    virtual void Unlink(Callback<const BaseResponseDTO*> onAnswer) = 0;
    virtual void NoteConnected(bool isConnected) = 0; // in the player record

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    KivoLogController _logController;

private:
    template <class Function>
    auto NextStep(Function function);

    void OnSignedIn(bool isSignedIn);
    void OnAccountFound(const GetUserFromSocialIdResponseDTO& account);
    void OfferSwitch(const GetUserFromSocialIdResponseDTO& account);
    Routine KeepAccountWhenPopupHasGone(int step);
    void Succeed();
    void GiveUp();
    void StopWaiting();

    const char* _networkName;
    Ref<PopupController> _popupController;
    WaitingCaller _onConnect;
    WaitingCaller _onDisconnect;
    int _step = 0;
    std::weak_ptr<void> _offer; // lives as long as the popup that makes it
};
