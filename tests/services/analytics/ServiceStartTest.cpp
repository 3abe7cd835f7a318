// How the attribution service and the social network start, and what they tell by themselves.
#include "engine/core/Time.h"
#include "tests/services/analytics/AnalyticsFixture.h"

namespace
{
class ServiceStartTest : public AnalyticsFixture
{
};
} // namespace

TEST_F(ServiceStartTest, FiveSecondsLaterOnTheFirstRunAlsoWhilePaused)
{
    for (const int sessionCount : {1, 2})
    {
        ASSERT_EQ(_user->GetSessionCount(), sessionCount);
        Time::SetScale(0);
        for (int i = 0; i < 2; ++i)
        {
            _facebook->StartInitializeFacebook();
            _appsFlyer->StartInitializeAppsFlyer();
        }
        if (sessionCount == 1)
        {
            Advance(4.9);
            EXPECT_EQ(Story(), "");
            Advance(0.2);
        }
        Frames(2);
        EXPECT_EQ(Story(), R"(social:toggleAutoInit("toggle":true) social:toggleAutoLogAppEvents("toggle":true) social:Initialize )"
                           R"(attribution:SetIsDebug("isDebug":false) attribution:Initialize("developerKey":"***","iosAppId":"") )"
                           "attribution:Start attribution:kivo_app_opened ");
        Advance(1);
        EXPECT_TRUE(_facebook->IsInitialized());
        Time::SetScale(1);
        Start();
        Story();
    }
}

TEST_F(ServiceStartTest, AnAppOpenIsToldAtMostEveryFiveSeconds)
{
    StartServices();
    DeviceClock::Set(1'700'001'000);
    StayAway(0);
    Story();
    StayAway(4);
    EXPECT_EQ(Story(), "");
    StayAway(1);
    EXPECT_EQ(Story(), "attribution:kivo_app_opened ");
}

TEST_F(ServiceStartTest, InvitationsAreCountedOnTheFirstLaunch)
{
    StartServices();
    const struct
    {
        std::string data;
        std::string story;
    } cases[] = {
        {R"({"is_first_launch":true,"ref_user_id":"u1"})", "analytics:referral_invitation_install analytics:referral_invitation_accept "},
        {R"({"is_first_launch":"true","ref_user_id":"u1"})", ""},
        {R"({"is_first_launch":false,"ref_user_id":"u1"})", ""},
        {R"({"is_first_launch":true,"ref_user_id":)", ""},
        {"[1]", ""},
    };
    for (const auto& c : cases)
    {
        _appsFlyer->onConversionDataSuccess(c.data);
        const std::string story = Story();
        EXPECT_EQ(story.substr(story.find(") ") + 2), c.story) << c.data;
    }
    _appsFlyer->onAppOpenAttribution(R"({"ref_user_id":12})");
    EXPECT_TRUE(Story().ends_with("analytics:referral_invitation_accept "));
}
