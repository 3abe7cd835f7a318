/*
 * Loads the player's sound setting at start, applies it to the audio controller, and applies and
 * stores it again at each toggle. What is written is plain JSON together with a mark; text found
 * without the mark is deciphered first.
 */
#include "app/config/SettingsController.h"

#include <stdexcept>

#include "backend/crypto/CryptoHelper.h"
#include "engine/core/Console.h"
#include "engine/data/Preferences.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
constexpr const char* StoredSettings = "settings";
// Its presence tells that the settings are plain text; earlier versions enciphered them.
constexpr const char* PlainTextMark = "settings_hash";

std::string StoredText()
{
    const std::string text = Preferences::GetText(StoredSettings);
    return Preferences::Has(PlainTextMark) ? text : CryptoHelper::Decrypt(text);
}
} // namespace

void SettingsController::OnStart()
{
    _audioController = ControllerManager::Instance->AudioController;
    _settings = Load();
    InitSettings();
}

void SettingsController::InitSettings()
{
    _audioController->SetAudioMuteStatus(_settings.IsAudioMuted);
}

void SettingsController::MuteAudio()
{
    _settings.IsAudioMuted = !_settings.IsAudioMuted;
    InitSettings();
    // Leaves out Preferences::Save; SceneLoadingController::LoadScene calls it before each scene
    // load.
    Save(false);
}

// Settings that can't be read are not worth a broken start: the player sets them anew.
Settings SettingsController::Load()
{
    Settings settings;
    if (!Preferences::Has(StoredSettings))
        return settings;
    try
    {
        if (!FromJson(StoredText(), settings))
            Console::Warning("The settings can't be read");
    }
    catch (const std::runtime_error& error)
    {
        // If StoredText threw, FromJson had not begun, so the defaults are returned and the sound
        // is on.
        Console::Warning(std::string("The settings can't be deciphered: ") + error.what());
    }
    return settings;
}

void SettingsController::Save(bool force) const
{
    Preferences::SetText(StoredSettings, ToJson(_settings));
    // Only the presence of this key is tested, not its text. Without it the next Load would try to
    // decipher plain JSON.
    Preferences::SetText(PlainTextMark, "null");
    if (force)
        Preferences::Save();
}
