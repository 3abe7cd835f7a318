#pragma once
#include <string>

#include "minigames/arcade/jump/course/MinigameJumpConfig.h"

// Knows by the score which pattern runs, and how far apart platforms stand by now.
class PlatformPatterns
{
public:
    explicit PlatformPatterns(MinigameJumpConfig config);

    void Update(float score);
    const PlatformPattern* Running() const { return _isRunning ? &Current() : nullptr; }
    float YDistanceBetweenPlatforms() const { return _yDistanceBetweenPlatforms; }

    std::string Describe() const; // for developers, with colours

private:
    const PlatformPattern& Current() const { return _config.PlatformPatternList[_index]; }
    void BeginOrEnd(float score);

    MinigameJumpConfig _config;
    std::size_t _index = 0;
    int _lastNumber = 0; // of the pattern that has ended last; 0: none has
    bool _isRunning = false;
    float _startScore = 0; // of the current pattern, or the next one
    float _endScore = 0;
    float _yDistanceBetweenPlatforms = 0;
};
