#pragma once
#include <cstdint>
#include <string>
#include <vector>

// What the settings file must hold for the game to understand the back end and the settings that
// earlier versions stored. Unusable ones are named in one error line, without their values, and stay
// empty: what needs them answers nothing.
struct Secrets
{
    std::vector<uint8_t> cipherKey;  // "backEndCipherKey": 64 hexadecimal digits
    std::vector<uint8_t> cipherIv;   // "backEndCipherIv": 32 hexadecimal digits
    std::string hashConstant;        // "backEndHashConstant": 16 letters and digits
    std::string legacyPassword;      // "legacySettingsPassword": 10 characters
    std::vector<uint8_t> legacySalt; // "legacySettingsSalt": 26 hexadecimal digits

    // Read on the first call.
    static const Secrets& Get() { return Current(); }
    // After the settings file has been loaded anew.
    static void Reload() { Current() = Read(); }

private:
    static Secrets& Current();
    static Secrets Read();
};
