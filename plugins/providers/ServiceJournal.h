#pragma once
#include <string>
#include <string_view>

#include "engine/core/Event.h"
#include "plugins/providers/ServiceValue.h"

// What the outside services were told, in order, one line of JSON for each call; times are milliseconds:
//
//     {"time":1700000012500,"service":"analytics","call":"LogEvent","values":{"event":"pet_use","pet_id":"7"}}
class ServiceJournal
{
public:
    // Keeps the lines from now on in this file, which begins anew.
    static void Open(const std::string& file);

    static void Write(std::string_view service, std::string_view call, const ServiceValues& values = {});

    static Event<const std::string&>& Written();
};
