#pragma once
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/app/FrameLoop.h"
#include "engine/core/Console.h"
#include "engine/scene/Scenes.h"
#include "engine/testing/TemporaryFolder.h"

// Starts the engine without a window and drives it frame by frame on a test clock. An error in the
// console fails the test unless it was expected.
class EngineFixture : public testing::Test
{
public:
    static constexpr double FrameTime = 1.0 / 60;

    struct Message
    {
        std::string text;
        LogLevel level;
    };

protected:
    EngineFixture();
    void SetUp() override;
    void TearDown() override;

    // What else takes part in a frame; a fixture for the UI or for drawing adds its own.
    virtual FrameHooks Hooks() { return {}; }

    void Open(const std::string& scene); // returns after its first frame
    void Frames(int count);
    void Frame(double seconds = FrameTime);
    void Advance(double seconds);
    void StayAway(double seconds); // to the background and back
    double Now() const { return _now; }

    // An empty folder for what this test keeps; the preference store stays in memory until it is opened there.
    const std::string& DataFolder() const { return _dataFolder.Path(); }

    // The first active component of a type; fails the test when there is none.
    template <class T>
    Ref<T> Find()
    {
        const auto found = FindActive<T>();
        EXPECT_TRUE(found) << "Nothing active is a " << typeid(T).name();
        return found;
    }

    // One error or exception that contains this text has to come before the test ends.
    void ExpectError(const std::string& partOfText);
    const std::vector<Message>& Messages() const { return _messages; }

private:
    void Remember(const std::string& text, LogLevel level);

    double _now = 0;
    TemporaryFolder _dataFolder;
    std::vector<Message> _messages;
    std::vector<std::string> _expectedErrors;
    Subscription _listening;
};
