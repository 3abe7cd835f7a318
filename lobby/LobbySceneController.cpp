/*
 * Runs the lobby: it prepares sounds and bars, opens pages for the buttons, and keeps the player
 * linked to a game server. The search for a server is a loop through several methods:
 * LookForGameServer starts a routine that waits for the sign-in, PrepareGameServer sends the
 * request, and the answer either sets up the links or begins the search anew. Two flags steer it,
 * _isLookingForServer while a search is under way and _isLinked once an answer has been accepted.
 * The crystal counter is the other shared state, frozen while a purchase or a claim is still open.
 */
#include "lobby/LobbySceneController.h"

#include <algorithm>
#include <arpa/inet.h>
#include <cmath>

#include "app/loading/SceneLoadingController.h"
#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "backend/records/StoredInt.h"
#include "backend/requests/NetworkController.h"
#include "backend/session/SessionDataController.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/core/Time.h"
#include "engine/sound/AudioSource.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/tutorial/TutorialController.h"
#include "lobby/chat/ChatSocketController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/hud/LobbyCrystalBarUI.h"
#include "lobby/link/LobbyHttpController.h"
#include "lobby/link/LobbyUdpController.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"
#include "services/analytics/RetentionEvents.h"

namespace
{
constexpr float Silence = -65; // decibels
}

// Listeners are registered before anything is started, so that no event caused by the later steps
// is missed, such as requests being cancelled while the search is on.
void LobbySceneController::OnStart()
{
    RegisterStoreEvents();
    RegisterEvents();
    SendDueRetentionEvents();
    PrepareWorld();
    PrepareGame();
}

void LobbySceneController::RegisterEvents()
{
    ControllerManager::Instance->WeeklyMinigameLeaderboardController->OnAllRewardsClaimed.Subscribe(
        this, [this] { LobbyCrystalBarUI->CollectCrystal(true, {}, {}); });
    // Who signs in only here hears of the prizes now.
    ControllerManager::Instance->PopupController->OnPopupOpened.Subscribe(this, [this]
    {
        if (!LobbyCrystalBarUI->IsFrozen())
            ShowCrystalsWithoutUnclaimedPrizes();
    });
    // The request goes out behind the cover.
    ControllerManager::Instance->SceneLoadingController->SceneChanging.Subscribe(
        this, [this](const auto&, const auto&) { LobbyHttpController->LeaveLobbyRequest({}); });
    ControllerManager::Instance->NetworkController->OnRequestsCancelled.Subscribe(this, [this]
    {
        // A cancelled request brings no answer that would clear the flag, and with the flag set
        // LookForGameServer returns at once. So it is cleared here first, and a new search begins
        // only if one was interrupted.
        if (std::exchange(_isLookingForServer, false))
            LookForGameServer();
    });
}

void LobbySceneController::RegisterStoreEvents()
{
    const auto store = ControllerManager::Instance->PurchaseController;
    // The counter is held still from the start of a purchase, so that it doesn't jump before the
    // outcome is known. A failure releases it, while a success lets the bar collect the new
    // crystals.
    store->OnPurchaseItemStarted.Subscribe(this, [this](ProductTypes) { LobbyCrystalBarUI->SetCrystalBarFreezeStatus(true); });
    store->OnPurchaseItemFailed.Subscribe(this, [this](PurchaseFailureReason) { LobbyCrystalBarUI->SetCrystalBarFreezeStatus(false); });
    store->OnPurchaseItemSucceed.Subscribe(this, [this](const CompletedPurchase&) { LobbyCrystalBarUI->CollectCrystal(true, {}, {}); });
}

void LobbySceneController::PrepareWorld()
{
    // Silences the land at once and then fades it in. The first call also sets the level from
    // which the second one starts.
    SetLandAudioMuteStatus(true, false);
    SetLandAudioMuteStatus(false, true);
    // Stops an earlier routine first, so that there are never two choosing birds at the same time.
    _birdCalls.Stop();
    _birdCalls = StartRoutine(PlayBirdCalls());
    LobbySpineSkeletonController->PrepareSkeletonAnimations();
}

// Runs at the start and again after the page of a free egg closes, so each step has to bear
// repetition. The check of _isLinked keeps a working link from being replaced the second time.
void LobbySceneController::PrepareGame()
{
    const auto& controllers = *ControllerManager::Instance;
    LobbyGameplayUI->ArrangeAppropriateUI();
    EggTutorialController->HideTutorial();
    GamesTutorialController->HideTutorial();
    StartGame();
    if (!_isLinked)
        LookForGameServer();
    controllers.SessionDataController->TakeLastMinigameCrystalCollectAmount();
    controllers.UserController->SetLastRedezoCrystalCollectAmount(0);
    ShowCrystalsWithoutUnclaimedPrizes();
}

