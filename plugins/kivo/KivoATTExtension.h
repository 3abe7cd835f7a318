#pragma once
#include <string>

// The platform's question whether the player may be tracked. Only iOS asks it.
class KivoATTExtension
{
public:
    static bool IsATTFlowAvailable() { return false; }
    static int GetATTStatus() { return -1; } // the number of an ATTStatus
    // The answer comes as the number's text to an operation of a scene object, both given by name.
    static void RequestATTPermission(const std::string& receiverName, const std::string& callback);
};
