#include "backend/account/UserController.h"

#include <algorithm>

int UserController::GetAllTimeMinigameLeaderboardHighScore(MinigameTypes minigameType) const
{
    return _localUserData.MinigameHighScores.Get(minigameType);
}

void UserController::SetAllTimeMinigameLeaderboardHighScore(MinigameTypes minigameType, int minigameHighScore)
{
    _localUserData.MinigameHighScores.Raise(minigameType, minigameHighScore);
    SaveUserDataToLocal();
}

int UserController::GetWeeklyMinigameLeaderboardHighScore(MinigameTypes minigameType) const
{
    return _localUserData.WeeklyMinigameLeaderboardHighScores.Get(minigameType);
}

int UserController::GetWeeklyMinigameLeaderboardHighScoreWithResetIfNecessary(MinigameTypes minigameType)
{
    ResetWeeklyMinigameLeaderboardHighScoresIfNecessary();
    return GetWeeklyMinigameLeaderboardHighScore(minigameType);
}

void UserController::SetWeeklyMinigameLeaderboardHighScore(MinigameTypes minigameType,
                                                           int weeklyMinigameLeaderboardHighScore)
{
    _localUserData.WeeklyMinigameLeaderboardHighScores.Raise(minigameType, weeklyMinigameLeaderboardHighScore);
    SaveUserDataToLocal();
}

std::optional<WeeklyMinigameLeaderboardRewardDTO>
UserController::GetRewardByRewardIdFromWeeklyMinigameLeaderboardRewards(const std::string& rewardId) const
{
    for (const auto& reward : GetWeeklyMinigameLeaderboardRewards())
        if (reward.rewardId == rewardId)
            return reward;
    return std::nullopt;
}

void UserController::RemoveRewardFromWeeklyMinigameLeaderboardRewards(const WeeklyMinigameLeaderboardRewardDTO& reward)
{
    auto& rewards = _localUserData.WeeklyMinigameLeaderboardRewards;
    const auto found = std::find_if(rewards.begin(), rewards.end(),
                                    [&](const auto& owed) { return owed.rewardId == reward.rewardId; });
    if (found == rewards.end())
        return;
    rewards.erase(found);
    SaveUserDataToLocal();
}

void UserController::AddClaimWeeklyMinigameLeaderboardRewardId(const std::string& rewardId)
{
    // Level ends that wait for the back end share this list, so the id travels with them.
    auto& ids = *GetClaimWeeklyMinigameLeaderboardRewardIdList();
    if (std::find(ids.begin(), ids.end(), rewardId) != ids.end())
        return;
    ids.push_back(rewardId);
    SaveUserDataToLocal();
}

void UserController::ResetClaimWeeklyMinigameLeaderboardRewardIdList()
{
    SetClaimWeeklyMinigameLeaderboardRewardIdList(std::make_shared<std::vector<std::string>>());
}