void LobbySceneController::StartGame()
{
    ControllerManager::Instance->AdvertisementController->HideBanner();
    CameraFollowController->SetFollowTargetStatus(true);
    UnlockInput();
}

void LobbySceneController::SetIsGamePaused(bool isPaused)
{
    _isGamePaused = isPaused;
    // The time scale belongs to the whole engine and not to this scene, so a pause has to be ended
    // by a matching call.
    Time::SetScale(isPaused ? 0 : 1);
}

// While prizes are being claimed they are held back, so that the counter can fill up afterwards.
void LobbySceneController::ShowCrystalsWithoutUnclaimedPrizes()
{
    const auto& controllers = *ControllerManager::Instance;
    const WeeklyMinigameLeaderboardController& tournament = *controllers.WeeklyMinigameLeaderboardController;
    const bool isClaiming = tournament.IsShowWeeklyMinigameLeaderboardRewardPopupAutomaticInProgress();
    const int heldBack =
        isClaiming ? tournament.GetClaimableWeeklyMinigameLeaderboardRewardsTotalCrystalAmount() : 0;
    LobbyCrystalBarUI->SetCrystalBarFreezeStatus(isClaiming); // also when an answer brings the balance anew
    // With a balance of 120 and 50 still to be claimed the counter shows 70. If the balance were
    // only 30, it would show 0 and not a negative number.
    LobbyCrystalBarUI->SetCrystalText(std::max(0, Difference(controllers.UserController->GetCrystal(), heldBack)));
}

void LobbySceneController::SetLandAudioMuteStatus(bool mute, bool withFade)
{
    const float volume = mute ? Silence : 0;
    // A running fade is ended in both cases; otherwise it would go on writing its own values over
    // the new volume. A new fade starts from _landVolume, the level reached so far, so changing
    // direction halfway makes no jump.
    _setLandAudioMuteStatusFadeTween.Kill();
    if (!withFade)
        return SetLandVolume(volume);
    _setLandAudioMuteStatusFadeTween =
        TweenFloat(nullptr, _landVolume, volume, _setLandAudioMuteStatusFadeDuration, [this](float now) { SetLandVolume(now); })
            .SetEase(_setLandAudioMuteStatusFadeEase)
            .Start(this);
}

void LobbySceneController::SetLandVolume(float decibels)
{
    _landVolume = decibels;
    // Turns decibels into a factor: 0 gives 1, -20 gives 0.1. From -65 down the result is exactly
    // 0, as the formula alone would leave a faint rest of about 0.0006.
    const float share = decibels <= Silence ? 0 : std::pow(10.0f, decibels / 20);
    for (const auto& source : _landAudioSources)
        source->Volume = share;
}

// Plays one random bird at a time, waits until it has finished, then pauses before the next. The
// same bird may come twice in a row. With an empty list the routine ends at once, which also keeps
// the random choice from facing an empty list.
Routine LobbySceneController::PlayBirdCalls()
{
    while (!_additionalAmbienceAudioSources.empty())
    {
        const auto bird = CommonUtil::GetRandomElementFromList(_additionalAmbienceAudioSources);
        bird->Play();
        co_await While([bird] { return bird->IsPlaying(); });
        co_await Seconds(_delayBetweenAdditionalAmbienceSounds);
    }
}

void LobbySceneController::LookForGameServer()
{
    // Sets the flag and tests its old value in one step, so that several callers, such as a lost
    // connection and PrepareGame, share a single search.
    if (std::exchange(_isLookingForServer, true))
        return;
    _isLinked = false;
    ControllerManager::Instance->UserController->SignInAtOnce();
    _search.Stop(); // Requests may have been cancelled before there was one.
    _search = StartRoutine(InvokeActionAfterGetAppropriateGameServerAvailable([this] { PrepareGameServer(); }));
}

Routine LobbySceneController::InvokeActionAfterGetAppropriateGameServerAvailable(Callback<> action)
{
    // The request needs the region of the signed-in user, so the sign-in comes first. The wait
    // after it depends on the failures counted so far, which keeps a server in trouble from being
    // asked without pause.
    co_await UntilReached(OnlineStage::SignedIn);
    co_await Seconds(_getAppropriateGameServerRequestFailures.BeginWait());
    action();
}

void LobbySceneController::PrepareGameServer()
{
    const auto& controllers = *ControllerManager::Instance;
    // Guard ties the answer to this controller, as the scene may be left while the request is
    // still on its way.
    controllers.NetworkController->GetAppropriateGameServerRequest(
        controllers.UserController->GetCurrentRegionId(),
        Guard(this, [this](const GetAppropriateGameServerResponseDTO* answer) { OnGetAppropriateGameServerRequestCompleted(*answer); }));
}

