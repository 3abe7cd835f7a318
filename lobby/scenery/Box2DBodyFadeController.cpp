#include "lobby/scenery/Box2DBodyFadeController.h"

void Box2DBodyFadeController::StartFadeInSequence(const std::string& hashId)
{
    _fadeInSequence = Fade(hashId, _fadeInTweenAlpha, _fadeInTweenDuration, _fadeInTweenEase);
}

void Box2DBodyFadeController::StartFadeOutSequence(const std::string& hashId)
{
    _fadeOutSequence = Fade(hashId, _fadeOutTweenAlpha, _fadeOutTweenDuration, _fadeOutTweenEase);
}

Tween Box2DBodyFadeController::Fade(const std::string& hashId, float alpha, float seconds, const Ease& ease)
{
    Sequence fade;
    if (const auto found = HashCodeBox2DBodyFadeDataDict.find(hashId); found != HashCodeBox2DBodyFadeDataDict.end())
        for (const auto& sprite : found->second.SpriteRenderers)
            if (sprite)
                fade.Insert(0, FadeTo(sprite, alpha, seconds).SetEase(ease));
    return fade.Start(this);
}
