#pragma once
#include <cstdint>
#include <string>

// The device that the game runs on.
class Device
{
public:
    static std::string Model();    // "ThinkPad X1", or else the kind of processor
    static std::string System();   // "Debian GNU/Linux 12 (bookworm), Linux 6.1.0"
    static std::string Language(); // two letters: "en"
    static float DotsPerInch();    // of the screen; 160 where it isn't known

    // Where saved data lies. The app sets it at its start: to --data, or to the system's place.
    static const std::string& DataFolder();
    static void SetDataFolder(const std::string& folder);
    static std::string SystemDataFolder(const std::string& appName);
    static int64_t FreeStorageMegabytes(); // huge where the system can't tell

    // In the browser. False for anything but http and https addresses.
    static bool OpenLink(const std::string& address);

    // Strength and sharpness from 0 to 1; 0 seconds: a single tap. Without a motor: a line in the console.
    static void Vibrate(float strength, float sharpness, float seconds = 0);
};
