#pragma once
#include <deque>
#include <functional>
#include <vector>

#include "backend/crypto/HashStringHelper.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/requests/BackEndEnvelope.h"
#include "backend/requests/BackEndOperations.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class AudioController;
class TimeController;

// The one client of the back end, and who knows whether there is a network.
//
// Each request is answered once, on a later frame, with a record whose `returnCode` tells how it
// went. Each kind of request keeps one callback: when it is made again before its answer has come,
// both answers go to the second caller. Nothing is sent again. Those whose answers say how much the player has
// wait for each other, and each answers its own caller.
class NetworkController : public Component
{
public:
    struct TimeOuts
    {
        float connect = 10; // seconds
        float whole = 15;
    };
    // Set by the start-up scene; asked for every request.
    std::function<TimeOuts()> GetTimeOuts = [] { return TimeOuts(); };
    Ref<SceneObject> _noInternetCanvasRectTransform; // may be missing

    Event<bool> OnNetworkConnectionStatusChanged;
    Event<> OnUserLocked;        // an answer says that the player is blocked
    Event<> OnRequestsCancelled; // none of those under way will be answered

    void Init();
    bool IsNetworkConnectionAvailable() const;

    // Unused: after a minute the game falls silent behind a screen that says why.
    void StartNetworkConnectionStatusCheckTask();
    void StopNetworkConnectionStatusCheckTask() { _networkConnectionStatusChangeCheckTask.Stop(); }
    void ArrangeAppropriateNetworkConnectionUI(bool isConnected);

    // When another player takes over the device: the answers would reach the wrong record.
    void CancelRequests();

    // For requests whose answers say how much the player has: one after the other, since an answer that is
    // overtaken would take back what the later one has brought.
    template <class Request, class Answer>
    void SendInTurn(Operation<Request, Answer> operation, std::type_identity_t<Request> requestData,
                    std::type_identity_t<AnswerCallback<Answer>> onComplete)
    {
        _turns.push_back([this, operation, requestData, onComplete]() mutable
        {
            Send(operation, requestData, [this, onComplete](const Answer* answer)
            {
                EndTurn();
                SafeInvoke(onComplete, answer);
            });
        });
        if (_turns.size() == 1)
            _turns.front()();
    }

    // Whether more of these answers are to come. One that is being heard counts no more.
    bool HasRequestsInTurn() const { return !_turns.empty(); }

    // For operations that stand elsewhere.
    template <class Request, class Answer>
    void Send(Operation<Request, Answer>& operation, std::type_identity_t<Request> requestData,
              std::type_identity_t<AnswerCallback<Answer>> onComplete)
    {
        SendAs(_firebaseController->GetFirebaseUserId(), _firebaseController->Token, operation, std::move(requestData),
               std::move(onComplete));
    }
    // Without user id and token, whoever plays: for finding out who does.
    template <class Request, class Answer>
    void SendAsNobody(Operation<Request, Answer>& operation, std::type_identity_t<Request> requestData,
                      std::type_identity_t<AnswerCallback<Answer>> onComplete)
    {
        SendAs("", "", operation, std::move(requestData), std::move(onComplete));
    }

    // To another server, just as it is. The request outlives the scene that sends it.
    void Post(HttpRequest request, Callback<const HttpResponse&> onAnswer)
    {
        _client.Post(std::move(request), std::move(onAnswer));
    }

    // What the back end can be asked for: BackEndRequests.cpp. Virtual for tests that answer in its place.

    virtual void RegisterRequest(const RegisterRequestDTO& user, AnswerCallback<RegisterResponseDTO> onComplete);
    virtual void LoginRequest(const std::string& advertisementId, const std::string& currentApplicationVersion,
                              const std::vector<PowerUpData>& changePowerUpsAmountsList,
                              AnswerCallback<LoginResponseDTO> onComplete);
    virtual void DeleteUserAuthRequest(AnswerCallback<DeleteUserAuthResponseDTO> onComplete);

    virtual void GetUserFromFacebookIdRequest(const std::string& facebookId, const SecretText& facebookAccessToken,
                                              AnswerCallback<GetUserFromFacebookIdResponseDTO> onComplete);
    virtual void GetUserFromAppleIdRequest(const std::string& appleUserId, const SecretText& appleIdentityToken,
                                           AnswerCallback<GetUserFromAppleIdResponseDTO> onComplete);
    virtual void GetUserFromGoogleIdRequest(const std::string& googleUserId, const SecretText& googleIdToken,
                                            AnswerCallback<GetUserFromGoogleIdResponseDTO> onComplete);
    virtual void RecoverAlphaRequest(const std::string& email, const SecretText& password,
                                     AnswerCallback<RecoverAlphaResponseDTO> onComplete);
    virtual void LinkFacebookRequest(const std::string& facebookId, const SecretText& facebookAccessToken,
                                     AnswerCallback<LinkFacebookResponseDTO> onComplete);
    virtual void UnlinkFacebookRequest(AnswerCallback<UnlinkFacebookResponseDTO> onComplete);
    virtual void LinkAppleRequest(const std::string& appleUserId, const SecretText& appleIdentityToken,
                                  const SecretText& appleAuthorizationCode,
                                  AnswerCallback<LinkAppleResponseDTO> onComplete);
    virtual void UnlinkAppleRequest(AnswerCallback<UnlinkAppleResponseDTO> onComplete);
    virtual void LinkGoogleRequest(const std::string& googleUserId, const SecretText& googleIdToken,
                                   AnswerCallback<LinkGoogleResponseDTO> onComplete);
    virtual void UnlinkGoogleRequest(AnswerCallback<UnlinkGoogleResponseDTO> onComplete);

