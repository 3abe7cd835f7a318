#pragma once
#include <functional>
#include <vector>

#include "engine/ui/Text.h"

// Shows how long it takes until something ends, anew every second, also while the game is paused. It stands
// on an object that stays active.
class CountdownUI : public Component
{
public:
    // Set by the template.
    std::vector<Ref<Text>> _texts;
    bool CountsDays = false; // "3d 4h" above two days

    // What ends may begin anew as soon as someone has asked whether it is over: `isOver` is asked once a second.
    void StartCountdown(std::function<int()> remainingSeconds, std::function<bool()> isOver, Callback<> onOver);
    void StopCountdown();
    bool IsCounting() const { return _countdown.IsRunning(); }

private:
    Routine CountDown();
    void ShowRemainingTime();

    std::function<int()> _remainingSeconds;
    std::function<bool()> _isOver;
    Callback<> _onOver;
    RoutineHandle _countdown;
};
