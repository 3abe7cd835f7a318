#pragma once
#include <map>
#include <string>
#include <string_view>

#include "engine/core/Event.h"

// Numbers that the makers of the game can change from afar, without a new version.
class RemoteSettings
{
public:
    static int GetInt(std::string_view key, int otherwise);
    static Event<>& Updated();

    // Unused: for whoever fetches them. They take the place of the last ones.
    static void Receive(std::map<std::string, int, std::less<>> values);
};
