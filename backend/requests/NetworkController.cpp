#include "backend/requests/NetworkController.h"

#include <algorithm>

#include "backend/records/StoredInt.h"
#include "backend/requests/ConnectivityProbe.h"
#include "engine/data/AppSettings.h"
#include "engine/scene/SceneObject.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

namespace
{
constexpr float SecondsBetweenProbes = 1;
constexpr float SecondsUntilNoInternetScreen = 60;

// "": there is no back end for us.
std::string ServerUrl()
{
    const auto address = AppSettings::Bool("onlineMode") ? AppSettings::Text("serverUrl") : "";
    return address.empty() || address.ends_with('/') ? address : address + "/";
}
} // namespace

void NetworkController::Init()
{
    const auto& controllers = *ControllerManager::Instance;
    _audioController = controllers.AudioController;
    _firebaseController = controllers.FirebaseController;
    _timeController = controllers.TimeController;

    if (_isNetworkConnectionStatusCheckInitialized)
        return;
    _isNetworkConnectionStatusCheckInitialized = true;
    _currentNetworkConnectionStatus = IsNetworkConnectionAvailable();
    WatchNetworkConnection();
}

bool NetworkController::IsNetworkConnectionAvailable() const
{
    return ConnectivityProbe::HasInternet();
}

void NetworkController::WatchNetworkConnection()
{
    AfterReal(SecondsBetweenProbes, [this]
    {
        WatchNetworkConnection();
        OnOnlineStatusChange(ConnectivityProbe::HasInternet());
    });
}

void NetworkController::OnOnlineStatusChange(bool isConnected)
{
    if (_currentNetworkConnectionStatus == isConnected)
        return;
    _currentNetworkConnectionStatus = isConnected;
    OnNetworkConnectionStatusChanged.Raise(isConnected);
}

void NetworkController::StartNetworkConnectionStatusCheckTask()
{
    _networkConnectionStatusChangeCheckTask =
        AfterReal(SecondsUntilNoInternetScreen, [this] { ArrangeAppropriateNetworkConnectionUI(false); });
}

void NetworkController::ArrangeAppropriateNetworkConnectionUI(bool isConnected)
{
    _audioController->SetAudioMuteStatus(!isConnected);
    if (_noInternetCanvasRectTransform)
        _noInternetCanvasRectTransform->SetActive(!isConnected);
}

void NetworkController::CancelRequests()
{
    _client.CancelAll();
    _turns.clear();
    OnRequestsCancelled.Raise();
}

void NetworkController::EndTurn()
{
    if (_turns.empty()) // cancelled by someone whom this very answer has told something
        return;
    _turns.pop_front();
    if (!_turns.empty())
        _turns.front()();
}

BackEndEnvelope NetworkController::NewEnvelope(const std::string& userId, const SecretText& token)
{
    const auto timeOuts = GetTimeOuts();
    BackEndEnvelope envelope;
    envelope.ServerUrl = ServerUrl();
    envelope.UserId = userId;
    envelope.Token = token;
    envelope.ConnectTimeout = timeOuts.connect;
    envelope.Timeout = timeOuts.whole;
    envelope.OnVerified = [this, sentAt = _timeController->GetClientUTCTimestampInSeconds()](const auto& answer)
    {
        OnVerifiedAnswer(answer, sentAt);
    };
    envelope.OnTokenRefused = [this, token] { _firebaseController->OnTokenRefused(token); };
    return envelope;
}

void NetworkController::OnVerifiedAnswer(const BaseResponseDTO& answer, int sentAt)
{
    if (answer.returnCode == ReturnCodes::Locked)
        OnUserLocked.Raise();
    else if (answer.serverTimestamp > 0) // without it the clock would stand in 1970
        SetServerTime(answer.serverTimestamp, Difference(_timeController->GetClientUTCTimestampInSeconds(), sentAt));
}

// The device may have slept for hours since the answer was written.
void NetworkController::SetServerTime(int answeredTime, int secondsSinceRequest)
{
    const int latest = Sum(answeredTime, std::max(0, secondsSinceRequest));
    _timeController->SetServerTimestampInSeconds(
        std::clamp(_timeController->GetServerUTCTimestampInSeconds(), answeredTime, latest));
}
