#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/rules/Board.h"
#include "tools/backend_server/rules/Calendar.h"
#include "tools/backend_server/rules/Crystals.h"
#include "tools/backend_server/rules/Tournament.h"

namespace
{
// The player's part in the tournament.

struct TournamentAnswer : BaseAnswer
{
    CrystalBalance balance;
    HighScores weeklyMinigameLeaderboardHighScores;
    Week weeklyMinigameLeaderboardData;
    std::vector<Prize> weeklyMinigameLeaderboardRewards;

    template <class Visitor>
    void VisitFields(Visitor& visitor) const
    {
        BaseAnswer::VisitFields(visitor);
        balance.VisitFields(visitor);
        VisitEach(visitor, "weeklyMinigameLeaderboardHighScores", weeklyMinigameLeaderboardHighScores);
        VisitEach(visitor, "weeklyMinigameLeaderboardData", weeklyMinigameLeaderboardData);
        VisitEach(visitor, "weeklyMinigameLeaderboardRewards", weeklyMinigameLeaderboardRewards);
    }
};

TournamentAnswer GetTournament(const Caller& caller, const NoFields&)
{
    return {{}, CrystalBalance(caller.Me), HighScores(Tournament::ScoresOfThisWeek(caller.Me)), Week::Current(),
            Tournament::PrizesFor(caller.Me)};
}

struct ClaimRequest
{
    std::vector<std::string> claimWeeklyMinigameLeaderboardRewardIdList;
    RECORD_FIELDS(claimWeeklyMinigameLeaderboardRewardIdList)
};

struct ClaimAnswer : BaseAnswer
{
    std::vector<Prize> weeklyMinigameLeaderboardRewards;
    RECORD_FIELDS_AFTER(BaseAnswer, weeklyMinigameLeaderboardRewards)
};

ClaimAnswer ClaimPrizes(const Caller& caller, const ClaimRequest& request)
{
    Tournament::Claim(caller.Me, request.claimWeeklyMinigameLeaderboardRewardIdList);
    return {{}, Tournament::PrizesFor(caller.Me)};
}

// Boards.

struct AllTimeRow
{
    std::string userId;
    std::string nickname;
    std::string countryCode;
    std::string petJson;
    int32_t rank = 0;
    int32_t score = 0;
    RECORD_FIELDS(userId, nickname, countryCode, petJson, rank, score)
};

struct AllTimeBoard
{
    std::string leaderboardType;
    int32_t minigameType = 0;
    std::vector<AllTimeRow> leaderboardDataArr;
    RECORD_FIELDS(leaderboardType, minigameType, leaderboardDataArr)
};

struct WeeklyRow
{
    std::string userId;
    std::string leaderboardBaseId;
    std::string nickname;
    std::string countryCode;
    std::string petJson;
    int32_t rank = 0;
    int32_t score = 0;
    RECORD_FIELDS(userId, leaderboardBaseId, nickname, countryCode, petJson, rank, score)
};

struct WeeklyBoard
{
    std::string leaderboardType;
    std::string leaderboardBaseId;
    int32_t endTimestamp = 0;
    int32_t minigameType = 0;
    std::vector<WeeklyRow> weeklyMinigameLeaderboardDataArr;
    RECORD_FIELDS(leaderboardType, leaderboardBaseId, endTimestamp, minigameType, weeklyMinigameLeaderboardDataArr)
};

AllTimeBoard AllTimeBoardFor(const Player& player, int32_t minigameType)
{
    AllTimeBoard board{"allTime", minigameType};
    const int32_t score = ScoreIn(player.highScores, minigameType);
    for (const Standing& standing : BoardFor(player, minigameType, "all-time", score))
        board.leaderboardDataArr.push_back({standing.UserId, standing.Nickname, standing.CountryCode, standing.PetJson,
                                            standing.Rank, standing.Score});
    return board;
}

WeeklyBoard WeeklyBoardFor(const Player& player, int32_t minigameType, int weekNumber)
{
    const Week week(weekNumber);
    const int32_t score = ScoreIn(Tournament::ScoresOf(player, weekNumber), minigameType);
    WeeklyBoard board{"weekly", week.leaderboardBaseId, week.endTimestamp, minigameType};
    for (const Standing& standing : BoardFor(player, minigameType, week.leaderboardBaseId, score))
        board.weeklyMinigameLeaderboardDataArr.push_back({standing.UserId, week.leaderboardBaseId, standing.Nickname,
                                                          standing.CountryCode, standing.PetJson, standing.Rank,
                                                          standing.Score});
    return board;
}

struct BoardsRequest
{
    std::string weeklyMinigameLeaderboardBaseId;
    int32_t minigameType = 0;
    RECORD_FIELDS(weeklyMinigameLeaderboardBaseId, minigameType)
};

struct BoardsAnswer : BaseAnswer
{
    AllTimeBoard leaderboard;
    WeeklyBoard weeklyMinigameLeaderboard;
    RECORD_FIELDS_AFTER(BaseAnswer, leaderboard, weeklyMinigameLeaderboard)
};

BoardsAnswer GetBoards(const Caller& caller, const BoardsRequest& request)
{
    return {{}, AllTimeBoardFor(caller.Me, request.minigameType),
            WeeklyBoardFor(caller.Me, request.minigameType, Calendar::WeekOf(Calendar::Now()))};
}

struct WinnersAnswer : BaseAnswer
{
    WeeklyBoard weeklyMinigameLeaderboard;

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, weeklyMinigameLeaderboard)
};

WinnersAnswer GetWinners(const Caller& caller, const BoardsRequest& request)
{
    const auto week = Week::NumberOf(request.weeklyMinigameLeaderboardBaseId);
    if (!week)
        return InvalidLeaderboardBaseId;
    if (Calendar::EndOfWeek(*week) > Calendar::Now())
        return LeaderboardNotEnded;
    WinnersAnswer answer;
    answer.weeklyMinigameLeaderboard = WeeklyBoardFor(caller.Me, request.minigameType, *week);
    return answer;
}
}

void AddLeaderboards(Operations& operations)
{
    operations.Add("user/getWeeklyMinigameLeaderboardInfo", &GetTournament);
    operations.Add("user/claimWeeklyMinigameLeaderboardReward", &ClaimPrizes);
    operations.Add("leaderboard/getMinigameLeaderboards", &GetBoards);
    operations.Add("leaderboard/getWeeklyMinigameWinningLeaderboard", &GetWinners);
}
