#include "plugins/providers/ServiceJournal.h"

#include <cmath>
#include <fstream>

#include "engine/core/Console.h"
#include "engine/core/Time.h"
#include "engine/data/Record.h"

namespace
{
// Writes the values under their own names.
struct Values
{
    const ServiceValues& all;

    template <class Visitor>
    void VisitFields(Visitor& visitor) const
    {
        for (const ServiceValue& one : all)
            visitor.VisitField(one.name, one.value);
    }
};

struct Line
{
    int64_t time;
    std::string_view service;
    std::string_view call;
    Values values;

    RECORD_FIELDS(time, service, call, values)
};

std::ofstream file;
Event<const std::string&> written;
} // namespace

void ServiceJournal::Open(const std::string& path)
{
    file = std::ofstream(path, std::ios::trunc);
    if (!file)
        Console::Warning("The journal \"" + path + "\" can't be written");
}

void ServiceJournal::Write(std::string_view service, std::string_view call, const ServiceValues& values)
{
    const std::string line = ToJson(Line{std::llround(DeviceClock::UtcSeconds() * 1000), service, call, {values}});
    if (file.is_open())
        file << line << std::endl; // at once: what was told last matters most after a crash
    written.Raise(line);
}

Event<const std::string&>& ServiceJournal::Written()
{
    return written;
}
