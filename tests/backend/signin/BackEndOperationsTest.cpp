#include <regex>

#include "tests/backend/signin/ServerFixture.h"

namespace
{
class BackEndOperationsTest : public ServerFixture
{
protected:
    struct Call
    {
        const char* path;
        std::function<void()> ask;
        const char* sent; // without the salt and the secrets
    };

    void ExpectOK(const std::vector<Call>& calls)
    {
        for (const Call& call : calls)
        {
            _codes.clear();
            call.ask();
            EXPECT_TRUE(WaitFor([this] { return !_codes.empty(); })) << call.path;
            Frames(5);
            EXPECT_EQ(_codes, "OK ") << call.path;
            const auto requests = _server.Requests(call.path);
            EXPECT_EQ(requests.size(), 1u) << call.path;
            if (!requests.empty())
                EXPECT_EQ(SentIn(requests[0]), call.sent) << call.path;
        }
        _callCount += calls.size();
    }

    static std::string SentIn(const std::string& logLine)
    {
        std::smatch found;
        std::regex_search(logLine, found, std::regex(R"("request":\{"salt":"\d+",?(.*)\}\}$)"));
        return found.empty() ? logLine : found[1].str();
    }

    void RegisterUser(const std::string& name)
    {
        SignUp(name);
        RegisterRequestDTO user;
        user.email = EmailOf(name);
        user.platform = "android";
        user.generatePetCustomSeed = 12'345'678'901;
        _network->RegisterRequest(user, _note);
    }

    std::string _codes;
    std::function<void(const BaseResponseDTO*)> _note = [this](const BaseResponseDTO* answer)
    {
        _codes += NameOf(answer->returnCode) + " ";
    };
    size_t _callCount = 0;
};
}

