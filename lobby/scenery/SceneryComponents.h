#pragma once
#include <vector>

#include "engine/clips/ClipPlayer.h"
#include "engine/input/Collider.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/sound/AudioSource.h"

// A sound that grows as the listener comes near a shape.
class ClosestPoint2DAudioController : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _listenerTransform;
    Ref<AudioSource> _audioSource;
    Ref<Collider> _audioSourceCollider;
    float _minDistance = 2;  // as loud as it gets
    float _maxDistance = 10; // silent from here on

    float CalculateAudioSourceVolume(float distance) const;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float _initialAudioSourceVolume = 0;
};

// Plays one of its sounds when its picture comes into view.
class SpriteVisibilityAudioController : public Component
{
public:
    // Set by the scene.
    std::vector<Ref<AudioSource>> _audioSources;

    Ref<AudioSource> GetRandomAudioSource() const;

protected:
    void OnUpdate() override;

private:
    bool _isVisible = false;
};

// Unused: points at a target.
class TargetIndicatorController : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _indicatorParent;

    void SetTargetTransform(Ref<SceneObject> targetTransform) { _targetTransform = targetTransform; }
    void UpdateRotation();
    Vector3 CalculateNewRotation() const; // degrees; the picture points to the right, and is never upside down

protected:
    void OnUpdate() override { UpdateRotation(); }

private:
    Ref<SceneObject> _targetTransform;
};

// Unused: the parts of a flying saucer.
class UfoItem : public Component
{
public:
    Ref<ClipPlayer> UfoAnimator;
    Ref<SceneObject> CollectTransform;
    Ref<SceneObject> CollectItemsParentTransform;
    Ref<ParticleEffect> LightParticleSystem;
    Ref<ParticleEffect> BeamUpParticleSystem;
};
