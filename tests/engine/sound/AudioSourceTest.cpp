/*
 * Checks how long an AudioSource plays and how loud, stepping frames by hand. The timing tests ask
 * IsPlaying after each frame. Two others start SoundSystem explicitly, and one of these reads the
 * gains straight from OpenAL to see how equal sounds share their loudness.
 */
#include "engine/sound/AudioSource.h"

#include <AL/al.h>

#include "engine/core/Time.h"
#include "engine/testing/EngineFixture.h"

namespace
{
const AudioClip Clip = "ui_popup_open";

class AudioSourceTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        _source = Scenes::Root().AddChild("Speaker").Add<AudioSource>();
        _source->Clip = Clip;
        Frame();
    }

    // Plays, and answers how long that lasts.
    double PlayingSeconds(float delay = 0)
    {
        const double start = Now();
        _source->Play(delay);
        while (_source->IsPlaying() && Now() - start < 60)
            Frame();
        return Now() - start;
    }

    // Of all that the speaker plays, in percent.
    static std::vector<int> Loudness()
    {
        std::vector<int> all;
        // Relies on OpenAL handing out source names from 1 without gaps; the first number that is
        // no source ends the walk.
        for (ALuint source = 1; alIsSource(source); ++source)
        {
            ALfloat gain = 0;
            alGetSourcef(source, AL_GAIN, &gain);
            all.push_back(static_cast<int>(std::lround(100 * gain)));
        }
        return all;
    }

    Ref<AudioSource> _source;
};
} // namespace

TEST_F(AudioSourceTest, PlaysAsLongAsItsClipByTheUnscaledClock)
{
    const double length = SoundSystem::Seconds(Clip);
    // With a length near zero the checks below would pass even if nothing played.
    ASSERT_GT(length, 0.05);
    EXPECT_NEAR(PlayingSeconds(), length, 0.02);
    EXPECT_NEAR(PlayingSeconds(0.5f), length + 0.5, 0.04);
    Time::SetScale(0);
    EXPECT_NEAR(PlayingSeconds(), length, 0.02);
    _source->Pitch = 2;
    // Twice the pitch takes half the time, and the time scale is still 0 here.
    EXPECT_NEAR(PlayingSeconds(), length / 2, 0.02);

    _source->Play();
    // Time spent away must not use up the clip, or a short one would have ended.
    StayAway(10);
    EXPECT_TRUE(_source->IsPlaying());
}

TEST_F(AudioSourceTest, LoopsUntilItIsStoppedOrDisabled)
{
    _source->IsLooping = true;
    _source->Play();
    Advance(10);
    EXPECT_TRUE(_source->IsPlaying());
    _source->Stop();
    EXPECT_FALSE(_source->IsPlaying());

    _source->Play();
    _source->Object().SetActive(false);
    EXPECT_FALSE(_source->IsPlaying());
}

TEST_F(AudioSourceTest, MissingClipIsAnErrorAndPlaysNothing)
{
    ExpectError("no_such_sound");
    _source->Clip = "no_such_sound";
    _source->Play();
    _source->PlayOneShot("no_such_sound");
    _source->PlayOneShot("");
    EXPECT_FALSE(_source->IsPlaying());
    EXPECT_EQ(Messages().size(), 1u) << "told once";
}

TEST_F(AudioSourceTest, VolumeIsTweened)
{
    VolumeTo(_source, 0, 0.5f).Start(&*_source);
    Advance(0.25);
    EXPECT_GT(_source->Volume, 0);
    EXPECT_LT(_source->Volume, 1);
    Advance(0.3);
    EXPECT_EQ(_source->Volume, 0);
}

TEST_F(AudioSourceTest, ManySoundsAtOnceOnASilentSpeaker)
{
    SoundSystem::Start(true);
    _source->IsLooping = true;
    _source->Play();
    for (int i = 0; i < 200; i++)
    {
        // The pitch climbs from 1 to 2.99, so no two of the 200 shots are quite alike.
        _source->Pitch = 1 + 0.01f * static_cast<float>(i);
        _source->PlayOneShot(Clip);
        Frame();
    }
    EXPECT_TRUE(_source->IsPlaying());
    SoundSystem::SetPaused(true);
    SoundSystem::SetPaused(false);
    SoundSystem::Stop();
    // A shot after the system has stopped must be harmless.
    _source->PlayOneShot(Clip);
}

TEST_F(AudioSourceTest, EqualSoundsMakeRoomForEachOther)
{
    SoundSystem::Start(true);
    _source->IsLooping = true;
    _source->Play();
    Frames(2);
    _source->PlayOneShot(Clip);
    Frames(2);
    _source->PlayOneShot(Clip);
    _source->PlayOneShot(Clip); // of two at once one is enough
    _source->PlayOneShot("ui_click");
    // The nth equal sound starts at 1/sqrt(n): 1, 0.71, 0.58. The double shot adds one source
    // only, and another clip does not count, so the click gets its full 100.
    EXPECT_EQ(Loudness(), (std::vector{100, 71, 58, 100}));

    _source->Volume = 0.5f;
    Frames(2);
    // The new volume reaches the looping sound alone; shots keep the gain they started with.
    EXPECT_EQ(Loudness(), (std::vector{50, 71, 58, 100})) << "who is there keeps its share";
    _source->Stop();
    _source->PlayOneShot(Clip, 2);
    // Volume 0.5 times the shot's 2 gives 1, and as third beside the two still heard it gets 0.58.
    // Counting the silent one would give 0.5.
    EXPECT_EQ(Loudness(), (std::vector{0, 71, 58, 100, 58})) << "what has fallen silent takes no room";
    SoundSystem::Stop();
}
