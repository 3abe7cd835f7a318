#include "minigames/arcade/jump/course/PlatformPatterns.h"

#include <array>

#include "engine/core/Format.h"

namespace
{
float Growth(float score, const auto& from)
{
    const float step = from.YDistanceBetweenPlatformsIncreaserScore;
    return step > 0 ? score / step * from.YDistanceToIncrease : 0;
}

const char* ShortName(PlatformTypes type)
{
    static constexpr std::array names{"Default", "Horizontal", "Vertical", "Breaking", "MovingBreaking", "Exploding", "Disappearing"};
    return names.at(static_cast<std::size_t>(type));
}
} // namespace

PlatformPatterns::PlatformPatterns(MinigameJumpConfig config)
    : _config(std::move(config)), _startScore(_config.PlatformPatternGenerationStarterScore)
{
    if (!_config.PlatformPatternList.empty())
        _endScore = _startScore + Current().PatternDurationAsScore;
    Update(0);
}

void PlatformPatterns::Update(float score)
{
    if (!_config.PlatformPatternList.empty())
        BeginOrEnd(score);
    _yDistanceBetweenPlatforms =
        _config.DefaultYDistanceBetweenPlatforms + (_isRunning ? Growth(score, Current()) : Growth(score, _config));
}

void PlatformPatterns::BeginOrEnd(float score)
{
    if (_isRunning && score >= _endScore)
    {
        _isRunning = false;
        _startScore = _endScore + Current().NextPatternDistanceAsScore;
        _lastNumber = static_cast<int>(_index) + 1;
        _index = (_index + 1) % _config.PlatformPatternList.size();
        _endScore = _startScore + Current().PatternDurationAsScore;
    }
    if (!_isRunning && score >= _startScore)
        _isRunning = true;
}

std::string PlatformPatterns::Describe() const
{
    const int number = static_cast<int>(_index) + 1;
    if (!_isRunning)
        return "Trick Generation Status: <color=red>False</color>\n\n" +
               (_lastNumber > 0 ? Format("Trick {0} Ended\n\n", _lastNumber) : "") +
               Format("Next Trick: Trick {0}\nStart: {1}", number, _startScore);

    std::string text = "Trick Generation Status: <color=green>True</color>\n\n";
    text += Format("Trick {0} Started\n\nDuration: {1}\nNext Distance: {2}\n\n", number, Current().PatternDurationAsScore,
                   Current().NextPatternDistanceAsScore);
    text += Format("Start: {0}\nEnd: {1}\n\nPlatform Types:\n", _startScore, _endScore);
    for (const PlatformConfig& config : Current().PlatformConfigList)
        text += std::string(ShortName(config.PlatformType)) + "\n";
    return text;
}
