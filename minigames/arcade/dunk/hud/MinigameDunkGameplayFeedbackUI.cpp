/*
 * Praises a dunk with a flash over the screen and a random word that pops up and fades. PraiseDunk
 * first resets both, so a dunk during an earlier praise starts afresh instead of mixing two sets
 * of tweens. The flash and the word then run side by side, each as its own sequence that switches
 * its object off at the end.
 */
#include "minigames/arcade/dunk/hud/MinigameDunkGameplayFeedbackUI.h"

#include "engine/core/Random.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"

void MinigameDunkGameplayFeedbackUI::PraiseDunk()
{
    ResetGameplayFeedbackUI();
    StartFlashEffect();
    StartDunkFeedbackTextAnimation();
}

void MinigameDunkGameplayFeedbackUI::ResetGameplayFeedbackUI()
{
    // Killed before the objects are hidden, so that no old sequence goes on changing them or
    // switches them off in the middle of the next praise.
    _flash.Kill();
    _word.Kill();
    _flashEffectImage->Object().SetActive(false);
    _dunkFeedbackGroup->Object().SetActive(false);
}

void MinigameDunkGameplayFeedbackUI::StartFlashEffect()
{
    _flashEffectImage->Object().SetActive(true);
    _flashEffectImage->SetAlpha(0);
    // Up and down in half a second, after which the invisible image is switched off.
    _flash = Sequence()
                 .Append(FadeTo(Ref<Visual>(_flashEffectImage), 1, 0.25f).SetEase(Ease::Linear))
                 .Append(FadeTo(Ref<Visual>(_flashEffectImage), 0, 0.25f).SetEase(Ease::Linear))
                 .AppendCallback([this] { _flashEffectImage->Object().SetActive(false); })
                 .Start(this);
}

void MinigameDunkGameplayFeedbackUI::StartDunkFeedbackTextAnimation()
{
    // The label still holds the last word, so no other field has to remember it.
    _dunkFeedbackText->SetText(GetRandomDunkFeedback(_dunkFeedbackText->GetText()));
    _dunkFeedbackGroup->Object().SetActive(true);
    _dunkFeedbackGroup->Object().SetLocalScale(1);
    _dunkFeedbackGroup->Alpha = 0;
    const auto scaleTo = [this](float scale, float seconds)
    { return ScaleTo(_dunkFeedbackGroup, scale, seconds).SetEase(Ease::OutSine); };
    _word = Sequence()
                .Append(scaleTo(1.25f, 0.35f))
                .Append(scaleTo(0.8f, 0.15f))
                .Append(scaleTo(1.1f, 0.1f))
                .Append(scaleTo(1, 0.083f))
                .Append(FadeTo(_dunkFeedbackGroup, 0, 0.5f).SetEase(Ease::Linear))
                .Insert(0, FadeTo(_dunkFeedbackGroup, 1, 0.5f).SetEase(Ease::InSine))
                .AppendCallback([this] { _dunkFeedbackGroup->Object().SetActive(false); })
                .Start(this);
}

std::string MinigameDunkGameplayFeedbackUI::GetRandomDunkFeedback(const std::string& last)
{
    static const std::vector<std::string> words = {"Nice!",    "Cool!",      "Great!",    "Superb!",    "Awesome!",
                                                   "Amazing!", "Wonderful!", "Splendid!", "Marvelous!", "Good Job!"};
    std::string word = last;
    // Starting with the last word makes the loop draw at least once, and it draws again on a
    // repeat. It needs two different words in the list, or it would never end.
    while (word == last)
        word = words[Random::Range(0, static_cast<int>(words.size()))];
    return word;
}

Ref<MinigameDunkGameplayFeedbackUI> ui::DunkFeedback(const Area& screen)
{
    // On the screen itself and not on a part of it, so it stays active while the flash and the
    // word are switched off.
    const auto feedback = screen.Add<MinigameDunkGameplayFeedbackUI>();
    // A soft light: the ball can be followed through it.
    feedback->_flashEffectImage = screen.Image(Centre(2600, 3000), "effects/fx_glow");
    // At its largest, 1.25, the box measures 987.5 by 300.
    const Area word = screen.Box(At(0, -340, 790, 240), "Praise"); // it grows by a quarter
    word.Object().SetLocalAngles({0, 0, 5});
    feedback->_dunkFeedbackGroup = word.Add<UiGroup>();
    feedback->_dunkFeedbackText = word.Label(Fill(), TextStyle::Title, "", 168);
    feedback->_dunkFeedbackText->SetColor(Palette::Yellow);
    feedback->_dunkFeedbackText->IsWrapped = false;
    feedback->_dunkFeedbackText->IsAutoSized = true;
    // Last, as it hides both parts and so needs their references.
    feedback->ResetGameplayFeedbackUI();
    return feedback;
}
