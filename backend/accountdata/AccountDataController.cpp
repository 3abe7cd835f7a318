#include "backend/accountdata/AccountDataController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"

void AccountDataController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _networkController = controllers.NetworkController;
    _supportLogController = controllers.SupportLogController;
}

void AccountDataController::SetNickname(const std::string& nickname,
                                        ResultCallback<SetNicknameResponseDTO> onSetNickname)
{
    _onSetNickname = std::move(onSetNickname);
    _userController->SignInAtOnce();
    _networkController->SetNicknameRequest(
        nickname, Guard(this, [this](const auto* answer) { OnSetNicknameRequestFinished(answer); }));
}

void AccountDataController::OnSetNicknameRequestFinished(const SetNicknameResponseDTO* answer)
{
    const auto text = CodeText("OnSetNicknameRequestFinished", answer);
    _logController.Log(KivoLogLevels::Warning, text);
    if (!answer)
        _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);

    if (CodeOf(answer) == ReturnCodes::OK)
        TakeOverNickname(answer->nickname);
    TellResult(_onSetNickname, answer);
}

void AccountDataController::TakeOverNickname(const std::string& nickname)
{
    const std::string oldNickname = _userController->GetNickname();
    _userController->SetNickname(nickname);
    OnNicknameChosen.Raise(oldNickname, nickname);
}

void AccountDataController::SetMiniGameHighScore(int score, MinigameTypes minigameType,
                                                 ResultCallback<SetMinigameHighScoreResponseDTO> onSetMinigameHighScore)
{
    _onSetMinigameHighScore = std::move(onSetMinigameHighScore);
    _networkController->SetMinigameHighScoreRequest(
        score, minigameType,
        Guard(this, [this](const auto* answer) { OnSetMiniGameHighScoreRequestFinished(answer); }));
}

void AccountDataController::OnSetMiniGameHighScoreRequestFinished(const SetMinigameHighScoreResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning, CodeText("OnSetMiniGameHighScoreRequestFinished", answer));
    if (CodeOf(answer) == ReturnCodes::OK)
        _userController->AssignMiniGamesHighScoresToLocalUserData(answer->minigameHighScores);
    TellResult(_onSetMinigameHighScore, answer);
}

void AccountDataController::GetWeeklyMinigameLeaderboardInfo(
    ResultCallback<GetWeeklyMinigameLeaderboardInfoResponseDTO> onGetWeeklyMinigameLeaderboardInfo)
{
    _onGetWeeklyMinigameLeaderboardInfo = std::move(onGetWeeklyMinigameLeaderboardInfo);
    _networkController->GetWeeklyMinigameLeaderboardInfoRequest(
        Guard(this, [this](const auto* answer) { OnGetWeeklyMinigameLeaderboardInfoRequestFinished(answer); }));
}

void AccountDataController::OnGetWeeklyMinigameLeaderboardInfoRequestFinished(
    const GetWeeklyMinigameLeaderboardInfoResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning, CodeText("OnGetWeeklyMinigameLeaderboardInfoRequestFinished", answer));
    if (CodeOf(answer) == ReturnCodes::OK)
        TakeOverWeeklyInfo(*answer);
    TellResult(_onGetWeeklyMinigameLeaderboardInfo, answer);
}

void AccountDataController::TakeOverWeeklyInfo(const GetWeeklyMinigameLeaderboardInfoResponseDTO& answer)
{
    _userController->TakeOverWeek(answer.weeklyMinigameLeaderboardHighScores, answer.weeklyMinigameLeaderboardData);
    _userController->AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(answer.weeklyMinigameLeaderboardRewards);
    _userController->TakeOverServerAmounts({.Crystals = answer.coinAmount,
                                            .CollectedCrystals = answer.collectedCoinAmount,
                                            .CollectCrystalNextResetTimestamp = answer.collectCoinNextResetTimestamp});
}

void AccountDataController::ClaimWeeklyMinigameLeaderboardReward(
    const std::vector<std::string>& claimWeeklyMinigameLeaderboardRewardIdList,
    ResultCallback<ClaimWeeklyMinigameLeaderboardRewardResponseDTO> onClaimWeeklyMinigameLeaderboardReward)
{
    _onClaimWeeklyMinigameLeaderboardReward = std::move(onClaimWeeklyMinigameLeaderboardReward);
    _networkController->ClaimWeeklyMinigameLeaderboardRewardRequest(
        claimWeeklyMinigameLeaderboardRewardIdList,
        Guard(this, [this](const auto* answer) { OnClaimWeeklyMinigameLeaderboardRewardRequestFinished(answer); }));
}

void AccountDataController::OnClaimWeeklyMinigameLeaderboardRewardRequestFinished(
    const ClaimWeeklyMinigameLeaderboardRewardResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning,
                       CodeText("OnClaimWeeklyMinigameLeaderboardRewardRequestFinished", answer));
    if (CodeOf(answer) == ReturnCodes::OK)
        _userController->AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(
            answer->weeklyMinigameLeaderboardRewards);
    TellResult(_onClaimWeeklyMinigameLeaderboardReward, answer);
}
