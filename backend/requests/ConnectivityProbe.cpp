#include "backend/requests/ConnectivityProbe.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <optional>
#include <sys/socket.h>
#include <unistd.h>

namespace
{
std::optional<bool> replacement;

// Connecting a datagram socket only looks the route up.
template <class Address>
bool HasRouteTo(const Address& address, int family)
{
    const int probe = socket(family, SOCK_DGRAM, 0);
    if (probe < 0)
        return false;
    const bool hasRoute = connect(probe, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
    close(probe);
    return hasRoute;
}

// Both addresses are set aside for documents and belong to nobody: only a default route leads there.

bool HasRouteOfVersion4()
{
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(443);
    inet_pton(AF_INET, "192.0.2.1", &address.sin_addr);
    return HasRouteTo(address, AF_INET);
}

bool HasRouteOfVersion6()
{
    sockaddr_in6 address{};
    address.sin6_family = AF_INET6;
    address.sin6_port = htons(443);
    inet_pton(AF_INET6, "2001:db8::1", &address.sin6_addr);
    return HasRouteTo(address, AF_INET6);
}
}

bool ConnectivityProbe::HasInternet()
{
    return replacement ? *replacement : HasRouteOfVersion4() || HasRouteOfVersion6();
}

void ConnectivityProbe::Set(bool hasInternet)
{
    replacement = hasInternet;
}

void ConnectivityProbe::UseSystem()
{
    replacement.reset();
}
