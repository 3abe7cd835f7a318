#include "foundation/time/TimeZone.h"

#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <string_view>

namespace
{
constexpr std::string_view NameCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789/_-+";

bool IsKnownZone(const std::string& timezone)
{
    if (timezone.empty() || timezone.front() == '/' || timezone.find_first_not_of(NameCharacters) != std::string::npos)
        return false;
    std::error_code error;
    return std::filesystem::is_regular_file("/usr/share/zoneinfo/" + timezone, error);
}

// The C library converts into one zone at a time: the one that the environment names.
class ChosenZone
{
public:
    explicit ChosenZone(const std::string& timezone)
    {
        if (const char* previous = std::getenv("TZ"))
            _previous = previous;
        setenv("TZ", (":" + timezone).c_str(), 1);
        tzset();
    }

    ~ChosenZone()
    {
        if (_previous)
            setenv("TZ", _previous->c_str(), 1);
        else
            unsetenv("TZ");
        tzset();
    }

private:
    std::optional<std::string> _previous;
};
} // namespace

std::optional<int> FindUtcOffset(const std::string& timezone, int64_t utcSeconds)
{
    if (!IsKnownZone(timezone))
        return {};

    ChosenZone zone(timezone);
    const std::time_t time = utcSeconds;
    std::tm wallClock{};
    if (!localtime_r(&time, &wallClock))
        return {};
    return static_cast<int>(wallClock.tm_gmtoff);
}
