#pragma once
#include "minigames/zuzariro/rules/Hints.h"

// Shows the hints of a resting board in turn, each after three seconds: the piece to move nudges towards its goal, and
// its match glows.
class MinigameSwapHintController
{
public:
    void Restart(const std::vector<MinigameSwapHintData>& hints) { _hints = hints, _seconds = 0; }
    void Stop() { _hints.clear(); }
    void Advance(float seconds) { _seconds += seconds; }

    Vector2 NudgeOf(Cell cell) const; // in the board's units
    float HighlightOf(Cell cell) const; // 0 to 1

private:
    const MinigameSwapHintData* Shown() const;
    float StepInBlock() const; // 0 to 4: out, back, out, back; at rest 0

    std::vector<MinigameSwapHintData> _hints;
    float _seconds = 0;
};
