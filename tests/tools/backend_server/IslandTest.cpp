#include <gtest/gtest.h>

#include "tools/backend_server/lobby/Island.h"

class IslandTest : public testing::Test
{
protected:
    void SetUp() override
    {
        _island.OnSaid = [](auto&&...) {};
        _island.IsListening = [this](const std::string& id) { return id == _listener; };
    }

    void StepUntil(double second)
    {
        for (; _now < second; _now += Island::StepSeconds)
            _island.Step(_now);
    }

    Island _island{0};
    std::string _listener;
    double _now = 0;
};

// Their chat may be there before they are.
TEST_F(IslandTest, VisitsEndFiveSecondsAfterTheChat)
{
    _listener = "a";
    _island.Join("a", {}, {}, 0);
    _island.Join("b", {}, {}, 0);
    StepUntil(4.8);
    EXPECT_EQ(_island.Visitors().size(), 2u);
    StepUntil(20);
    EXPECT_TRUE(_island.Find("a"));
    EXPECT_FALSE(_island.Find("b"));
    _listener = "";
    StepUntil(24.8);
    EXPECT_TRUE(_island.Find("a"));
    StepUntil(25.2);
    EXPECT_FALSE(_island.Find("a"));
}

TEST_F(IslandTest, WhoeverComesFindsRoom)
{
    const Place door{-5.6f, -2.5f};
    for (const char* id : {"a", "b", "c"})
        _island.Join(id, {}, door, 0);
    StepUntil(3);

    const auto where = [&](const std::string& id) { return _island.Find(id)->Where; };
    EXPECT_EQ(DistanceOf(where("a"), door), 0);
    EXPECT_GT(DistanceOf(where("a"), where("b")), 1.2f);
    EXPECT_GT(DistanceOf(where("a"), where("c")), 1.2f);
    EXPECT_GT(DistanceOf(where("b"), where("c")), 1.2f);
}

TEST_F(IslandTest, OnALaterVisitTheIslandersSpeakOneByOne)
{
    std::vector<double> times;
    _island.OnSaid = [&](auto&&...) { times.push_back(_now); };
    _listener = "a";
    _island.Join("a", {}, {}, 0);
    _island.Leave("a");
    _now = 600; // without guests it stands still
    _island.Join("a", {}, {}, _now);
    StepUntil(605);
    EXPECT_EQ(times.size(), 1u) << "a greeting";
    StepUntil(635);
    EXPECT_GT(times.size(), 4u);
}
