#pragma once
#include <map>
#include <vector>

#include "engine/render/Visual.h"
#include "engine/tween/Tween.h"

// The pictures that belong to one body of the world, also those that clips move.
struct Box2DBodyFadeData
{
    std::vector<Ref<Visual>> SpriteRenderers;
};

// Unused: lets one see through a body, and back.
class Box2DBodyFadeController : public Component
{
public:
    // Set by the scene.
    std::map<std::string, Box2DBodyFadeData> HashCodeBox2DBodyFadeDataDict;
    float _fadeInTweenAlpha = 1;
    float _fadeOutTweenAlpha = 0.66f;
    float _fadeInTweenDuration = 0.2f;
    float _fadeOutTweenDuration = 0.2f;
    Ease _fadeInTweenEase = Ease::Linear;
    Ease _fadeOutTweenEase = Ease::Linear;

    void StartFadeInSequence(const std::string& hashId);
    void StartFadeOutSequence(const std::string& hashId);
    void StopFadeInSequence() { _fadeInSequence.Kill(); }
    void StopFadeOutSequence() { _fadeOutSequence.Kill(); }

private:
    void Fade(const std::string& hashId, Tween& running, float alpha, float seconds, const Ease& ease);

    Tween _fadeInSequence;
    Tween _fadeOutSequence;
};
