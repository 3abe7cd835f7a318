#include "engine/sound/AudioSource.h"

#include "engine/core/Time.h"

void AudioSource::Play(float delay)
{
    Stop();
    if (!IsActiveAndEnabled() || SoundSystem::Seconds(Clip) <= 0)
        return;

    _isPlaying = true;
    _delay = delay;
    _position = 0;
    if (delay <= 0)
        _voice = SoundSystem::StartVoice(Clip, Volume, Pitch, IsLooping);
}

void AudioSource::Stop()
{
    SoundSystem::StopVoice(_voice);
    _voice = 0;
    _isPlaying = false;
}

void AudioSource::PlayOneShot(const AudioClip& clip, float volume)
{
    SoundSystem::StartVoice(clip, volume * Volume, Pitch, false);
}

void AudioSource::OnUpdate()
{
    if (!_isPlaying)
        return;

    if (_delay > 0)
    {
        _delay -= Time::UnscaledDelta();
        if (_delay <= 0)
            _voice = SoundSystem::StartVoice(Clip, Volume, Pitch, IsLooping);
        return;
    }

    SoundSystem::ChangeVoice(_voice, Volume, Pitch, IsLooping);
    _position += Time::UnscaledDelta() * Pitch;
    if (_position < SoundSystem::Seconds(Clip))
        return;
    if (IsLooping)
        _position = 0;
    else
        _isPlaying = false; // the speaker is a little behind, and rings out by itself
}

void AudioSource::OnDisable()
{
    Stop();
}

void AudioSource::OnAppPause(bool isPaused)
{
    SoundSystem::SetPaused(isPaused);
}

Tween VolumeTo(Ref<AudioSource> source, float volume, float seconds)
{
    const auto get = [source] { return source->Volume; };
    const auto set = [source](float value) { source->Volume = value; };
    return TweenValue<float>(source.Get(), get, set, volume, seconds).SetChanges(Changes::Volume);
}
