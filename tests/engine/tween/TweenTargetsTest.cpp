/*
 * Checks the ready-made tweens for position, scale, size and angle by running them in small or
 * half-second steps and reading the object back. The expected numbers follow from the parent's
 * transform, the direction of a turn or the length of a path. For curves and shakes, whose places
 * between are not fixed, the tests collect extremes over a hundred steps and compare them with
 * bounds.
 */
#include <algorithm>

#include "engine/scene/UiRect.h"
#include "tests/engine/tween/TweenFixture.h"

using TweenTargetsTest = TweenFixture;

// All seven run at once on two objects without ending one another, since no two change the same
// value.
TEST_F(TweenTargetsTest, MovesWhatItNames)
{
    SceneObject& panel = Scenes::Root().AddChild("panel");
    panel.SetPosition({10, 20});
    panel.SetLocalScale(2);
    card->SetParent(panel, false);
    const auto rectangle = panel.AddChild("rectangle").Add<UiRect>();

    MoveXTo(card, 30, 1).Start(player.Get());
    LocalMoveYTo(card, 7, 1).Start(player.Get());
    ScaleXTo(card, 3, 1).Start(player.Get());
    ScaleYTo(card, 4, 1).Start(player.Get());
    AnchoredMoveXTo(rectangle, 5, 1).Start(player.Get());
    AnchoredMoveYTo(rectangle, 6, 1).Start(player.Get());
    SizeTo(rectangle, {70, 80}, 1).Start(player.Get());
    Step(0.5f, 2);
    // MoveXTo aims at x 30 in the world. The panel stands at 10 and doubles its children, so the
    // local x is (30 - 10) / 2 = 10, while LocalMoveYTo puts its 7 there as it is.
    EXPECT_EQ(card->LocalPosition(), Vector3(10, 7));
    EXPECT_EQ(card->LocalScale(), Vector3(3, 4, 1));
    EXPECT_EQ(rectangle->AnchoredPosition(), Vector2(5, 6));
    EXPECT_EQ(rectangle->SizeDelta(), Vector2(70, 80));
    // The card has no UiRect, which already fails when the tween is built, before any Start.
    EXPECT_THROW(SizeTo(card, {1, 1}, 1), MissingReference);
}

// A turn to a single angle goes the shorter way by shifting its start by a full turn, so that it
// ends on the very number asked for: from 10 to 350 it runs from 370 down, over 360. From 360 to
// 90 it starts at 0. RotateBy and a target given as a vector are not shortened: 10 to 370 passes
// 190.
TEST_F(TweenTargetsTest, Turns)
{
    const struct { const char* name; float from; std::function<Tween()> build; float half; float end; } cases[] = {
        {"the shorter way", 10, [&] { return RotateTo(card, 350, 1); }, 360, 350},
        {"the shorter way from a full turn", 360, [&] { return RotateTo(card, 90, 1); }, 45, 90},
        {"by more than a turn", 10, [&] { return RotateBy(card, -720, 1); }, -350, -710},
        {"as given", 10, [&] { return RotateTo(card, Vector3(0, 0, 370), 1); }, 190, 370},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        card->SetLocalAngles({0, 0, c.from});
        c.build().SetEase(Ease::Linear).Start(player.Get());
        Step(0.5f);
        EXPECT_EQ(card->LocalAngles().z, c.half) << c.name;
        Step(0.5f);
        EXPECT_EQ(card->LocalAngles().z, c.end) << c.name;
    }
}

TEST_F(TweenTargetsTest, FollowsACurveAtAnEvenSpeed)
{
    const struct { const char* name; std::vector<Vector3> points; } cases[] = {
        {"from its place", {{100, 200}, {400, 0}}},
        {"its place is the first point", {{0, 0}, {100, 200}, {400, 0}}},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        MoveAlong(card, c.points, 1).SetEase(Ease::Linear).Start(player.Get());
        // Both minima begin above any distance that can occur here, so the first step replaces
        // them.
        float nearestToMiddle = 1000;
        float shortest = 1000;
        float longest = 0;
        for (int i = 0; i < 100; ++i)
        {
            const Vector3 before = card->Position();
            Step(0.01f);
            const float way = Distance(before, card->Position());
            shortest = std::min(shortest, way);
            longest = std::max(longest, way);
            nearestToMiddle = std::min(nearestToMiddle, Distance(card->Position(), {100, 200}));
        }
        EXPECT_EQ(card->Position(), Vector3(400, 0)) << c.name;
        // The way is at least 584 long, 224 to the middle point and 361 onwards, so a step covers
        // about 6. The point may fall between two steps, up to half a step away from the nearest
        // place seen, hence 4 and not 0.
        EXPECT_LT(nearestToMiddle, 4) << c.name;
        // Points of unequal distance would make the speed jump if each stretch took the same time.
        // The tenth leaves room for a curve that is measured in pieces.
        EXPECT_LT(longest, shortest * 1.1f) << c.name;
    }
}

TEST_F(TweenTargetsTest, ShakesAroundItsPlaceAndReturns)
{
    const struct { const char* name; std::function<Tween()> build; Vector3 widest; } cases[] = {
        {"shake", [&] { return ShakePosition(card, 1, {20, 10}); }, {20, 10}},
        {"shake on one axis", [&] { return ShakePosition(card, 1, {0, 10}, {.randomness = 0}); }, {0, 10}},
        {"punch", [&] { return PunchPosition(card, {20, 0}, 1); }, {20, 0}},
    };
    for (const auto& c : cases)
    {
        StartAnew();
        card->SetPosition({100, 100});
        c.build().Start(player.Get());
        Vector3 widest;
        for (int i = 0; i < 100; ++i)
        {
            Step(0.01f);
            const Vector3 away = card->Position() - Vector3(100, 100);
            // The axes are collected separately, so the two maxima may come from different steps.
            widest = {std::max(widest.x, std::fabs(away.x)), std::max(widest.y, std::fabs(away.y))};
        }
        EXPECT_EQ(card->Position(), Vector3(100, 100)) << c.name;
        EXPECT_LE(widest.x, c.widest.x) << c.name;
        EXPECT_LE(widest.y, c.widest.y) << c.name;
        // Without a lower bound a shake that never moves would pass. For {20, 10} it has to get
        // further than 22.4 / 3, about 7.5.
        EXPECT_GT(widest.Length(), c.widest.Length() / 3) << c.name;
    }
}
