// What has happened on the device since it last told us. A batch is booked in its own order, and each
// result holds the state after it. Items that were booked before, but whose answer got lost, come again.
#include <algorithm>
#include <ranges>

#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/rules/Crystals.h"
#include "tools/backend_server/rules/Tournament.h"

namespace
{
constexpr int32_t Earn = 10;
constexpr int32_t Consume = 20;

struct SyncItem
{
    int32_t serverSyncType = 0;
    std::string requestId;
    int32_t requestTimestamp = 0;

    RECORD_FIELDS(serverSyncType, requestId, requestTimestamp)
};

// What a part of an item's result begins with.
struct PartAnswer
{
    bool isSuccess = true;
    int32_t returnCode = Ok;

    PartAnswer() = default;
    // Not explicit, so that a code can stand for the whole part in a braced list, as in {code,
    // player.gold}. An empty {} there means success with Ok.
    PartAnswer(int32_t code) : isSuccess(code == Ok), returnCode(code) {}
    RECORD_FIELDS(isSuccess, returnCode)
};

struct CrystalAnswer : PartAnswer
{
    CrystalBalance balance;

    // Written out by hand because the balance's fields are visited in line with those of
    // PartAnswer, and not as a nested record called "balance".
    template <class Visitor>
    void VisitFields(Visitor& visitor) const
    {
        PartAnswer::VisitFields(visitor);
        balance.VisitFields(visitor);
    }
};

struct GoldAnswer : PartAnswer
{
    int32_t goldAmount = 0;
    RECORD_FIELDS_AFTER(PartAnswer, goldAmount)
};

// Books an item unless that has happened before. Answers with the code that it got then or now.
template <class Book>
int32_t BookOnce(Player& player, const SyncItem& item, Book book)
{
    // The oldest answer goes once there are 5,001. An item whose id has dropped out counts as new
    // and would be booked again.
    constexpr size_t Remembered = 5'000;
    // One list serves crystals, gold and finished games, so a request id has to be unique across
    // all three: a gold item with the id of a crystal item would get that one's code and not be
    // booked.
    auto& given = player.givenAnswers;
    const auto known = std::find_if(given.begin(), given.end(),
                                    [&](const GivenAnswer& answer) { return answer.requestId == item.requestId; });
    if (known != given.end())
        return known->returnCode;
    // Without an id a repeat couldn't be told from a new item, so nothing is booked and nothing
    // remembered.
    if (item.requestId.empty())
        return MissingParameter;

    // Refusals are remembered like successes. A payment that got InsufficientGold gets it again
    // under the same id, even if there is enough gold by then; another try needs a new id.
    const int32_t code = book();
    given.push_back({item.requestId, code});
    if (given.size() > Remembered)
        given.erase(given.begin());
    return code;
}

// Crystals.

struct CrystalItem : SyncItem
{
    int32_t crystalTransactionType = 0;
    int32_t crystalAmount = 0;

    RECORD_FIELDS_AFTER(SyncItem, crystalTransactionType, crystalAmount)
};

struct CrystalRequest
{
    std::vector<CrystalItem> syncCrystalTransactionItemList;
    RECORD_FIELDS(syncCrystalTransactionItemList)
};

struct CrystalItemAnswer : SyncItem
{
    CrystalAnswer crystalTransactionResponse;
    RECORD_FIELDS_AFTER(SyncItem, crystalTransactionResponse)
};

struct CrystalListAnswer : BaseAnswer
{
    std::vector<CrystalItemAnswer> crystalTransactionItemResponseList;
    RECORD_FIELDS_AFTER(BaseAnswer, crystalTransactionItemResponseList)
};

// The code from Collect or Pay passes through BookOnce into the item's answer. A type other than
// Earn and Consume is a BadRequest, which is remembered for its id as well.
int32_t Book(Player& player, const CrystalItem& item)
{
    switch (item.crystalTransactionType)
    {
    case Earn: return Crystals::Collect(player, item.crystalAmount, item.requestTimestamp);
    case Consume: return Crystals::Pay(player, item.crystalAmount);
    default: return BadRequest;
    }
}

CrystalListAnswer SyncCrystals(const Caller& caller, const CrystalRequest& request)
{
    Player& player = caller.Me;
    CrystalListAnswer answer;
    for (const CrystalItem& item : request.syncCrystalTransactionItemList)
    {
        const int32_t code = BookOnce(player, item, [&] { return Book(player, item); });
        // Only the SyncItem part of the item is copied into the answer, which lets the device
        // match it by requestId. The balance is taken after the booking; for a repeated item it is
        // today's balance beside the old code.
        answer.crystalTransactionItemResponseList.push_back({item, {code, CrystalBalance(player)}});
    }
    return answer;
}

// Gold.

struct GoldItem : SyncItem
{
    int32_t goldTransactionType = 0;
    int32_t goldAmount = 0;