void LobbySceneController::OnGetAppropriateGameServerRequestCompleted(const GetAppropriateGameServerResponseDTO& answer)
{
    if (!LobbyUdpController || !LobbyHttpController || !ChatSocketController)
        return LogLookup("Controller null"); // and never look again
    const bool isSuccess = answer.returnCode == ReturnCodes::OK;
    // An answer can succeed and still be of no use. The log tells the two apart: a bad address
    // gets its own text, everything else its return code.
    const bool isTaken = isSuccess && IsUsable(answer);
    LogLookup(isSuccess && !isTaken ? "Nobody can be reached at the server's address"
                                    : "Return code: " + std::string(NameOf(answer.returnCode)));

    // Has to be cleared before the retry below, which would otherwise return without doing
    // anything.
    _isLookingForServer = false;
    if (!isTaken)
    {
        // Counted before the new search, because its routine asks the counter how long to wait.
        _getAppropriateGameServerRequestFailures.OnFailed();
        return LookForGameServer();
    }
    _getAppropriateGameServerRequestFailures.Reset();
    _isLinked = true;
    LobbyUdpController->InitializeLobbyUdp(answer.serverIp, answer.serverUdpPort);
    LobbyHttpController->InitializeLobbyHttp(answer.serverIp, answer.serverHttpPort, answer.serverHttpsPort);
    ChatSocketController->InitializeChatSocket(answer.serverIp, answer.serverSocketPort);
    // Comes last, since the chat connects through the socket that has just received its address.
    ChatUserController->ConnectChat();
}

void LobbySceneController::LogLookup(const std::string& result) const
{
    const std::string text = "OnGetAppropriateGameServerRequestCompleted -> " + result;
    _logController.Log(text);
    ControllerManager::Instance->SupportLogController->Log(text, typeid(*this), SupportLogType::INFO);
}

// The port for plain requests is never used.
bool LobbySceneController::IsUsable(const GetAppropriateGameServerResponseDTO& answer)
{
    // Large enough for an IPv6 address and so for the shorter IPv4 one too. The parsed bytes are
    // not used; only the result 1 matters, which inet_pton gives for a well-formed numeric
    // address. It does not look up names, so a host name is refused.
    unsigned char address[sizeof(in6_addr)];
    const bool isNumeric = inet_pton(AF_INET, answer.serverIp.c_str(), address) == 1 ||
                           inet_pton(AF_INET6, answer.serverIp.c_str(), address) == 1;
    // Port 0 and numbers from 65536 up are refused.
    const auto isPort = [](int port) { return port >= 1 && port <= 65535; };
    return isNumeric && isPort(answer.serverUdpPort) && isPort(answer.serverHttpsPort) && isPort(answer.serverSocketPort);
}

void LobbySceneController::OpenShopPage()
{
    ControllerManager::Instance->PageController->ShowShopPage({});
}

void LobbySceneController::ReturnHome()
{
    ControllerManager::Instance->AnalyticsController->LobbyMenuClickedEvent();
    ControllerManager::Instance->SceneLoadingController->OpenSceneWithLoading(GameConstants::TOKEN_SCENE_NAME_MENU);
}

void LobbySceneController::ShowBuyPetEggPage()
{
    SetLandAudioMuteStatus(true, true);
    // Opening the page is what the tutorial asks for at this point, so an active one moves on by a
    // step.
    if (EggTutorialController->IsTutorialActive())
        EggTutorialController->ProcessNextTutorialStep();
    BuyPetEggPageArgs args;
    // Both ways of closing bring the land's sound back. After a free egg the lobby is also
    // prepared again, so that the bars and the tutorials match what the player now has.
    args.OnFreeEggClose = Guard(this, [this]
    {
        SetLandAudioMuteStatus(false, true);
        PrepareGame();
    });
    args.OnPageClose = Guard(this, [this] { SetLandAudioMuteStatus(false, true); });
    ControllerManager::Instance->PageController->ShowBuyPetEggPage(std::move(args));
}

void LobbySceneController::OpenGamesPage()
{
    if (GamesTutorialController->IsTutorialActive())
        GamesTutorialController->ProcessNextTutorialStep();
    GamesPageArgs args;
    // The land fades out only when a game is chosen. Opening or closing the page by itself leaves
    // the sound as it is.
    args.OnGameSelected = Guard(this, [this](MinigameTypes) { SetLandAudioMuteStatus(true, true); });
    ControllerManager::Instance->PageController->ShowGamesPage(std::move(args));
}

void LobbySceneController::ShowPetInventoryPage()
{
    ControllerManager::Instance->PageController->ShowPetInventoryPage({});
}
