#pragma once
#include <string>

#include "tools/backend_server/wire/HttpServer.h"

enum class HttpParsing
{
    NeedsMore,
    WantsContinue, // the head is there, and the client waits for a word before it sends the body
    Done,
    Broken
};

HttpParsing ParseHttp(const std::string& received, HttpRequest& into);
