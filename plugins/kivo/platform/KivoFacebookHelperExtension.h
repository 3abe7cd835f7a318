#pragma once

// Switches of the social network's library that only the platform's side can reach.
class KivoFacebookHelperExtension
{
public:
    static void ToggleAutoInit(bool toggle);
    static void ToggleAutoLogAppEvents(bool toggle);
};
