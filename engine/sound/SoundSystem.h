#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Event.h"

// The name of a WAV file in assets/sounds, without its extension. An empty one plays nothing.
using AudioClip = std::string;

// The speaker of the device. The game plays through AudioSource; the app starts this.
// Before the start, and on a device without sound, everything runs the same but isn't heard.
class SoundSystem
{
public:
    static void Start(bool isSilent); // silent: the whole way, but into the void
    static void Stop();
    static void SetPaused(bool isPaused); // every AudioSource sees to it when the app goes away

    // Of everything that is heard, 0 to 1.
    static float Volume();
    static void SetVolume(float volume);

    static float Seconds(const AudioClip& clip); // at pitch 1; 0 when there is no such sound
    static Event<const AudioClip&>& ClipStarted(); // for tests: what a player would hear

    // For AudioSource: one sounding clip. An ended one can still be changed and stopped.
    using Voice = uint64_t;
    // The more equal ones are heard, the softer is the next; of two at once one is enough.
    static Voice StartVoice(const AudioClip& clip, float volume, float pitch, bool isLooping);
    static void ChangeVoice(Voice voice, float volume, float pitch, bool isLooping);
    static void StopVoice(Voice voice);
};
