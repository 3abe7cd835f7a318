/*
 * Checks the sounds of the game: quick repeats of one sound rise in pitch, muting acts on the
 * whole sound system, and buttons and switches click by themselves. SetUp adds the controller and
 * lets one frame pass before a test uses it. Pitches are read from the audio sources below the
 * controller, clicks from a recorder that lists the clips heard.
 */
#include "foundation/device/AudioController.h"

#include "engine/testing/EngineFixture.h"
#include "engine/testing/HeardSounds.h"
#include "engine/ui/Controls.h"

namespace
{
class AudioControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        _audio = Scenes::Root().AddChild("Audio").Add<AudioController>();
        Frame();
    }

    // Only the sound under test has ever changed its pitch.
    float HighestPitch() const
    {
        float highest = 0;
        for (const auto& source : _audio->Object().FindAllInChildren<AudioSource>())
            highest = std::max(highest, source->Pitch);
        return highest;
    }

    Ref<AudioController> _audio;
};
} // namespace

TEST_F(AudioControllerTest, QuickSoundsRiseInPitch)
{
    // Each pop within 0.2 seconds of the last adds 0.01, and a pause of 0.6 starts again at 1.
    // Since the highest pitch of all sources is compared, no source may be left at 1.02 then.
    const struct { double wait; float pitch; } pops[] = {{0, 1}, {0.2, 1.01f}, {0.2, 1.02f}, {0.6, 1}, {0.2, 1.01f}};
    for (const auto& pop : pops)
    {
        Advance(pop.wait);
        _audio->PlayPopAudioClip();
        EXPECT_FLOAT_EQ(HighestPitch(), pop.pitch);
    }
    // Without any wait the next pop would be at 1.02, so the 1 comes from the reset alone.
    _audio->ResetPopPitch();
    _audio->PlayPopAudioClip();
    EXPECT_FLOAT_EQ(HighestPitch(), 1);
}

TEST_F(AudioControllerTest, MutesEverythingAtOnce)
{
    EXPECT_GT(SoundSystem::Seconds(_audio->ButtonAudioClip), 0);
    _audio->SetAudioMuteStatus(true);
    EXPECT_EQ(SoundSystem::Volume(), 0);
    _audio->SetAudioMuteStatus(false);
    EXPECT_EQ(SoundSystem::Volume(), 1);
}

TEST_F(AudioControllerTest, EveryButtonAndSwitchIsHeardOnce)
{
    HeardSounds heard;
    const auto button = Scenes::Root().AddChild("Button").Add<Button>();
    const auto toggle = Scenes::Root().AddChild("Toggle").Add<Toggle>();
    Frame();

    button->Click();
    toggle->OnClick({});
    // Take also empties the list, so the check below sees only what came after this one.
    EXPECT_EQ(heard.Take(), (std::vector<AudioClip>{"ui_click", "ui_click"}));

    button->ClickSound = "ui_coin";
    button->Click();
    button->ClickSound = "";
    button->Click();
    // A switch that cannot be used makes no sound either.
    toggle->IsInteractable = false;
    toggle->OnClick({});
    EXPECT_EQ(heard.Take(), std::vector<AudioClip>{"ui_coin"});
}
