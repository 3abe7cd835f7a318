#pragma once
#include "engine/sound/AudioSource.h"

// The game's shared sounds, and the switch that mutes everything.
// Unused: music, sounds that repeat, the clips without a name, and what plays them.
class AudioController : public Component
{
public:
    AudioClip ButtonAudioClip = "ui_click";
    AudioClip FailAudioClip;
    AudioClip WinAudioClip;
    AudioClip ComboRankFeedbackMinAudioClip;
    AudioClip ComboRankFeedbackMidAudioClip;
    AudioClip ComboRankFeedbackMaxAudioClip;
    AudioClip ObstacleHitAudioClip;
    AudioClip DiamondCollectAudioClip;
    AudioClip StarCollectAudioClip;
    AudioClip PopAudioClip;
    AudioClip ExplodeAudioClip;
    AudioClip BonusAudioClip;
    AudioClip HammerHitAudioClip = "toy_crack";
    AudioClip SprayAudioClip;
    AudioClip SprayShakeAudioClip;
    AudioClip SelectPairMatchItemAudioClip;
    AudioClip MergeSuccessAudioClip;
    AudioClip MergeFailAudioClip;
    AudioClip FreezeAudioClip;
    AudioClip PackRewardOpenAudioClip;
    AudioClip PiggyBankCollectAudioClip;
    AudioClip PiggyBankDenyAudioClip;
    AudioClip WheelOfFortuneIndicatorAudioClip;
    AudioClip EventCrystalRushItemCollectClip;

    // Buttons and switches need no call: each click of them is heard.
    void PlayClick() { PlaySoundOneShot(ButtonAudioClip); }

    void PlaySoundOneShot(const AudioClip& clip); // beside whatever plays
    void PlaySound(const AudioClip& clip, bool isRepeating, float delay); // instead of the last one
    void StopSound();
    void PlayMusic();
    void StopMusic();
    // They play on at volume 0, and it stays there.
    void StopSoundWithFade();
    void StopMusicWithFade();

    // Their pitch rises while they follow each other quickly.
    void PlayPopAudioClip();
    void ResetPopPitch();
    void PlayDiamondCollectSound();
    void PlayPiggyBankCollectSound();
    void PlayPiggyBankDenySound();
    void PlayStarCollectSound(); // rises until it is reset
    void ResetStarCollectPitch();

    void PlayHammerHitSound(); // never quite the same
    void PlayWheelOfFortuneIndicatorSound();
    void PlaySpraySound();
    void StopSpraySound();
    void PlayFlameThrowerSound();
    void StopFlameThrowerSound();
    void PlayWaterCoolerSound();
    void StopWaterCoolerSound();
    void PlaySprayShakeSound();
    void StopSprayShakeSound();

    void SetAudioMuteStatus(bool mute);

protected:
    void OnCreate() override;

private:
    static constexpr double Never = -1000;

    void PlayWithRisingPitch(AudioSource& source, const AudioClip& clip, double window, float step, double& lastTime);
    void FadeOut(Ref<AudioSource> source);

    Ref<AudioSource> _soundAudioSource;
    Ref<AudioSource> _musicAudioSource;
    Ref<AudioSource> _popAudioSource;
    Ref<AudioSource> _diamondAudioSource;
    Ref<AudioSource> _starAudioSource;
    Ref<AudioSource> _hammerAudioSource;
    Ref<AudioSource> _sprayAudioSource;
    Ref<AudioSource> _flameThrowerAudioSource;
    Ref<AudioSource> _waterCoolerAudioSource;
    Ref<AudioSource> _sprayShakeAudioSource;
    Ref<AudioSource> _piggyBankCollectAudioSource;
    Ref<AudioSource> _piggyBankDenySource;
    Ref<AudioSource> _wheelOfFortuneIndicatorAudioSource;

    // Real seconds since the app started.
    double _lastPopTime = Never;
    double _lastDiamondCollectTime = Never;
    double _lastPiggyBankCollectTime = Never;
    double _lastPiggyBankDenyTime = Never;
};
