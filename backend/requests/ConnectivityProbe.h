#pragma once

// Whether the device has a way to the internet. The system is asked for a route; nothing is sent.
class ConnectivityProbe
{
public:
    static bool HasInternet();

    // Tests and the command line can replace the system's answer.
    static void Set(bool hasInternet);
    static void UseSystem();
};
