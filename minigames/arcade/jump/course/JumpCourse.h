#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "engine/core/Rect.h"
#include "minigames/arcade/jump/course/PlatformPatterns.h"

// A platform as the course wants it. Its place is the middle of its upper edge.
struct PlannedPlatform
{
    int Number = 0; // by which the course knows it
    PlatformTypes Type{};
    Vector2 Place;

    // Back and forth between two points, if it has a speed.
    float MovingSpeed = 0;
    Vector2 FirstPoint;
    Vector2 SecondPoint;
    bool StartsWithFirstPoint = false;

    float ExplosionTimerDuration = 0;
    std::optional<PlatformItemTypes> Item;
    Vector2 ItemOffset;

    float Top() const { return Type == PlatformTypes::VerticalMovingPlatform ? FirstPoint.y : Place.y; }
    bool IsBreaking() const { return Type == PlatformTypes::BreakingPlatform || Type == PlatformTypes::MovingBreakingPlatform; }
    bool Vanishes() const { return Type == PlatformTypes::ExplodingPlatform || Type == PlatformTypes::DisappearingPlatform; }
};

// Invents the way up, platform by platform, so that each can be reached from one that stays.
class JumpCourse
{
public:
    static constexpr float FirstPlatformSpawnPositionYOffset = 1; // above the screen's lower edge

    JumpCourse(MinigameJumpConfig config, std::function<float()> random);

    void PrepareStarterSpawnPositions(const Rect& view);
    bool IsAnySpaceAvailableForLevelGeneration(const Rect& view) const { return _spawnPosition.y <= view.max.y + 1; }
    PlannedPlatform Spawn(int score, const Rect& view);
    void Remove(int number); // it has fallen below the screen, or is no more

    const PlatformPatterns& Patterns() const { return _patterns; }
    float HighestReachableY() const; // from the platforms that stay

private:
    using Types = std::vector<PlatformTypes>;

    void UnlockPlatforms(int score);
    Types SpawnReadyPlatforms() const;
    PlatformTypes ChooseType() const;
    PlatformTypes DrawByWeight(const Types& ready) const;
    PlatformConfig RangesOf(PlatformTypes type) const;

    void MoveSideways(PlannedPlatform& platform, const Rect& view) const;
    void MoveUpAndDown(PlannedPlatform& platform, float distance);
    void AddItem(PlannedPlatform& platform, int score);
    void ChooseSpringPlatform();
    void UpdateSpawnPosition(const Rect& view);

    float Between(float from, float to) const { return from + (to - from) * _random(); }
    float AnyX(const Rect& view) const;

    MinigameJumpConfig _config;
    std::function<float()> _random; // 0 to 1
    PlatformPatterns _patterns;
    float _jumpHeight;

    std::vector<PlannedPlatform> _platforms; // oldest first
    Types _unlocked;
    int _lastNumber = 0;
    PlatformTypes _lastJumpableType{};
    float _firstY = 0;
    Vector2 _spawnPosition;
    float _yOffsetBetweenPlatforms;
    bool _lastStartedUpward = false;
    int _platformsSinceSpring = 0; // that can hold one
    int _selectedSpringPlatformNumber = 0;
};
