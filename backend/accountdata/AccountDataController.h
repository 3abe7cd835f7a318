#pragma once
#include <string>
#include <vector>

#include "backend/messages/AccountMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class SupportLogController;
class UserController;

// Asks the back end about the account and takes over what it answers: the name, scores and weekly prizes.
// One caller waits for each operation: a second call takes the place of the first.
class AccountDataController : public Component
{
public:
    Event<const std::string&, const std::string&> OnNicknameChosen; // old, new

    void SetNickname(const std::string& nickname, ResultCallback<SetNicknameResponseDTO> onSetNickname);
    void SetMiniGameHighScore(int score, MinigameTypes minigameType,
                              ResultCallback<SetMinigameHighScoreResponseDTO> onSetMinigameHighScore);
    void GetWeeklyMinigameLeaderboardInfo(
        ResultCallback<GetWeeklyMinigameLeaderboardInfoResponseDTO> onGetWeeklyMinigameLeaderboardInfo);
    void ClaimWeeklyMinigameLeaderboardReward(
        const std::vector<std::string>& claimWeeklyMinigameLeaderboardRewardIdList,
        ResultCallback<ClaimWeeklyMinigameLeaderboardRewardResponseDTO> onClaimWeeklyMinigameLeaderboardReward);

protected:
    void OnStart() override;

private:
    void OnSetNicknameRequestFinished(const SetNicknameResponseDTO* answer);
    void OnSetMiniGameHighScoreRequestFinished(const SetMinigameHighScoreResponseDTO* answer);
    void OnGetWeeklyMinigameLeaderboardInfoRequestFinished(const GetWeeklyMinigameLeaderboardInfoResponseDTO* answer);
    void OnClaimWeeklyMinigameLeaderboardRewardRequestFinished(
        const ClaimWeeklyMinigameLeaderboardRewardResponseDTO* answer);

    void TakeOverNickname(const std::string& nickname);
    void TakeOverWeeklyInfo(const GetWeeklyMinigameLeaderboardInfoResponseDTO& answer);

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "AccountDataController"};

    ResultCallback<SetNicknameResponseDTO> _onSetNickname;
    ResultCallback<SetMinigameHighScoreResponseDTO> _onSetMinigameHighScore;
    ResultCallback<GetWeeklyMinigameLeaderboardInfoResponseDTO> _onGetWeeklyMinigameLeaderboardInfo;
    ResultCallback<ClaimWeeklyMinigameLeaderboardRewardResponseDTO> _onClaimWeeklyMinigameLeaderboardReward;
};
