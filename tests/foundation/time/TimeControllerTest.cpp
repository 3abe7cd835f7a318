#include "foundation/time/TimeController.h"

#include "engine/core/Time.h"
#include "engine/testing/EngineFixture.h"

namespace
{
constexpr int Hour = 3600;
constexpr int Day = 86400;
constexpr int WednesdayNoon = 1735732800; // 2025-01-01 12:00 UTC

class TimeControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        DeviceClock::Set(WednesdayNoon);
        _time = Scenes::Root().AddChild("Time").Add<TimeController>();
    }

    Ref<TimeController> _time;
};
} // namespace

TEST_F(TimeControllerTest, FollowsTheServerFromItsFirstAnswerOn)
{
    EXPECT_EQ(_time->GetServerUTCTimestampInSeconds(), WednesdayNoon);

    _time->SetServerTimestampInSeconds(WednesdayNoon + 3 * Hour + 300);
    DeviceClock::Advance(60);
    EXPECT_EQ(_time->GetServerUTCTimestampInSeconds(), WednesdayNoon + 3 * Hour + 360);
    EXPECT_EQ(_time->GetServerUTCTimestampInMinutes() - _time->GetClientUTCTimestampInMinutes(), 185);
    EXPECT_EQ(_time->GetClientUTCTimestampInSeconds(), WednesdayNoon + 60);
}

TEST_F(TimeControllerTest, LocalTimesFollowTheDevicesZone)
{
    for (int offset : {3 * Hour, -5 * Hour, 0})
    {
        DeviceClock::SetUtcOffset(offset);
        EXPECT_EQ(_time->GetServerLocalTimestampInSeconds() - _time->GetServerUTCTimestampInSeconds(), offset);
        EXPECT_EQ(_time->GetServerLocalTimestampInMinutes() - _time->GetServerUTCTimestampInMinutes(), offset / 60);
        EXPECT_EQ(_time->GetClientTimestampInSeconds() - WednesdayNoon, offset);
    }
}

TEST_F(TimeControllerTest, ARunningGameFollowsTheDeviceIntoAnotherZone)
{
    DeviceClock::UseSystem();
    DeviceClock::Set(WednesdayNoon);
    const struct { const char* zone; int offset; } cases[] = {{"JST-9", 9 * Hour}, {"EST5", -5 * Hour}};
    for (const auto& c : cases)
    {
        setenv("TZ", c.zone, 1);
        EXPECT_EQ(_time->GetServerLocalTimestampInSeconds(), WednesdayNoon + c.offset) << c.zone;
    }
    unsetenv("TZ");
}

TEST_F(TimeControllerTest, ReadsOtherZonesAndFallsBackToUtc)
{
    const struct { const char* zone; int offset; } cases[] = {
        {"Asia/Tokyo", 9 * Hour}, {"America/New_York", -5 * Hour}, {"", 0}, {"Nowhere/Land", 0}, {"../../etc/passwd", 0}
    };
    for (const auto& c : cases)
        EXPECT_EQ(_time->GetClientTimestampInSecondsForSpecificTimezone(c.zone), WednesdayNoon + c.offset) << c.zone;
}

TEST_F(TimeControllerTest, WeeksBeginOnThursdays)
{
    const int thursday = WednesdayNoon + 12 * Hour;
    const int week = _time->FindWeekTickFromTimestampInSeconds(thursday);
    EXPECT_EQ(_time->FindWeekTickFromTimestampInSeconds(thursday - 1), week - 1);
    EXPECT_EQ(_time->FindTimestampInSecondsFromWeekTick(week), thursday);

    EXPECT_EQ(_time->FindHalfDayTickFromTimestampInSeconds(43199), 0);
    EXPECT_EQ(_time->FindHalfDayTickFromTimestampInSeconds(43200), 1);
}

TEST_F(TimeControllerTest, CountsDownToMidnights)
{
    DeviceClock::SetUtcOffset(3 * Hour);
    EXPECT_EQ(_time->GetClientUTCDayOfWeek(), 3);
    EXPECT_EQ(_time->GetRemainingClientUTCTimestampUntilMidnight(), 12 * Hour);
    EXPECT_EQ(_time->GetRemainingClientTimestampUntilMidnight(), 9 * Hour);
    EXPECT_EQ(_time->GetRemainingClientUTCTimestampUntilSpecificDayMidnight(1), 12 * Hour + 3 * Day);
    EXPECT_EQ(_time->GetRemainingClientUTCTimestampUntilSpecificDayMidnight(6), 12 * Hour - 2 * Day);
}

TEST_F(TimeControllerTest, KnowsWhetherTodayIsALaterDay)
{
    DeviceClock::SetUtcOffset(13 * Hour); // Thursday here
    EXPECT_TRUE(_time->CheckCurrentDayFutureFromGivenTimestamp(0));
    EXPECT_TRUE(_time->CheckCurrentDayFutureFromGivenTimestamp(WednesdayNoon));
    EXPECT_FALSE(_time->CheckCurrentDayFutureFromGivenTimestamp(WednesdayNoon + 12 * Hour));
    EXPECT_FALSE(_time->CheckCurrentDayFutureFromGivenUTCTimestamp(WednesdayNoon));
}

TEST_F(TimeControllerTest, WritesCountdowns)
{
    const struct { int seconds; bool withSec; const char* text; const char* alternate; } cases[] = {
        {2 * Day, false, "48:00", "48:00"},
        {2 * Day + 1, false, "2d 0h", "48:00"},
        {3 * Day + 5 * Hour, true, "3d 5h", "77:00:00"},
        {3599, true, "00:59:59", "59:59"},
        {3600, false, "01:00", "01:00"},
        {59, false, "00:00", "00"},
        {-5, true, "00:00:00", "00:00"},
    };
    for (const auto& c : cases)
    {
        EXPECT_EQ(_time->GetPrettyTimeText(c.seconds, c.withSec), c.text) << c.seconds;
        EXPECT_EQ(_time->GetPrettyTimeTextAlternate(c.seconds, c.withSec), c.alternate) << c.seconds;
    }
}

TEST_F(TimeControllerTest, TurnsTimestampsIntoDatesAndBack)
{
    const DateTime date{2025, 1, 1, 12, 0, 0, 250};
    EXPECT_EQ(_time->UnixTimeStampToDateTime(WednesdayNoon + 0.25), date);
    EXPECT_EQ(_time->DateTimeToTimeStamp(date), WednesdayNoon);
    const DateTime before1970{1969, 12, 31, 23, 59, 59, 500};
    EXPECT_EQ(_time->UnixTimeStampToDateTime(-0.5), before1970);
    EXPECT_EQ(_time->DateTimeToTimeStamp(before1970), 0);
}
