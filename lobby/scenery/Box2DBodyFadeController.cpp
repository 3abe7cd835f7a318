#include "lobby/scenery/Box2DBodyFadeController.h"

void Box2DBodyFadeController::StartFadeInSequence(const std::string& hashId)
{
    Fade(hashId, _fadeInSequence, _fadeInTweenAlpha, _fadeInTweenDuration, _fadeInTweenEase);
}

void Box2DBodyFadeController::StartFadeOutSequence(const std::string& hashId)
{
    Fade(hashId, _fadeOutSequence, _fadeOutTweenAlpha, _fadeOutTweenDuration, _fadeOutTweenEase);
}

void Box2DBodyFadeController::Fade(const std::string& hashId, Tween& running, float alpha, float seconds, const Ease& ease)
{
    const auto found = HashCodeBox2DBodyFadeDataDict.find(hashId);
    if (found == HashCodeBox2DBodyFadeDataDict.end())
        return;
    Sequence fade;
    for (const auto& sprite : found->second.SpriteRenderers)
        if (sprite)
            fade.Insert(0, FadeTo(sprite, alpha, seconds).SetEase(ease));
    running = fade.Start(this);
}
