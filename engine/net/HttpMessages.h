#pragma once
#include <string>
#include <string_view>
#include <vector>

struct HttpHeader
{
    std::string name;
    std::string value;
};

struct HttpRequest
{
    std::string address;
    std::vector<HttpHeader> headers;
    std::string body;
    float connectTimeout = 10; // seconds
    float timeout = 15;        // seconds for all of it; the time that the app is away doesn't count
};

struct HttpResponse
{
    int status = 0; // 0: there was no answer
    std::vector<HttpHeader> headers;
    std::string body;

    // The first of this name, in whatever letter case; "" when there is none.
    std::string_view Header(std::string_view name) const;
};
