#pragma once
#include <cstdio>
#include <fstream>

#include "engine/data/AppSettings.h"
#include "engine/testing/EngineFixture.h"
#include "tests/engine/net/LoopbackResponder.h"

// Frames that leave the other side time to answer.
class NetFixture : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        UseSettings(R"({"allowLoopbackHttp":true})");
    }

    static void UseSettings(const std::string& json)
    {
        const auto file = testing::TempDir() + "net-settings-" + std::to_string(getpid()) + ".json";
        std::ofstream(file) << json;
        EXPECT_TRUE(AppSettings::Load(file));
        std::remove(file.c_str());
    }

    template <class Condition>
    bool WaitFor(Condition isReached, double seconds = 10)
    {
        for (const double end = Now() + seconds; !isReached() && Now() < end;)
        {
            StepNet();
            Frame();
            usleep(200);
        }
        return isReached();
    }

    virtual void StepNet() { _responder.Step(); }

    LoopbackResponder _responder;
};