    RECORD_FIELDS_AFTER(SyncItem, goldTransactionType, goldAmount)
};

struct GoldRequest
{
    std::vector<GoldItem> syncGoldTransactionItemList;
    RECORD_FIELDS(syncGoldTransactionItemList)
};

struct GoldItemAnswer : SyncItem
{
    GoldAnswer goldTransactionResponse;
    RECORD_FIELDS_AFTER(SyncItem, goldTransactionResponse)
};

struct GoldListAnswer : BaseAnswer
{
    std::vector<GoldItemAnswer> goldTransactionItemResponseList;
    RECORD_FIELDS_AFTER(BaseAnswer, goldTransactionItemResponseList)
};

int32_t Book(Player& player, const GoldItem& item)
{
    const bool isPayment = item.goldTransactionType == Consume;
    // A negative amount would turn the booking round: earning -5 would take gold, and paying -5
    // would bring some. It also keeps the negation below from overflowing.
    if (item.goldAmount < 0 || (!isPayment && item.goldTransactionType != Earn))
        return BadRequest;
    // Sum stops at 0, so without this check a payment of 50 from 30 gold would pass and leave 0.
    if (isPayment && player.gold < item.goldAmount)
        return InsufficientGold;
    player.gold = Sum(player.gold, isPayment ? -item.goldAmount : item.goldAmount);
    return Ok;
}

// Works from the end of the list to its start, and the results stand in that order too. With 0
// gold and the list "pay 30, earn 50", the earning is booked first and gives 50, then the payment
// leaves 20. The other way round the payment would be refused, and BookOnce would keep that
// refusal.
GoldListAnswer SyncGold(const Caller& caller, const GoldRequest& request)
{
    Player& player = caller.Me;
    GoldListAnswer answer;
    // The newest comes first, and may pay with what an older one brings.
    for (const GoldItem& item : std::views::reverse(request.syncGoldTransactionItemList))
    {
        const int32_t code = BookOnce(player, item, [&] { return Book(player, item); });
        answer.goldTransactionItemResponseList.push_back({item, {code, player.gold}});
    }
    return answer;
}

// Finished games.

struct LevelEndItem : SyncItem
{
    int32_t minigameType = 0;
    int32_t crystalAmount = 0;
    int32_t score = 0;
    int32_t weeklyScore = 0;
    std::vector<std::string> claimWeeklyMinigameLeaderboardRewardIdList;
    std::vector<PowerUpAmount> changePowerUpsAmountsList;

    RECORD_FIELDS_AFTER(SyncItem, minigameType, crystalAmount, score, weeklyScore,
                        claimWeeklyMinigameLeaderboardRewardIdList, changePowerUpsAmountsList)
};

struct LevelEndRequest
{
    std::vector<LevelEndItem> syncLevelEndItemList;
    RECORD_FIELDS(syncLevelEndItemList)
};

struct HighScoreAnswer : PartAnswer
{
    HighScores minigameHighScores;
    RECORD_FIELDS_AFTER(PartAnswer, minigameHighScores)
};

struct WeeklyAnswer : PartAnswer
{
    HighScores weeklyMinigameLeaderboardHighScores;
    Week weeklyMinigameLeaderboardData;
    std::vector<Prize> weeklyMinigameLeaderboardRewards;

