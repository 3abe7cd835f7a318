#include "engine/testing/EngineFixture.h"
#include "engine/core/Time.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "plugins/kivo/KivoCoroutineController.h"
#include "plugins/kivo/KivoLogController.h"

namespace
{
class KivoTest : public EngineFixture
{
protected:
    void TearDown() override
    {
        KivoLogController::IsLoggingEnabled = false;
        EngineFixture::TearDown();
    }
};

Routine Write(std::string& into, char letter)
{
    co_await Seconds(0.1f);
    into += letter;
}

const SceneDefinition Empty{"KivoTestScene", [](SceneObject&) {}};
} // namespace

TEST_F(KivoTest, ACallbackMayReplaceItselfWhileItRuns)
{
    std::string calls;
    Callback<int> callback;
    SafeInvoke(callback, 1);
    callback = [&, text = std::string("a text too long to lie inside the callback")](int value)
    {
        callback = nullptr;
        calls += text.substr(0, value);
    };
    SafeInvoke(callback, 6);
    EXPECT_EQ(calls, "a text");
}

TEST_F(KivoTest, LoggersDropWhatLiesBelowTheirLevel)
{
    KivoLogController log(KivoLogLevels::Warning, "Door");
    log.Log("off");
    KivoLogController::IsLoggingEnabled = true;
    log.Log(KivoLogLevels::Log, "too low");
    log.Log("squeaks");
    log.Log(KivoLogLevels::None, "opens", "");

    ASSERT_EQ(Messages().size(), 2u);
    EXPECT_EQ(Messages()[0].text, "[Door] -> squeaks");
    EXPECT_EQ(Messages()[0].level, LogLevel::Warning);
    EXPECT_EQ(Messages()[1].text, "opens");
}

TEST_F(KivoTest, TheHostGoesOnAcrossScenesAndRestsWithGameTime)
{
    int calls = 0;
    KivoCoroutineController::DoAfterGivenTime(0, [&] { ++calls; });
    EXPECT_EQ(calls, 0);
    KivoCoroutineController::DoAfterGivenTime(0.5f, [&] { calls += 10; });
    Time::SetScale(0);
    Advance(1);
    EXPECT_EQ(calls, 1);

    Time::SetScale(1);
    Open("KivoTestScene");
    Advance(0.6);
    EXPECT_EQ(calls, 11);
    EXPECT_EQ(KivoCoroutineController::Instance()->Object().Name(), "_KivoCoroutineController");
}

TEST_F(KivoTest, RunsRoutinesOneAfterAnother)
{
    std::string written;
    std::vector<Routine> routines;
    routines.push_back(Write(written, 'a'));
    routines.push_back(Write(written, 'b'));
    KivoCoroutineController::ProcessMultipleChildCoroutines(std::move(routines), [&] { written += '.'; });
    Advance(0.15);
    EXPECT_EQ(written, "a");
    Advance(0.15);
    EXPECT_EQ(written, "ab.");

    KivoCoroutineController::ProcessMultipleChildCoroutines({}, [&] { written += '!'; });
    EXPECT_EQ(written, "ab.!");
}

TEST_F(KivoTest, ADisposedSingletonComesAnew)
{
    const auto first = KivoCoroutineController::Instance();
    KivoCoroutineController::Dispose();
    EXPECT_FALSE(first);
    EXPECT_TRUE(KivoCoroutineController::Instance());
}
