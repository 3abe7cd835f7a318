#pragma once
#include "engine/scene/Component.h"
#include "engine/sound/SoundSystem.h"
#include "engine/tween/Tween.h"

// Plays sounds. Volume and pitch may change meanwhile.
//
// Sounds keep to the engine's unscaled clock: they go on at time scale 0 and rest while the app is
// away. So a test needs no speaker to ask what is playing.
class AudioSource : public Component
{
public:
    AudioClip Clip;
    float Volume = 1;
    float Pitch = 1;
    bool IsLooping = false;

    // The clip from its beginning. It counts as playing while it waits for the delay.
    void Play(float delay = 0);
    void Stop(); // also ends with the source, or when that is disabled
    bool IsPlaying() const { return _isPlaying; }

    // Beside whatever plays, at the pitch of this moment. It rings out by itself.
    void PlayOneShot(const AudioClip& clip, float volume = 1);

protected:
    void OnUpdate() override;
    void OnDisable() override;
    void OnAppPause(bool isPaused) override;

private:
    bool _isPlaying = false;
    float _delay = 0;
    float _position = 0; // in the clip, in seconds at pitch 1
    SoundSystem::Voice _voice = 0;
};

Tween VolumeTo(Ref<AudioSource> source, float volume, float seconds);
