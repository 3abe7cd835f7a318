#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "foundation/ui/kit/ProgressBar.h"

class DailyLimitController;
class NetworkController;
class TimeController;
class UserController;

// The day's crystals in the lobby: how many of them have been collected or, once it is all, how long until
// there are more.
class LobbyDailyLimitBarUI : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _progressBarRectTransform;
    Ref<Text> _progressBarText;
    Ref<ProgressBar> _progressBarSlider;
    Ref<SceneObject> _countdownTimerRectTransform;
    Ref<Text> _countdownTimerText;
    Ref<UiRect> _clockRectTransform;
    Vector2 _fourDigitTimeClockAnchoredPosition{-67, 0};
    Vector2 _sixDigitTimeClockAnchoredPosition{-98, 0};

    void ArrangeAppropriateUI();

protected:
    void OnStart() override;

private:
    void UpdateProgressBar();
    void UpdateDailyLimitCountdownText();
    void SetCountdownTimerText(const std::string& text);
    Routine CountDown();

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<DailyLimitController> _dailyLimitController;
    RoutineHandle _dailyLimitCountdownRoutine;
};
