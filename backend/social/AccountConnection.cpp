#include "backend/social/AccountConnection.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "backend/requests/Result.h"
#include "backend/switching/AccountSwitch.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PopupController.h"

AccountConnection::AccountConnection(const char* networkName, const char* logName)
    : _logController(KivoLogLevels::Log, logName), _networkName(networkName)
{
}

void AccountConnection::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _networkController = controllers.NetworkController;
    _popupController = controllers.PopupController;
    _networkController->OnRequestsCancelled.Subscribe(this, &AccountConnection::StopWaiting);
}

// Takes one answer. One that comes twice, or after a newer attempt has begun, is dropped.
template <class Function>
auto AccountConnection::NextStep(Function function)
{
    const auto takeOnce = [this, step = ++_step, function = std::move(function)](const auto&... answer)
    {
        if (step != _step)
            return;
        ++_step;
        function(answer...);
    };
    return Guard(this, takeOnce);
}

void AccountConnection::Connect(Callback<bool> onConnect)
{
    _onConnect.Take(std::move(onConnect));
    SignIn(NextStep([this](bool isSignedIn) { OnSignedIn(isSignedIn); }));
}

void AccountConnection::OnSignedIn(bool isSignedIn)
{
    if (!isSignedIn)
        return _onConnect.Tell(false);
    FindAccount(NextStep([this](const auto* account) { OnAccountFound(*account); }));
}

void AccountConnection::OnAccountFound(const GetUserFromSocialIdResponseDTO& account)
{
    const auto requestName = Format("OnGetUserFrom{0}IdCompleted", _networkName);
    _logController.Log(KivoLogLevels::Warning, CodeText(requestName, &account));
    switch (account.returnCode)
    {
    case ReturnCodes::LinkedUserSameWithCurrent: return Succeed();
    case ReturnCodes::UserNotExist:
        return Link(NextStep([this](const auto* answer) { CodeOf(answer) == ReturnCodes::OK ? Succeed() : GiveUp(); }));
    case ReturnCodes::OK: return OfferSwitch(account);
    default: return GiveUp();
    }
}

void AccountConnection::OfferSwitch(const GetUserFromSocialIdResponseDTO& account)
{
    const auto keys = AccountKeys::From(account.email, account.password);
    if (!keys)
        return GiveUp();

    const Callback<bool> onChosen = NextStep([this, keys](bool isSwitching)
    {
        if (!isSwitching)
            return GiveUp();
        // Taken away first: whoever still waits when the old account goes hears that it has failed.
        const auto tellCaller = [caller = std::exchange(_onConnect, {})]() mutable { caller.Tell(true); };
        AccountSwitch::To(*keys, [this] { NoteConnected(true); }, tellCaller);
    });
    const auto offer = std::make_shared<char>();
    _offer = offer;
    StartRoutine(KeepAccountWhenPopupHasGone(_step));

    SwitchAccountPopupArgs args;
    args.Nickname = account.nickname;
    args.PetDTO = account.pet;
    args.OnSwitchAccount = [onChosen, offer] { onChosen(true); };
    args.OnNotSwitchAccount = [onChosen, offer] { onChosen(false); };
    const auto popups = _popupController;
    popups->CloseActivePopup(false, [popups, args] { popups->ShowSwitchAccountPopup(args); });
}

// The back key or another scene may close it without a choice.
Routine AccountConnection::KeepAccountWhenPopupHasGone(int step)
{
    co_await While([this] { return !_offer.expired(); });
    if (step == _step)
        GiveUp();
}

void AccountConnection::Succeed()
{
    NoteConnected(true);
    _onConnect.Tell(true);
}

void AccountConnection::GiveUp()
{
    SignOut();
    _onConnect.Tell(false);
}

// The answer would have been for an account that has gone.
void AccountConnection::StopWaiting()
{
    ++_step;
    _onConnect.Tell(false);
    _onDisconnect.Tell(false);
}

void AccountConnection::Disconnect(Callback<bool> onDisconnect)
{
    _onDisconnect.Take(std::move(onDisconnect));
    Unlink(Guard(this, [this](const BaseResponseDTO* answer)
    {
        const bool isSuccess = CodeOf(answer) == ReturnCodes::OK;
        if (isSuccess)
        {
            SignOut();
            NoteConnected(false);
        }
        _onDisconnect.Tell(isSuccess);
    }));
}
