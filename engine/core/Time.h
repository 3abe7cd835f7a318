#pragma once
#include <cstdint>

// The engine's clocks. A frame's delta, scaled or not, is at most 0.33 s; only SinceStart and the
// device clock count the time the app spends away.
class Time
{
public:
    static constexpr float LongestFrame = 0.33f;
    static constexpr float FixedStep = 0.02f;

    static float Delta();         // of this frame, scaled
    static float UnscaledDelta(); // of this frame
    static float LongerDelta();   // of this frame or the last, unscaled
    static double Now();          // sum of the scaled deltas
    static double UnscaledNow();  // sum of the unscaled deltas
    static double SinceStart();   // real seconds since the engine started
    static int64_t Frame();
    static bool AreFramesLong() { return LongerDelta() > 0.018f; } // a finger may have gone far meanwhile, unseen
    static bool HasRested(); // nothing moved before this frame: how long it took to come says nothing of the device

    static float Scale();
    static void SetScale(float scale);

    // For the frame loop.
    static void Reset();
    static void BeginFrame(double realSecondsSinceStart);
    static void ComeBack(double realSecondsSinceStart); // the time away is no part of the next frame
    static void LeaveOutThisFrame();                    // nor is the time that this one takes
    static void SetHasRested(bool hasRested);
};

// The device's clock and time zone. Tests and the command line can replace both.
class DeviceClock
{
public:
    static double UtcSeconds(); // since 1970-01-01
    static int UtcOffsetSeconds() { return UtcOffsetSecondsAt(UtcSeconds()); }
    static int UtcOffsetSecondsAt(double utcSeconds); // summer time comes and goes

    static void Set(double utcSeconds); // stands still until it is set again or advanced
    static void Advance(double seconds);
    static void SetUtcOffset(int seconds);
    static void UseSystem();
};
