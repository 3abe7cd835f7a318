#pragma once
#include "engine/canvas/UiGroup.h"
#include "foundation/ui/kit/Area.h"

// A flash and a word of praise for every dunk.
class MinigameDunkGameplayFeedbackUI : public Component
{
public:
    // Set by the scene.
    Ref<Image> _flashEffectImage;
    Ref<Text> _dunkFeedbackText;
    Ref<UiGroup> _dunkFeedbackGroup; // of the text

    void PraiseDunk(); // what is still to be seen of the last one ends
    void ResetGameplayFeedbackUI();

private:
    void StartFlashEffect();
    void StartDunkFeedbackTextAnimation();
    static std::string GetRandomDunkFeedback(const std::string& last);

    Tween _flash;
    Tween _word;
};

namespace ui
{
Ref<MinigameDunkGameplayFeedbackUI> DunkFeedback(const Area& screen);
} // namespace ui
