// Players come, come back and leave.
#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/rules/Calendar.h"
#include "tools/backend_server/rules/Crystals.h"
#include "tools/backend_server/rules/DailyClaims.h"
#include "tools/backend_server/rules/PetMaker.h"
#include "tools/backend_server/rules/Tournament.h"
#include "tools/backend_server/wire/Encoding.h"

namespace
{
struct AccountData
{
    std::string thirdPartyId;
    std::string thirdPartyJwt;
    std::string equippedPetId;
    std::string facebookId;
    std::string appleId;
    std::string googleId;
    std::string gameCenterId;
    std::string googlePlayGamesId;
    std::string advertisementId;
    std::string nickname;
    std::string trackerType;
    std::string countryCode;
    std::string country;
    std::string timezone;
    int32_t sessionCount = 0;
    int32_t totalPetsCount = 0;
    int32_t registerTimestamp = 0;
    int32_t lastLoginTimestamp = 0;
    int32_t lastPurchaseTimestamp = 0;
    int32_t zivivarHighScore = 0;
    int32_t zuzAriroHighScore = 0;
    int32_t rudezeZodHighScore = 0;
    float totalPaymentInUsd = 0;
    bool isPayer = false;
    bool isAdsRemoved = false;
    HighScores minigameHighScores;
    HighScores weeklyMinigameLeaderboardHighScores;
    DailyGiftUse dailyGiftData;
    PowerUpClaims powerUpLimitData;
    Week weeklyMinigameLeaderboardData;
    std::vector<Prize> weeklyMinigameLeaderboardRewards;
    std::vector<PowerUpAmount> powerUps;
    std::vector<int32_t> purchasedProductTypes;

    RECORD_FIELDS(thirdPartyId, thirdPartyJwt, equippedPetId, facebookId, appleId, googleId, gameCenterId,
                  googlePlayGamesId, advertisementId, nickname, trackerType, countryCode, country, timezone,
                  sessionCount, totalPetsCount, registerTimestamp, lastLoginTimestamp, lastPurchaseTimestamp,
                  zivivarHighScore, zuzAriroHighScore, rudezeZodHighScore, totalPaymentInUsd, isPayer, isAdsRemoved,
                  minigameHighScores, weeklyMinigameLeaderboardHighScores, dailyGiftData, powerUpLimitData,
                  weeklyMinigameLeaderboardData, weeklyMinigameLeaderboardRewards, powerUps, purchasedProductTypes)
};

struct CoinData : CrystalBalance
{
    int32_t goldAmount = 0;
    RECORD_FIELDS_AFTER(CrystalBalance, goldAmount)
};

struct PetData
{
    std::vector<PetDTO> petInventory;
    RECORD_FIELDS(petInventory)
};

struct SessionData
{
    bool isServerInMaintenance = false;
    int32_t requiredIosVersion = 0;
    int32_t requiredAndroidVersion = 0;
    int32_t lobbyReconnectCountAndroid = 5;
    int32_t lobbyReconnectFrequencyAndroid = 5;
    int32_t lobbyReconnectCountIos = 5;
    int32_t lobbyReconnectFrequencyIos = 5;

    RECORD_FIELDS(isServerInMaintenance, requiredIosVersion, requiredAndroidVersion, lobbyReconnectCountAndroid,
                  lobbyReconnectFrequencyAndroid, lobbyReconnectCountIos, lobbyReconnectFrequencyIos)
};

struct SignInAnswer : BaseAnswer
{
    AccountData accountData;
    CoinData coinData;
    PetData petData;
    SessionData sessionData;

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, accountData, coinData, petData, sessionData)
};