    RECORD_FIELDS_AFTER(PartAnswer, weeklyMinigameLeaderboardHighScores, weeklyMinigameLeaderboardData,
                        weeklyMinigameLeaderboardRewards)
};

struct ClaimAnswer : PartAnswer
{
    std::vector<Prize> weeklyMinigameLeaderboardRewards;
    RECORD_FIELDS_AFTER(PartAnswer, weeklyMinigameLeaderboardRewards)
};

struct PowerUpAnswer : PartAnswer
{
    std::vector<PowerUpAmount> powerUps;
    RECORD_FIELDS_AFTER(PartAnswer, powerUps)
};

// One item touches several things at once, so its answer has a part for each. Only the crystal
// part can report a failure; see ResultOf.
struct LevelEndItemAnswer : SyncItem
{
    CrystalAnswer crystalTransactionResponse;
    GoldAnswer goldTransactionResponse;
    HighScoreAnswer setMinigameHighScoreResponse;
    WeeklyAnswer setWeeklyMinigameLeaderboardHighScoreResponse;
    ClaimAnswer claimWeeklyMinigameLeaderboardRewardResponse;
    PowerUpAnswer changePowerUpsAmountsListResponse;

    RECORD_FIELDS_AFTER(SyncItem, crystalTransactionResponse, goldTransactionResponse, setMinigameHighScoreResponse,
                        setWeeklyMinigameLeaderboardHighScoreResponse, claimWeeklyMinigameLeaderboardRewardResponse,
                        changePowerUpsAmountsListResponse)
};

struct LevelEndListAnswer : BaseAnswer
{
    std::vector<LevelEndItemAnswer> levelEndItemResponseList;
    RECORD_FIELDS_AFTER(BaseAnswer, levelEndItemResponseList)
};

// Only the crystals decide the code. If Collect refuses them, the tournament entry, the high score
// and the power-ups stay booked, and since BookOnce remembers the refusal, a repeat doesn't book
// them twice.
int32_t Book(Player& player, const LevelEndItem& item)
{
    Tournament::Enter(player, item.minigameType, item.weeklyScore, item.requestTimestamp);
    // The first game of a type creates its entry with 0. After that the score only rises: with 120
    // stored, 90 leaves 120 and 150 replaces it.
    int32_t& highScore = player.highScores[std::to_string(item.minigameType)];
    highScore = std::max(highScore, item.score);
    player.ChangePowerUps(item.changePowerUpsAmountsList);
    return Crystals::Collect(player, item.crystalAmount, item.requestTimestamp);
}

// Call it after Claim and BookOnce, since it reads the player's state as it is now. The code goes
// into the crystal part alone; the other parts begin with {} and so say Ok. The same prizes are
// listed in both the weekly and the claim part.
LevelEndItemAnswer ResultOf(const Player& player, const LevelEndItem& item, int32_t code)
{
    const auto prizes = Tournament::PrizesFor(player);
    const HighScores weekly(Tournament::ScoresOfThisWeek(player));
    return {item,
            {code, CrystalBalance(player)},
            {{}, player.gold},
            {{}, HighScores(player.highScores)},
            {{}, weekly, Week::Current(), prizes},
            {{}, prizes},
            {{}, player.powerUps}};
}

// Takes the items in the order of the list, unlike SyncGold. A game may thus use up power-ups
// before the older game that brought them is booked, which ChangePowerUps allows for.
LevelEndListAnswer SyncLevelEnds(const Caller& caller, const LevelEndRequest& request)
{
    Player& player = caller.Me;
    LevelEndListAnswer answer;
    for (const LevelEndItem& item : request.syncLevelEndItemList)
    {
        // Also of an item that comes again: further prizes may have joined it since.
        Tournament::Claim(player, item.claimWeeklyMinigameLeaderboardRewardIdList);
        const int32_t code = BookOnce(player, item, [&] { return Book(player, item); });
        answer.levelEndItemResponseList.push_back(ResultOf(player, item, code));
    }
    return answer;
}
}

void AddSync(Operations& operations)
{
    operations.Add("sync/syncCrystalTransactionItemListV1", &SyncCrystals);
    operations.Add("sync/syncGoldTransactionItemListV1", &SyncGold);
    operations.Add("sync/syncLevelEndItemListV2", &SyncLevelEnds);
}
