#pragma once
#include <optional>
#include <string>
#include <vector>

#include "tools/backend_server/players/Player.h"

int32_t ScoreIn(const ScoresByGame& scores, int32_t minigameType); // 0: none

struct HighScores
{
    int32_t zivivarHighScore = 0;
    int32_t zuzAriroHighScore = 0;
    int32_t rudezeZodHighScore = 0;
    int32_t redezoHighScore = 0;
    int32_t zodOdoroHighScore = 0;

    HighScores() = default;
    explicit HighScores(const ScoresByGame& scores);

    RECORD_FIELDS(zivivarHighScore, zuzAriroHighScore, rudezeZodHighScore, redezoHighScore, zodOdoroHighScore)
};

struct Week
{
    std::string leaderboardBaseId;
    int32_t endTimestamp = 0;

    explicit Week(int number);
    Week() = default;
    static Week Current();
    static std::optional<int> NumberOf(const std::string& leaderboardBaseId);

    RECORD_FIELDS(leaderboardBaseId, endTimestamp)
};

struct Reward
{
    int32_t coinAmount = 0;
    RECORD_FIELDS(coinAmount)
};

struct Prize
{
    std::string rewardId;
    std::string leaderboardBaseId;
    int32_t endTimestamp = 0;
    int32_t rank = 0;
    int32_t score = 0;
    int32_t minigameType = 0;
    Reward reward;

    RECORD_FIELDS(rewardId, leaderboardBaseId, endTimestamp, rank, score, minigameType, reward)
};

// Each week the three best of each game win crystals. A prize follows from the scores alone, so that
// one that reaches us late still counts; only that it was paid and claimed is kept.
class Tournament
{
public:
    static void Enter(Player& player, int32_t minigameType, int32_t weeklyScore, int32_t timestamp);
    static const ScoresByGame& ScoresOf(const Player& player, int week);
    static const ScoresByGame& ScoresOfThisWeek(const Player& player);

    static std::vector<Prize> PrizesFor(const Player& player); // still to be claimed
    // Into the balance, from the end of the week on. Until it is claimed the game holds a prize back, to count it up
    // before the player's eyes.
    static void PayPrizes(Player& player);
    static void Claim(Player& player, const std::vector<std::string>& prizeIds); // others are ignored
};
