#include "minigames/arcade/jump/course/JumpCourse.h"

#include <algorithm>
#include <array>

using enum PlatformTypes;

namespace
{
constexpr float NormalJumpHeight = 12.5f;
constexpr float ScreenEdgeXOffset = 2.4f;
constexpr float MinYOffsetForSpawningBreakingPlatforms = 7;
constexpr float MinYOffsetBetweenPlatforms = 1.15f;
constexpr float MinYOffsetAboveItems = 2.25f;
constexpr float MinYOffsetBetweenPetAndPlatform = 2;
// A pet that hops in step with a lift would miss its best moment every time. So it has more than one hop's time:
constexpr float TimeAtTop = 1;       // to go on from it, this far below its highest point,
constexpr float TimeAtBottom = 0.5f; // and to get on, as it comes at least so far down.
constexpr float FarthestSpringFromMiddle = 1.2f;

template <class T>
bool Contains(const std::vector<T>& all, T one)
{
    return std::find(all.begin(), all.end(), one) != all.end();
}
} // namespace

JumpCourse::JumpCourse(MinigameJumpConfig config, std::function<float()> random)
    : _config(std::move(config)), _random(std::move(random)), _patterns(_config),
      _jumpHeight(std::min(NormalJumpHeight, _config.MaxYDistanceBetweenPlatforms)),
      _yOffsetBetweenPlatforms(MinYOffsetBetweenPlatforms)
{
    ChooseSpringPlatform();
}

void JumpCourse::PrepareStarterSpawnPositions(const Rect& view)
{
    _spawnPosition = {0, view.min.y + FirstPlatformSpawnPositionYOffset};
    _firstY = _spawnPosition.y;
}

PlannedPlatform JumpCourse::Spawn(int score, const Rect& view)
{
    _patterns.Update(static_cast<float>(score));
    UnlockPlatforms(score);
    PlannedPlatform platform;
    platform.Number = ++_lastNumber;
    platform.Type = ChooseType();
    platform.Place = _spawnPosition;

    const PlatformConfig ranges = RangesOf(platform.Type);
    platform.MovingSpeed = Between(ranges.MinMovingSpeed, ranges.MaxMovingSpeed);
    if (platform.Type == HorizontalMovingPlatform || platform.Type == MovingBreakingPlatform)
        MoveSideways(platform, view);
    if (platform.Type == VerticalMovingPlatform)
        MoveUpAndDown(platform, Between(ranges.MinVerticalMovementDistance, ranges.MaxVerticalMovementDistance));
    if (platform.Type == ExplodingPlatform)
        platform.ExplosionTimerDuration = Between(ranges.MinExplosionTimerDuration, ranges.MaxExplosionTimerDuration);
    if (platform.Type == DefaultPlatform || platform.Type == HorizontalMovingPlatform)
        AddItem(platform, score);

    if (!platform.IsBreaking())
        _lastJumpableType = platform.Type;
    _platforms.push_back(platform);
    UpdateSpawnPosition(view);
    return platform;
}

void JumpCourse::Remove(int number)
{
    const auto platform = std::find_if(_platforms.begin(), _platforms.end(), [number](const auto& one) { return one.Number == number; });
    if (platform == _platforms.end())
        return;
    if (platform->Item == PlatformItemTypes::CoilSpringPlatformItem)
        ChooseSpringPlatform();
    _platforms.erase(platform);
}

// What vanishes carries nobody on: once it has gone, nothing else would be in reach.
float JumpCourse::HighestReachableY() const
{
    float highest = -1000;
    for (const PlannedPlatform& platform : _platforms)
    {
        const bool isLift = platform.Type == VerticalMovingPlatform;
        if (!platform.IsBreaking() && !platform.Vanishes())
            highest = std::max(highest, platform.Top() + _jumpHeight - MinYOffsetBetweenPlatforms - (isLift ? TimeAtTop : 0));
    }
    return highest;
}

// Which kind comes next.

