#pragma once

enum class MinigameDunkPowerupTypes
{
    None,
    BigBall,
    SmallBall,
    ExpandedHoop,
    Teleporter,
    DoubleDunk
};

// How the sprites of a power-up end: of its item in the air, and of its sign.
inline constexpr const char* MinigameDunkPowerupSprites[] = {"",          "big_ball",   "small_ball",
                                                             "wide_hoop", "teleporter", "double_dunk"};
