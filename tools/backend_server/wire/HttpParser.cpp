/*
 * Parses a request out of all the bytes received so far. ParseHttp starts afresh at each call, so
 * the caller keeps adding to the same string and calls again until the result is Done or Broken.
 * Header and Cookie then look things up in what ParseHead has stored.
 */
#include "tools/backend_server/wire/HttpParser.h"

#include <charconv>
#include <sstream>

#include "engine/core/LowerCase.h"
#include "engine/core/Trimmed.h"

namespace
{
constexpr size_t LongestHead = 64 * 1024;
constexpr size_t LongestBody = 8 * 1024 * 1024;

bool ParseHead(const std::string& head, HttpRequest& into)
{
    std::istringstream lines(head);
    std::string address;
    std::string version;
    std::string line;
    std::getline(lines, line);
    std::istringstream(line) >> into.Method >> address >> version;
    if (!address.starts_with('/') || !version.starts_with("HTTP/1."))
        return false;
    into.Path = address.substr(1);
    // A name that comes twice keeps its last value.
    while (std::getline(lines, line))
        if (const auto colon = line.find(':'); colon != line.npos)
            into.Headers[LowerCase(line.substr(0, colon))] = Trimmed(line.substr(colon + 1));
    return true;
}

bool ReadLength(const std::string& text, size_t& length)
{
    const char* const end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, length);
    // No length counts as valid and leaves the 0 that the caller has set; "12x" fails because
    // reading must reach the end.
    return text.empty() || (read.ec == std::errc() && read.ptr == end && length <= LongestBody);
}
}

HttpParsing ParseHttp(const std::string& received, HttpRequest& into)
{
    into = {};
    const auto headEnd = received.find("\r\n\r\n");
    if (headEnd == received.npos)
        return received.size() > LongestHead ? HttpParsing::Broken : HttpParsing::NeedsMore;
    size_t length = 0;
    if (!ParseHead(received.substr(0, headEnd), into) || !ReadLength(into.Header("content-length"), length))
        return HttpParsing::Broken;
    // substr stops at what is there: with a length of 10 and 4 bytes received the body has 4, and
    // more is needed.
    into.Body = received.substr(headEnd + 4, length);
    if (into.Body.size() == length)
        return HttpParsing::Done;
    return into.Body.empty() && !into.Header("expect").empty() ? HttpParsing::WantsContinue : HttpParsing::NeedsMore;
}

std::string HttpRequest::Header(const std::string& name) const
{
    // ParseHead stores the names in lower case, so they must be asked for in lower case.
    const auto found = Headers.find(name);
    return found == Headers.end() ? "" : found->second;
}

std::string HttpRequest::Cookie(const std::string& name) const
{
    std::istringstream cookies(Header("cookie"));
    // The "=" belongs to the comparison, or "id" would also match "idx=1".
    for (std::string cookie; std::getline(cookies, cookie, ';');)
        if (const auto pair = Trimmed(cookie); pair.starts_with(name + "="))
            return std::string(pair.substr(name.size() + 1));
    return "";
}