void JumpCourse::UnlockPlatforms(int score)
{
    if (const PlatformPattern* pattern = _patterns.Running())
    {
        _unlocked.clear();
        for (const PlatformConfig& config : pattern->PlatformConfigList)
            if (!Contains(_unlocked, config.PlatformType))
                _unlocked.push_back(config.PlatformType);
        return;
    }
    const std::pair<PlatformTypes, int> spawnScores[] = {
        {DefaultPlatform, 0},
        {BreakingPlatform, _config.BreakingPlatformControllerSpawnScore},
        {HorizontalMovingPlatform, _config.HorizontalMovingPlatformControllerSpawnScore},
        {VerticalMovingPlatform, _config.VerticalMovingPlatformControllerSpawnScore},
        {MovingBreakingPlatform, _config.MovingBreakingPlatformControllerSpawnScore},
        {ExplodingPlatform, _config.ExplodingPlatformControllerSpawnScore},
        {DisappearingPlatform, _config.DisappearingPlatformControllerSpawnScore},
    };
    for (const auto& [type, spawnScore] : spawnScores)
        if (score >= spawnScore && !Contains(_unlocked, type))
            _unlocked.push_back(type);
}

JumpCourse::Types JumpCourse::SpawnReadyPlatforms() const
{
    Types ready = _unlocked;
    const auto remove = [&ready](std::initializer_list<PlatformTypes> types)
    {
        for (const PlatformTypes type : types)
            std::erase(ready, type);
    };

    if (_spawnPosition.y < _firstY + MinYOffsetForSpawningBreakingPlatforms)
        remove({BreakingPlatform, MovingBreakingPlatform});
    // The last step within reach has to stay.
    if (_spawnPosition.y >= HighestReachableY() - MinYOffsetBetweenPetAndPlatform)
        remove({ExplodingPlatform, DisappearingPlatform, BreakingPlatform, MovingBreakingPlatform});
    if (_platforms.back().Type == VerticalMovingPlatform)
    {
        remove({BreakingPlatform, MovingBreakingPlatform});
        if (!_patterns.Running())
            remove({ExplodingPlatform});
    }
    const bool doesLastVanish = _lastJumpableType == ExplodingPlatform || _lastJumpableType == DisappearingPlatform;
    if (doesLastVanish && !_patterns.Running())
        remove({VerticalMovingPlatform});
    if (ready.empty())
        ready.push_back(DefaultPlatform);
    return ready;
}

PlatformTypes JumpCourse::ChooseType() const
{
    if (_platforms.empty())
        return DefaultPlatform;
    const Types ready = SpawnReadyPlatforms();
    if (!_patterns.Running())
        return DrawByWeight(ready);
    const auto index = static_cast<std::size_t>(_random() * static_cast<float>(ready.size()));
    return ready[std::min(index, ready.size() - 1)];
}

PlatformTypes JumpCourse::DrawByWeight(const Types& ready) const
{
    std::array<std::pair<float, PlatformTypes>, 7> weights{{
        {_config.BreakingPlatformControllerSpawnChance, BreakingPlatform},
        {_config.MovingBreakingPlatformControllerSpawnChance, MovingBreakingPlatform},
        {_config.HorizontalMovingPlatformControllerSpawnChance, HorizontalMovingPlatform},
        {_config.VerticalMovingPlatformControllerSpawnChance, VerticalMovingPlatform},
        {_config.ExplodingPlatformControllerSpawnChance, ExplodingPlatform},
        {_config.DisappearingPlatformControllerSpawnChance, DisappearingPlatform},
        {_config.DefaultPlatformControllerSpawnChance, DefaultPlatform},
    }};
    std::stable_sort(weights.begin(), weights.end(), [](const auto& a, const auto& b) { return a.first < b.first; });

    float total = 0;
    for (const auto& [weight, type] : weights)
        total += weight;
    float rest = _random() * total;
    for (const auto& [weight, type] : weights)
    {
        if (weight > rest)
            return Contains(ready, type) ? type : DefaultPlatform;
        rest -= weight;
    }
    return DefaultPlatform;
}

