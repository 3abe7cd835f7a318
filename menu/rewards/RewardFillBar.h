#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

// Unused: fills up towards a reward.
class RewardFillBar : public Component
{
public:
    // Set by the template.
    Ref<Image> _fillBarImage;

    void ActivateFillBar()
    {
        SetFillBarProgress(0);
        Object().SetActive(true);
    }
    void DeactivateFillBar() { Object().SetActive(false); }

    // Shares of the whole bar.
    void SetFillBarProgress(float progress) { _fillBarImage->SetFillAmount(progress); }
    void AddFillBarProgress(float progress) { SetFillBarProgress(_fillBarImage->FillAmount() + progress); }
    void FillWithEase(float progress, float duration, Ease ease, Callback<> onComplete)
    {
        FillTo(_fillBarImage, _fillBarImage->FillAmount() + progress, duration)
            .SetEase(ease)
            .OnComplete(std::move(onComplete))
            .Start(this);
    }
};
