#pragma once
#include <memory>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/net/HttpMessages.h"

class HttpTransfer;

// Sends requests, several at once, and calls back with their answers. It does so only within Step, and
// on a later frame than the request's: its owner calls Step in every frame, and hears nothing more once
// it is gone.
//
// Certificates are always checked: against the system's and those of the file that the setting
// "extraCertificatesFile" names. Without https only this device can be reached, and only when the
// setting "allowLoopbackHttp" is true. No redirects are followed, no cookies kept, nothing is sent twice.
class HttpClient
{
public:
    // Of an answer; a longer one counts as none. All that a player owns comes in one, and grows for years.
    static constexpr std::size_t LongestBody = 64 * 1024 * 1024;

    HttpClient();
    ~HttpClient();
    HttpClient(const HttpClient&) = delete;

    void Post(HttpRequest request, Callback<const HttpResponse&> onAnswer);
    void Step();
    void CancelAll(); // also what has been answered, but not yet called back

private:
    void Exchange();

    void* _connections = nullptr;                          // the library's; made for the first request
    std::vector<std::unique_ptr<HttpTransfer>> _transfers; // in the order of their requests
};
