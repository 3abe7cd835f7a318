#pragma once
#include "engine/data/Record.h"
#include "engine/scene/Component.h"

class AudioController;

struct Settings
{
    bool IsAudioMuted = false;

    RECORD_FIELDS(IsAudioMuted)
};

// What the player has set for this device.
class SettingsController : public Component
{
public:
    bool IsAudioMuted() const { return _settings.IsAudioMuted; }
    void MuteAudio(); // or unmute it
    void InitSettings();

protected:
    void OnStart() override;

private:
    static Settings Load();
    void Save(bool force) const;

    Settings _settings;
    Ref<AudioController> _audioController;
};
