#pragma once
#include <curl/curl.h>
#include <string>

// Which servers may be reached, and how. HttpClient.h says it in words.
namespace ConnectionRules
{
// Read by the library that will connect, or the two could understand an address differently.
std::string PartOf(const std::string& address, CURLUPart part);

bool IsSafe(const std::string& address); // or it is said in the console
void Apply(CURL* handle, const std::string& address);
}
