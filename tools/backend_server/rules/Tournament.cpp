/*
 * Keeps a player's best score per week and game, and works out from these which places among the
 * invented players win crystals. Enter stores a score and calls PayPrizes, which asks PrizesFor
 * for the unclaimed prizes of ended weeks and pays what is still owed. Claim pays nothing and only
 * marks prizes as claimed, so PayPrizes has to run before it, or the prize would never reach the
 * balance.
 */
#include "tools/backend_server/rules/Tournament.h"

#include <algorithm>
#include <charconv>

#include "tools/backend_server/rules/Calendar.h"
#include "tools/backend_server/rules/Crystals.h"
#include "tools/backend_server/rules/InventedPlayers.h"

namespace
{
const std::string WeekStart = "week-";
constexpr int32_t PrizeOfRank[] = {100'000, 50'000, 25'000};
constexpr int Winners = std::size(PrizeOfRank);

bool Contains(const std::vector<std::string>& texts, const std::string& text)
{
    return std::find(texts.begin(), texts.end(), text) != texts.end();
}
}

int32_t ScoreIn(const ScoresByGame& scores, int32_t minigameType)
{
    const auto found = scores.find(std::to_string(minigameType));
    return found == scores.end() ? 0 : found->second;
}

HighScores::HighScores(const ScoresByGame& scores)
    : zivivarHighScore(ScoreIn(scores, 10)), zuzAriroHighScore(ScoreIn(scores, 20)),
      rudezeZodHighScore(ScoreIn(scores, 30)), redezoHighScore(ScoreIn(scores, 40)),
      zodOdoroHighScore(ScoreIn(scores, 42))
{
}

Week::Week(int number)
    : leaderboardBaseId(WeekStart + std::to_string(number)), endTimestamp(Calendar::EndOfWeek(number))
{
}

Week Week::Current()
{
    return Week(Calendar::WeekOf(Calendar::Now()));
}

std::optional<int> Week::NumberOf(const std::string& leaderboardBaseId)
{
    const char* const text = leaderboardBaseId.data();
    // Stays -1 when no digits follow or the number doesn't fit.
    int number = -1;
    if (leaderboardBaseId.starts_with(WeekStart))
        std::from_chars(text + WeekStart.size(), text + leaderboardBaseId.size(), number);
    // As it was written, and no other way.
    const bool isPossible = number >= 0 && number <= Calendar::WeekOf(Calendar::Now());
    // Written anew and compared, so "week-007" and "week-7x" are refused although both parse as 7.
    return isPossible && Week(number).leaderboardBaseId == leaderboardBaseId ? std::optional(number) : std::nullopt;
}

void Tournament::Enter(Player& player, int32_t minigameType, int32_t weeklyScore, int32_t timestamp)
{
    if (weeklyScore <= 0)
        return;
    // The timestamp picks the week, so a result that arrives late counts for the week it was
    // played in, and max makes the order of arrival irrelevant.
    int32_t& best = player.weeklyScores[std::to_string(Calendar::WeekOf(timestamp))][std::to_string(minigameType)];
    best = std::max(best, weeklyScore);
    PayPrizes(player);
}

const ScoresByGame& Tournament::ScoresOf(const Player& player, int week)
{
    // Lets a missing week answer with a reference too, without adding an entry to the player.
    static const ScoresByGame None;
    const auto found = player.weeklyScores.find(std::to_string(week));
    return found == player.weeklyScores.end() ? None : found->second;
}

const ScoresByGame& Tournament::ScoresOfThisWeek(const Player& player)
{
    return ScoresOf(player, Calendar::WeekOf(Calendar::Now()));
}

std::vector<Prize> Tournament::PrizesFor(const Player& player)
{
    std::vector<Prize> prizes;
    for (const auto& [weekNumber, scores] : player.weeklyScores)
    {
        const Week week(std::stoi(weekNumber));
        if (week.endTimestamp > Calendar::Now())
            continue;
        for (const auto& [game, score] : scores)
        {
            // The third of the others has at least ScoreAt(3), so a lower score has three before
            // it and can't win. For game 10 that bound is 19,099.
            const int32_t minigameType = std::stoi(game);
            // Each request asks of all past weeks, and it takes long to invent the others of one.
            if (score < InventedPlayers::ScoreAt(Winners, minigameType))
                continue;
            const std::string id = week.leaderboardBaseId + "-" + game;
            if (Contains(player.claimedPrizeIds, id))
                continue;
            // Only strictly better scores count: two of them give rank 3 and 25,000, even if
            // others have the same score.
            const int rank = InventedPlayers(minigameType, week.leaderboardBaseId).RankOf(score);
            if (rank <= Winners)
                prizes.push_back({id, week.leaderboardBaseId, week.endTimestamp, rank, score, minigameType,
                                  {PrizeOfRank[rank - 1]}});
        }
    }
    return prizes;
}

void Tournament::PayPrizes(Player& player)
{
    for (const Prize& prize : PrizesFor(player))
    {
        // Starts at 0 for a prize not paid before. A rise from third to first pays 100,000 -
        // 25,000 = 75,000, and a repeated call pays 0.
        int32_t& paid = player.paidPrizes[prize.rewardId];
        Crystals::Give(player, prize.reward.coinAmount - paid); // a score that came late may have made it larger
        paid = prize.reward.coinAmount;
    }
}

void Tournament::Claim(Player& player, const std::vector<std::string>& prizeIds)
{
    for (const Prize& prize : PrizesFor(player))
    {
        if (!Contains(prizeIds, prize.rewardId))
            continue;
        // PrizesFor leaves out claimed ids, so the paid amount is no longer needed, and a later
        // score can't raise this prize any more.
        player.paidPrizes.erase(prize.rewardId);
        player.claimedPrizeIds.push_back(prize.rewardId);
    }
}
