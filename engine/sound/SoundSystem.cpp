#include "engine/sound/SoundSystem.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fcntl.h>
#include <map>
#include <unistd.h>
#include <vector>

#include "engine/core/Console.h"
#include "engine/core/Time.h"
#include "engine/core/Vector.h"
#include "engine/data/Assets.h"
#include "engine/sound/WavFile.h"

namespace
{
// More at once are only noise: a new clip then takes the place of the oldest.
constexpr std::size_t MostVoices = 48;

// Makes up for what a speaker gets of a sound in the middle: each is heard as loud as it was made.
constexpr float FullGain = 1.68f;

struct LoadedClip
{
    float seconds = 0;
    ALuint buffer = 0;
};

struct PlayingVoice
{
    SoundSystem::Voice id = 0;
    ALuint source = 0;
    AudioClip clip;
    float share = 1; // of its volume
    double start = 0;
};

ALCdevice* device = nullptr;
ALCcontext* context = nullptr;
float globalVolume = 1;
std::map<AudioClip, LoadedClip> clips;
std::vector<PlayingVoice> voices; // in the order of their start
SoundSystem::Voice lastVoice = 0;

// Without a sound card the system's libraries fill the error stream, though nothing is wrong.
ALCdevice* OpenDevice()
{
    const int errors = dup(STDERR_FILENO);
    const int nowhere = open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    ALCdevice* opened = alcOpenDevice(nullptr);
    dup2(errors, STDERR_FILENO);
    close(nowhere);
    close(errors);
    return opened;
}

const LoadedClip& Load(const AudioClip& name)
{
    const auto known = clips.find(name);
    if (known != clips.end())
        return known->second;

    LoadedClip& clip = clips[name];
    WavFile file;
    if (!file.Load(Assets::Path("sounds/" + name + ".wav")))
    {
        Console::Error("There is no sound \"" + name + "\"");
        return clip;
    }
    clip.seconds = file.Seconds();
    if (context)
    {
        alGenBuffers(1, &clip.buffer);
        alBufferData(clip.buffer, file.Channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, file.Samples.data(),
                     static_cast<ALsizei>(file.Samples.size() * sizeof(int16_t)), file.Rate);
    }
    return clip;
}

bool HasEnded(const PlayingVoice& voice)
{
    ALint state = AL_STOPPED;
    alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
    return state == AL_STOPPED;
}

bool IsHeard(const PlayingVoice& voice)
{
    ALfloat gain = 0;
    alGetSourcef(voice.source, AL_GAIN, &gain);
    return gain > 0 && !HasEnded(voice);
}

// Equal sounds would pile up: each one more is softer than the last.
float ShareOfNext(const AudioClip& clip)
{
    const auto isEqual = [&clip](const PlayingVoice& voice) { return voice.clip == clip && IsHeard(voice); };
    return 1 / std::sqrt(1 + static_cast<float>(std::ranges::count_if(voices, isEqual)));
}

// Two equal sounds so close together are heard as one, only much louder.
bool HasJustBegun(const AudioClip& clip)
{
    constexpr double shortestPause = 0.03;
    return std::ranges::any_of(voices, [&clip](const PlayingVoice& voice)
    { return voice.clip == clip && Time::SinceStart() < voice.start + shortestPause && IsHeard(voice); });
}

bool EndsByItself(const PlayingVoice& voice)
{
    ALint isLooping = AL_FALSE;
    alGetSourcei(voice.source, AL_LOOPING, &isLooping);
    return !isLooping;
}

// A source that is free, else a new one, else the one that began first.
ALuint TakeSource()
{
    auto free = std::find_if(voices.begin(), voices.end(), HasEnded);
    if (free == voices.end() && voices.size() >= MostVoices)
        free = std::find_if(voices.begin(), voices.end(), EndsByItself);

    ALuint source = 0;
    if (free != voices.end())
    {
        source = free->source;
        voices.erase(free);
        alSourceStop(source);
    }
    else
        alGenSources(1, &source);
    return source;
}

const PlayingVoice* Find(SoundSystem::Voice id)
{
    const auto voice = std::find_if(voices.begin(), voices.end(), [id](const PlayingVoice& v) { return v.id == id; });
    return voice == voices.end() ? nullptr : &*voice;
}
} // namespace

void SoundSystem::Start(bool isSilent)
{
    Stop();
    if (isSilent)
        setenv("ALSOFT_DRIVERS", "null", 1);
    setenv("ALSOFT_CONF", Assets::Path("openal.conf").c_str(), 0); // or the player's own

    device = OpenDevice();
    context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (!context)
    {
        Console::Log("This device plays no sound: the game runs silent.");
        return Stop();
    }
    alcMakeContextCurrent(context);
    SetVolume(globalVolume);
}

void SoundSystem::Stop()
{
    for (const auto& voice : voices)
        alDeleteSources(1, &voice.source);
    for (const auto& [name, clip] : clips)
        if (clip.buffer)
            alDeleteBuffers(1, &clip.buffer);
    voices.clear();
    clips.clear();

    alcMakeContextCurrent(nullptr);
    if (context)
        alcDestroyContext(context);
    if (device)
        alcCloseDevice(device);
    context = nullptr;
    device = nullptr;
}

void SoundSystem::SetPaused(bool isPaused)
{
    if (!context)
        return;
    const char* name = isPaused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT";
    if (auto* operation = reinterpret_cast<LPALCDEVICEPAUSESOFT>(alcGetProcAddress(device, name)))
        operation(device);
}

float SoundSystem::Volume()
{
    return globalVolume;
}

void SoundSystem::SetVolume(float volume)
{
    globalVolume = Clamp01(volume);
    if (context)
        alListenerf(AL_GAIN, globalVolume * FullGain);
}

float SoundSystem::Seconds(const AudioClip& clip)
{
    return clip.empty() ? 0 : Load(clip).seconds;
}

Event<const AudioClip&>& SoundSystem::ClipStarted()
{
    static Event<const AudioClip&> started;
    return started;
}

SoundSystem::Voice SoundSystem::StartVoice(const AudioClip& clip, float volume, float pitch, bool isLooping)
{
    if (clip.empty())
        return 0;
    ClipStarted().Raise(clip);
    if (!Load(clip).buffer || (!isLooping && HasJustBegun(clip)))
        return 0;

    const float share = ShareOfNext(clip);
    const PlayingVoice voice{++lastVoice, TakeSource(), clip, share, Time::SinceStart()};
    voices.push_back(voice);
    alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(Load(clip).buffer));
    ChangeVoice(voice.id, volume, pitch, isLooping);
    alSourcePlay(voice.source);
    return voice.id;
}

void SoundSystem::ChangeVoice(Voice voice, float volume, float pitch, bool isLooping)
{
    const PlayingVoice* playing = Find(voice);
    if (!playing)
        return;
    alSourcef(playing->source, AL_GAIN, Clamp01(volume) * playing->share);
    alSourcef(playing->source, AL_PITCH, std::max(0.01f, pitch));
    alSourcei(playing->source, AL_LOOPING, isLooping);
}

// Breaking off would click: it falls silent, and ends unheard.
void SoundSystem::StopVoice(Voice voice)
{
    const PlayingVoice* playing = Find(voice);
    if (!playing)
        return;
    alSourcef(playing->source, AL_GAIN, 0);
    alSourcei(playing->source, AL_LOOPING, AL_FALSE);
}
