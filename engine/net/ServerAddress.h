#pragma once
#include <string>

#include "engine/core/Format.h"

// "https://[::1]:8081": an IPv6 address stands in brackets, a name or an IPv4 address doesn't.
inline std::string ServerAddress(const std::string& protocol, const std::string& host, int port)
{
    return Format(host.find(':') == host.npos ? "{0}://{1}:{2}" : "{0}://[{1}]:{2}", protocol, host, port);
}
