/*
 * Checks a collection of independent helpers: rounding, retry waits, byte and text conversion,
 * random picks and screen shape. Most tests compare fixed inputs with fixed results; those for
 * random helpers check counts and distinct values instead. The screen tests run on the UI fixture
 * because they need a screen size, a camera and a canvas.
 */
#include "foundation/util/CommonUtil.h"

#include <set>

#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"

TEST(CommonUtil, RoundsCrystalsDownAtAHalf)
{
    // An exact half goes down, and anything above it goes up. Negative counts go down as well:
    // -0.2 becomes -1, although 0 is nearer.
    const struct { float count; int rounded; } cases[] = {{2.5f, 2}, {2.51f, 3}, {2, 2}, {-0.2f, -1}, {-1.9f, -2}};
    for (const auto& c : cases)
        EXPECT_EQ(CommonUtil::RoundCrystalCountToInt(c.count), c.rounded) << c.count;

    // 0.125 is exact in binary and therefore a true tie. Both results fit ties going to the even
    // digit: 12.5 to 12 and 13.5 to 14.
    EXPECT_EQ(CommonUtil::PrecisionRoundFloat(0.125f, 2), 0.12f);
    EXPECT_EQ(CommonUtil::PrecisionRoundFloat(0.135f, 2), 0.14f);
}

TEST(CommonUtil, WaitsLongerAfterEveryFailure)
{
    int failures = 0;
    // From the third failure on, the wait is a Fibonacci number plus the added 1: 1+1, 2+1, 3+1,
    // 5+1, up to 21+1 for the ninth. The first two failures give 1.
    for (int seconds : {1, 1, 2, 3, 4, 6, 9, 14, 22})
        EXPECT_EQ(CommonUtil::CalculateFibonacciWithAddValue(++failures, 1), seconds) << failures;
    // A Fibonacci number this far along exceeds every built-in integer, so the result must not
    // wrap round to a negative wait.
    EXPECT_GT(CommonUtil::CalculateFibonacciWithAddValue(100000, 1), 0);
}

TEST(CommonUtil, ConvertsBytes)
{
    const std::vector<uint8_t> bytes{10, 255};
    // Writing bytes puts dashes between them, while reading takes plain digits of either case.
    EXPECT_EQ(CommonUtil::ConvertByteArrayToHex(bytes), "0A-FF");
    EXPECT_EQ(CommonUtil::ConvertHexToByteArray("0aFF"), bytes);
    EXPECT_THROW(CommonUtil::ConvertHexToByteArray("0aF"), std::invalid_argument);
    // Four characters make an even length, so it is the blank that has to be refused here.
    EXPECT_THROW(CommonUtil::ConvertHexToByteArray("0 FF"), std::invalid_argument);
    EXPECT_EQ(CommonUtil::ConvertStringToHex("é", TextEncoding::UTF8), "C3A9");
    EXPECT_EQ(CommonUtil::ConvertHexToString("c3a9", TextEncoding::UTF8), "é");
    EXPECT_EQ(CommonUtil::ComputeSha256Hash("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(CommonUtil, ChangesTexts)
{
    // The first letter is two bytes long in UTF-8, so changing the first byte alone would not do.
    EXPECT_EQ(CommonUtil::UppercaseFirst("éclair au"), "Éclair au");
    EXPECT_EQ(CommonUtil::UppercaseEveryFirst("one two  three"), "One Two  Three");
    // A run of capitals stays together, and the break comes before the last one, which begins the
    // next word.
    EXPECT_EQ(CommonUtil::SplitCamelCase("SaveUIState"), "Save UI State");
    EXPECT_EQ(CommonUtil::GetTrackerTypeEnumValueFromString("Google"), TrackerTypes::Google);
    EXPECT_EQ(CommonUtil::GetTrackerTypeEnumValueFromString("google"), TrackerTypes::None);
    EXPECT_EQ(CommonUtil::GetMinigameNameFromMinigameType(MinigameTypes::Zivivar), "zazuzoz");
    EXPECT_EQ(CommonUtil::GetMinigameNameFromMinigameType(MinigameTypes::Solitaire), "");
}

TEST(CommonUtil, RandomStringsKeepToTheirAlphabet)
{
    EXPECT_EQ(CommonUtil::GenerateRandomString(0), "");
    const std::string text = CommonUtil::GenerateRandomString(5000);
    EXPECT_EQ(text.size(), 5000u);
    EXPECT_EQ(text.find('W'), std::string::npos);
    // With 5000 draws the chance of missing one of 64 equally likely characters is negligible, so
    // this does not fail by bad luck.
    EXPECT_EQ(std::set(text.begin(), text.end()).size(), 64u);
}

TEST(CommonUtil, ShufflesEveryOrderAlike)
{
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 6000; ++i)
    {
        std::vector<int> list{1, 2, 3};
        CommonUtil::ShuffleList(list);
        ++orders[list];
    }
    EXPECT_EQ(orders.size(), 6u);
    // Each of the six orders is expected 1000 times with a standard deviation of about 29, so 200
    // leaves ample room for chance and still catches a biased shuffle.
    for (const auto& [order, count] : orders)
        EXPECT_NEAR(count, 1000, 200);

    const auto some = CommonUtil::GetRandomElementsFromList(std::vector{1, 2, 3}, 2);
    EXPECT_EQ(some.size(), 2u);
    EXPECT_NE(some[0], some[1]);
    // Asking for more elements than there are gives the whole list, not an error.
    EXPECT_EQ(CommonUtil::GetRandomElementsFromList(std::vector{1, 2, 3}, 9).size(), 3u);
}

using CommonUtilScreenTest = UiFixture;

TEST_F(CommonUtilScreenTest, KnowsTheShapeOfTheScreen)
{
    // The longer side divided by the shorter decides: about 2.17 is ultra-wide whichever way the
    // screen is held, 1.78 is neither, and 1.33 is a tablet.
    const struct { Vector2 size; bool isUltraWide; bool isTablet; } cases[] = {
        {{900, 1950}, true, false},
        {{1950, 900}, true, false},
        {{1080, 1920}, false, false},
        {{900, 1200}, false, true},
    };
    for (const auto& c : cases)
    {
        Screen::SetNative(c.size, {{0, 0}, c.size});
        EXPECT_EQ(CommonUtil::IsUltraWide(), c.isUltraWide) << c.size.x;
        EXPECT_EQ(CommonUtil::IsTablet(), c.isTablet) << c.size.x;
        EXPECT_FLOAT_EQ(CommonUtil::AspectRatio(), c.size.x / c.size.y);
    }
}

TEST_F(CommonUtilScreenTest, FindsAWorldPlaceOnTheCanvas)
{
    const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
    // Off the origin, so that a conversion which forgets the camera's place gives wrong numbers.
    // The corner of the view lands at half of 1080 by 1920, and its centre at zero.
    camera->Object().SetPosition({10, 0});
    const auto canvas = Scenes::Root().AddChild("Canvas").Add<Canvas>();
    canvas->BoundCamera = camera;

    const Rect seen = camera->WorldRect();
    const Vector2 corner = CommonUtil::WorldPositionToCanvasPosition(canvas, seen.max, camera);
    EXPECT_NEAR(corner.x, 540, 0.1);
    EXPECT_NEAR(corner.y, 960, 0.1);
    EXPECT_EQ(CommonUtil::WorldPositionToCanvasPosition(canvas, seen.Centre()), Vector2());
}
