#include "engine/net/HttpTransfer.h"

#include "engine/core/Time.h"
#include "engine/core/Trimmed.h"
#include "engine/net/ConnectionRules.h"
#include "engine/net/HttpClient.h"

namespace
{
constexpr size_t LongestHead = 256 * 1024; // of an answer
} // namespace

HttpTransfer::HttpTransfer(HttpRequest request, Callback<const HttpResponse&> onAnswer)
    : _request(std::move(request)), _onAnswer(std::move(onAnswer)), _frame(Time::Frame())
{
}

HttpTransfer::~HttpTransfer()
{
    Disconnect();
}

void HttpTransfer::Start(CURLM* connections)
{
    if (!ConnectionRules::IsSafe(_request.address))
    {
        _hasEnded = true;
        return;
    }
    _connections = connections;
    _handle = curl_easy_init();
    Prepare();
    curl_multi_add_handle(_connections, _handle);
}

void HttpTransfer::Prepare()
{
    for (const auto& header : _request.headers)
        _headers = curl_slist_append(_headers, (header.name + ": " + header.value).c_str());
    _headers = curl_slist_append(_headers, "Expect:"); // doesn't ask first whether the body is welcome

    ConnectionRules::Apply(_handle, _request.address);
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(_handle, option, value); };
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_HTTPHEADER, _headers);
    set(CURLOPT_POST, 1L);
    set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.body.size()));
    set(CURLOPT_POSTFIELDS, _request.body.data());
    set(CURLOPT_HEADERFUNCTION, &ReadHeader);
    set(CURLOPT_HEADERDATA, this);
    set(CURLOPT_WRITEFUNCTION, &ReadBody);
    set(CURLOPT_WRITEDATA, this);
    // On a connection that has died meanwhile the library would send the request again.
    set(CURLOPT_FRESH_CONNECT, 1L);
    set(CURLOPT_FORBID_REUSE, 1L);
}

size_t HttpTransfer::ReadHeader(const char* text, size_t, size_t length, HttpTransfer* self)
{
    self->_headLength += length;
    if (self->_headLength > LongestHead)
        return 0; // breaks it off
    const std::string_view line(text, length);
    const auto colon = line.find(':');
    if (line.starts_with("HTTP/"))
        self->_response.headers.clear(); // those until now belonged to an interim answer
    else if (colon != line.npos)
        self->_response.headers.push_back({std::string(line.substr(0, colon)), std::string(Trimmed(line.substr(colon + 1)))});
    return length;
}

size_t HttpTransfer::ReadBody(const char* bytes, size_t, size_t length, HttpTransfer* self)
{
    if (self->_response.body.size() + length > HttpClient::LongestBody)
        return 0;
    self->_response.body.append(bytes, length);
    return length;
}

// By frames, not by the library's clock: an answer that came while the app was away still counts.
void HttpTransfer::CountTime()
{
    if (_hasEnded)
        return;
    _passed += Time::UnscaledDelta();
    if (_passed > _request.timeout || (_passed > _request.connectTimeout && !HasConnected()))
        End(CURLE_OPERATION_TIMEDOUT);
}

bool HttpTransfer::HasConnected() const
{
    curl_off_t microseconds = 0;
    curl_easy_getinfo(_handle, CURLINFO_PRETRANSFER_TIME_T, &microseconds);
    return microseconds > 0;
}

void HttpTransfer::End(CURLcode result)
{
    long status = 0;
    curl_easy_getinfo(_handle, CURLINFO_RESPONSE_CODE, &status);
    _response.status = static_cast<int>(status);
    if (result != CURLE_OK)
        _response = {};
    _hasEnded = true;
    Disconnect();
}

void HttpTransfer::Disconnect()
{
    if (_handle)
    {
        curl_multi_remove_handle(_connections, _handle);
        curl_easy_cleanup(_handle);
    }
    curl_slist_free_all(_headers);
    _handle = nullptr;
    _headers = nullptr;
}

bool HttpTransfer::IsReady() const
{
    return _hasEnded && _frame < Time::Frame();
}
