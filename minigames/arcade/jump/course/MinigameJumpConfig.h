#pragma once
#include <vector>

#include "engine/data/Record.h"
#include "minigames/arcade/jump/course/PlatformTypes.h"

// Takes the place of the usual ranges for one kind, while a pattern runs.
struct PlatformConfig
{
    ::PlatformTypes PlatformType{};
    float MinMovingSpeed = 0;
    float MaxMovingSpeed = 0;
    float MinVerticalMovementDistance = 0;
    float MaxVerticalMovementDistance = 0;
    float MinExplosionTimerDuration = 0;
    float MaxExplosionTimerDuration = 0;

    RECORD_FIELDS(PlatformType, MinMovingSpeed, MaxMovingSpeed, MinVerticalMovementDistance,
                  MaxVerticalMovementDistance, MinExplosionTimerDuration, MaxExplosionTimerDuration)
};

// For a span of points only certain kinds of platforms come.
struct PlatformPattern
{
    float PatternDurationAsScore = 0;
    float NextPatternDistanceAsScore = 0;
    float YDistanceBetweenPlatformsIncreaserScore = 0;
    float YDistanceToIncrease = 0;
    std::vector<PlatformConfig> PlatformConfigList;

    RECORD_FIELDS(PatternDurationAsScore, NextPatternDistanceAsScore, YDistanceBetweenPlatformsIncreaserScore,
                  YDistanceToIncrease, PlatformConfigList)
};

// What the course is made from: assets/jump/course.json. Lengths are units of the world, times seconds.
struct MinigameJumpConfig
{
    // The score from which each kind comes.
    int BreakingPlatformControllerSpawnScore = 0;
    int HorizontalMovingPlatformControllerSpawnScore = 0;
    int VerticalMovingPlatformControllerSpawnScore = 0;
    int DisappearingPlatformControllerSpawnScore = 0;
    int MovingBreakingPlatformControllerSpawnScore = 0;
    int ExplodingPlatformControllerSpawnScore = 0;
    int CoilSpringPlatformItemControllerSpawnScore = 0;

    // Weights, but for the coin: its share of the platforms that can hold one.
    float DefaultPlatformControllerSpawnChance = 1;
    float BreakingPlatformControllerSpawnChance = 0;
    float HorizontalMovingPlatformControllerSpawnChance = 0;
    float VerticalMovingPlatformControllerSpawnChance = 0;
    float DisappearingPlatformControllerSpawnChance = 0;
    float MovingBreakingPlatformControllerSpawnChance = 0;
    float ExplodingPlatformControllerSpawnChance = 0;
    float CoinPlatformItemControllerSpawnChance = 0;

    float MinHorizontalMovingPlatformMovingSpeed = 0;
    float MaxHorizontalMovingPlatformMovingSpeed = 0;
    float MinVerticalMovingPlatformMovingSpeed = 0;
    float MaxVerticalMovingPlatformMovingSpeed = 0;
    float MinVerticalMovingPlatformMovementDistance = 0;
    float MaxVerticalMovingPlatformMovementDistance = 0;
    float MinMovingBreakingPlatformMovingSpeed = 0;
    float MaxMovingBreakingPlatformMovingSpeed = 0;
    float MinExplodingPlatformExplosionTimerDuration = 0;
    float MaxExplodingPlatformExplosionTimerDuration = 0;

    // So many platforms that can hold a thing until the next spring.
    int MinSelectedSpringPlatformNumber = 0;
    int MaxSelectedSpringPlatformNumber = 0;

    float MaxYDistanceBetweenPlatforms = 0;
    float DefaultYDistanceBetweenPlatforms = 0;
    float YDistanceBetweenPlatformsIncreaserScore = 0; // 0: no growth
    float YDistanceToIncrease = 0;

    float PlatformPatternGenerationStarterScore = 0;
    std::vector<PlatformPattern> PlatformPatternList;

    RECORD_FIELDS(BreakingPlatformControllerSpawnScore, HorizontalMovingPlatformControllerSpawnScore,
                  VerticalMovingPlatformControllerSpawnScore, DisappearingPlatformControllerSpawnScore,
                  MovingBreakingPlatformControllerSpawnScore, ExplodingPlatformControllerSpawnScore,
                  CoilSpringPlatformItemControllerSpawnScore, DefaultPlatformControllerSpawnChance,
                  BreakingPlatformControllerSpawnChance, HorizontalMovingPlatformControllerSpawnChance,
                  VerticalMovingPlatformControllerSpawnChance, DisappearingPlatformControllerSpawnChance,
                  MovingBreakingPlatformControllerSpawnChance, ExplodingPlatformControllerSpawnChance,
                  CoinPlatformItemControllerSpawnChance, MinHorizontalMovingPlatformMovingSpeed,
                  MaxHorizontalMovingPlatformMovingSpeed, MinVerticalMovingPlatformMovingSpeed,
                  MaxVerticalMovingPlatformMovingSpeed, MinVerticalMovingPlatformMovementDistance,
                  MaxVerticalMovingPlatformMovementDistance, MinMovingBreakingPlatformMovingSpeed,
                  MaxMovingBreakingPlatformMovingSpeed, MinExplodingPlatformExplosionTimerDuration,
                  MaxExplodingPlatformExplosionTimerDuration, MinSelectedSpringPlatformNumber,
                  MaxSelectedSpringPlatformNumber, MaxYDistanceBetweenPlatforms, DefaultYDistanceBetweenPlatforms,
                  YDistanceBetweenPlatformsIncreaserScore, YDistanceToIncrease, PlatformPatternGenerationStarterScore,
                  PlatformPatternList)
};
