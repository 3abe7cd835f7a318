#pragma once
#include "engine/ui/Controls.h"

// Stands in for other people's full-screen ads: a picture with a close button and, when there is a reward
// to earn, a countdown to it. Like a real one it takes the focus from the game, which goes on behind it.
class TestAd : public Component
{
public:
    // Set by the template.
    Ref<SceneObject> _countdown;
    Ref<Text> _secondsText;
    Ref<Image> _ring;
    Ref<Image> _earnedSign;

    Callback<> OnRewardEarned;
    Callback<> OnClosed;

    // Above everything. A countdown of 0 seconds: there is no reward.
    static Ref<TestAd> Show(float rewardSeconds);

    void OnCloseButtonClicked();

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnAppFocus(bool hasFocus) override;

private:
    void ShowRemainingTime();

    float _rewardSeconds = 0;
    float _remainingSeconds = 0;
};
