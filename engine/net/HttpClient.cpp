#include "engine/net/HttpClient.h"

#include <algorithm>
#include <curl/curl.h>

#include "engine/net/HttpTransfer.h"

HttpClient::HttpClient() = default;

HttpClient::~HttpClient()
{
    CancelAll();
    curl_multi_cleanup(_connections);
}

void HttpClient::Post(HttpRequest request, Callback<const HttpResponse&> onAnswer)
{
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (!_connections && started == CURLE_OK)
        _connections = curl_multi_init();
    _transfers.push_back(std::make_unique<HttpTransfer>(std::move(request), std::move(onAnswer)));
    _transfers.back()->Start(_connections);
}

void HttpClient::Step()
{
    if (_transfers.empty())
        return;
    Exchange();

    // A callback may send, or cancel what is left.
    const auto isReady = [](const auto& transfer) { return transfer->IsReady(); };
    for (auto next = std::ranges::find_if(_transfers, isReady); next != _transfers.end();
         next = std::ranges::find_if(_transfers, isReady))
    {
        const auto transfer = std::move(*next);
        _transfers.erase(next);
        transfer->CallBack();
    }
}

void HttpClient::Exchange()
{
    int count = 0;
    curl_multi_perform(_connections, &count);
    while (const CURLMsg* message = curl_multi_info_read(_connections, &count))
    {
        HttpTransfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->End(message->data.result);
    }
    for (const auto& transfer : _transfers)
        transfer->CountTime();
}

void HttpClient::CancelAll()
{
    _transfers.clear();
}
