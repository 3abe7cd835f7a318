#pragma once
#include "engine/ui/Text.h"

// How many rewarded videos are left today. They aren't limited, so it says 0.
class RewardedVideoLimitUI : public Component
{
public:
    // Set by the template.
    Ref<UiRect> _contentRectTransform;
    Ref<Text> _remainingRewardedVideoLimitText;

    void OnRewardedVideoRemainingLimitChanged(int /*change*/) { _remainingRewardedVideoLimitText->SetText("0"); }

protected:
    void OnStart() override { _remainingRewardedVideoLimitText->SetText("0"); }
};
