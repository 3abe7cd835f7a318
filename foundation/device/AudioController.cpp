#include "foundation/device/AudioController.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Controls.h"

void AudioController::OnCreate()
{
    for (auto* source : {&_soundAudioSource, &_musicAudioSource, &_popAudioSource, &_diamondAudioSource,
                         &_starAudioSource, &_hammerAudioSource, &_sprayAudioSource, &_flameThrowerAudioSource,
                         &_waterCoolerAudioSource, &_sprayShakeAudioSource, &_piggyBankCollectAudioSource,
                         &_piggyBankDenySource, &_wheelOfFortuneIndicatorAudioSource})
        *source = Object().Add<AudioSource>();
    _sprayAudioSource->Clip = SprayAudioClip;
    _sprayShakeAudioSource->Clip = SprayShakeAudioClip;
    Clickable::AnyClicked().Subscribe(this, [this](const Clickable& clicked)
    {
        PlaySoundOneShot(clicked.ClickSound.value_or(ButtonAudioClip));
    });
}

void AudioController::PlaySoundOneShot(const AudioClip& clip)
{
    _soundAudioSource->PlayOneShot(clip);
}

void AudioController::PlaySound(const AudioClip& clip, bool isRepeating, float delay)
{
    StopSound();
    _soundAudioSource->Clip = clip;
    _soundAudioSource->IsLooping = isRepeating;
    _soundAudioSource->Play(delay);
}

void AudioController::StopSound()
{
    _soundAudioSource->Stop();
}

void AudioController::PlayMusic()
{
    if (!_musicAudioSource->IsPlaying())
        _musicAudioSource->Play();
}

void AudioController::StopMusic()
{
    _musicAudioSource->Stop();
}

void AudioController::StopSoundWithFade()
{
    FadeOut(_soundAudioSource);
}

void AudioController::StopMusicWithFade()
{
    FadeOut(_musicAudioSource);
}

void AudioController::FadeOut(Ref<AudioSource> source)
{
    VolumeTo(source, 0, 2).SetEase(Ease::OutQuad).Start(this);
}

void AudioController::PlayPopAudioClip()
{
    PlayWithRisingPitch(*_popAudioSource, PopAudioClip, 0.5, 0.01f, _lastPopTime);
}

void AudioController::ResetPopPitch()
{
    _lastPopTime = Never;
}

void AudioController::PlayDiamondCollectSound()
{
    PlayWithRisingPitch(*_diamondAudioSource, DiamondCollectAudioClip, 2, 0.01f, _lastDiamondCollectTime);
}

void AudioController::PlayPiggyBankCollectSound()
{
    PlayWithRisingPitch(*_piggyBankCollectAudioSource, PiggyBankCollectAudioClip, 0.5, 0.01f,
                        _lastPiggyBankCollectTime);
}

void AudioController::PlayPiggyBankDenySound()
{
    PlayWithRisingPitch(*_piggyBankDenySource, PiggyBankDenyAudioClip, 0.5, 0.02f, _lastPiggyBankDenyTime);
}

void AudioController::PlayWithRisingPitch(AudioSource& source, const AudioClip& clip, double window, float step,
                                          double& lastTime)
{
    const double now = Time::SinceStart();
    source.Pitch = now - lastTime < window ? source.Pitch + step : 1;
    lastTime = now;
    source.PlayOneShot(clip);
}

void AudioController::PlayStarCollectSound()
{
    _starAudioSource->PlayOneShot(StarCollectAudioClip);
    _starAudioSource->Pitch += 0.01f;
}

void AudioController::ResetStarCollectPitch()
{
    _starAudioSource->Pitch = 1;
}

void AudioController::PlayHammerHitSound()
{
    _hammerAudioSource->Pitch = Random::Range(1.0f, 1.02f);
    _hammerAudioSource->Volume = Random::Range(0.85f, 1.0f);
    _hammerAudioSource->PlayOneShot(HammerHitAudioClip);
}

void AudioController::PlayWheelOfFortuneIndicatorSound()
{
    _wheelOfFortuneIndicatorAudioSource->PlayOneShot(WheelOfFortuneIndicatorAudioClip);
}

void AudioController::PlaySpraySound() { _sprayAudioSource->Play(); }
void AudioController::StopSpraySound() { _sprayAudioSource->Stop(); }
void AudioController::PlayFlameThrowerSound() { _flameThrowerAudioSource->Play(); }
void AudioController::StopFlameThrowerSound() { _flameThrowerAudioSource->Stop(); }
void AudioController::PlayWaterCoolerSound() { _waterCoolerAudioSource->Play(); }
void AudioController::StopWaterCoolerSound() { _waterCoolerAudioSource->Stop(); }
void AudioController::PlaySprayShakeSound() { _sprayShakeAudioSource->Play(); }
void AudioController::StopSprayShakeSound() { _sprayShakeAudioSource->Stop(); }

void AudioController::SetAudioMuteStatus(bool mute)
{
    SoundSystem::SetVolume(mute ? 0 : 1);
}