PlatformConfig JumpCourse::RangesOf(PlatformTypes type) const
{
    if (const PlatformPattern* pattern = _patterns.Running())
        for (const PlatformConfig& config : pattern->PlatformConfigList)
            if (config.PlatformType == type)
                return config;

    PlatformConfig ranges;
    ranges.MinVerticalMovementDistance = _config.MinVerticalMovingPlatformMovementDistance;
    ranges.MaxVerticalMovementDistance = _config.MaxVerticalMovingPlatformMovementDistance;
    ranges.MinExplosionTimerDuration = _config.MinExplodingPlatformExplosionTimerDuration;
    ranges.MaxExplosionTimerDuration = _config.MaxExplodingPlatformExplosionTimerDuration;
    const auto setSpeed = [&ranges](float from, float to) { ranges.MinMovingSpeed = from, ranges.MaxMovingSpeed = to; };
    if (type == HorizontalMovingPlatform)
        setSpeed(_config.MinHorizontalMovingPlatformMovingSpeed, _config.MaxHorizontalMovingPlatformMovingSpeed);
    if (type == VerticalMovingPlatform)
        setSpeed(_config.MinVerticalMovingPlatformMovingSpeed, _config.MaxVerticalMovingPlatformMovingSpeed);
    if (type == MovingBreakingPlatform)
        setSpeed(_config.MinMovingBreakingPlatformMovingSpeed, _config.MaxMovingBreakingPlatformMovingSpeed);
    return ranges;
}

// How it moves, and what it carries.

void JumpCourse::MoveSideways(PlannedPlatform& platform, const Rect& view) const
{
    platform.FirstPoint = {view.min.x + ScreenEdgeXOffset, platform.Place.y};
    platform.SecondPoint = {view.max.x - ScreenEdgeXOffset, platform.Place.y};
    platform.StartsWithFirstPoint = _random() <= 0.5f;
}

void JumpCourse::MoveUpAndDown(PlannedPlatform& platform, float distance)
{
    float topBelow = 0;
    for (const PlannedPlatform& other : _platforms)
        topBelow = std::max(topBelow, other.Top());
    const float room = platform.Place.y - topBelow - _yOffsetBetweenPlatforms - 0.5f;

    platform.FirstPoint = platform.Place + Vector2{0, distance};
    platform.SecondPoint = platform.Place - Vector2{0, std::min(distance, std::max(room, TimeAtBottom))};
    _lastStartedUpward = !_lastStartedUpward;
    platform.StartsWithFirstPoint = _lastStartedUpward;
}

void JumpCourse::AddItem(PlannedPlatform& platform, int score)
{
    const bool areSpringsUnlocked = score >= _config.CoilSpringPlatformItemControllerSpawnScore;
    const bool hasCoin = _random() <= _config.CoinPlatformItemControllerSpawnChance;
    if (areSpringsUnlocked && ++_platformsSinceSpring == _selectedSpringPlatformNumber)
    {
        platform.Item = PlatformItemTypes::CoilSpringPlatformItem;
        platform.ItemOffset = {Between(-FarthestSpringFromMiddle, FarthestSpringFromMiddle), 0.8f};
    }
    else if (hasCoin)
    {
        platform.Item = PlatformItemTypes::CoinPlatformItem;
        platform.ItemOffset = {0, 1};
    }
    _yOffsetBetweenPlatforms = platform.Item ? MinYOffsetAboveItems : MinYOffsetBetweenPlatforms;
}

void JumpCourse::ChooseSpringPlatform()
{
    _platformsSinceSpring = 0;
    const int from = _config.MinSelectedSpringPlatformNumber;
    const int count = _config.MaxSelectedSpringPlatformNumber - from + 1;
    _selectedSpringPlatformNumber = from + std::min(static_cast<int>(_random() * static_cast<float>(count)), count - 1);
}

// Where the next one stands.

void JumpCourse::UpdateSpawnPosition(const Rect& view)
{
    const float wanted = _platforms.back().Top() + _yOffsetBetweenPlatforms + _patterns.YDistanceBetweenPlatforms();
    _spawnPosition = {AnyX(view), std::min(wanted, HighestReachableY())};
}

float JumpCourse::AnyX(const Rect& view) const
{
    return Between(view.min.x + ScreenEdgeXOffset, view.max.x - ScreenEdgeXOffset);
}
