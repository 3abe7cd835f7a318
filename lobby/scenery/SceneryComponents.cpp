#include "lobby/scenery/SceneryComponents.h"

#include <cmath>
#include <numbers>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "foundation/util/CommonUtil.h"

void ClosestPoint2DAudioController::OnCreate()
{
    if (_audioSource)
        _initialAudioSourceVolume = _audioSource->Volume;
}

float ClosestPoint2DAudioController::CalculateAudioSourceVolume(float distance) const
{
    return Clamp01((distance - _maxDistance) / (_minDistance - _maxDistance)) * _initialAudioSourceVolume;
}

void ClosestPoint2DAudioController::OnUpdate()
{
    if (!_listenerTransform || !_audioSource)
        return;
    const Vector2 listener = _listenerTransform->Position().XY();
    _audioSource->Volume = CalculateAudioSourceVolume(Distance(listener, _audioSourceCollider->ClosestPoint(listener)));
}

Ref<AudioSource> SpriteVisibilityAudioController::GetRandomAudioSource() const
{
    return _audioSources.empty() ? nullptr : CommonUtil::GetRandomElementFromList(_audioSources);
}

void SpriteVisibilityAudioController::OnUpdate()
{
    const auto camera = Camera::Main();
    const bool wasVisible = _isVisible;
    _isVisible = camera && camera->WorldRect().Contains(Object().Position().XY());
    if (!_isVisible || wasVisible)
        return;
    if (const auto source = GetRandomAudioSource())
        source->Play();
}

void TargetIndicatorController::UpdateRotation()
{
    if (_targetTransform && _indicatorParent)
        _indicatorParent->SetAngles(CalculateNewRotation());
}

Vector3 TargetIndicatorController::CalculateNewRotation() const
{
    const Vector3 way = _targetTransform->Position() - _indicatorParent->Position();
    const float slope = std::atan2(way.y, std::abs(way.x)) * 180 / std::numbers::pi_v<float>;
    return {_indicatorParent->Angles().x, way.x < 0 ? 180.0f : 0.0f, slope};
}
