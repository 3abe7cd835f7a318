/*
 * Checks the easing curves at a quarter, half and three quarters of the way, and that the named
 * ones hit both ends.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/tween/Ease.h"

TEST(Ease, FollowsItsCurve)
{
    // The values follow from the formulas: in cubic at 0.25 is 0.25 cubed, or 0.0156. An Ease
    // without a name gives 1 - (1 - t) squared, so 0.4375. With overshoot 4, out back at 0.5 is 1
    // + 0.25 * (5 * -0.5 + 4) = 1.375. A custom function is passed through without clamping.
    const struct { const char* name; Ease ease; float quarter; float half; float threeQuarters; } cases[] = {
        {"unnamed", Ease(), 0.4375f, 0.75f, 0.9375f},
        {"linear", Ease::Linear, 0.25f, 0.5f, 0.75f},
        {"in sine", Ease::InSine, 0.0761f, 0.2929f, 0.6173f},
        {"out sine", Ease::OutSine, 0.3827f, 0.7071f, 0.9239f},
        {"in-out sine", Ease::InOutSine, 0.1464f, 0.5f, 0.8536f},
        {"in-out quad", Ease::InOutQuad, 0.125f, 0.5f, 0.875f},
        {"in cubic", Ease::InCubic, 0.0156f, 0.125f, 0.4219f},
        {"out quart", Ease::OutQuart, 0.6836f, 0.9375f, 0.9961f},
        {"in-out quint", Ease::InOutQuint, 0.0156f, 0.5f, 0.9844f},
        {"in expo", Ease::InExpo, 0.0055f, 0.0313f, 0.1768f},
        {"out circ", Ease::OutCirc, 0.6614f, 0.8660f, 0.9682f},
        {"in back", Ease::InBack, -0.0641f, -0.0877f, 0.1826f},
        {"out back", Ease::OutBack, 0.8174f, 1.0877f, 1.0641f},
        {"in-out back", Ease::InOutBack, -0.0997f, 0.5f, 1.0997f},
        {"out back, given overshoot", {Ease::OutBack, 4}, 1.1406f, 1.375f, 1.1719f},
        {"custom", Ease([](float t) { return 10 * t; }), 2.5f, 5, 7.5f},
    };
    for (const auto& c : cases)
    {
        EXPECT_NEAR(c.ease(0.25f), c.quarter, 1e-4f) << c.name;
        EXPECT_NEAR(c.ease(0.5f), c.half, 1e-4f) << c.name;
        EXPECT_NEAR(c.ease(0.75f), c.threeQuarters, 1e-4f) << c.name;
    }
}

TEST(Ease, BeginsAndEndsExactly)
{
    // Relies on the kinds being numbered without gaps from Linear to InOutBack; one added after
    // the last would not be covered.
    for (int kind = Ease::Linear; kind <= Ease::InOutBack; ++kind)
    {
        const Ease ease(static_cast<Ease::Kind>(kind));
        // Exact on purpose: the plain formula of in expo, 2 to the power of 10 * (t - 1), would
        // give about 0.001 here.
        EXPECT_EQ(ease(0), 0) << kind;
        EXPECT_EQ(ease(1), 1) << kind;
    }
}
