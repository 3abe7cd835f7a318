#pragma once
#include <string>
#include <vector>

#include "engine/scene/UiRect.h"
#include "engine/sound/AudioSource.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

enum class InformationTextTypes
{
    Error = 0,
    Warning = 1,
    Success = 2
};

// A short message that pops up over everything, rises a little and fades. A new one takes the place
// of the one on the screen. All messages so far refuse something, and sound like it.
class InformationTextController : public Component
{
public:
    // Heights are counted from the middle of the screen. A message that isn't time-independent rests
    // while the game is paused.
    void ShowInfoText(const std::string& infoText, InformationTextTypes infoTextType, float startPosY = -80,
                      float moveOffsetY = 30, bool isTimeIndependent = false);
    // What the player asked for can't be had. Also while the game is paused.
    void ShowErrorText(const std::string& infoText)
    {
        ShowInfoText(infoText, InformationTextTypes::Error, -80, 30, true);
    }
    void HideInfoText();

protected:
    void OnCreate() override;

private:
    void SetInfoText(const std::string& infoText);
    void SetInfoTextAlpha(float alpha);
    void SetInfoTextColorByInfoType(InformationTextTypes infoTextType);
    Sequence FadeInfoText(float alpha, float duration, Ease ease) const;

    Ref<AudioSource> _audioSource;
    Ref<UiRect> _informationTextParent;
    std::vector<Ref<Text>> _informationTexts; // the same words on top of each other, the front one first
    Sequence _informationTextSequence;
};
