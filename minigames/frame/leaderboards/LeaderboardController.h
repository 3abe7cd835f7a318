#pragma once
#include <map>

#include "backend/messages/LeaderboardMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class UserController;

// Keeps the last boards of each game, and those that the player saw before: whoever shows a board can tell how
// far the player has come. One caller waits: a second call takes the place of the first.
class LeaderboardController : public Component
{
public:
    Event<const AllTimeMinigameLeaderboardDTO&> OnGetAllTimeMinigameLeaderboard;
    Event<const WeeklyMinigameLeaderboardDTO&> OnGetWeeklyMinigameLeaderboard;
    Event<> OnGetMinigameLeaderboards; // an answer has come, perhaps without boards

    void GetMinigameLeaderboards(MinigameTypes minigameType,
                                 ResultCallback<GetMinigameLeaderboardsResponseDTO> onGetMinigameLeaderboards);
    // Until all have heard of the answer.
    bool IsGetLeaderboardRequestInProgress() const { return _isGetLeaderboardRequestInProgress; }

    // Null when there is none.
    const AllTimeMinigameLeaderboardDTO* GetAllTimeMinigameLeaderboardIfExist(MinigameTypes minigameType) const;
    const WeeklyMinigameLeaderboardDTO* GetWeeklyMinigameLeaderboardIfExist(MinigameTypes minigameType) const;
    const AllTimeMinigameLeaderboardDTO* GetPreviousAllTimeMinigameLeaderboardIfExist(MinigameTypes minigameType) const;
    const WeeklyMinigameLeaderboardDTO* GetPreviousWeeklyMinigameLeaderboardIfExist(MinigameTypes minigameType) const;

    void DeleteAllTimeMinigameLeaderboardIfExist(MinigameTypes minigameType) { _allTimeBoards.erase(minigameType); }
    void DeleteWeeklyMinigameLeaderboardIfExist(MinigameTypes minigameType) { _weeklyBoards.erase(minigameType); }
    void DeletePreviousWeeklyMinigameLeaderboardIfExist(MinigameTypes type) { _previousWeeklyBoards.erase(type); }
    // Instead of an older one of the same game; boards without rows don't count.
    void AddToAllTimeMinigameLeaderboardDict(const AllTimeMinigameLeaderboardDTO& board);
    void AddToWeeklyMinigameLeaderboardDict(const WeeklyMinigameLeaderboardDTO& board);
    void AddToPreviousAllTimeMinigameLeaderboardDict(const AllTimeMinigameLeaderboardDTO& board);
    void AddToPreviousWeeklyMinigameLeaderboardDict(const WeeklyMinigameLeaderboardDTO& board);

protected:
    void OnStart() override;

private:
    void PrepareFromLocal();
    void OnGetMinigameLeaderboardsRequestFinished(const GetMinigameLeaderboardsResponseDTO* answer);
    void Keep(const AllTimeMinigameLeaderboardDTO& board);
    void Keep(const WeeklyMinigameLeaderboardDTO& board);
    void ForgetPlayer();

    template <class Board>
    using BoardsByGame = std::map<MinigameTypes, Board>;
    BoardsByGame<AllTimeMinigameLeaderboardDTO> _allTimeBoards;
    BoardsByGame<WeeklyMinigameLeaderboardDTO> _weeklyBoards;
    BoardsByGame<AllTimeMinigameLeaderboardDTO> _previousAllTimeBoards;
    BoardsByGame<WeeklyMinigameLeaderboardDTO> _previousWeeklyBoards;

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    KivoLogController _logController{KivoLogLevels::Log, "LeaderboardController"};

    bool _isGetLeaderboardRequestInProgress = false;
    ResultCallback<GetMinigameLeaderboardsResponseDTO> _onGetMinigameLeaderboards;
};
