#include "tests/economy/EconomyFixture.h"

class DailyGifts : public EconomyFixture
{
protected:
    static ClaimDailyGiftResponseDTO FromAnswer(const std::string& json)
    {
        ClaimDailyGiftResponseDTO answer;
        EXPECT_TRUE(FromJson(json, answer));
        return answer;
    }

    std::string Claim(DailyGiftTypes dailyGiftType)
    {
        std::string result;
        _gifts->ClaimDailyGift(dailyGiftType, [&](ReturnCodes code, const ClaimDailyGiftResponseDTO* answer)
        {
            result += NameOf(code) + (answer ? " with answer" : "");
        });
        return result;
    }
};

TEST_F(DailyGifts, ComeFromTheAnswerOfTheBackEnd)
{
    std::vector<DailyGiftTypes> claimed;
    _gifts->OnClaimDailyGift.Subscribe([&](DailyGiftTypes type) { claimed.push_back(type); });

    EXPECT_EQ(Claim(DailyGiftTypes::OneTimeFree), "InternalError");
    EXPECT_NE(SupportLog().find("[DailyGiftController] OnClaimDailyGiftRequestFinished Code -> InternalError"),
              std::string::npos);

    _network->giftAnswer = FromAnswer(R"({"returnCode":401,"coinAmount":7})");
    EXPECT_EQ(Claim(DailyGiftTypes::OneTimeFree), "Unauthorized");
    EXPECT_EQ(_user->GetCrystal(), 0);
    EXPECT_TRUE(claimed.empty());

    _network->giftAnswer = FromAnswer(R"({"returnCode":200,"dailyGiftType":10,"coinAmount":100,)"
                                      R"("collectedCoinAmount":20,"collectCoinNextResetTimestamp":2000000000})");
    EXPECT_EQ(Claim(DailyGiftTypes::OneTimeFree), "OK with answer");
    EXPECT_EQ(_user->GetCrystal(), 100);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 20);
    EXPECT_EQ(_user->GetCollectCrystalNextResetTimestamp(), 2000000000);
    EXPECT_TRUE(_gifts->IsOneTimeFreeDailyGiftAvailable()); // the answer had no gift data
    EXPECT_EQ(Sent(), "gift 10; ");

    _network->giftAnswer =
        FromAnswer(R"({"returnCode":70,"dailyGiftType":10,"coinAmount":0,"dailyGiftData":{"oneTimeFreeUsageCount":1}})");
    EXPECT_EQ(Claim(DailyGiftTypes::OneTimeFree), "DailyGiftAlreadyClaimed with answer");
    EXPECT_EQ(_user->GetCrystal(), 100);
    EXPECT_FALSE(_gifts->IsOneTimeFreeDailyGiftAvailable());
    EXPECT_EQ(claimed.size(), 2u);
}

TEST_F(DailyGifts, CrystalsOfTheAnswerStayWhenTheDaysLimitIsAskedFor)
{
    _user->OnCollectedCrystalUpdated.Subscribe([&](int, int) { _limit->IsDailyLimitFinished(); });
    DeviceClock::Set(Midnight); // the old period has just ended
    _network->giftAnswer = FromAnswer(R"({"returnCode":200,"dailyGiftType":10,"coinAmount":100,)"
                                      R"("collectedCoinAmount":40,"collectCoinNextResetTimestamp":2000000000})");
    Claim(DailyGiftTypes::OneTimeFree);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 40);
}

TEST_F(DailyGifts, AreCountedForADay)
{
    const struct { int used; bool isAvailable; int left; } cases[] = {
        {0, true, 3}, {2, true, 1}, {3, false, 0}, {5, false, 0},
    };
    for (const auto& c : cases)
    {
        _user->SetDailyGiftData(DailyGiftDataDTO{1, c.used, 1, Midnight});
        EXPECT_EQ(_gifts->IsDailyGiftOfferAvailable(DailyGiftTypes::ThreeTimeWithAd), c.isAvailable) << c.used;
        EXPECT_EQ(_gifts->GetThreeTimeWithAdDailyGiftRemainingUsageCount(), c.left) << c.used;
    }
    EXPECT_FALSE(_gifts->IsAnyDailyGiftAvailable());
    EXPECT_FALSE(_gifts->IsDailyGiftOfferAvailable(static_cast<DailyGiftTypes>(15)));

    int finished = 0;
    _gifts->OnDailyGiftFinish.Subscribe([&] { finished++; });
    EXPECT_FALSE(_gifts->IsDailyGiftFinished());
    ConnectivityProbe::Set(false);
    DeviceClock::Set(Midnight);
    EXPECT_TRUE(_gifts->IsDailyGiftFinished());
    EXPECT_FALSE(_gifts->IsDailyGiftFinished());
    EXPECT_EQ(finished, 1);
    EXPECT_TRUE(_gifts->IsAnyDailyGiftAvailable());
    EXPECT_EQ(_gifts->GetRemainingTimestampToDailyGiftFinish(), 24 * 3600);
}
