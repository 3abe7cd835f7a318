// The player's name, bests, gifts, power-ups and purchases.
#include <algorithm>

#include "engine/core/LowerCase.h"
#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/rules/Crystals.h"
#include "tools/backend_server/rules/DailyClaims.h"
#include "tools/backend_server/rules/Tournament.h"

namespace
{
// Names and bests.

struct Nickname
{
    std::string nickname;
    RECORD_FIELDS(nickname)
};

struct NicknameAnswer : BaseAnswer
{
    std::string nickname;

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, nickname)
};

NicknameAnswer SetNickname(const Caller& caller, const Nickname& request)
{
    const std::string wanted = LowerCase(request.nickname);
    const auto isTaken = [&](const Player& other)
    {
        return &other != &caller.Me && LowerCase(other.nickname) == wanted;
    };
    if (wanted.empty())
        return MissingParameter;
    if (caller.All.Find(isTaken))
        return NicknameAlreadyExist;
    caller.Me.nickname = request.nickname;
    NicknameAnswer answer;
    answer.nickname = request.nickname;
    return answer;
}

BaseAnswer SetExtraInfo(const Caller& caller, const Nickname& request)
{
    return SetNickname(caller, request);
}

struct HighScoreRequest
{
    int32_t score = 0;
    int32_t minigameType = 0;
    RECORD_FIELDS(score, minigameType)
};

struct HighScoreAnswer : BaseAnswer
{
    HighScores minigameHighScores;
    RECORD_FIELDS_AFTER(BaseAnswer, minigameHighScores)
};

HighScoreAnswer SetMinigameHighScore(const Caller& caller, const HighScoreRequest& request)
{
    int32_t& best = caller.Me.highScores[std::to_string(request.minigameType)];
    best = std::max(best, request.score);
    return {{}, HighScores(caller.Me.highScores)};
}

// Gifts and power-ups.

struct GiftRequest
{
    int32_t dailyGiftType = 0;
    RECORD_FIELDS(dailyGiftType)
};

struct GiftAnswer : BaseAnswer
{
    int32_t dailyGiftType = 0;
    CrystalBalance balance;
    DailyGiftUse dailyGiftData;

    template <class Visitor>
    void VisitFields(Visitor& visitor) const
    {
        BaseAnswer::VisitFields(visitor);
        VisitEach(visitor, "dailyGiftType", dailyGiftType);
        balance.VisitFields(visitor);
        VisitEach(visitor, "dailyGiftData", dailyGiftData);
    }
};

GiftAnswer ClaimDailyGift(const Caller& caller, const GiftRequest& request)
{
    const ReturnCode code = DailyClaims::ClaimGift(caller.Me, request.dailyGiftType);
    return {code, request.dailyGiftType, CrystalBalance(caller.Me), DailyClaims::Gifts(caller.Me)};
}

struct PowerUpRequest
{
    int32_t powerUpType = 0;
    std::vector<PowerUpAmount> changePowerUpsAmountsList;
    RECORD_FIELDS(powerUpType, changePowerUpsAmountsList)
};

struct PowerUpAnswer : BaseAnswer
{
    int32_t powerUpType = 0;
    PowerUpClaims powerUpLimitData;
    std::vector<PowerUpAmount> powerUps;
    RECORD_FIELDS_AFTER(BaseAnswer, powerUpType, powerUpLimitData, powerUps)
};

PowerUpAnswer ClaimPowerUpWithRewardedVideo(const Caller& caller, const PowerUpRequest& request)
{
    const ReturnCode code = DailyClaims::ClaimPowerUp(caller.Me, request.powerUpType);
    if (code == Ok) // After any other the device goes on counting.
        caller.Me.ChangePowerUps(request.changePowerUpsAmountsList);
    return {code, request.powerUpType, DailyClaims::PowerUps(caller.Me), caller.Me.powerUps};
}

// Purchases.

struct Product
{
    int32_t type;
    int32_t crystals;
    int32_t gold;
};
constexpr int32_t RemoveAds = 200;
constexpr Product Products[] = {{10, 2'000, 0},   {15, 10'000, 0},  {20, 20'000, 0},  {25, 50'000, 0},
                                {30, 100'000, 0}, {35, 200'000, 0}, {60, 0, 1'000},   {65, 0, 5'000},
                                {70, 0, 10'000},  {75, 0, 25'000},  {80, 0, 50'000},  {85, 0, 100'000},
                                {RemoveAds, 0, 0}};

struct Purchase
{
    std::string transactionId;
    int32_t productType = 0;
    int32_t purchaseTimestamp = 0;
    float priceInUsd = 0;
    RECORD_FIELDS(transactionId, productType, purchaseTimestamp, priceInUsd)
};

struct PurchaseAnswer : BaseAnswer
{
    int32_t coinAmount = 0;
    int32_t goldAmount = 0;
    float totalPaymentInUsd = 0;
    bool wasBooked = false; // by an earlier report

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, coinAmount, goldAmount, totalPaymentInUsd, wasBooked)
};

void Book(Player& player, const Purchase& purchase, const Product& product)
{
    Crystals::Give(player, product.crystals);
    player.gold = Sum(player.gold, product.gold);
    player.isAdsRemoved |= product.type == RemoveAds;
    player.transactionIds.push_back(purchase.transactionId);
    player.purchasedProductTypes.push_back(product.type);
    player.lastPurchaseTimestamp = purchase.purchaseTimestamp;
    player.totalPaymentInUsd += std::max(purchase.priceInUsd, 0.0f);
}

PurchaseAnswer ReportPurchase(const Caller& caller, const Purchase& request)
{
    Player& player = caller.Me;
    const auto* const product = std::find_if(std::begin(Products), std::end(Products),
                                             [&](const Product& known) { return known.type == request.productType; });
    if (request.transactionId.empty() || product == std::end(Products))
        return BadRequest;
    PurchaseAnswer answer;
    // Maybe for the player who had the device before.
    answer.wasBooked = caller.All.Find([&](const Player& buyer)
    { return std::ranges::find(buyer.transactionIds, request.transactionId) != buyer.transactionIds.end(); });
    if (!answer.wasBooked)
        Book(player, request, *product);
    answer.coinAmount = player.crystals;
    answer.goldAmount = player.gold;
    answer.totalPaymentInUsd = player.totalPaymentInUsd;
    return answer;
}
}

void AddAccount(Operations& operations)
{
    operations.Add("user/setExtraInfo", &SetExtraInfo);
    operations.Add("user/setNicknameWithCheck", &SetNickname);
    operations.Add("user/setMinigameHighScore", &SetMinigameHighScore);
    operations.Add("user/claimDailyGift", &ClaimDailyGift);
    operations.Add("user/claimPowerUpWithRewardedVideo", &ClaimPowerUpWithRewardedVideo);
    operations.Add("store/reportPurchase", &ReportPurchase);
}
