/*
 * Holds one table of named numbers for the whole program. Receive replaces the table before it
 * raises the event, so subscribers that call GetInt at once read the new numbers.
 */
#include "app/config/RemoteSettings.h"

namespace
{
std::map<std::string, int, std::less<>> values;
Event<> updated;
} // namespace

int RemoteSettings::GetInt(std::string_view key, int otherwise)
{
    const auto found = values.find(key);
    return found == values.end() ? otherwise : found->second;
}

Event<>& RemoteSettings::Updated()
{
    return updated;
}

void RemoteSettings::Receive(std::map<std::string, int, std::less<>> newValues)
{
    values = std::move(newValues);
    updated.Raise();
}
