#include "engine/testing/EngineFixture.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/app/Device.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"

// Dates follow the computer's language, and what a test starts its time zone.
EngineFixture::EngineFixture()
{
    setenv("LC_ALL", "C.UTF-8", 1);
    setenv("TZ", "UTC", 1);
}

void EngineFixture::SetUp()
{
    _listening = Console::MessageLogged().Subscribe(
        [this](const std::string& text, const std::string&, LogLevel level) { Remember(text, level); });
    Device::SetDataFolder(DataFolder());
    Preferences::Open();
    Random::Seed(1);
    DeviceClock::Set(1'700'000'000);
    DeviceClock::SetUtcOffset(0);
    FrameLoop::Start(Hooks());
}

void EngineFixture::TearDown()
{
    // Ends the scene, so that what its components do at their end is tested too.
    FrameLoop::Start({});
    DeviceClock::UseSystem();
    _listening.End();

    std::vector<std::string> errors;
    for (const auto& message : _messages)
        if (message.level >= LogLevel::Error)
            errors.push_back(message.text);
    for (const auto& expected : _expectedErrors)
    {
        const auto found = std::find_if(errors.begin(), errors.end(),
                                        [&](const auto& error) { return error.find(expected) != std::string::npos; });
        if (found == errors.end())
            ADD_FAILURE() << "Expected an error with \"" << expected << "\"";
        else
            errors.erase(found);
    }
    for (const auto& error : errors)
        ADD_FAILURE() << "Unexpected error: " << error;
}

void EngineFixture::Open(const std::string& scene)
{
    ASSERT_TRUE(Scenes::Load(scene));
    Frame();
}

void EngineFixture::Frames(int count)
{
    for (int i = 0; i < count; ++i)
        Frame();
}

void EngineFixture::Frame(double seconds)
{
    _now += seconds;
    DeviceClock::Advance(seconds);
    FrameLoop::Run(_now);
}

void EngineFixture::Advance(double seconds)
{
    Frames(static_cast<int>(std::ceil(seconds / FrameTime - 0.001)));
}

void EngineFixture::StayAway(double seconds)
{
    FrameLoop::EnterBackground();
    _now += seconds;
    DeviceClock::Advance(seconds);
    FrameLoop::EnterForeground(_now);
}

void EngineFixture::ExpectError(const std::string& partOfText)
{
    _expectedErrors.push_back(partOfText);
}

void EngineFixture::Remember(const std::string& text, LogLevel level)
{
    _messages.push_back({text, level});
}
