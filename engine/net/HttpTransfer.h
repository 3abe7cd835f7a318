#pragma once
#include <cstdint>
#include <curl/curl.h>

#include "engine/core/Attention.h"
#include "engine/core/Callback.h"
#include "engine/net/HttpMessages.h"

// One request of an HttpClient on its way, then its answer.
class HttpTransfer
{
public:
    HttpTransfer(HttpRequest request, Callback<const HttpResponse&> onAnswer);
    ~HttpTransfer();
    HttpTransfer(const HttpTransfer&) = delete;

    void Start(CURLM* connections); // or refuses an address that isn't safe
    void CountTime();
    void End(CURLcode result);
    bool IsReady() const; // to call back
    void CallBack() const { _onAnswer(_response); }

private:
    void Prepare();
    bool HasConnected() const;
    void Disconnect();
    static size_t ReadHeader(const char* text, size_t, size_t length, HttpTransfer* self);
    static size_t ReadBody(const char* bytes, size_t, size_t length, HttpTransfer* self);

    const HttpRequest _request;
    const Callback<const HttpResponse&> _onAnswer;
    const int64_t _frame; // of the request
    const Attention _attention;
    HttpResponse _response;
    size_t _headLength = 0;
    float _passed = 0; // seconds
    bool _hasEnded = false;

    CURLM* _connections = nullptr;
    CURL* _handle = nullptr;
    curl_slist* _headers = nullptr;
};
