#include "foundation/ui/widgets/CountdownUI.h"

#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

void CountdownUI::StartCountdown(std::function<int()> remainingSeconds, std::function<bool()> isOver, Callback<> onOver)
{
    StopCountdown();
    _remainingSeconds = std::move(remainingSeconds);
    _isOver = std::move(isOver);
    _onOver = std::move(onOver);
    ShowRemainingTime();
    _countdown = StartRoutine(CountDown());
}

void CountdownUI::StopCountdown()
{
    _countdown.Stop();
}

Routine CountdownUI::CountDown()
{
    const double now = Time::UnscaledNow();
    co_await RealSeconds(static_cast<float>(now - std::floor(now)));
    while (true)
    {
        ShowRemainingTime();
        if (_isOver())
            break;
        co_await RealSeconds(1);
    }
    // A copy: it may start the next countdown.
    const Callback<> onOver = _onOver;
    onOver();
}

void CountdownUI::ShowRemainingTime()
{
    const auto& time = *ControllerManager::Instance->TimeController;
    const int seconds = _remainingSeconds();
    for (const auto& text : _texts)
        text->SetText(CountsDays ? time.GetPrettyTimeText(seconds, true) : time.GetPrettyTimeTextAlternate(seconds, true));
}