TEST_F(BackEndOperationsTest, EachIsAnsweredOnceAndSendsWhatItShould)
{
    const std::string anna = "Zo\u00eb";
    const BaseServerSyncItem item{ServerSyncTypes::CrystalTransaction, "id-1", 1'700'000'000};
    LevelEndServerSyncItem levelEnd{{ServerSyncTypes::LevelEnd, "id-3", 1'700'000'000}, MinigameTypes::Redezo, 3, 40, 50};
    levelEnd.ClaimWeeklyMinigameLeaderboardRewardIdList->push_back("prize");
    levelEnd.ChangePowerUpsAmountsList = {{PowerUpTypes::Type2, -1}};

    ExpectOK({
        {"user/registerUserV5", [&] { RegisterUser("anna"); },
         R"("email":"anna@example.com","facebookId":"","appleId":"","googleId":"","gameCenterId":"",)"
         R"("googlePlayGamesId":"","advertisementId":"","trackerType":"","platform":"android","osVersion":"",)"
         R"("firstApplicationVersion":"","currentApplicationVersion":"","generatePetCustomSeed":12345678901)"},
        {"user/loginUserV5", [&] { _network->LoginRequest("ad", "45", {}, _note); },
         R"("advertisementId":"ad","currentApplicationVersion":"45","changePowerUpsAmountsList":[])"},
        {"user/linkFacebook", [&] { _network->LinkFacebookRequest("f", "proof-of-f", _note); }, R"("facebookId":"f")"},
        {"user/linkApple", [&] { _network->LinkAppleRequest("a", "proof-of-a", "code", _note); }, R"("appleUserId":"a")"},
        {"user/linkGoogle", [&] { _network->LinkGoogleRequest("g", "proof-of-g", _note); }, R"("googleUserId":"g")"},
        {"user/setExtraInfo", [&] { _network->SetExtraInfoRequest("Anna", _note); }, R"("nickname":"Anna")"},
        {"user/setNicknameWithCheck", [&] { _network->SetNicknameRequest(anna, _note); }, R"("nickname":"Zo?")"},
        {"user/setMinigameHighScore", [&] { _network->SetMinigameHighScoreRequest(7, MinigameTypes::Redezo, _note); },
         R"("score":7,"minigameType":40)"},
        {"user/claimDailyGift", [&] { _network->ClaimDailyGiftRequest(DailyGiftTypes::OneTimeWithAd, _note); },
         R"("dailyGiftType":30)"},
        {"user/claimPowerUpWithRewardedVideo",
         [&] { _network->ClaimPowerUpWithRewardedVideoRequest(PowerUpTypes::Type1, {{PowerUpTypes::Type2, 5}}, _note); },
         R"("powerUpType":1,"changePowerUpsAmountsList":[{"powerUpType":2,"powerUpAmount":5}])"},
        {"user/getWeeklyMinigameLeaderboardInfo", [&] { _network->GetWeeklyMinigameLeaderboardInfoRequest(_note); }, ""},
        {"user/claimWeeklyMinigameLeaderboardReward",
         [&] { _network->ClaimWeeklyMinigameLeaderboardRewardRequest({"one", "two"}, _note); },
         R"("claimWeeklyMinigameLeaderboardRewardIdList":["one","two"])"},

        {"sync/syncCrystalTransactionItemListV1",
         [&] { _network->SyncCrystalTransactionItemListRequest({{item, CoinTransactionTypes::Earn, 1000}}, _note); },
         R"("syncCrystalTransactionItemList":[{"serverSyncType":10,"requestId":"id-1","requestTimestamp":1700000000,)"
         R"("crystalTransactionType":10,"crystalAmount":1000}])"},
        {"sync/syncGoldTransactionItemListV1",
         [&]
         {
             const BaseServerSyncItem gold{ServerSyncTypes::GoldTransaction, "id-2", 1'700'000'000};
             _network->SyncGoldTransactionItemListRequest({{gold, CoinTransactionTypes::Consume, 2}}, _note);
         },
         R"("syncGoldTransactionItemList":[{"serverSyncType":12,"requestId":"id-2","requestTimestamp":1700000000,)"
         R"("goldTransactionType":20,"goldAmount":2}])"},
        {"sync/syncLevelEndItemListV2", [&] { _network->SyncLevelEndItemListRequest({levelEnd}, _note); },
         R"("syncLevelEndItemList":[{"serverSyncType":20,"requestId":"id-3","requestTimestamp":1700000000,)"
         R"("minigameType":40,"crystalAmount":3,"score":40,"weeklyScore":50,)"
         R"("claimWeeklyMinigameLeaderboardRewardIdList":["prize"],)"
         R"("changePowerUpsAmountsList":[{"powerUpType":2,"powerUpAmount":-1}]}])"},

        {"user/openEggV2", [&] { _network->OpenEggRequest(PetEggTypes::Bronze, _note); }, R"("petEggType":10)"},
        {"user/getPetInventoryForwardWithPagination",
         [&] { _network->GetPetInventoryForwardWithPaginationRequest(PetInventorySortModes::Latest, "", _note); },
         R"("petInventorySortMode":1,"startAfterPetId":"")"},
        {"user/getPetInventoryBackwardWithPagination",
         [&] { _network->GetPetInventoryBackwardWithPaginationRequest(PetInventorySortModes::Rarity, "x", _note); },
         R"("petInventorySortMode":0,"endBeforePetId":"x")"},
        {"user/getPetLeaderboardV2", [&] { _network->GetPetLeaderboardRequest(_note); }, ""},
        {"matchmaker/getAppropriateGameServer", [&] { _network->GetAppropriateGameServerRequest("eu", _note); },
         R"("regionId":"eu")"},
        {"leaderboard/getMinigameLeaderboards",
         [&] { _network->GetMinigameLeaderboardsRequest(MinigameTypes::Redezo, _note); }, R"("minigameType":40)"},
        {"leaderboard/getWeeklyMinigameWinningLeaderboard",
         [&] { _network->GetWeeklyMinigameWinningLeaderboardRequest("week-1", MinigameTypes::Redezo, _note); },
         R"("weeklyMinigameLeaderboardBaseId":"week-1","minigameType":40)"},
    });

    std::string petId;
    _network->GetPetInventoryForwardWithPaginationRequest(
        PetInventorySortModes::Latest, "", [&](const auto* answer) { petId = answer->petInventory->front()->petId; });
    ASSERT_TRUE(WaitFor([&] { return !petId.empty(); }));
    const std::string petIdSent = R"("petId":")" + petId + '"';
    const std::string renamed = petIdSent + R"(,"petName":"Rex")";
    const std::string equipped = R"("equippedPetId":")" + petId + '"';
    ExpectOK({
        {"user/getPet", [&] { _network->GetPetRequest(petId, _note); }, petIdSent.c_str()},
        {"user/changePetNameWithCheck", [&] { _network->ChangePetNameRequest(petId, "Rex", _note); }, renamed.c_str()},
        {"user/setEquippedPetId", [&] { _network->SetEquippedPetIdRequest(petId, _note); }, equipped.c_str()},
    });

    // Another player finds the first one by what proves to be theirs.
    _codes.clear();
    RegisterUser("ben");
    ASSERT_TRUE(WaitFor([this] { return !_codes.empty(); }));
    ExpectOK({
        {"user/getUserFromFacebookId", [&] { _network->GetUserFromFacebookIdRequest("f", "proof-of-f", _note); },
         R"("facebookId":"f")"},
        {"user/getUserFromAppleId", [&] { _network->GetUserFromAppleIdRequest("a", "proof-of-a", _note); },
         R"("appleUserId":"a")"},
        {"user/getUserFromGoogleId", [&] { _network->GetUserFromGoogleIdRequest("g", "proof-of-g", _note); },
         R"("googleUserId":"g")"},
        {"user/recoverAlpha", [&] { _network->RecoverAlphaRequest(EmailOf("anna"), "password of anna", _note); },
         R"("email":"anna@example.com")"},
        {"user/unlinkFacebook", [&] { _network->UnlinkFacebookRequest(_note); }, ""},
        {"user/unlinkApple", [&] { _network->UnlinkAppleRequest(_note); }, ""},
        {"user/unlinkGoogle", [&] { _network->UnlinkGoogleRequest(_note); }, ""},
        {"user/deleteUserAuth", [&] { _network->DeleteUserAuthRequest(_note); }, ""},
    });
    EXPECT_EQ(_callCount, 33u);
}
