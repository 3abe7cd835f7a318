#include "foundation/time/DateTexts.h"

#include <ctime>
#include <locale.h>

namespace
{
std::string Write(const DateTime& dateTime, const char* pattern)
{
    static const locale_t language = []
    {
        const locale_t ofDevice = newlocale(LC_TIME_MASK, "", nullptr);
        return ofDevice ? ofDevice : newlocale(LC_TIME_MASK, "C", nullptr);
    }();

    const std::time_t seconds = dateTime.ToSeconds();
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    char text[128];
    return {text, strftime_l(text, sizeof text, pattern, &parts, language)};
}
} // namespace

std::string ShortDateTimeText(const DateTime& dateTime)
{
    return Write(dateTime, "%x %X");
}

std::string LongDateText(const DateTime& dateTime)
{
    return Write(dateTime, "%A, %d %B %Y");
}

std::string LongTimeText(const DateTime& dateTime)
{
    return Write(dateTime, "%X");
}
