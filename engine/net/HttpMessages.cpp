#include "engine/net/HttpMessages.h"

#include <curl/curl.h>

std::string_view HttpResponse::Header(std::string_view name) const
{
    for (const auto& header : headers)
        if (header.name.size() == name.size() && curl_strnequal(header.name.data(), name.data(), name.size()))
            return header.value;
    return "";
}
