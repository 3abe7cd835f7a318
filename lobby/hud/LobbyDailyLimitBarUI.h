#pragma once
#include "economy/widgets/MenuDailyLimitBarUI.h"

// The day's crystals as in the menu, but the time until there are more takes the bar's place.
class LobbyDailyLimitBarUI : public MenuDailyLimitBarUI
{
public:
    // Set by the scene.
    Ref<SceneObject> _countdownTimerRectTransform;
    Ref<Text> _countdownTimerText;
    Ref<UiRect> _clockRectTransform;
    Vector2 _fourDigitTimeClockAnchoredPosition{-67, 0};
    Vector2 _sixDigitTimeClockAnchoredPosition{-98, 0};

    void ArrangeAppropriateUI() override
    {
        MenuDailyLimitBarUI::ArrangeAppropriateUI();
        SetProgressBarStatus(!_countdown->IsCounting());
        SetCountdownTimerStatus(_countdown->IsCounting());
    }
    void SetCountdownTimerStatus(bool status) { _countdownTimerRectTransform->SetActive(status); }

protected:
    void OnLateUpdate() override { UpdateClockPosition(); }

private:
    void UpdateClockPosition()
    {
        constexpr size_t lengthWithHours = 8;
        const bool hasHours = _countdownTimerText->GetText().size() == lengthWithHours;
        _clockRectTransform->SetAnchoredPosition(hasHours ? _sixDigitTimeClockAnchoredPosition
                                                          : _fourDigitTimeClockAnchoredPosition);
    }
};