AccountData AccountOf(Player& player)
{
    AccountData account;
    account.thirdPartyId = player.userId;
    account.equippedPetId = player.equippedPetId;
    account.facebookId = player.facebookId;
    account.appleId = player.appleId;
    account.googleId = player.googleId;
    account.gameCenterId = player.gameCenterId;
    account.googlePlayGamesId = player.googlePlayGamesId;
    account.advertisementId = player.advertisementId;
    account.nickname = player.nickname;
    account.trackerType = player.trackerType;
    account.sessionCount = player.sessionCount;
    account.totalPetsCount = static_cast<int32_t>(player.pets.size());
    account.registerTimestamp = player.registerTimestamp;
    account.lastLoginTimestamp = player.lastLoginTimestamp;
    account.lastPurchaseTimestamp = player.lastPurchaseTimestamp;
    account.totalPaymentInUsd = player.totalPaymentInUsd;
    account.isPayer = !player.transactionIds.empty();
    account.isAdsRemoved = player.isAdsRemoved;
    account.minigameHighScores = HighScores(player.highScores);
    account.weeklyMinigameLeaderboardHighScores = HighScores(Tournament::ScoresOfThisWeek(player));
    account.dailyGiftData = DailyClaims::Gifts(player);
    account.powerUpLimitData = DailyClaims::PowerUps(player);
    account.weeklyMinigameLeaderboardData = Week::Current();
    account.weeklyMinigameLeaderboardRewards = Tournament::PrizesFor(player);
    account.powerUps = player.powerUps;
    account.purchasedProductTypes = player.purchasedProductTypes;
    account.zivivarHighScore = account.minigameHighScores.zivivarHighScore;
    account.zuzAriroHighScore = account.minigameHighScores.zuzAriroHighScore;
    account.rudezeZodHighScore = account.minigameHighScores.rudezeZodHighScore;
    return account;
}

SignInAnswer Welcome(Player& player, const std::string& advertisementId)
{
    player.advertisementId = advertisementId;
    player.lastLoginTimestamp = Calendar::Now();
    player.sessionCount++;

    const std::string lobbyToken = ToHex(RandomBytes(32));
    player.lobbyTokenHash = TokenHash(lobbyToken);

    SignInAnswer answer;
    answer.accountData = AccountOf(player);
    answer.accountData.thirdPartyJwt = lobbyToken;
    answer.coinData = {CrystalBalance(player), player.gold};
    answer.petData.petInventory = player.pets;
    return answer;
}

// The ids of social accounts count only when they come with their proof: see SocialAccounts.cpp.
struct RegisterRequest
{
    std::string email;
    std::string gameCenterId;
    std::string googlePlayGamesId;
    std::string advertisementId;
    std::string trackerType;
    int64_t generatePetCustomSeed = 0;

    RECORD_FIELDS(email, gameCenterId, googlePlayGamesId, advertisementId, trackerType, generatePetCustomSeed)
};

SignInAnswer Register(const Caller& caller, const RegisterRequest& request)
{
    Player& player = caller.Me;
    if (player.isRegistered)
        return UserAlreadyExist;
    if (request.email != player.email)
        return InvalidEmail;

    player.isRegistered = true;
    player.registerTimestamp = Calendar::Now();
    player.gameCenterId = request.gameCenterId;
    player.googlePlayGamesId = request.googlePlayGamesId;
    player.trackerType = request.trackerType;
    player.powerUps = {{1, 3}, {2, 3}};

    // Pet and nickname are those that the device has shown since its first start.
    player.Own(PetMaker::FromSeed(request.generatePetCustomSeed));
    player.equippedPetId = player.pets.front().petId;
    player.nickname = player.pets.front().name;
    return Welcome(player, request.advertisementId);
}

struct LoginRequest
{
    std::string advertisementId;
    std::vector<PowerUpAmount> changePowerUpsAmountsList;

    RECORD_FIELDS(advertisementId, changePowerUpsAmountsList)
};

SignInAnswer Login(const Caller& caller, const LoginRequest& request)
{
    if (!caller.Me.isRegistered)
        return UserNotExist;
    caller.Me.ChangePowerUps(request.changePowerUpsAmountsList);
    return Welcome(caller.Me, request.advertisementId);
}

BaseAnswer DeleteUserAuth(const Caller& caller, const NoFields&)
{
    caller.Me.ForgetAllButIdentity();
    return {};
}
}

void AddSignIn(Operations& operations)
{
    operations.AddForNewcomers("user/registerUserV5", &Register);
    operations.AddForNewcomers("user/loginUserV5", &Login);
    operations.AddForNewcomers("user/deleteUserAuth", &DeleteUserAuth);
}
