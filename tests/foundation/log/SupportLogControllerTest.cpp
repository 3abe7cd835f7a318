#include "foundation/log/SupportLogController.h"

#include <algorithm>
#include <filesystem>

#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/log/SupportMail.h"
#include "foundation/util/Base64.h"

namespace
{
const SceneDefinition Empty{"SupportLogTestScene", [](SceneObject&) {}};

class SupportLogControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();

        _log = Scenes::PersistentRoot().AddChild("Log").Add<SupportLogController>();
        Frame();
    }

    void Write(const std::string& message)
    {
        _log->Log(message, typeid(SupportLogControllerTest), SupportLogType::INFO);
    }

    std::string Saved() const
    {
        std::string text;
        ReadFile(DataFolder() + "/support.log", text);
        return text;
    }

    void LoseFocus()
    {
        FrameLoop::LoseFocus();
        FrameLoop::RegainFocus();
    }

    Ref<SupportLogController> _log;
};
} // namespace

TEST_F(SupportLogControllerTest, AppendsItsLinesWhenTheAppLosesFocus)
{
    LoseFocus();
    EXPECT_FALSE(std::filesystem::exists(DataFolder() + "/support.log"));

    Write("ShowRevivePopup");
    EXPECT_EQ(Saved(), "");
    LoseFocus();
    EXPECT_EQ(Saved(), "11/14/23 22:13:20 INFO [SupportLogControllerTest] ShowRevivePopup\n");
}

TEST_F(SupportLogControllerTest, SavesAfterEverySceneLoadButTheFirst)
{
    Write("one");
    Open("SupportLogTestScene");
    Advance(1);
    EXPECT_EQ(Saved(), "");
    Open("SupportLogTestScene");
    Advance(0.3);
    EXPECT_EQ(Saved(), "");
    Advance(0.2);
    EXPECT_NE(Saved(), "");
}

TEST_F(SupportLogControllerTest, KeepsErrorsOfTheEngineWithTheirStack)
{
    Console::Warning("not this");
    ExpectError("broken");
    Console::Error("broken");
    LoseFocus();
    EXPECT_NE(Saved().find("ERROR [SupportLogController] broken\n"), std::string::npos);
    EXPECT_GT(std::ranges::count(Saved(), '\n'), 2) << "the stack follows";
    EXPECT_EQ(Saved().find("not this"), std::string::npos);
}

TEST_F(SupportLogControllerTest, KeepsTheLast22000Lines)
{
    std::string lines;
    for (int i = 0; i < 22000; ++i)
        lines += std::to_string(i) + "\n";
    ASSERT_TRUE(ReplaceFile(DataFolder() + "/support.log", lines));

    Write("last");
    LoseFocus();
    const std::string saved = Saved();
    EXPECT_EQ(std::ranges::count(saved, '\n'), 22000);
    EXPECT_TRUE(saved.starts_with("1\n2\n"));
    EXPECT_TRUE(saved.ends_with("last\n"));
}

TEST_F(SupportLogControllerTest, ARestartLosesNoLine)
{
    Write("before the restart");
    _log->Object().Destroy();
    Frame();
    EXPECT_NE(Saved().find("before the restart"), std::string::npos);
}

TEST_F(SupportLogControllerTest, WritesTheWholeLogForAMail)
{
    _log->UserId = [] { return "player-1"; };
    _log->TrackingStatus = [] { return ATTStatus::Authorized; };
    Preferences::SetInt("LastUpdateTimestamp", 1735732800);
    Write("something");

    std::string base64;
    ASSERT_TRUE(ReadFile(_log->GetBase64ProgressData(), base64));
    const auto bytes = DecodeBase64(base64);
    ASSERT_TRUE(bytes);
    const std::string text(bytes->begin(), bytes->end());
    EXPECT_TRUE(text.starts_with("Model: "));
    EXPECT_NE(text.find("\n\nId: player-1\n\nATT Status: Authorized\n\nUpdate Date: Wednesday, 01 January 2025\n\n"
                        "Update Time: 12:00:00\n\nVersion: "), std::string::npos) << text;
    EXPECT_TRUE(text.ends_with("________\n" + Saved()));
}

TEST_F(SupportLogControllerTest, AMailWithoutALogStillHasItsHeader)
{
    std::string base64;
    EXPECT_TRUE(ReadFile(_log->GetBase64ProgressData(), base64));
    EXPECT_FALSE(base64.empty());

    std::filesystem::remove_all(DataFolder());
    ExpectError("can't be written");
    EXPECT_EQ(_log->GetBase64ProgressData(), "");

    ExpectError("can't be written");
    SupportMail::Send(*_log, "Tovaro Support");
    std::string mail;
    ASSERT_TRUE(ReadFile(DataFolder() + "/outbox/1700000000.eml", mail));
    EXPECT_EQ(mail.find("attachment"), std::string::npos) << mail;
    EXPECT_TRUE(mail.ends_with("#tovaro#support1\r\n--next-part--\r\n")) << mail;
}

TEST_F(SupportLogControllerTest, ASupportMailWaitsInTheOutbox)
{
    SupportMail::Send(*_log, "Tovaro Support");
    std::string mail;
    ASSERT_TRUE(ReadFile(DataFolder() + "/outbox/1700000000.eml", mail));
    EXPECT_NE(mail.find("\r\nSubject: Tovaro Support\r\n"), std::string::npos);
    EXPECT_NE(mail.find("utf-8\r\n\r\n"
                        "\r\n\r\n\r\n\r\n\r\n\r\n\r\n\r\n____________\r\n#tovaro#support1\r\n--"), std::string::npos) << mail;

    const size_t attachment = mail.find("base64\r\n\r\n") + 10;
    const auto attached = DecodeBase64(mail.substr(attachment, mail.rfind("--next-part--") - attachment));
    ASSERT_TRUE(attached);
    std::string written;
    ASSERT_TRUE(ReadFile(DataFolder() + "/support64.log", written));
    EXPECT_EQ(std::string(attached->begin(), attached->end()), written);
}