    virtual void SetExtraInfoRequest(const std::string& nickname, AnswerCallback<SetExtraInfoResponseDTO> onComplete);
    virtual void SetNicknameRequest(const std::string& nickname, AnswerCallback<SetNicknameResponseDTO> onComplete);
    virtual void SetMinigameHighScoreRequest(int score, MinigameTypes minigameType,
                                             AnswerCallback<SetMinigameHighScoreResponseDTO> onComplete);
    virtual void ClaimDailyGiftRequest(DailyGiftTypes dailyGiftType,
                                       AnswerCallback<ClaimDailyGiftResponseDTO> onComplete);
    virtual void
    ClaimPowerUpWithRewardedVideoRequest(PowerUpTypes powerUpType,
                                         const std::vector<PowerUpData>& changePowerUpsAmountsList,
                                         AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> onComplete);
    virtual void
    GetWeeklyMinigameLeaderboardInfoRequest(AnswerCallback<GetWeeklyMinigameLeaderboardInfoResponseDTO> onComplete);
    virtual void ClaimWeeklyMinigameLeaderboardRewardRequest(
        const std::vector<std::string>& claimWeeklyMinigameLeaderboardRewardIdList,
        AnswerCallback<ClaimWeeklyMinigameLeaderboardRewardResponseDTO> onComplete);

    virtual void SetEquippedPetIdRequest(const std::string& equippedPetId,
                                         AnswerCallback<SetEquippedPetIdResponseDTO> onComplete);
    virtual void GetPetInventoryForwardWithPaginationRequest(
        PetInventorySortModes petInventorySortMode, const std::string& startAfterPetId,
        AnswerCallback<GetPetInventoryForwardWithPaginationResponseDTO> onComplete);
    virtual void GetPetInventoryBackwardWithPaginationRequest(
        PetInventorySortModes petInventorySortMode, const std::string& endBeforePetId,
        AnswerCallback<GetPetInventoryBackwardWithPaginationResponseDTO> onComplete);
    virtual void GetPetLeaderboardRequest(AnswerCallback<GetPetLeaderboardResponseDTO> onComplete);
    virtual void GetPetRequest(const std::string& petId, AnswerCallback<GetPetResponseDTO> onComplete);
    virtual void ChangePetNameRequest(const std::string& petId, const std::string& petName,
                                      AnswerCallback<ChangePetNameResponseDTO> onComplete);
    virtual void OpenEggRequest(PetEggTypes petEggType, AnswerCallback<OpenEggResponseDTO> onComplete);

    virtual void SyncCrystalTransactionItemListRequest(
        const std::vector<CrystalTransactionServerSyncItem>& crystalTransactionServerSyncItems,
        AnswerCallback<SyncCrystalTransactionItemListResponseDTO> onComplete);
    virtual void
    SyncGoldTransactionItemListRequest(const std::vector<GoldTransactionServerSyncItem>& goldTransactionServerSyncItems,
                                       AnswerCallback<SyncGoldTransactionItemListResponseDTO> onComplete);
    virtual void SyncLevelEndItemListRequest(const std::vector<LevelEndServerSyncItem>& levelEndServerSyncItems,
                                             AnswerCallback<SyncLevelEndItemListResponseDTO> onComplete);

    virtual void GetAppropriateGameServerRequest(const std::string& regionId,
                                                 AnswerCallback<GetAppropriateGameServerResponseDTO> onComplete);
    virtual void GetMinigameLeaderboardsRequest(MinigameTypes minigameType,
                                                AnswerCallback<GetMinigameLeaderboardsResponseDTO> onComplete);
    virtual void GetWeeklyMinigameWinningLeaderboardRequest(
        const std::string& weeklyMinigameLeaderboardBaseId, MinigameTypes minigameType,
        AnswerCallback<GetWeeklyMinigameWinningLeaderboardResponseDTO> onComplete);

protected:
    void OnUpdate() override { _client.Step(); }

private:
    void WatchNetworkConnection();
    void OnOnlineStatusChange(bool isConnected);

    template <class Request, class Answer>
    void SendAs(const std::string& userId, const SecretText& token, Operation<Request, Answer>& operation,
                Request requestData, AnswerCallback<Answer> onComplete)
    {
        requestData.salt = HashStringHelper::GetSalt();
        operation.Send(_client, NewEnvelope(userId, token), requestData, std::move(onComplete));
    }
    BackEndEnvelope NewEnvelope(const std::string& userId, const SecretText& token);
    void OnVerifiedAnswer(const BaseResponseDTO& answer, int sentAt);
    void SetServerTime(int answeredTime, int secondsSinceRequest);
    void EndTurn();

    Ref<AudioController> _audioController;
    Ref<FirebaseController> _firebaseController;
    Ref<TimeController> _timeController;
    HttpClient _client;
    BackEndOperations _operations;
    std::deque<Callback<>> _turns; // the first is under way
    RoutineHandle _networkConnectionStatusChangeCheckTask;
    bool _currentNetworkConnectionStatus = false;
    bool _isNetworkConnectionStatusCheckInitialized = false;
};
