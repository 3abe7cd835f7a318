#include "engine/net/ConnectionRules.h"

#include <memory>

#include "engine/core/Console.h"
#include "engine/data/AppSettings.h"

namespace
{
bool IsThisDevice(const std::string& address)
{
    const std::string host = ConnectionRules::PartOf(address, CURLUPART_HOST);
    return host == "127.0.0.1" || host == "[::1]";
}
} // namespace

std::string ConnectionRules::PartOf(const std::string& address, CURLUPart part)
{
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), &curl_url_cleanup);
    char* text = nullptr;
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) || curl_url_get(url.get(), part, &text, 0))
        return "";
    const std::string result = text;
    curl_free(text);
    return result;
}

bool ConnectionRules::IsSafe(const std::string& address)
{
    const std::string protocol = PartOf(address, CURLUPART_SCHEME);
    if (protocol == "https" ||
        (protocol == "http" && IsThisDevice(address) && AppSettings::Bool("allowLoopbackHttp")))
        return true;
    if (!address.empty())
        Console::Warning("No request is sent to \"" + address + "\": it isn't safe there");
    return false;
}

void ConnectionRules::Apply(CURL* handle, const std::string& address)
{
    const std::string protocol = PartOf(address, CURLUPART_SCHEME);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, protocol.c_str());
    curl_easy_setopt(handle, CURLOPT_URL, address.c_str());
    if (IsThisDevice(address))
        curl_easy_setopt(handle, CURLOPT_PROXY, ""); // no proxy finds the way back
    // Beside the system's folder of certificates. Its one large file would take 20 ms to read each time.
    const auto file = AppSettings::Text("extraCertificatesFile");
    curl_easy_setopt(handle, CURLOPT_CAINFO, file.empty() ? nullptr : file.c_str());
}
