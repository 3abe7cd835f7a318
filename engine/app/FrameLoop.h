#pragma once
#include "engine/core/Callback.h"

// What takes part in every frame besides the world and the tweens. Whoever starts the engine sets it.
struct FrameHooks
{
    Callback<> readInput;      // touches and keys of this frame, and the UI's share of them
    Callback<> layOut;         // when everything is in its place and started
    Callback<> draw;
    Callback<> cancelPointers; // the app goes away: fingers end where they are, as if lifted
};

// The order of a frame, and what happens when the app goes away and comes back.
class FrameLoop
{
public:
    // An empty world with its clocks at zero.
    static void Start(FrameHooks hooks);

    // One frame; nothing while the app is away.
    static void Run(double realSecondsSinceStart);
    static double SecondsUntilTimer(); // until time alone makes something happen; it may be infinite

    // The app is minimised, closed or told to end: no frames run until it comes back.
    static void EnterBackground();
    static void EnterForeground(double realSecondsSinceStart);

    // Something lies in front, a full-screen ad or another window; frames go on.
    static void LoseFocus();
    static void RegainFocus();
};
