#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "plugins/kivo/platform/KivoLocalNotificationController.h"
#include "services/notifications/NotificationController.h"
#include "services/notifications/RemoteNotificationController.h"

namespace
{
constexpr int Zone = 2 * 60 * 60;

class TestReminders : public ReminderService
{
public:
    std::string story;
    bool canSchedule = true;

    void RegisterChannel(const NotificationChannel& channel) override { story += channel.id + " "; }
    std::optional<int> Schedule(const LocalNotification& reminder, const std::string&) override
    {
        const double secondsAhead = static_cast<double>(reminder.fireTime) - Zone - DeviceClock::UtcSeconds();
        story += Format("{0}:{1:0}d{2} ", canSchedule ? ++_lastId : 0, secondsAhead / 86400, reminder.repeatInterval ? "+" : "");
        return canSchedule ? std::optional(_lastId) : std::nullopt;
    }
    void Cancel(int id) override { story += Format("-{0} ", id); }
    void CancelAll() override { story += "-all "; }

private:
    int _lastId = 0;
};

class NotificationTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        DeviceClock::SetUtcOffset(Zone);
        auto service = std::make_unique<TestReminders>();
        _service = service.get();
        KivoLocalNotificationController::Instance()->_service = std::move(service);
        Scenes::PersistentRoot().AddChild("Controller").Add<NotificationController>();
        Frame();
    }

    std::string Story() { return std::exchange(_service->story, ""); }

    TestReminders* _service = nullptr;
};
} // namespace

TEST_F(NotificationTest, EveryReturnPlansTheRemindersAnew)
{
    EXPECT_EQ(Story(), "channel_id -all ");
    Advance(0.9);
    EXPECT_EQ(Story(), "");
    Advance(0.2);
    EXPECT_EQ(Story(), "1:1d 2:3d 3:7d+ ");

    StayAway(5000);
    Advance(0.5);
    StayAway(5000);
    Advance(1.1);
    EXPECT_EQ(Story(), "-1 4:1d -2 5:3d -3 6:7d+ ");
    EXPECT_EQ(Preferences::GetText("Day7NotificationId"), "6");
}

// The wiped ids can't be cancelled one by one.
TEST_F(NotificationTest, AWipedPlayerIsRemindedOnce)
{
    Advance(1.1);
    Story();
    Preferences::DeleteAll();
    Scenes::PersistentRoot().FindChild("Controller")->Destroy();
    Scenes::PersistentRoot().AddChild("Controller").Add<NotificationController>();
    Advance(1.1);
    EXPECT_EQ(Story(), "-all 4:1d 5:3d 6:7d+ ");
}

TEST_F(NotificationTest, WithoutAnIdNoneIsKept)
{
    Preferences::SetText("Day1NotificationId", "no number");
    Advance(1.1);
    EXPECT_EQ(Story(), "channel_id -all 1:1d 2:3d 3:7d+ ");
    _service->canSchedule = false;
    StayAway(1);
    Advance(1.1);
    EXPECT_FALSE(Preferences::Has("Day1NotificationId"));
}

TEST_F(NotificationTest, AnEmptyPushTokenIsForgotten)
{
    const auto remote = Scenes::PersistentRoot().AddChild("Remote").Add<RemoteNotificationController>();
    remote->SetPushToken("abc");
    EXPECT_EQ(remote->GetPushToken(), "abc");
    remote->SetPushToken("");
    EXPECT_FALSE(Preferences::Has("PushToken"));
    EXPECT_EQ(remote->GetPushToken(), "");
}
