#pragma once
#include <map>
#include <string>
#include <string_view>

#include "engine/core/Event.h"

// Numbers that the makers of the game can change from afar, without a new version. Whoever fetches
// them hands them in; nobody does yet.
class RemoteSettings
{
public:
    static int GetInt(std::string_view key, int otherwise);
    static Event<>& Updated();

    static void Receive(std::map<std::string, int, std::less<>> values); // in place of the last ones
};
