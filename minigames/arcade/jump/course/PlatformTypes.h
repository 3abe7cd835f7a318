#pragma once

enum class PlatformTypes : int
{
    DefaultPlatform = 0,
    HorizontalMovingPlatform = 1,
    VerticalMovingPlatform = 2,
    BreakingPlatform = 3,
    MovingBreakingPlatform = 4,
    ExplodingPlatform = 5,
    DisappearingPlatform = 6
};

enum class PlatformItemTypes : int
{
    CoinPlatformItem = 0,
    CoilSpringPlatformItem = 1
};
